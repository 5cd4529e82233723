/*
 * Shows a sheet with one row per message channel and a button that closes it. A press first checks
 * that the channel can be used and only then reports it to the parent, which decides through
 * `visible` whether the sheet stays. The rows come from the shared channel list, so a channel
 * added there appears here too.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { CancelButton } from '../../components/CancelButton';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { Sheet } from '../../components/Sheet';
import { useText } from '../../core/i18n';
import { color, size, space } from '../../core/theme';
import { canSendBy, DELIVERY_MESSAGE_CHANNELS, type MessageChannel } from './messageChannels';

type Props = { visible: boolean; onClose: () => void; onChoose: (channel: MessageChannel) => void };

/** Asks by which app the delivery messages are to go. */
export function SendViaWindow({ visible, onClose, onChoose }: Props) {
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
        <Press
          key={code}
          onPress={async () => {
            // SMS passes at once, while the other two wait for a look at the installed apps. If
            // the app isn't found, `onChoose` isn't called and the user can press another row.
            if (await canSendBy(code)) onChoose(code);
          }}
          style={styles.row}
        >
          <AppText kind="strong" style={styles.fill}>
            {t(title)}
          </AppText>
          <Icon name="chevron-right" color={color.inkSoft} />
        </Press>
      ))}
    </Sheet>
  );
}

/**
 * `fill` serves both the closing button and the row's text, where it pushes the chevron to the
 * right edge.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: {
    minHeight: size.main,
    paddingHorizontal: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: color.hair,
  },
});
