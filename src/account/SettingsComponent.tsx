/*
 * Draws the settings menu: the dairy's logo, name and number, then a row for each entry that
 * applies to the user. An entry leads either to a modal above this screen or to a page, and
 * `isModal` tells the two apart when the row is pressed. Permission, mode and the dairy's own app
 * decide which rows appear. For those with permission, the screen also loads the invoice data that
 * some of the forms need.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getInvoiceData } from '../billing/settings/invoiceSettingActions';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { PhotoPicker } from '../components/form/PhotoPicker';
import { Icon, type IconProps } from '../components/Icon';
import { Photo } from '../components/Picture';
import { Shelf } from '../components/Shelf';
import { OptionRow } from '../components/window/OptionsSheet';
import { useOpening } from '../components/window/useOpening';
import { type TextKey, useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';
import { Permission } from '../core/Permission';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { uploadLogo } from './accountActions';
import { ChangeMobileNumber } from './ChangeMobileNumber';
import { CusAppSettingModal } from './CusAppSettingModal';
import { DeleteAccount } from './DeleteAccount';
import { NotificationModal } from './NotificationModal';
import { ProfileModal } from './ProfileModal';

/**
 * Shared by the picker and the plain photo, so the logo has the same size whether or not the user
 * may change it.
 */
const logo = { side: 130, icon: { name: 'cloud-upload', size: 60 } };

/** The forms that open on this screen. Each opening starts with the current values. */
const modals = { ProfileModal, ChangeMobileNumber, CusAppSettingModal, NotificationModal, DeleteAccount };

/**
 * Derived from `modals`, so a form added there can be named in an entry without changing this
 * type.
 */
type ModalName = keyof typeof modals;
/**
 * A page must not have the same name as a modal, because this check would then open the modal.
 */
const isModal = (name: string): name is ModalName => name in modals;

/**
 * These names go to `navigate` unchanged, so each has to match a screen known there.
 */
type Page = 'billingSettings' | 'invoiceSettings' | 'estoreSettings' | 'smsSettings';
/**
 * The title is a text key that also serves as the row's React key, so two entries must not share
 * one. The subtitle is finished text, since the profile's consists of the user's name and number.
 */
type Entry = [title: TextKey, subtitle: string, icon: IconProps, opens: ModalName | Page, isShown: boolean];

/** The menu of all settings, below the dairy's logo and name. */
export default function SettingsComponent() {
  const t = useText();
  const user = useAppSelector((state) => state.user.user);
  const isSale = useAppSelector((state) => state.user.mode.isDeliveryMode);
  const { bottom } = useSafeAreaInsets();
  const isOwner = Permission.canUpdateInvoiceSetting();
  const opened = useOpening<ModalName>();
  // The settings for billing, invoices and notifications show the data from the store.
  useEffect(() => {
    // Nothing waits for this load, so the menu appears at once. It runs again if the permission
    // changes from false to true.
    if (isOwner) void getInvoiceData();
  }, [isOwner]);

  // Each condition includes the one before. An owner in delivery mode sees 8 of the 9 rows, or all
  // 9 with `whiteLabelApp`. Outside that mode an owner sees 4: profile, mobile number, SMS and
  // deletion. Anyone else sees those without SMS.
  const ofSales = isOwner && isSale;
  const hasStore = ofSales && user.whiteLabelApp;
  // The order here is the order on the screen. The list is built on each render, so its subtitles
  // follow the language and the user's details.
  const entries: Entry[] = [
    ['tabs.profile', `${user.name}, ${user.mobileNo}`, { family: 'FontAwesome', name: 'user-o' }, 'ProfileModal', true],
    ['tabs.changeMobileNo', t('setting.changeMobileNo'), { name: 'phonelink-setup' }, 'ChangeMobileNumber', true],
    ['tabs.billing', t('setting.billingSummary'), { family: 'FontAwesome', name: 'money' }, 'billingSettings', ofSales],
    ['tabs.invoice', t('setting.invoiceSummary'), { family: 'FontAwesome', name: 'file-text-o' }, 'invoiceSettings', ofSales],
    ['tabs.cusAppSetting', t('setting.cusAppSetting'), { name: 'phone-android' }, 'CusAppSettingModal', ofSales],
    ['tabs.appNotification', t('setting.appNotification'), { name: 'notifications-none' }, 'NotificationModal', ofSales],
    ['estore.label.etoreSettings', t('estore.label.etoreSettings'), { name: 'storefront' }, 'estoreSettings', hasStore],
    ['tabs.smsSettings', t('setting.smsSettings'), { name: 'sms' }, 'smsSettings', isOwner],
    ['message.deleteAccount', t('message.deleteAccount'), { name: 'delete-outline' }, 'DeleteAccount', true],
  ];
  // The bottom inset is padding inside the scrolled content, so the last row can be scrolled clear
  // of the system's bar. For a hidden entry the callback returns false, which React doesn't draw.
  return (
    <>
      <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
        <Shelf style={styles.dairy}>
          {isOwner ? (
            <PhotoPicker
              {...logo}
              uri={user.logo}
              onPick={(picture) => void uploadLogo({ logo: picture })}
              onFail={(message) => showSnackbarMessage({ message, isError: true, delay: 200 })}
            />
          ) : (
            <Photo {...logo} uri={user.logo} />
          )}
          <AppText kind="title" tone="white" align="center" numberOfLines={1}>
            {user.dairyName}
          </AppText>
          <View style={styles.phone}>
            <Icon name="call" size={18} color={color.white} />
            <AppText kind="strong" tone="white">
              {user.mobileNo}
            </AppText>
          </View>
        </Shelf>
        <CardLayout cardItemStyle={{ paddingVertical: 0 }}>
          {entries.map(
            ([title, subtitle, icon, opens, isShown]) =>
              isShown && (
                <OptionRow
                  key={title}
                  danger={opens === 'DeleteAccount'}
                  icon={icon}
                  title={t(title)}
                  subtitle={subtitle}
                  onPress={() => (isModal(opens) ? opened.open(opens) : navigate(opens))}
                />
              ),
          )}
        </CardLayout>
      </ScrollView>
      {opened.render((window, name) => {
        // JSX treats a lowercase name as a built-in element, so the chosen component needs a
        // capitalised variable. All of these modals take the same `visible` and `onClose`, and one
        // added to `modals` has to work with these props too.
        const Modal = modals[name];
        return <Modal {...window} />;
      })}
    </>
  );
}

const styles = StyleSheet.create({
  dairy: { padding: space.l, gap: space.xs, alignItems: 'center' },
  phone: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
});
