import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import type { Whom } from './contact';

type Props = { visible: boolean; onClose: () => void; onChoose: (whom: Whom) => void };

/** Whom a delivery person wants to reach. It stays open: who gets no answer tries the other one. */
export function SupportOptionsSheet({ visible, onClose, onChoose }: Props) {
  const t = useText();
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title={t('label.supportOptions')}
      height={0.5}
      options={[
        { title: t('label.appSupport'), keepsOpen: true, onPress: () => onChoose('applicationSupport') },
        { title: t('label.adminSupport'), keepsOpen: true, onPress: () => onChoose('dairyOwner') },
      ]}
    />
  );
}
