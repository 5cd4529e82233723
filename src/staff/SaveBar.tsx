import { Button } from '../components/Button';
import { FootStrip } from '../components/Page';
import { useText } from '../core/i18n';
import { useBrand } from '../core/side';

/** Saves a long list of ticks: as wide as the screen, under the list. */
export function SaveBar(props: { onPress: () => unknown; disabled?: boolean }) {
  const t = useText();
  return (
    <FootStrip style={{ backgroundColor: useBrand() }}>
      <Button title={t('btn.save')} style={{ borderRadius: 0 }} {...props} />
    </FootStrip>
  );
}
