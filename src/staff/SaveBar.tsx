import { Button } from '../components/Button';
import { FootStrip } from '../components/Page';
import { useText } from '../core/i18n';
import { useBrand } from '../core/side';

/** A save button below a long list, as wide as the screen. */
export function SaveBar(props: { onPress: () => unknown; disabled?: boolean }) {
  const t = useText();
  return (
    <FootStrip style={{ backgroundColor: useBrand() }}>
      <Button title={t('btn.save')} style={{ borderRadius: 0 }} {...props} />
    </FootStrip>
  );
}
