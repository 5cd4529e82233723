import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { t } from '../core/i18n';

/** A spinner with a label for screen readers. */
export const Spinner = (props: ActivityIndicatorProps) => <ActivityIndicator accessibilityLabel={t('label.pleaseWait')} {...props} />;
