/*
 * Edits what invoices contain and how they look: which details to show, font size, format, tax and
 * licence numbers, and a footer note. The screen doesn't copy the stored setting into state. It
 * keeps only the user's changes and lays them over the setting on each render, and the inputs and
 * the update button both use that merged draft. QrCodeUploader gets nothing from the draft, so the
 * update button doesn't cover the QR code.
 */
import { useState } from 'react';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { Field } from '../../components/form/Field';
import { FormPage } from '../../components/form/FormPage';
import { Select } from '../../components/form/Select';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { openLink } from '../../core/Lib/links';
import { range } from '../../core/Lib/numbers';
import type { InvoiceSetting } from '../../core/slices/invoiceSetting';
import { size } from '../../core/theme';
import { confirmChange, updateSetting } from './invoiceSettingActions';
import { QrCodeUploader } from './QrCodeUploader';
import { useInvoiceSetting } from './useInvoiceSetting';

/**
 * The ids are numbers because copyOf converts the stored size to a number. A stored '12' becomes
 * 12 and so matches its option.
 */
const fontSizes = range(8, 30, 1).map((id) => ({ id, name: String(id) }));
/**
 * The id is stored and sent as the format; the name is only shown.
 */
const formats = [
  { id: 'pc1', name: 'Product in Row' },
  { id: 'pc2', name: 'Products in Column' },
];

/**
 * Turns the stored setting into the values of the inputs, with missing texts as empty strings. The
 * size falls back to undefined when it converts to 0 or NaN, so null, an empty string and a word
 * all count as no size.
 */
const copyOf = (setting: InvoiceSetting) => ({
  showName: setting.showName,
  showDairyName: setting.showDairyName,
  showMobileNo: setting.showMobileNo,
  showLeaveDay: setting.showLeaveDay,
  // If no size is stored, none is sent.
  tableFontSize: Number(setting.tableFontSize) || undefined,
  detailInvoiceFormat: setting.detailInvoiceFormat,
  gstNumber: setting.gstin ?? '',
  fssaiNum: setting.fssaiNum ?? '',
  invoiceFooterNote: setting.invoiceFooterNote ?? '',
});

/** The settings for the content and layout of invoices. */
export default function InvoiceSettings() {
  const t = useText();
  const { setting, isMissing, load } = useInvoiceSetting(true);
  /** Only the values that the user has changed. All others follow the stored setting, even if that changes. */
  const [changed, setChanged] = useState<Partial<ReturnType<typeof copyOf>>>({});
  // The order matters: the changes come last and win. If the user unticks showName and the setting
  // then reloads with a new footer note, the draft has showName false and the new note. A text
  // cleared to an empty string also wins, since its key is present.
  const draft = { ...copyOf(setting), ...changed };
  // Adds to the changes as they were in this render, so one event should pass all its values in a
  // single call. A second call in the same event would drop the first.
  const change = (part: typeof changed) => setChanged({ ...changed, ...part });

  // Sends the whole draft, including values the user never touched, under the names of the
  // service. Saving doesn't empty `changed`, so the user's values stay on top of the setting
  // afterwards.
  const save = () =>
    confirmChange(
      updateSetting({
        show_name: draft.showName,
        show_dairy_name: draft.showDairyName,
        show_mobile_no: draft.showMobileNo,
        show_leave_date_in_invoice: draft.showLeaveDay,
        table_font_size: draft.tableFontSize,
        detail_invoice_format: draft.detailInvoiceFormat,
        gstin: draft.gstNumber,
        fssai_num: draft.fssaiNum,
        delivery_report_invoice_message: draft.invoiceFooterNote,
      }),
    );

  // Each name is a key of the draft and also the end of a text key, such as `invoice.showName`.
  // Another checkbox needs both, plus a line in copyOf and in `save`.
  const flags = ['showName', 'showDairyName', 'showMobileNo', 'showLeaveDay'] as const;
  // autoCapitalize only sets up the keyboard, and pasted text can still be lower case. That is why
  // both fields also call toUpperCase, which turns 'ab12' into 'AB12'.
  const capitals = { autoCapitalize: 'characters', autoCorrect: false } as const;
  // Comes after useState and the other hooks, as an earlier return would change which hooks run
  // between renders.
  if (isMissing) return <LoadingOrFailed {...load} />;
  // Pressing the link to the sample invoice does nothing while the setting has no sampleFormat.
  return (
    <FormPage top={<QrCodeUploader />} footer={<Button title={t('btn.update')} onPress={save} />}>
      {flags.map((name) => (
        <CheckBoxInput key={name} title={t(`invoice.${name}`)} checked={draft[name]} onPress={() => change({ [name]: !draft[name] })} />
      ))}
      <Select
        label="Table Font Size"
        data={fontSizes}
        value={draft.tableFontSize}
        onChange={(tableFontSize) => change({ tableFontSize })}
      />
      <Select
        label={t('invoice.detailInvoiceFormat')}
        data={formats}
        value={draft.detailInvoiceFormat}
        onChange={(detailInvoiceFormat) => change({ detailInvoiceFormat })}
      />
      <Press
        onPress={() => setting.sampleFormat && void openLink(setting.sampleFormat)}
        style={{ minHeight: size.touch, justifyContent: 'center' }}
      >
        <AppText tone="brandDark" style={{ textDecorationLine: 'underline' }}>
          {t('invoice.viewInvoiceFormat')}
        </AppText>
      </Press>
      <Field
        {...capitals}
        label={t('invoice.gstNumber')}
        value={draft.gstNumber}
        onChangeText={(text) => change({ gstNumber: text.toUpperCase() })}
        maxLength={15}
      />
      <Field
        {...capitals}
        label="FSSAI Lic. Number"
        value={draft.fssaiNum}
        onChangeText={(text) => change({ fssaiNum: text.toUpperCase() })}
        maxLength={20}
      />
      <Field
        label={t('invoice.footerNotes')}
        placeholder={t('invoice.footerNotes')}
        value={draft.invoiceFooterNote}
        onChangeText={(invoiceFooterNote) => change({ invoiceFooterNote })}
        maxLength={200}
        autoCapitalize="sentences"
        multiline
      />
    </FormPage>
  );
}
