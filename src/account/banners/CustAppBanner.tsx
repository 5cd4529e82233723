/*
 * Lists the banners page by page and lets the user add, edit and delete them. Loading a page also
 * brings the current price terms, which are kept beside the list and handed to the form. A new
 * banner makes the list load again, whereas an edit or a deletion changes the loaded rows in
 * place, after the service has confirmed it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Fab } from '../../components/Fab';
import { Icon } from '../../components/Icon';
import { List } from '../../components/list/List';
import { useList } from '../../components/list/useList';
import { Disc } from '../../components/Picture';
import { Shelf } from '../../components/Shelf';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { askToDelete, showSnackbarMessage, showToast } from '../../core/messages';
import { removeById, replaceById } from '../../core/slices/rows';
import { color, space } from '../../core/theme';
import { AddBannerWindow } from './AddBannerWindow';
import { BannerCard } from './BannerCard';
import { type Banner, type BannerTerms, daysOf } from './banner';
import { deleteBannersAction, getBannersAction } from './bannerActions';

/** The dairy's banners in the customer app. */
export default function CustAppBanner() {
  const t = useText();
  // Undefined until the first page has loaded. Until then, the form can be opened but shows no
  // price.
  const [terms, setTerms] = useState<BannerTerms>();
  // Opened with a banner to edit it, or with undefined to create one. The window tells the two
  // cases apart by that value alone.
  const form = useOpening<Banner | undefined>();
  const list = useList<Banner>(
    async (page, isBGCall) => {
      // On failure, the result is returned as it is and the terms keep their last value. On
      // success, the terms of the latest loaded page replace the earlier ones, so the form shows
      // the price the service sent last.
      const result = await getBannersAction(page, isBGCall);
      if (!result.success) return result;
      const { banners, banner_days, banner_plan, meta } = result.data;
      setTerms({ banner_days, banner_plan });
      return { success: true, rows: banners, nextPage: meta?.next_page };
    },
    { goesBack: true },
  );

  // Asks the service first and takes the row out afterwards, so a failed deletion leaves the
  // banner in the list. The row is removed from the rows held at that moment, not from those on
  // screen when the user pressed delete.
  async function remove(id: number) {
    const { success, message } = await deleteBannersAction(id);
    if (!success) return showSnackbarMessage({ message, isError: true, delay: 100 });
    list.changeRows((held) => removeById(held, id));
    showToast(t('message.deleted'));
  }
  // A banner has no name, so the question shows its dates.
  const askToRemove = (banner: Banner) => askToDelete({ whom: daysOf(banner), onYes: () => remove(banner.id) });

  const nothing = (
    <CardLayout cardStyle={styles.fill} cardItemStyle={styles.empty}>
      <Disc side={120}>
        <Icon family="Ionicons" name="images-outline" size={60} color={color.brandDark} />
      </Disc>
      <AppText kind="strong" align="center">
        {t('label.bannerNotUploaded')}
      </AppText>
      <AppText tone="inkSoft" align="center">
        {t('label.uploadTheBannerAndStartShowing')}
      </AppText>
    </CardLayout>
  );
  return (
    <View style={styles.fill}>
      {list.rows.length > 0 && <Shelf behind={50} />}
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => `banner-${id}`}
        renderItem={(banner) => <BannerCard banner={banner} onEdit={form.open} onDelete={askToRemove} />}
        // The wait dialog shows meanwhile.
        waiting={<View />}
        empty={nothing}
        hasFab
      />
      <Fab name="person-add-alt-1" label={t('label.uploadBanner')} onPress={() => form.open(undefined)} />
      {form.render((window, banner) => (
        <AddBannerWindow
          {...window}
          banner={banner}
          terms={terms}
          onCreated={list.refresh}
          onUpdated={(updated) => list.changeRows((held) => replaceById(held, updated))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.s, padding: space.xl },
});
