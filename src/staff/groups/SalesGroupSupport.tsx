/*
 * Explains that groups need an upgrade, and offers a button that opens the support screen with a
 * message already written.
 */
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout } from '../../components/CardLayout';
import { Picture } from '../../components/Picture';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { space } from '../../core/theme';

/** Shows instead of the sales groups for accounts that don't have them yet. */
export function SalesGroupSupport() {
  const t = useText();
  // Handed to the support screen as its `message` parameter. It stays in English whatever language
  // the user has chosen, unlike the texts shown here, which go through `t`.
  const message = 'Hello Quelmora,\n\nI am interested in migrating to version 2';
  return (
    <CardLayout
      cardStyle={{ flex: 1 }}
      cardItemStyle={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m, padding: space.l }}
    >
      <Picture name="groupImage" size={76} disc={120} />
      <AppText kind="title" align="center">
        {t('message.upgradeToVersionForGroupAccess')}
      </AppText>
      <AppText align="center">{t('message.upgradeToVersionForGroupAccessMessage')}</AppText>
      <Button title={t('label.contactus').toUpperCase()} onPress={() => navigate('support', { message })} />
    </CardLayout>
  );
}
