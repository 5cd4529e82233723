import type { ReactNode } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useText } from '../../core/i18n';
import { useBrandDark } from '../../core/side';
import { useAppSelector } from '../../core/store';
import { color, radius, space } from '../../core/theme';
import { AppText, littleLarger } from '../AppText';
import { Icon } from '../Icon';
import { describedBy } from '../Press';
import { useAnnounce } from '../useAnnounce';

export type FrameProps = {
  label: string;
  /** Marks the label with " *". */
  required?: boolean;
  optional?: boolean;
  error?: string;
  boxStyle?: StyleProp<ViewStyle>;
};

/** For the control in the frame: tells screen readers about its error and whether it is required. */
export const errorProps = (id: string, error?: string, required?: boolean) => ({
  ...describedBy(id, error),
  ...(Platform.OS === 'web' && { 'aria-invalid': error !== undefined, 'aria-required': required }),
});

/** The frame of a field, with the label on its upper edge and the error below. */
export function FieldFrame({
  label,
  required,
  optional,
  error,
  errorId,
  labelId,
  focused = false,
  locked = false,
  boxStyle,
  children,
}: FrameProps & { errorId: string; labelId?: string; focused?: boolean; locked?: boolean; children: ReactNode }) {
  const t = useText();
  useAnnounce(error && `${label}: ${error}`);
  const isSale = useAppSelector((state) => state.user.mode.isDeliveryMode);
  const mark = required ? ' *' : optional ? ` (${t('label.optional')})` : '';
  const brandDark = useBrandDark();
  // If the field is read-only, only the frame is paler. A pale value would look like a placeholder.
  const frame = error ? color.danger : locked ? color.line : brandDark;
  return (
    <View style={[styles.field, boxStyle]}>
      <View style={[styles.box, { borderColor: frame, boxShadow: focused ? `0 0 0 1px ${frame}` : undefined }]}>
        {children}
        <View style={styles.label}>
          <AppText
            id={labelId}
            kind="note"
            tone={error ? 'danger' : isSale ? 'field' : 'milk'}
            numberOfLines={1}
            // The value doesn't grow with the font scale, and a larger label would cover it.
            maxFontSizeMultiplier={littleLarger}
            style={styles.words}
          >
            {label + mark}
          </AppText>
        </View>
      </View>
      {error !== undefined && (
        <View id={errorId} role="alert" style={styles.error}>
          <Icon name="error" size={18} color={color.danger} />
          <AppText tone="danger" style={styles.reason}>
            {error}
          </AppText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: space.l },
  box: { borderWidth: 1, borderRadius: radius.field, backgroundColor: color.white, flexDirection: 'row', alignItems: 'center' },
  // Centred on the frame's upper edge at any font scale. It lets touches through to the field.
  label: {
    position: 'absolute',
    top: -1,
    left: 8,
    right: -1,
    transform: [{ translateY: '-50%' }],
    flexDirection: 'row',
    pointerEvents: 'none',
  },
  words: { flexShrink: 1, paddingHorizontal: 4, fontWeight: '700', backgroundColor: color.white },
  error: { flexDirection: 'row', gap: 5, marginTop: 3, marginBottom: 5, paddingLeft: 5 },
  reason: { flex: 1, fontSize: 14, lineHeight: 20, fontWeight: '700' },
});
