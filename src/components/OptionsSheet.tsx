import { StyleSheet } from 'react-native';
import { useText } from '../core/i18n';
import { color, size, space } from '../core/theme';
import { AppText } from './AppText';
import { CancelButton } from './CancelButton';
import { Icon, type IconProps } from './Icon';
import { Press } from './Press';
import { Sheet } from './Sheet';

export type Option = { title: string; icon?: Omit<IconProps, 'size' | 'color'>; onPress: () => void };

type Props = {
  visible: boolean;
  onClose: () => void;
  title: string;
  options: Option[];
};

/** A few steps or values to choose from, such as what can be done with one record of a list. A choice closes the sheet. */
export function OptionsSheet({ visible, onClose, title, options }: Props) {
  const t = useText();
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={title}
      height={0.55}
      footer={<CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.fill} />}
    >
      {options.map((option) => (
        <Press
          key={option.title}
          accessibilityLabel={option.title}
          style={styles.row}
          onPress={() => {
            onClose();
            option.onPress();
          }}
        >
          {option.icon && <Icon {...option.icon} color={color.brandDark} />}
          <AppText kind="strong" style={styles.fill}>
            {option.title}
          </AppText>
          <Icon name="chevron-right" color={color.inkSoft} />
        </Press>
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: size.main, flexDirection: 'row', alignItems: 'center', gap: space.m, borderBottomWidth: 1, borderColor: color.hair },
  fill: { flex: 1 },
});
