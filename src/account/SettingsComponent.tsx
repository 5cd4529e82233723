import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getInvoiceData } from '../billing/settings/invoiceSettingActions';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { OptionRow } from '../components/OptionsSheet';
import { PhotoPicker } from '../components/PhotoPicker';
import { Photo } from '../components/Picture';
import { Shelf } from '../components/Shelf';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';
import { Permission } from '../core/Permission';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { uploadLogo } from './accountActions';

const logo = { side: 130, icon: { name: 'cloud-upload', size: 60 } };

/** The dairy, and everything that can be set for it. */
export default function SettingsComponent() {
  const t = useText();
  const user = useAppSelector((state) => state.user.user);
  const isSale = useAppSelector((state) => state.user.mode.isDeliveryMode);
  const isOwner = Permission.canUpdateInvoiceSetting();
  // The bills' own pages show what the store holds.
  useEffect(() => {
    if (isOwner) void getInvoiceData();
  }, [isOwner]);
  return (
    <ScrollView>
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
      {isOwner && isSale && (
        <CardLayout>
          <OptionRow
            icon={{ family: 'FontAwesome', name: 'money' }}
            title={t('tabs.billing')}
            subtitle={t('setting.billingSummary')}
            onPress={() => navigate('billingSettings')}
          />
          <OptionRow
            icon={{ family: 'FontAwesome', name: 'file-text-o' }}
            title={t('tabs.invoice')}
            subtitle={t('setting.invoiceSummary')}
            onPress={() => navigate('invoiceSettings')}
          />
        </CardLayout>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  dairy: { padding: space.l, gap: space.xs, alignItems: 'center' },
  phone: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
});
