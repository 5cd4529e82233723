/*
 * Shows a sheet that creates a banner or edits one, depending on whether `banner` is given. The
 * dates and the picked picture live in this component's state and the two texts in
 * react-hook-form, until a submit merges them into one request. Creating uploads the banner first
 * and pays second, since the payment needs the id that the upload returns. The parent hears of a
 * saved banner through `onCreated` or `onUpdated`, while a failed request leaves the sheet open
 * with its entries.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { SheetButtons } from '../../components/ButtonRow';
import { CancelButton } from '../../components/window/CancelButton';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { getFutureDate, readDate } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { showSnackbarMessage } from '../../core/messages';
import { type PaymentOutcome, startPGTransaction } from '../../core/onlinePayment';
import { color, radius, space } from '../../core/theme';
import { type BannerFields, BannerForm } from './BannerForm';
import { type Banner, type BannerTerms, totalPrice } from './banner';
import { updateBannerAction, uploadBannerAction } from './bannerActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The banner to edit. Without one, the form creates a banner and starts its payment. */
  banner?: Banner;
  /** Undefined until the list of banners has loaded. */
  terms?: BannerTerms;
  /** Called even if the payment has failed, since the banner is in the list anyway. */
  onCreated: () => void;
  onUpdated: (banner: Banner) => void;
};

/**
 * The days a new banner runs by default, counting both the first and the last. That is why the end
 * is preset with MONTH - 1 = 29: `totalPrice` adds 1 to the difference and gets 30 days.
 */
const MONTH = 30;

/** The form for a banner. The price of a new one always shows above the buttons. */
export function AddBannerWindow({ visible, onClose, banner, terms, onCreated, onUpdated }: Props) {
  const t = useText();
  // The initial dates are worked out once, on mount, as are the default texts below. Passing
  // another `banner` to a window that stays mounted wouldn't change them.
  const [dates, setDates] = useState(() => ({
    start_date: banner ? readDate(banner.start_date) : new Date(),
    end_date: banner ? readDate(banner.end_date) : getFutureDate(MONTH - 1),
  }));
  // Holds a newly picked picture as a data URL, never the address of the stored one. While it is
  // undefined, an update sends no picture and the banner keeps the one it has.
  const [picture, setPicture] = useState<string>();
  const { control, handleSubmit } = useForm<BannerFields>({
    defaultValues: { video_url: banner?.video_url ?? '', description: banner?.description ?? '' },
  });

  const showError = (message?: string) => showSnackbarMessage({ message, isError: true, delay: 100 });

  // Works in two stages that can fail separately. If the upload fails, nothing was created and the
  // user can submit again. Once it has succeeded, the sheet closes whatever the payment's outcome,
  // because a second submit would create a second banner.
  async function create(fields: BannerFields) {
    const created = await uploadBannerAction({ ...fields, ...dates, banner_image: picture });
    if (!created.success) return showError(created.message);
    const { cust_app_banner, payable } = created.data;
    // The service may send `payable` as a text, so it is converted before the comparison: both 0
    // and '0.00' skip the payment and count as paid, while '354' starts a transaction for the new
    // banner's id.
    const paid: PaymentOutcome =
      Number(payable) === 0
        ? { success: true, message: '' }
        : await startPGTransaction({ type: 'cust_app_banner', id: cust_app_banner.id });
    onCreated();
    onClose();
    if (paid.success) return showSnackbarMessage({ message: 'Banner is uploaded and scheduled to show on the customer app', delay: 100 });
    // Joins whichever of the two texts are present, so that a missing one leaves no stray colon:
    // 'failed' and 'Declined' give "failed: Declined", 'failed' alone stays "failed". Another
    // status than 'failed' isn't styled as an error, since the payment may not have been refused.
    const { status, message } = paid;
    showSnackbarMessage({
      message: [status, message].filter(Boolean).join(': '),
      isError: status === 'failed',
      isInfinite: true,
      delay: 1000,
    });
  }

  // Leaves out the dates, which are fixed once a banner exists. The record from the response goes
  // to the parent, so the list can show the new picture and texts without loading again.
  async function update(id: number, fields: BannerFields) {
    const updated = await updateBannerAction(id, { ...fields, banner_image: picture });
    if (!updated.success) return showError(updated.message);
    onUpdated(updated.data.cust_app_banner);
    onClose();
    showSnackbarMessage({ message: 'Banner image is updated.', delay: 100 });
  }

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.9}
      title={t(banner ? 'label.editBannerPicture' : 'label.uploadBanner')}
      footer={
        <View style={styles.footer}>
          {!banner && terms && (
            <AppText kind="title" tone="brandDark" align="center" style={styles.total}>
              {`${t('message.totalPayable')}: ${money(totalPrice(dates.start_date, dates.end_date, terms))}`}
            </AppText>
          )}
          <View style={styles.buttons}>
            <SheetButtons>
              <CancelButton title={t('btn.close')} onPress={onClose} />
              <Button
                title={t(banner ? 'btn.update' : 'btn.submitbtn')}
                onPress={handleSubmit((fields) => (banner ? update(banner.id, fields) : create(fields)))}
              />
            </SheetButtons>
          </View>
        </View>
      }
    >
      <BannerForm
        control={control}
        dates={dates}
        onDates={banner ? undefined : setDates}
        picture={picture ?? banner?.banner_image_url}
        onPicture={setPicture}
        terms={terms}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  footer: { flex: 1, gap: space.s },
  total: { padding: space.xs, borderRadius: radius.control, backgroundColor: color.brandPale },
  buttons: { flexDirection: 'row', gap: space.s },
});
