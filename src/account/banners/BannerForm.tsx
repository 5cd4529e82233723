/*
 * Lays out the inputs of a banner: two dates, a picture, a video link and a description, followed
 * by notes on the picture's ratio and the price. The two texts are bound to the parent's
 * react-hook-form `control`, while dates and picture come in as props and go back through
 * callbacks. Nothing is stored or sent from here, so the parent has to pass the changed values
 * back in for them to show.
 */
import type { Control } from 'react-hook-form';
import { Image, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { DateField } from '../../components/form/DateField';
import { pickPhoto } from '../../components/form/PhotoPicker';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { validateUrl } from '../../components/form/validators';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { getFutureDate } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { color, radius, space } from '../../core/theme';
import type { BannerTerms } from './banner';

/**
 * Covers just the inputs that react-hook-form manages. The dates and the picture aren't part of
 * it, so the parent has to add them itself when it submits.
 */
export type BannerFields = { video_url: string; description: string };
type Dates = { start_date: Date; end_date: Date };

type Props = {
  control: Control<BannerFields>;
  /**
   * A change of one date hands back a new pair in which the other date is kept, so the parent can
   * store the result as it is.
   */
  dates: Dates;
  /** Without this, the dates can't be changed. */
  onDates?: (dates: Dates) => void;
  /**
   * Either a data URL that was just picked or the address of the stored picture, since the image
   * shows both in the same way. Without it, the upload hint appears instead.
   */
  picture?: string;
  /** Called with the picked picture as a data URL. */
  onPicture: (picture: string) => void;
  /**
   * While this is undefined, the price note is left out and the rest of the form still works.
   */
  terms?: BannerTerms;
};

/**
 * Width and height asked of the photo picker. 800 by 400 is the 2:1 that the note below the fields
 * tells the user, so the two have to change together.
 */
const PICTURE: [width: number, height: number] = [800, 400];

/** The fields of a banner, with notes on its size and price. */
export function BannerForm({ control, dates, onDates, picture, onPicture, terms }: Props) {
  const t = useText();
  // Shared by both date fields, so they have the same limits: from today to 365 days ahead.
  // Leaving out `onDates` disables them both, which is how an existing banner is shown.
  const range = { min: new Date(), max: getFutureDate(365), disabled: !onDates, boxStyle: styles.date };
  return (
    <View style={styles.form}>
      <View style={styles.dates}>
        <DateField
          {...range}
          label={t('label.startDate')}
          value={dates.start_date}
          onChange={(start_date) => onDates?.({ ...dates, start_date })}
        />
        <DateField
          {...range}
          label={t('label.endDate')}
          value={dates.end_date}
          onChange={(end_date) => onDates?.({ ...dates, end_date })}
        />
      </View>
      <Press
        accessibilityLabel={t('label.uploadBannerPicture')}
        onPress={() => pickPhoto({ onPick: onPicture, size: PICTURE })}
        style={styles.upload}
      >
        {picture ? (
          <Image source={{ uri: picture }} style={styles.picture} />
        ) : (
          <>
            <Icon family="FontAwesome" name="cloud-upload" size={40} color={color.brandDark} />
            <AppText>{t('label.uploadBannerPicture')}</AppText>
          </>
        )}
      </Press>
      <RenderFormInputField
        control={control}
        name="video_url"
        rules={[validateUrl]}
        label={t('label.videoLink')}
        placeholder={t('label.enterVideoLink')}
        maxLength={100}
        inputMode="url"
        autoCapitalize="none"
        autoCorrect={false}
      />
      <RenderFormInputField
        control={control}
        name="description"
        label={t('label.description')}
        placeholder={t('label.description')}
        maxLength={2000}
        multiline
        numberOfLines={5}
        autoCapitalize="sentences"
      />
      <View style={styles.notes}>
        <Note text={t('message.imageRatioShouldBe', { ratio: '2:1' })} />
        <Note text={t('message.bannerWillBeDisplayedOn')} />
        {terms && <PriceNote {...terms} />}
      </View>
    </View>
  );
}

/**
 * Picks the text by the free days that remain. With 12 remaining, the note tells of the free days
 * and also of the price per day; with 0, it gives just the price. Spreading `banner_days` supplies
 * the text with both the total and the remaining count.
 */
function PriceNote({ banner_days, banner_plan }: BannerTerms) {
  const t = useText();
  const per_day_price = money(banner_plan.per_day_price);
  if (banner_days.remaining_free_banner_days > 0)
    return <Note text={t('message.bannerIsFreeForATotalOf', { ...banner_days, per_day_price })} />;
  return <Note text={t('message.TheBannerChargesIsOnly', { per_day_price })} />;
}

const Note = ({ text }: { text: string }) => (
  <AppText kind="note" tone="inkSoft">
    {text}
  </AppText>
);

/**
 * `overflow: 'hidden'` clips the picture to the rounded corners of the upload box. The picture
 * fills the box, so its height is set here by `upload` alone.
 */
const styles = StyleSheet.create({
  form: { marginTop: -space.s },
  dates: { flexDirection: 'row', gap: space.s },
  date: { flex: 1 },
  upload: {
    height: 150,
    marginTop: space.m,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: color.brandDark,
    borderRadius: radius.card,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  notes: { marginTop: space.s, gap: 2 },
});
