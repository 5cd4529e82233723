/*
 * Shows buttons, choices and other inputs in three cards, with just enough local state for them to
 * react. Several controls share one state, so using one of them also moves the others: the two
 * check boxes and the toggle follow one flag, and the number field and the slider follow one
 * number. Nothing is saved, and the search and code fields only echo their text as a toast.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { CardLayout } from '../components/CardLayout';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { Choices } from '../components/form/Choices';
import { NumericInput } from '../components/form/NumericInput';
import { OTPTextView } from '../components/form/OTPTextView';
import { PhotoPicker } from '../components/form/PhotoPicker';
import { ResendCode } from '../components/form/ResendCode';
import { SearchField } from '../components/form/SearchField';
import { Slider } from '../components/form/Slider';
import { Toggle } from '../components/form/Toggle';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { InStore } from '../core/side';
import { space } from '../core/theme';

/**
 * `as const` keeps the literal types, which the look prop needs; a plain string[] would lose them.
 * Each entry also serves as key and title.
 */
const looks = ['main', 'outline', 'plain', 'danger', 'dangerText', 'quiet'] as const;
/**
 * Gives a pressed button a promise that stays pending for 1000 ms, long enough to see how it
 * behaves while busy.
 */
const aSecond = () => new Promise((done) => setTimeout(done, 1000));

export function Buttons() {
  const t = useText();
  const [isTicked, setTicked] = useState(true);
  // Holds the id of a choice, not its name, so it has to match an id in the data below.
  const [status, setStatus] = useState('due');
  // Kept as text because NumericInput reads and writes text. The slider converts both ways: '3'
  // goes in as 3, and a 4 comes back as '4'.
  const [number, setNumber] = useState('3');
  const [photo, setPhoto] = useState<string>();
  // Spread into both check boxes. They flip the flag themselves, while the toggle passes the new
  // value straight to setTicked.
  const tick = { checked: isTicked, onPress: () => setTicked(!isTicked) };
  // With "handled", a tap on a button counts at once while the keyboard is open, instead of only
  // closing the keyboard.
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <CardLayout cardItemStyle={styles.column}>
        {looks.map((look) => (
          <Button key={look} look={look} title={look} busyTitle={t('label.pleaseWait')} onPress={aSecond} />
        ))}
        <View style={styles.row}>
          <Button small look="outline" title="small" icon={{ name: 'add' }} />
          <Button small disabled title="disabled" />
          <Button small loading title="loading" />
          <InStore value>
            <Button small title="in the store" />
          </InStore>
        </View>
      </CardLayout>
      <CardLayout cardItemStyle={styles.column}>
        <CheckBoxInput title={t('label.selectAll')} {...tick} />
        <CheckBoxInput radioBtn title={t('label.morning')} {...tick} />
        <Choices
          hasCaption
          label="Status"
          data={[
            { id: 'due', name: 'Due Amount' },
            { id: 'paid', name: 'Advance Paid' },
          ]}
          value={status}
          onChange={setStatus}
        />
        <View style={styles.row}>
          <NumericInput label={t('label.qty')} max={10} value={number} onChange={setNumber} />
          <Toggle label={t('label.isPublic')} value={isTicked} onChange={setTicked} />
        </View>
        <Slider label="At most" max={10} value={Number(number)} onChange={(value) => setNumber(String(value))} />
        <SearchField onChangeText={showToast} />
      </CardLayout>
      <CardLayout cardItemStyle={styles.column}>
        <PhotoPicker uri={photo} onPick={setPhoto} />
        <OTPTextView handleTextChange={showToast} />
        <ResendCode maxResends={2} send={async () => ({ success: true })} />
      </CardLayout>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
});
