import { StyleSheet } from 'react-native';
import { CancelButton } from '../../components/CancelButton';
import { Sheet } from '../../components/Sheet';
import { useText } from '../../core/i18n';
import { PickRow } from '../PickRow';
import { canSendBy, DELIVERY_MESSAGE_CHANNELS, type MessageChannel } from './messageChannels';

type Props = { visible: boolean; onClose: () => void; onChoose: (channel: MessageChannel) => void };

/** Asks by which app the delivery messages are to go. */
export function ChannelSheet({ visible, onClose, onChoose }: Props) {
  const t = useText();
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.5}
      title={t('label.sendDeliveryMessageBy')}
      footer={<CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.fill} />}
    >
      {DELIVERY_MESSAGE_CHANNELS.map(({ code, title }) => (
        <PickRow
          key={code}
          name={t(title)}
          onPress={async () => {
            if (await canSendBy(code)) onChoose(code);
          }}
        />
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
