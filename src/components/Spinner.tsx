import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { t } from '../core/i18n';

/** Something is on its way: a screen reader says so too. */
export const Spinner = (props: ActivityIndicatorProps) => <ActivityIndicator accessibilityLabel={t('label.pleaseWait')} {...props} />;
