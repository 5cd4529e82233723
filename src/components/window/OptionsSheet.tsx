import { type ReactElement, useId } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { useBrandDark } from '../../core/side';
import { color, ruledRow, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon, type IconProps } from '../Icon';
import { NoData } from '../list/NoData';
import { LoadingOrFailed } from '../list/NotLoaded';
import type { Load } from '../list/useLoad';
import { Photo } from '../Picture';
import { describedBy, Press, selectedProps } from '../Press';
import { CancelButton } from './CancelButton';
import { Sheet } from './Sheet';

export type Option = {
  title: string;
  subtitle?: string;
  icon?: Omit<IconProps, 'size' | 'color'>;
  /** The option deletes something. */
  danger?: boolean;
  /** For values to choose from: whether this one is selected. */
  chosen?: boolean;
  /** A person's photo, shown instead of an icon. Empty if they have none. */
  photo?: string;
  onPress: () => void;
  /** The sheet stays open until the caller closes it, as for a step that asks for confirmation. */
  keepsOpen?: boolean;
};

type Props = {
  visible: boolean;
  onClose: () => void;
  title: string;
  /** Shown below the title, such as a question or an amount. */
  note?: string | ReactElement;
  options: Option[];
  /** The share of the screen's height that the sheet covers at first. By default, it is as tall as its options. */
  height?: number;
  /** The title of the button in the footer, "Close" by default. */
  closeTitle?: string;
  /** The result of `useLoad`, if the options have to load. Until then, the user can pick from older ones. */
  load?: Load;
  /** A choice is being saved. The user can't make another one until then. */
  isSending?: boolean;
  /** Shown if there are no options, instead of the usual note. */
  empty?: ReactElement;
};

/**
 * A sheet with actions, values or records to choose from, such as the actions for one record of a list. A choice closes it. If there may be
 * thousands of records, use `SearchModal`.
 */
export function OptionsSheet({
  visible,
  onClose,
  title,
  note,
  options,
  height,
  closeTitle,
  load = { status: 'ready' },
  isSending = false,
  empty,
}: Props) {
  const t = useText();
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={title}
      height={height}
      plain
      footer={
        <CancelButton
          title={closeTitle ?? t('v2.filters.btn.close')}
          onPress={onClose}
          loading={isSending}
          busyTitle=""
          style={styles.fill}
        />
      }
    >
      <FlatList
        data={options}
        // Two records may have the same title.
        keyExtractor={(_, index) => String(index)}
        initialNumToRender={20}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          typeof note === 'string' ? (
            <AppText tone="inkSoft" align="center">
              {note}
            </AppText>
          ) : (
            note
          )
        }
        ListEmptyComponent={load.status === 'ready' ? (empty ?? <NoData />) : <LoadingOrFailed {...load} />}
        renderItem={({ item }) => (
          <OptionRow
            {...item}
            disabled={isSending}
            onPress={() => {
              if (!item.keepsOpen) onClose();
              item.onPress();
            }}
          />
        )}
      />
    </Sheet>
  );
}

type RowProps = Omit<Option, 'keepsOpen'> & {
  /** Shown with a lock, since this user lacks the right to use it. */
  locked?: boolean;
  disabled?: boolean;
};

/** A row of the sheet. Also for menus that have a whole screen, and for other lists to choose from. */
export function OptionRow({ title, subtitle, icon, photo, chosen, locked, danger, disabled, onPress }: RowProps) {
  const tint = useBrandDark();
  const subtitleId = useId();
  return (
    <Press
      accessibilityLabel={title}
      {...describedBy(subtitleId, subtitle)}
      {...selectedProps(chosen)}
      disabled={locked || disabled}
      onPress={onPress}
      style={styles.row}
    >
      {icon && (
        <View style={styles.icon}>
          <Icon {...icon} color={danger ? color.rejected : tint} />
        </View>
      )}
      {photo !== undefined && <Photo uri={photo} side={35} icon={{ name: 'person-outline' }} />}
      <View style={styles.fill}>
        <AppText kind="strong" tone={danger ? 'danger' : undefined}>
          {title}
        </AppText>
        {subtitle && (
          <AppText id={subtitleId} kind="note" tone={danger ? 'danger' : 'inkSoft'} style={danger && styles.bold}>
            {subtitle}
          </AppText>
        )}
      </View>
      {locked && <Icon name="lock" size={20} color={color.inkNote} />}
      {chosen && <Icon name="check" color={tint} />}
      <Icon name="chevron-right" color={danger ? color.danger : color.inkSoft} />
    </Press>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, padding: space.m, paddingBottom: space.xl },
  row: { ...ruledRow, minHeight: size.main, paddingVertical: 8, gap: space.m },
  // Aligns the titles, however wide the icons are.
  icon: { width: 26, alignItems: 'center' },
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
});
