/*
 * Builds the menu rows for one customer and shows the dialog that a pressed row asks for. A row
 * either navigates to another screen or calls `open` with a step, and that step, held by a single
 * `useOpening`, decides which dialog is drawn. Permissions and the loading state decide which rows
 * appear. Dialogs that change the shown customer report back through `reload`, or by leaving the
 * screen after an invitation is regenerated.
 */
import { CardLayout } from '../../components/CardLayout';
import { useLeave } from '../../components/useLeave';
import { type Option, OptionRow } from '../../components/window/OptionsSheet';
import { useOpening } from '../../components/window/useOpening';
import { t, useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { Permission } from '../../core/Permission';
import { CustomerPositionModal } from '../CustomerPositionModal';
import { AddDeliveryCharge } from '../charges/AddDeliveryCharge';
import type { CustomerProfile } from '../customer';
import { InviteCustomer } from '../InviteCustomer';
import { AssignDeliveryBoyWindow } from './AssignDeliveryBoyWindow';
import { AssignGroupsWindow } from './AssignGroupsWindow';

/**
 * The steps that open a dialog on this screen. A new one needs a row that opens it and a branch
 * that draws it, or pressing the row shows nothing.
 */
type Step = 'persons' | 'groups' | 'position' | 'charge' | 'invite';

/** `customer` is missing until it has loaded. */
type Props = { id: number; customer?: CustomerProfile; reload: () => void };

/** The menu of a customer's profile, and the dialogs that it opens. */
export function ListItems({ id, customer, reload }: Props) {
  // The result is not used, because `rows` takes its texts from the module's own `t`, which does
  // not make a component render.
  useText(); // Renders again when the language changes.
  const { goBack } = useLeave();
  // One opening serves all dialogs, so at most one step is current. The groups window compares the
  // step itself and stays mounted; the others are mounted inside `render`, where 'groups' matches
  // no branch.
  const { subject: step, visible, open, close, render } = useOpening<Step>();
  return (
    <>
      <CardLayout cardItemStyle={{ paddingVertical: 0 }}>
        {rows(id, open, customer !== undefined).map((row) => (
          <OptionRow key={row.title} {...row} />
        ))}
      </CardLayout>
      {/* Not inside `render`, since it keeps unsaved ticks for the next opening. */}
      <AssignGroupsWindow visible={visible && step === 'groups'} onClose={close} customerId={id} />
      {render((window) => (
        <>
          {step === 'persons' && <AssignDeliveryBoyWindow {...window} customerId={id} />}
          {step === 'charge' && <AddDeliveryCharge {...window} customerId={id} />}
          {step === 'position' && customer && <CustomerPositionModal {...window} customer={customer} onMoved={reload} />}
          {step === 'invite' && customer && <InviteCustomer {...window} customer={customer} onRegenerated={goBack} />}
        </>
      ))}
    </>
  );
}

/**
 * Works out the rows anew on each render, so permissions and texts are read each time. Titles
 * serve as React keys, so two rows shown together must not have the same title in any language.
 */
function rows(id: number, open: (step: Step) => void, isLoaded: boolean): Option[] {
  const isOwner = Permission.isMilkman();
  const mayCharge = Permission.canAddDeliveryCharge();
  const all: (Option | false)[] = [
    {
      title: t('v2.customerProfile.label.customerProfileTitle'),
      subtitle: t('v2.customerProfile.label.customerProfileSubTitle'),
      icon: { family: 'Feather', name: 'user' },
      // Only the id is passed, without `forNewCust`, so the form works on its own and goes back
      // after saving instead of moving on to the billing step.
      onPress: () => navigate('v2CustomerProfileForm', { id }),
    },
    {
      title: t('v2.customerProfile.label.customerBillingDetailTitle'),
      subtitle: t('v2.customerProfile.label.customerBillingDetailSubTitle'),
      icon: { family: 'Entypo', name: 'back-in-time' },
      // Without `forNewCust` here too, the billing form shows neither the step circles nor the
      // skip button.
      onPress: () => navigate('v2CustomerBillingDetail', { id }),
    },
    {
      title: t('v2.customerProfile.label.scheduleProductDeliveryTitle'),
      subtitle: t('v2.customerProfile.label.scheduleProductDeliverySubTitle'),
      icon: { family: 'AntDesign', name: 'calendar' },
      onPress: () => navigate('v2ScheduleDelivery', { id }),
    },
    isOwner && {
      title: t('v2.customerProfile.label.deliveryPersonTitle'),
      subtitle: t('v2.customerProfile.label.deliveryPersonSubTitle'),
      icon: { family: 'MaterialCommunityIcons', name: 'bike' },
      // Opens a dialog over the profile, so the customer's screen stays in place behind it.
      onPress: () => open('persons'),
    },
    isOwner && {
      title: t('salesGroup.headerTitle.salesGroups'),
      subtitle: t('message.assignCustomerToGroups'),
      icon: { family: 'MaterialCommunityIcons', name: 'account-group-outline' },
      onPress: () => open('groups'),
    },
    isOwner && {
      title: t('v2.customerProfile.label.productRateTitle'),
      subtitle: t('v2.customerProfile.label.productRateSubTitle'),
      icon: { family: 'FontAwesome', name: 'money' },
      onPress: () => navigate('v2CustomerProductRate', { customerId: id }),
    },
    {
      title: t('v2.customerProfile.label.openingBalanceBottleTitle'),
      subtitle: t('v2.customerProfile.label.openingBalanceBottleSubTitle'),
      icon: { family: 'Fontisto', name: 'test-bottle' },
      // The name of the parameter differs between routes: this screen reads `customerId`, while
      // the profile and billing forms read `id`.
      onPress: () => navigate('v2OpeningBalanceBottle', { customerId: id }),
    },
    {
      title: t('label.changePosition'),
      subtitle: t('header.changeThePositionOfCustomer'),
      icon: { family: 'AntDesign', name: 'swap' },
      onPress: () => open('position'),
    },
    mayCharge && {
      title: t('label.setDeliveryCharge'),
      subtitle: t('v2.customerProfile.label.perUnitBasedDelivery'),
      icon: { family: 'AntDesign', name: 'medicine-box' },
      onPress: () => navigate('v2ApplyDeliveryCharge', { customerId: id }),
    },
    mayCharge && {
      title: t('label.setFixDeliveryCharge'),
      subtitle: t('v2.customerProfile.label.fixedDeliveryCharge'),
      icon: { family: 'AntDesign', name: 'medicine-box' },
      onPress: () => open('charge'),
    },
    isLoaded && {
      title: t('btn.showToken'),
      subtitle: t('v2.customerProfile.label.askCustomerToJoinYour'),
      icon: { family: 'MaterialCommunityIcons', name: 'email-send-outline' },
      // The dialog needs the customer's data and not just the id, so the row is left out until
      // they have loaded.
      onPress: () => open('invite'),
    },
    {
      title: t('label.addLeaves'),
      subtitle: t('label.addLeaves'),
      icon: { family: 'FontAwesome', name: 'calendar-times-o' },
      onPress: () => navigate('customerHoliday', { id }),
    },
  ];
  // A condition that does not hold leaves `false` in the list, which is dropped here. Someone who
  // is neither owner nor allowed to charge sees 6 of the 12 rows while the customer is still
  // loading.
  return all.filter((row) => row !== false);
}
