/*
 * Lets the user pick the language of the app from coloured tiles in a sheet. Whether the sheet
 * shows is held in the shared `languagePicker`, so code elsewhere can open it, while the marked
 * tile is state of this component alone. A tap only moves the mark; Save hands it to
 * `chooseLanguage` and closes the sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FALLBACK_LANGUAGE, type LanguageCode, useText } from '../core/i18n';
import { chooseLanguage, languagePicker } from '../core/language';
import { color, radius, space } from '../core/theme';
import { AppText } from './AppText';
import { Button } from './Button';
import { Icon } from './Icon';
import { Press } from './Press';
import { Sheet } from './Sheet';

type Tile = { name: LanguageCode; title: string; symbol: string; ground: string; tint: string };

/**
 * Shown in this order, two in a row. The titles are in their own language and do not go through
 * `t`, so readers can find theirs whatever language is set now. `name` is the code passed on by
 * Save and also the React key, so it must be unique.
 */
const tiles: Tile[] = [
  { name: 'hi', title: 'हिंदी', symbol: 'अ', ground: '#D5EAF7', tint: '#0095D6' },
  { name: 'en', title: 'English', symbol: 'A', ground: '#D7F0DD', tint: '#28B65c' },
  { name: 'gujarati', title: 'ગુજરાતી', symbol: 'અ', ground: '#E9D1FA', tint: '#9042EF' },
  { name: 'marathi', title: 'मराठी', symbol: 'अ', ground: '#FCD8D2', tint: '#E54529' },
  { name: 'punjabi', title: 'ਪੰਜਾਬੀ', symbol: 'ਅ', ground: '#FFF0D4', tint: '#FFBC4A' },
  { name: 'tamil', title: 'தமிழ்', symbol: 'அ', ground: '#D1F0F3', tint: '#00BCC2' },
  { name: 'telugu', title: 'తెలుగు', symbol: 'అ', ground: '#E5DBD9', tint: '#814C4C' },
  { name: 'hinglish', title: 'Hinglish', symbol: 'H', ground: '#E9D1FA', tint: '#9042EF' },
  { name: 'odia', title: 'ଓଡିଆ', symbol: 'କ', ground: '#D9F39D', tint: '#415E08' },
];

/** Stands once at the root; `openLanguageModal` of core/language shows it. A tap marks a language, Save switches to it. */
export function LanguagePickerModal() {
  const t = useText();
  const visible = languagePicker.use();
  // Holds one name, so marking a tile unmarks the one before.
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
            // Not awaited: the sheet closes at once, and the switch may finish after it has gone.
            void chooseLanguage(marked);
            close();
          }}
        />
      }
    >
      <View role="radiogroup" style={styles.tiles}>
        {tiles.map(({ name, title, symbol, ground, tint }) => (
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
 * Two tiles take 96% of a row, so `gap` must fit in the other 4%. In a row 350 wide that is 14; a
 * larger gap would wrap the tiles into a single column. `marked` is half transparent because it
 * lies over the whole tile, whose title must stay readable, and `overflow` on the tile cuts that
 * layer to the round corners.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: space.s },
  tile: { width: '48%', aspectRatio: 1.5, borderRadius: radius.card, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  symbol: { fontSize: 34, lineHeight: 48 },
  marked: { padding: space.xs, alignItems: 'flex-end', backgroundColor: 'rgba(0,0,0,0.2)' },
});
