import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { canSendBy, DELIVERY_MESSAGE_CHANNELS, type MessageChannel } from './messageChannels';

type Props = { visible: boolean; onClose: () => void; onChoose: (channel: MessageChannel) => void };

/** Lets the user choose the app for delivery messages. If they can't send with it, the sheet stays open. */
export function ChannelSheet({ visible, onClose, onChoose }: Props) {
  const t = useText();
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      height={0.5}
      title={t('label.sendDeliveryMessageBy')}
      options={DELIVERY_MESSAGE_CHANNELS.map(({ code, title }) => ({
        title: t(title),
        keepsOpen: true,
        onPress: async () => {
          if (await canSendBy(code)) onChoose(code);
        },
      }))}
    />
  );
}
