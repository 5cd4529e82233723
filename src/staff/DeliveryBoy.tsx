/*
 * Lists the owner's delivery persons with a search, and opens a dialog to add one or the options
 * of one. The rows come from the store, while `list` supplies the loading state and the ways to
 * load again. The search narrows the stored persons to `shown`. Both windows get `list.update`, so
 * a change made in them leads to a fresh list.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { Fab } from '../components/Fab';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { useList } from '../components/list/useList';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import type { ScreenProps } from '../core/routes';
import type { DeliveryBoy as Person } from '../core/slices/deliveryBoys';
import { useAppSelector } from '../core/store';
import { usePeopleSearch } from '../customers/usePeopleSearch';
import { ActiveDeliveryBoy } from './ActiveDeliveryBoy';
import { AddDeliveryBoyModal } from './AddDeliveryBoyModal';
import { DeliveryPersonOptions } from './DeliveryPersonOptions';
import { getDeliveryBoysAction } from './deliveryBoyActions';

/** The owner's delivery persons. */
export default function DeliveryBoy({ route }: ScreenProps<'deliveryBoy'>) {
  const t = useText();
  // The full list is kept beside `shown`, because an empty result can mean two different things
  // below.
  const persons = useAppSelector((state) => state.deliveryBoys.deliveryBoys);
  const list = useList(getDeliveryBoysAction, { goesBack: true });
  const { search, setSearch, shown } = usePeopleSearch(persons);
  // A false route parameter becomes undefined, so that it counts as no subject at all. True is the
  // same subject that `add` passes, so a screen opened for adding and the button lead to the same
  // form.
  const form = useOpening(route.params?.showAddDBWindow || undefined);
  // The subject is the person whose card was pressed, and it reaches the options window through
  // `render`.
  const options = useOpening<Person>();
  // Shared by the floating button and the button in the empty list.
  const add = () => form.open(true);

  // If there are persons but none are shown, the search has found nobody and a plain text is
  // enough. Without any persons, the picture and the button invite the owner to add the first one.
  return (
    <View style={styles.page}>
      <SearchBar onChangeText={setSearch} />
      <List
        list={list}
        data={shown}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(person) => <ActiveDeliveryBoy person={person} onOptions={options.open} />}
        empty={
          persons.length > 0 ? (
            <NoData text={t('message.noDeliveryBoyFound')} />
          ) : (
            <NoData image="DeliveryPersonImg" text={t('message.noDeliveryBoyAdded')}>
              <Button title={t('btn.deliveryBoyAdd')} icon={{ name: 'person-add-alt-1' }} onPress={add} />
            </NoData>
          )
        }
        end={<EndOfList />}
        hasFab
      />
      <Fab quiet name="person-add-alt-1" label={t('btn.deliveryBoyAdd')} onPress={add} />
      {form.render((window) => (
        <AddDeliveryBoyModal {...window} onAdded={list.update} />
      ))}
      {options.render((window, person) => (
        <DeliveryPersonOptions {...window} person={person} reload={list.update} />
      ))}
    </View>
  );
}

/**
 * Filling the screen gives the list a fixed height to scroll within.
 */
const styles = StyleSheet.create({ page: { flex: 1 } });
