import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import type { Recipient } from './contact';

type Props = { visible: boolean; onClose: () => void; onChoose: (recipient: Recipient) => void };

/** Asks a delivery person whom to contact. The sheet stays open, so that they can try the other one if nobody answers. */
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
