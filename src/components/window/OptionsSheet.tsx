import { type ReactElement, useId } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { useBrandDark } from '../../core/side';
import { color, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon, type IconProps } from '../Icon';
import { NoData } from '../list/NoData';
import { Awaited } from '../list/NotLoaded';
import type { Load } from '../list/useLoad';
import { Photo } from '../Picture';
import { describedBy, markedChosen, Press } from '../Press';
import { CancelButton } from './CancelButton';
import { Sheet } from './Sheet';

export type Option = {
  title: string;
  subtitle?: string;
  icon?: Omit<IconProps, 'size' | 'color'>;
  /** It deletes something. */
  danger?: boolean;
  /** Of values, whether it is the one that holds; steps leave it out. */
  chosen?: boolean;
  /** Of a person, in the place of an icon; empty if there is none. */
  photo?: string;
  onPress: () => void;
  /** For a step that asks first: the sheet stays until the caller closes it. */
  keepsOpen?: boolean;
};

type Props = {
  visible: boolean;
  onClose: () => void;
  title: string;
  /** A question under the title, or the figure that all is about. */
  note?: string | ReactElement;
  options: Option[];
  /** The part of the screen that it covers at first; without it, it is as tall as its options. */
  height?: number;
  /** Of the button at its foot; else "Close". */
  closeTitle?: string;
  /** The options are still on their way, or did not come: those from before are there to pick. From `useLoad`. */
  load?: Load;
  /** A choice is on its way to the service: no other can be made meanwhile. */
  isSending?: boolean;
  /** Stands in their place when there are none; else it says so. */
  empty?: ReactElement;
};

/**
 * Steps, values or records to choose from, such as what can be done with one record of a list. A choice closes the sheet.
 * Where there may be thousands to choose from, `SearchModal` finds one.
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
        ListEmptyComponent={load.status === 'ready' ? (empty ?? <NoData />) : <Awaited {...load} />}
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
  /** It shows, but this user may not press it. */
  locked?: boolean;
  disabled?: boolean;
};

/** The same row for a menu that stands on a screen of its own, and for other lists to choose from. */
export function OptionRow({ title, subtitle, icon, photo, chosen, locked, danger, disabled, onPress }: RowProps) {
  const tint = useBrandDark();
  const subtitleId = useId();
  return (
    <Press
      accessibilityLabel={title}
      {...describedBy(subtitleId, subtitle)}
      {...markedChosen(chosen)}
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
      {chosen === undefined && <Icon name="chevron-right" color={danger ? color.danger : color.inkSoft} />}
      {chosen && <Icon name="check" color={tint} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, padding: space.m, paddingBottom: space.xl },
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
  bold: { fontWeight: '700' },
});
