/*
 * Shows a sheet with a tile for each language and applies the marked one on saving. Whether it
 * shows is held in a shared signal, so code outside can open it. A tap on a tile changes only
 * local state, and the choice takes effect through the footer button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FALLBACK_LANGUAGE, useText } from '../../core/i18n';
import { chooseLanguage, languagePicker } from '../../core/language';
import { color, radius, space } from '../../core/theme';
import { languages } from '../../i18n/languages';
import { AppText } from '../AppText';
import { Button } from '../Button';
import { Icon } from '../Icon';
import { Press } from '../Press';
import { Sheet } from './Sheet';

/** Rendered once at the root. `openLanguageModal` of core/language opens it. */
export function LanguagePickerModal() {
  const t = useText();
  const visible = languagePicker.use();
  // Holds a key of `languages`. It starts at the fallback, so saving before any tap chooses that
  // one. Closing the sheet doesn't reset the mark.
  const [marked, setMarked] = useState<string>(FALLBACK_LANGUAGE);
  const close = () => languagePicker.set(false);
  return (
    <Sheet
      visible={visible}
      onClose={close}
      closeOnTap={false}
      closeOnPull
      title={t('message.lngSelectAlertMsg')}
      height={0.8}
      footer={
        <Button
          title={t('btn.save').toUpperCase()}
          style={styles.fill}
          onPress={() => {
            // Not awaited, so the sheet starts to close at once.
            void chooseLanguage(marked);
            close();
          }}
        />
      }
    >
      <View role="radiogroup" style={styles.tiles}>
        {Object.entries(languages).map(([name, { title, symbol, ground, tint }]) => (
          <Press
            key={name}
            accessibilityRole="radio"
            accessibilityLabel={title}
            aria-checked={name === marked}
            onPress={() => setMarked(name)}
            style={[styles.tile, { backgroundColor: ground }]}
          >
            <AppText kind="strong" style={{ color: tint }}>
              {title}
            </AppText>
            <AppText kind="heading" style={[styles.symbol, { color: tint }]}>
              {symbol}
            </AppText>
            {name === marked && (
              <View style={[StyleSheet.absoluteFill, styles.marked]}>
                <Icon name="check-circle" size={28} color={color.white} />
              </View>
            )}
          </Press>
        ))}
      </View>
    </Sheet>
  );
}

/**
 * Two tiles take 96% of a row, and the gap has to fit in the rest. In a row 350 wide, they take
 * 336, so a gap above 14 would put each tile on a row of its own.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: space.s },
  tile: { width: '48%', aspectRatio: 1.5, borderRadius: radius.card, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  symbol: { fontSize: 34, lineHeight: 48 },
  marked: { padding: space.xs, alignItems: 'flex-end', backgroundColor: 'rgba(0,0,0,0.2)' },
});
