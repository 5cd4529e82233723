import { StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { Choices } from '../components/form/Choices';
import { FilterSheet } from '../components/form/FilterSheet';
import { useDraft } from '../components/form/useDraft';
import { type TextKey, useText } from '../core/i18n';
import { space } from '../core/theme';

/** A filter for the list of customers: the service's name for it, and its text. */
export type Limit = { status: string; text: TextKey };

/** Each "Apply" creates a new object, so that the list reloads even if the filter is the same. */
export type AppliedLimit = { limit?: Limit };

type Props = {
  visible: boolean;
  onClose: () => void;
  limits: readonly Limit[];
  value: AppliedLimit;
  onApply: (applied: AppliedLimit) => void;
  closeTitle?: string;
};

/** Shows all customers, only the assigned ones or only the others. Pressing the chosen option again clears it. */
export function AssignFilter({ visible, onClose, limits, value, onApply, closeTitle }: Props) {
  const t = useText();
  const [{ limit: chosen }, change] = useDraft(value);
  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      onReset={() => onApply({})}
      onApply={() => onApply({ limit: chosen })}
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
        onChange={(limit) => change({ limit: limit === chosen ? undefined : limit })}
      />
    </FilterSheet>
  );
}

const styles = StyleSheet.create({ caption: { marginBottom: space.s } });
