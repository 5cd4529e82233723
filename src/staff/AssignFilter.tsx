import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { Choices } from '../components/form/Choices';
import { FilterSheet } from '../components/form/FilterSheet';
import { type TextKey, useText } from '../core/i18n';
import { space } from '../core/theme';

/** A filter for the list of customers: the service's name for it, and its text. */
export type Limit = { status: string; text: TextKey };

type Props = {
  visible: boolean;
  onClose: () => void;
  limits: readonly Limit[];
  value?: Limit;
  onApply: (limit?: Limit) => void;
  closeTitle?: string;
};

/** Shows all customers, only the assigned ones or only the others. Pressing the chosen option again clears it. */
export function AssignFilter({ visible, onClose, limits, value, onApply, closeTitle }: Props) {
  const t = useText();
  const [chosen, setChosen] = useState(value);
  useEffect(() => setChosen(value), [value]);
  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      onReset={() => {
        setChosen(undefined);
        onApply();
      }}
      onApply={() => onApply(chosen)}
      closeTitle={closeTitle}
      height={0.5}
    >
      <AppText kind="strong" style={styles.caption}>
        {t('label.customerList')}
      </AppText>
      <Choices
        label={t('label.customerList')}
        data={limits.map((limit) => ({ id: limit, name: t(limit.text) }))}
        value={chosen}
        onChange={(limit) => setChosen(limit === chosen ? undefined : limit)}
      />
    </FilterSheet>
  );
}

const styles = StyleSheet.create({ caption: { marginBottom: space.s } });
