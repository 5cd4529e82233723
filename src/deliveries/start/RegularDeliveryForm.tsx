/*
 * Collects the date, shift, message channel, customer group and delivery person of a round, and
 * passes them to the delivery list on a press of the button. Everything is held in local state
 * until then. Group and person are picked in two windows that share one state, and a second press
 * on a filled box clears it instead of opening its window.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { Choices } from '../../components/form/Choices';
import { DateField } from '../../components/form/DateField';
import { FormPage } from '../../components/form/FormPage';
import { useToday } from '../../components/useToday';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { Permission } from '../../core/Permission';
import type { DeliveryRound } from '../../core/routes';
import type { Named } from '../../core/slices/rows';
import { space } from '../../core/theme';
import { canSendBy, DELIVERY_MESSAGE_CHANNELS, type MessageChannel } from '../messages/messageChannels';
import { MORNING, SHIFTS } from '../shifts';
import { DeliveryBoyWindow } from './DeliveryBoyWindow';
import { dayLimits } from './dayLimits';
import { SalesGroupWindow } from './SalesGroupWindow';

/** Chooses the round, who delivers it, and how customers are notified. */
export function RegularDeliveryForm() {
  const t = useText();
  const today = useToday();
  const [chosenDate, setChosenDate] = useState<Date>();
  // Until the user chooses a date, the field follows `today`, so a form left open past midnight
  // can move on with it. A chosen date stays.
  const orderDate = chosenDate ?? today;
  const [shift, setShift] = useState<DeliveryRound['shift']>(MORNING);
  // An empty string stands for no messages. It is the initial value, and it leaves all the channel
  // boxes unticked.
  const [whatsappType, setWhatsappType] = useState<DeliveryRound['whatsappType']>('');
  const [group, setGroup] = useState<Named>();
  const [person, setPerson] = useState<Named>();
  // One value for both windows, so they can't be open together. Undefined means that neither is.
  const [picking, setPicking] = useState<'group' | 'person'>();
  const stopPicking = () => setPicking(undefined);

  // Works as a radio group that can also be cleared. With 'whatsapp' chosen, pressing it again
  // gives '' without looking for the app. Pressing 'whatsappBusiness' on a phone that lacks it
  // gives '' too, so the earlier choice is dropped rather than kept.
  async function chooseChannel(channel: MessageChannel) {
    const isChosen = channel !== whatsappType && (await canSendBy(channel));
    setWhatsappType(isChosen ? channel : '');
  }
  // Route params carry null, not undefined, for a group or person that wasn't picked. Only the ids
  // are passed on, not the names shown in the boxes.
  const begin = () =>
    navigate('v2DeliveryList', { orderDate, shift, deliveryBoyId: person?.id ?? null, salesGroupId: group?.id ?? null, whatsappType });

  // The person section is drawn only for the milkman. For others `person` stays undefined, since
  // nothing else opens its window, and the round starts with `deliveryBoyId` null.
  return (
    <>
      <FormPage footer={<Button title={t('btn.continue').toUpperCase()} onPress={begin} />}>
        <DateField label={t('label.choseDateLbl')} value={orderDate} onChange={setChosenDate} {...dayLimits(today)} />
        <Section title={t('label.shift')}>
          <Choices
            label={t('label.shift')}
            data={SHIFTS.map(({ name, code }) => ({ id: code, name: t(`btn.${name}`) }))}
            value={shift}
            onChange={setShift}
          />
        </Section>
        <Section title={t('label.sendMsgFree')}>
          <View role="radiogroup" aria-label={t('label.sendMsgFree')} style={styles.channels}>
            {DELIVERY_MESSAGE_CHANNELS.map(({ code, title }) => (
              <CheckBoxInput
                key={code}
                radioBtn
                title={t(title)}
                checked={code === whatsappType}
                onPress={() => void chooseChannel(code)}
                style={styles.channel}
              />
            ))}
          </View>
        </Section>
        <Section title={t('label.chooseDeliveryGroup')}>
          <CheckBoxInput
            title={group?.name ?? t('label.groups')}
            checked={group !== undefined}
            onPress={() => (group ? setGroup(undefined) : setPicking('group'))}
          />
        </Section>
        {Permission.isMilkman() && (
          <Section title={t('label.entryForDeliveryPerson').trim()}>
            <CheckBoxInput
              title={person?.name ?? t('label.entryForDBAdmin')}
              checked={person !== undefined}
              onPress={() => (person ? setPerson(undefined) : setPicking('person'))}
            />
          </Section>
        )}
      </FormPage>
      <SalesGroupWindow visible={picking === 'group'} onClose={stopPicking} onPick={setGroup} />
      <DeliveryBoyWindow visible={picking === 'person'} onClose={stopPicking} onPick={setPerson} />
    </>
  );
}

/**
 * Gives each group of fields the same heading and spacing. It is declared outside the form so that
 * it stays the same component between renders; inside, its fields would be mounted anew each time.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <AppText kind="strong">{title}</AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { marginTop: space.l, gap: space.xs },
  // WhatsApp and its business app side by side, the SMS below them.
  channels: { flexDirection: 'row', flexWrap: 'wrap' },
  channel: { width: '50%' },
});
