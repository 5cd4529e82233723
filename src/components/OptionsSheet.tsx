import { StyleSheet, View } from 'react-native';
import { useText } from '../core/i18n';
import { useBrandDark } from '../core/side';
import { color, size, space } from '../core/theme';
import { AppText } from './AppText';
import { CancelButton } from './CancelButton';
import { Icon, type IconProps } from './Icon';
import { Press } from './Press';
import { Sheet } from './Sheet';

export type Option = {
  title: string;
  subtitle?: string;
  icon?: Omit<IconProps, 'size' | 'color'>;
  onPress: () => void;
  /** For a step that asks first: the sheet stays until the caller closes it. */
  keepsOpen?: boolean;
};

type Props = {
  visible: boolean;
  onClose: () => void;
  title: string;
  /** A question under the title. */
  note?: string;
  options: Option[];
};

/** A few steps or values to choose from, such as what can be done with one record of a list. A choice closes the sheet. */
export function OptionsSheet({ visible, onClose, title, note, options }: Props) {
  const t = useText();
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={title}
      height={0.55}
      footer={<CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.fill} />}
    >
      {note && (
        <AppText tone="inkSoft" align="center">
          {note}
        </AppText>
      )}
      {options.map((option) => (
        <OptionRow
          key={option.title}
          {...option}
          onPress={() => {
            if (!option.keepsOpen) onClose();
            option.onPress();
          }}
        />
      ))}
    </Sheet>
  );
}

/** The same row for a menu that stands on a screen of its own. */
export function OptionRow({ title, subtitle, icon, onPress }: Omit<Option, 'keepsOpen'>) {
  const tint = useBrandDark();
  return (
    <Press accessibilityLabel={title} onPress={onPress} style={styles.row}>
      {icon && (
        <View style={styles.icon}>
          <Icon {...icon} color={tint} />
        </View>
      )}
      <View style={styles.fill}>
        <AppText kind="strong">{title}</AppText>
        {subtitle && (
          <AppText kind="note" tone="inkSoft">
            {subtitle}
          </AppText>
        )}
      </View>
      <Icon name="chevron-right" color={color.inkSoft} />
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: size.main,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    borderBottomWidth: 1,
    borderColor: color.hair,
  },
  // The titles stand in line, however wide the icon.
  icon: { width: 26, alignItems: 'center' },
  fill: { flex: 1 },
});
