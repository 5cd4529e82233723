/*
 * Lets the user choose at most one delivery status and hands it to the list. The chips and the
 * note below them are built from deliveryStatuses, so a status added there appears here as well.
 * Pressing a chip changes only the local choice, which goes out through onApply when the sheet is
 * applied, while a reset goes out at once.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { FilterSheet } from '../components/form/FilterSheet';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { color, radius, size, space } from '../core/theme';
import { type DeliveryStatus, deliveryStatuses } from './deliveryRow';

/**
 * onApply without a status means that none is chosen. It happens after a reset, and also when the
 * sheet is applied with no chip selected.
 */
type Props = { visible: boolean; onClose: () => void; onApply: (status?: DeliveryStatus) => void };

/** Filters the list by delivery status. A choice that was not applied is kept for the next opening. */
export function DeliveryFilterSheet({ visible, onClose, onApply }: Props) {
  const t = useText();
  // Lives in this component and not in the sheet's content, so the choice lasts while the
  // component stays mounted, even with visible false.
  const [status, setStatus] = useState<DeliveryStatus>();
  // Calls onApply without an argument because setStatus takes effect with the next render. At this
  // point status still holds the old choice, and passing it would apply the very filter being
  // reset.
  const reset = () => {
    setStatus(undefined);
    onApply();
  };
  return (
    <FilterSheet visible={visible} onClose={onClose} onReset={reset} onApply={() => onApply(status)} height={0.7}>
      <AppText kind="strong">{t('label.productDeliveryStatus')}</AppText>
      <View role="radiogroup" aria-label={t('label.productDeliveryStatus')} style={styles.chips}>
        {(Object.keys(deliveryStatuses) as DeliveryStatus[]).map((code) => {
          // Pressing the chosen chip again sets the status back to undefined, so a filter can be
          // taken off here without the reset button.
          const isChosen = code === status;
          return (
            <Press
              repeats
              key={code}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => setStatus(isChosen ? undefined : code)}
              style={[styles.chip, isChosen && styles.chosen]}
            >
              <AppText tone={isChosen ? 'white' : 'ink'} style={isChosen && styles.bold}>
                {t(deliveryStatuses[code].title)}
              </AppText>
            </Press>
          );
        })}
      </View>
      {status && (
        <AppText tone="inkSoft" align="center">
          {t(deliveryStatuses[status].note)}
        </AppText>
      )}
    </FilterSheet>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, marginVertical: space.m },
  chip: {
    minHeight: size.touch,
    paddingHorizontal: space.m,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.control,
    borderColor: color.line,
    backgroundColor: color.white,
  },
  chosen: { borderColor: color.brand, backgroundColor: color.brand },
  bold: { fontSize: 16, fontWeight: '700' },
});
