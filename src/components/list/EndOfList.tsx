import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { AppText } from '../AppText';

/** Shown below the last row of a long list. */
export function EndOfList() {
  const t = useText();
  return (
    <AppText kind="note" tone="inkSoft" align="center" style={{ padding: space.m }}>
      {t('message.endOfList')}
    </AppText>
  );
}
