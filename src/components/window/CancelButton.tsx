import { useText } from '../../core/i18n';
import { Button } from '../Button';

/** The grey second button of dialogs, sheets and forms: "Cancel" unless it is given another title. */
export function CancelButton({ title, ...rest }: Partial<React.ComponentProps<typeof Button>>) {
  const t = useText();
  return <Button look="quiet" title={title ?? t('btn.cancel')} {...rest} />;
}
