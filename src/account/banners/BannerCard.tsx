/*
 * Draws one banner as a card: dates on top, the picture or a placeholder icon in the middle, and
 * the payment status with the edit and delete buttons at the bottom. It keeps no state and makes
 * no requests. A press hands the banner back to the parent, which opens the form or asks before
 * deleting.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { IconButton } from '../../components/IconButton';
import { useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { color, space } from '../../core/theme';
import { type Banner, daysOf } from './banner';

/**
 * Both callbacks receive the whole banner rather than its id, since the form is filled from its
 * fields and the question before deleting names its dates.
 */
type Props = { banner: Banner; onEdit: (banner: Banner) => void; onDelete: (banner: Banner) => void };

/** A banner in the list, with its dates, its picture and the status of its payment. */
export function BannerCard({ banner, onEdit, onDelete }: Props) {
  const t = useText();
  const { start_date, end_date, banner_image_url, status, created_ago } = banner;
  // Starts the labels of both buttons, so that cards with different dates have different labels,
  // in the form "start - end: Edit". Without the dates, the buttons of all cards would be labelled
  // alike.
  const days = daysOf(banner);
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.line}>
        <View style={styles.shrink}>
          <AppText kind="note" tone="inkSoft">
            {t('label.startDate')}
          </AppText>
          <AppText kind="strong">{dateHFormat(start_date)}</AppText>
        </View>
        <View style={[styles.shrink, styles.end]}>
          <AppText kind="note" tone="inkSoft">
            {t('label.endDate')}
          </AppText>
          <AppText kind="strong" align="right">
            {dateHFormat(end_date)}
          </AppText>
        </View>
      </View>
      {banner_image_url ? (
        <Image source={{ uri: banner_image_url }} style={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.noPicture]}>
          <Icon family="Ionicons" name="images-outline" size={40} color={color.brandDark} />
        </View>
      )}
      <View style={[styles.line, styles.foot]}>
        <View>
          <AppText kind="note" tone="inkSoft">
            {t('label.payment')}
          </AppText>
          <AppText kind="strong" style={styles.capital}>
            {status}
          </AppText>
        </View>
        <AppText kind="note" tone="inkSoft" align="center" numberOfLines={2} style={styles.ago}>
          {created_ago}
        </AppText>
        <IconButton
          family="Ionicons"
          name="create-outline"
          label={`${days}: ${t('btn.edit')}`}
          color={color.brandDark}
          onPress={() => onEdit(banner)}
        />
        <IconButton
          family="Ionicons"
          name="trash"
          label={`${days}: ${t('btn.delete')}`}
          color={color.danger}
          onPress={() => onDelete(banner)}
        />
      </View>
    </CardLayout>
  );
}

/**
 * The card has no padding of its own, so the picture reaches both edges. The rows above and below
 * it bring their own padding instead. The bottom row drops its right padding, which moves the
 * delete button to the edge. The fixed height of 150 applies to the placeholder too, so cards with
 * and without a picture line up the same.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 0, paddingHorizontal: 0 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.s,
    paddingVertical: 8,
    paddingHorizontal: space.s,
  },
  shrink: { flexShrink: 1 },
  end: { alignItems: 'flex-end' },
  picture: { width: '100%', height: 150, backgroundColor: color.brandMist },
  noPicture: { alignItems: 'center', justifyContent: 'center' },
  foot: { paddingVertical: space.xs, paddingRight: 0 },
  capital: { textTransform: 'capitalize' },
  ago: { flex: 1 },
});
