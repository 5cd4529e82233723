/*
 * Loads product sales for a range of dates and shows them either as one card per product or as a
 * table with a row per product and day. The search state holds two versions of the filter: the
 * fields and the downloads use one, the list loads with the other. Editing the dates only calls
 * change, and the search button applies them, while the check box and the delivery person search
 * at once. Both views share the same panel, empty state and download button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardLayout } from '../../components/CardLayout';
import { FootBar } from '../../components/FootBar';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { monthOf } from '../../components/form/quickDates';
import { Select } from '../../components/form/Select';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { CardLoader, TableListLoader } from '../../components/list/Placeholders';
import { TableHead } from '../../components/list/Table';
import { isKnown, useList } from '../../components/list/useList';
import { useLoad } from '../../components/list/useLoad';
import { MoneyLine } from '../../components/MoneyLine';
import { Page } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import { textOf, useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { Permission } from '../../core/Permission';
import { useAppSelector } from '../../core/store';
import { space } from '../../core/theme';
import { getMilkmanDairyItems } from '../../products/productActions';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import { useDeliveryPersons } from '../../staff/useDeliveryPersons';
import { getMonthlyProductDownloadReport, getMonthlyProductHistory } from '../reportActions';
import { getReport } from '../reportFiles';
import { ProductDayRow, productDayColumns } from './ProductDayRow';
import { ProductSalesCard } from './ProductSalesCard';
import { amountOf } from './productSales';
import { SearchDates } from './SearchDates';
import { useSearch } from './useSearch';

/** The sales of each product by morning and evening, in total or day by day. */
export default function ProductHistory() {
  const t = useText();
  const isOwner = Permission.isMilkman();
  // One slice holds both results: the totals per product and, under the short name days, the rows
  // by day.
  const { productMonthlyHistory, productMonthlyDetailHistory: days } = useAppSelector((state) => state.productMonthlyHistory);
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  // The condition holds only while the store has no products; they are needed for the names in the
  // product menu.
  useLoad(() => getMilkmanDairyItems(true), products.length === 0);
  const persons = useDeliveryPersons();
  // The cast widens the type of null, so that a number can be set later. Null stands for all
  // delivery persons.
  const { filter, wanted, change, search } = useSearch(() => ({ ...monthOf(), detail: false, deliveryBoyId: null as number | null }));
  // Kept out of the filter, because it only narrows rows that are already loaded. The menu is
  // hidden in the detailed view, but the choice is kept and applies again on return to the totals.
  const [productId, setProductId] = useState<number | null>(null);
  const list = useList((_, isBGCall) => getMonthlyProductHistory(wanted, isBGCall), { wanted });

  // Reads the filter that the fields show, whereas the list reads wanted.
  const download = () => getReport(getMonthlyProductDownloadReport(filter), { pdfName: 'Sold-Product-report-download' });

  // With null, every product stays. With 4, only the row with id 4 is left, and the total at the
  // foot then covers that row alone.
  const sold = productMonthlyHistory.filter(({ id }) => productId === null || id === productId);
  // Built once for both views below. The check box passes its new value straight to search, so it
  // doesn't wait for the search button.
  const panel = (
    <Shelf>
      <CardLayout cardStyle={styles.panel} cardItemStyle={styles.fields}>
        <SearchDates value={filter} onChange={change} onSearch={() => search()} />
        <View style={styles.row}>
          <CheckBoxInput
            title={t('label.detailsHistory')}
            checked={filter.detail}
            onPress={() => search({ detail: !filter.detail })}
            style={styles.detail}
          />
          {isOwner && (
            <DeliveryPersonSelect
              data={[{ id: null, name: t('placeholder.allDB') }, ...persons]}
              value={filter.deliveryBoyId}
              onChange={(deliveryBoyId) => search({ deliveryBoyId })}
              boxStyle={styles.person}
            />
          )}
        </View>
        {!filter.detail && (
          <Select
            label={t('label.product')}
            title={t('label.filterByProduct')}
            data={[
              { id: null, name: t('label.filterByProduct') },
              ...products.map(({ id, product_name, unit }) => ({ id, name: `${product_name} (${textOf('sUnit', unit)})` })),
            ]}
            value={productId}
            onChange={setProductId}
          />
        )}
      </CardLayout>
    </Shelf>
  );
  const empty = <NoData image="soldProductReportIcon" text={t('label.noRecord')} />;
  // Without "as const", the family would have the type string in this separate object, not the
  // exact name.
  const actions = [{ title: t('btn.download'), icon: { family: 'FontAwesome' as const, name: 'cloud-download' }, onPress: download }];
  // Both branches put a List in a Page at the same place, so React updates the same components
  // when the check box changes and doesn't mount new ones. The detailed view shows its total after
  // the last row; the other shows it at the foot, with "…" until the list is known.
  return filter.detail ? (
    <Page foot={<FootBar actions={actions} />}>
      <List
        head={<TableHead columns={productDayColumns()} />}
        list={list}
        data={days}
        // Two products may have the same name.
        keyExtractor={(_, index) => String(index)}
        renderItem={(row, index) => <ProductDayRow row={row} index={index} />}
        waiting={<TableListLoader />}
        empty={empty}
        end={
          <View style={styles.end}>
            <MoneyLine isTotal label={t('label.totalPrice')} value={amountOf(days)} />
          </View>
        }
        panel={panel}
      />
    </Page>
  ) : (
    <Page foot={<FootBar total={{ title: t('payment.total'), amount: isKnown(list) ? money(amountOf(sold)) : '…' }} actions={actions} />}>
      <List
        list={list}
        data={sold}
        keyExtractor={({ id }) => String(id)}
        renderItem={(row) => <ProductSalesCard row={row} />}
        waiting={<CardLoader />}
        empty={empty}
        end={<EndOfList />}
        panel={panel}
      />
    </Page>
  );
}

/**
 * The check box and the delivery person share the row 4 to 5: of 90 units, they get 40 and 50.
 * Without the person field, the check box has the row to itself.
 */
const styles = StyleSheet.create({
  panel: { marginTop: 0 },
  fields: { paddingTop: 0 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  detail: { flex: 4 },
  person: { flex: 5 },
  end: { padding: space.s },
});
