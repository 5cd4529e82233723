import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { CheckBoxInput } from '../components/CheckBoxInput';
import { fabRoom } from '../components/Fab';
import { Menu } from '../components/Menu';
import { SearchBar } from '../components/SearchBar';
import { SpeedDial } from '../components/SpeedDial';
import { useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import { showToast } from '../core/messages';
import { people } from './samples';

export function Lists() {
  const t = useText();
  const [typed, setTyped] = useState('');
  const listed = searchRows(people.slice(0, 12), typed, ({ name }) => [name]);
  return (
    <View style={{ flex: 1 }}>
      <SearchBar
        onChangeText={setTyped}
        onPressFilter={() => showToast('Filter')}
        filterCount={2}
        bottomComponent={<CheckBoxInput title={t('label.selectAll')} checked={false} onPress={() => undefined} />}
      />
      <View style={{ height: 10 }} />
      <SearchBar placeholder="01 Mar, 2024 - 31 Mar, 2024, Ramesh Kumar Sharma" onPressFilter={() => showToast('Filter')} />
      <ScrollView contentContainerStyle={{ paddingBottom: fabRoom }}>
        {listed.map(({ id, name }) => (
          <CardLayout key={id} cardStyle={listCard} cardItemStyle={{ flexDirection: 'row', alignItems: 'center' }}>
            <AppText kind="strong" numberOfLines={1} style={{ flex: 1 }}>
              {name}
            </AppText>
            <Menu
              label={`${t('btn.more')}: ${name}`}
              items={[
                { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => showToast('Edit') },
                { title: t('btn.delete'), icon: { name: 'delete' }, onPress: () => showToast('Delete') },
              ]}
            />
          </CardLayout>
        ))}
      </ScrollView>
      <SpeedDial
        label="Add"
        name="person-add-alt-1"
        actions={[
          { title: t('fab.downloadCustomersList'), icon: { name: 'cloud-download' }, onPress: () => showToast('Stays open') },
          { title: t('fab.addCustomer'), icon: { name: 'add' }, onPress: (close) => close() },
        ]}
      />
    </View>
  );
}
