/*
 * Loads the settings of the customer app, lets the user edit a copy and sends the whole copy on
 * submit. `CusAppSettingModal` owns the copy, while `Fields` shows it and reports each change as a
 * partial object to merge in. Closing the form without a submit saves nothing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { PickField } from '../components/form/Field';
import { FormSheet } from '../components/form/FormSheet';
import { Select } from '../components/form/Select';
import { useInitialValues } from '../components/form/useInitialValues';
import { TimePickerDialog } from '../components/window/TimePickerDialog';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { isEmpty } from '../core/Lib/values';
import { showToast } from '../core/messages';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { type CustomerAppSetting, getCustomerAppSetting, updateCustomerAppSettings } from './customerAppSettingActions';

type Props = { visible: boolean; onClose: () => void };

/** The settings of the customer app. The form only shows once they have loaded, since saving anything else would overwrite them. */
export function CusAppSettingModal({ visible, onClose }: Props) {
  const t = useText();
  // Undefined until the settings have loaded. Until then the form stays hidden and `save` does
  // nothing.
  const [setting, setSetting] = useState<CustomerAppSetting>();
  useInitialValues(getCustomerAppSetting, (result) => setSetting(result.setting), onClose);

  async function save() {
    if (!setting) return;
    // Without a time, the number of days has no meaning.
    const vacation_for_day = isEmpty(setting.vacation_for_time) ? null : setting.vacation_for_day;
    // Only the request gets the replaced number of days. If the time is empty and the state holds
    // 2 days, null is sent while the state keeps the 2, so a failed save leaves the form as it
    // was.
    if (!(await updateCustomerAppSettings({ ...setting, vacation_for_day })).success) return;
    showToast(t('message.recordUpdated'));
    onClose();
  }

  // Each change is laid over the current copy: `{ support_number: 'sec' }` replaces that one field
  // and keeps the others, which `save` needs because it sends them all.
  return (
    <FormSheet
      visible={visible && setting !== undefined}
      onClose={onClose}
      title={t('tabs.cusAppSetting')}
      submitTitle={t('btn.update')}
      onSubmit={save}
    >
      {setting && <Fields setting={setting} change={(part) => setSetting({ ...setting, ...part })} />}
    </FormSheet>
  );
}

/**
 * Each id is both the value saved for the shift and the end of a text key, so `morning` is shown
 * with the text of `label.morning`. A new id needs a matching text.
 */
const shifts = ['both', 'morning', 'evening'] as const;

type FieldsProps = { setting: CustomerAppSetting; change: (part: Partial<CustomerAppSetting>) => void };

function Fields({ setting, change }: FieldsProps) {
  const t = useText();
  // The setting stores which number is used, as 'prim' or 'sec', and not the digits. The digits
  // come from the user in the store, and an empty second number hides its checkbox.
  const { mobileNo = '', anotherMobileNumber = '' } = useAppSelector((state) => state.user.user);
  const clock = useOpening();
  const { auto_approve_order_booking: approves, accept_order_in_shift, support_number, vacation_for_time } = setting;
  // The two checkboxes for the support number work like radio buttons. A press sets the value of
  // that box and never clears it, so pressing the ticked one changes nothing. A time of null is
  // shown as an empty text.
  return (
    <>
      <CheckBoxInput
        title={t('cusAppSetting.autoApprove')}
        checked={approves}
        onPress={() => change({ auto_approve_order_booking: !approves })}
      />
      <AppText kind="note" tone="inkSoft">
        {t('message.defaultBehavior')}
      </AppText>

      <AppText kind="strong" style={styles.heading}>
        {t('message.acceptOrderBookingForShift')}
      </AppText>
      <Select
        label={t('label.shift')}
        data={shifts.map((id) => ({ id, name: t(`label.${id}`) }))}
        value={accept_order_in_shift}
        onChange={(shift) => change({ accept_order_in_shift: shift })}
        boxStyle={styles.field}
      />

      <AppText kind="strong" style={styles.heading}>
        {t('message.customerSupportMobileNumber')}
      </AppText>
      <View style={styles.numbers}>
        <CheckBoxInput
          title={mobileNo}
          checked={support_number === 'prim'}
          onPress={() => change({ support_number: 'prim' })}
          style={styles.number}
        />
        {!isEmpty(anotherMobileNumber) && (
          <CheckBoxInput
            title={anotherMobileNumber}
            checked={support_number === 'sec'}
            onPress={() => change({ support_number: 'sec' })}
            style={styles.number}
          />
        )}
      </View>

      <AppText kind="strong" style={styles.heading}>
        {t('message.customersCanMarkVacation')}
      </AppText>
      <PickField
        label={t('label.tillTime')}
        placeholder="01:30 PM"
        icon="schedule"
        text={vacation_for_time ?? ''}
        open={clock.visible}
        onPress={() => clock.open()}
        boxStyle={styles.field}
      />
      {clock.render((window) => (
        <TimePickerDialog {...window} title={t('label.tillTime')} onConfirm={(time) => change({ vacation_for_time: time })} />
      ))}
    </>
  );
}

/**
 * With `flex: 1`, two numbers share the row equally and a single one fills it.
 */
const styles = StyleSheet.create({
  heading: { marginTop: space.l },
  field: { marginTop: space.m },
  numbers: { flexDirection: 'row', gap: space.s },
  number: { flex: 1 },
});
