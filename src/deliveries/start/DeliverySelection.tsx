/*
 * Shows a tab bar above one of three pages and keeps only the index of the current tab. Changing
 * the tab swaps the component, so React unmounts the old page and its state is lost.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { TabBar } from '../../components/Tabs';
import { useText } from '../../core/i18n';
import { EstoreComponent } from '../../estore/deliveries/EstoreComponent';
import { BulkEntryComponent } from './BulkEntryComponent';
import { RegularDeliveryForm } from './RegularDeliveryForm';

/**
 * The order must match that of the tabs below: index 1 is the bulk page.
 */
const pages = [RegularDeliveryForm, BulkEntryComponent, EstoreComponent];

/** The start screen for deliveries. Opening a tab resets it. */
export default function DeliverySelection() {
  const t = useText();
  const [current, setCurrent] = useState(0);
  const Page = pages[current] ?? RegularDeliveryForm;
  return (
    <View style={{ flex: 1 }}>
      <TabBar
        tabs={[{ title: t('btn.regular') }, { title: t('btn.bulkEntries') }, { title: t('btn.eStore') }]}
        current={current}
        onPress={setCurrent}
      />
      <Page />
    </View>
  );
}
