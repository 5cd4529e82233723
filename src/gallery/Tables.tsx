/*
 * Shows a table with a fixed foot bar, followed by a card of money lines, all with sample figures.
 * One columns array goes to the head and to each row, which keeps them aligned.
 */
import { ScrollView } from 'react-native';
import { CardLayout } from '../components/CardLayout';
import { FootBar } from '../components/FootBar';
import { IconButton } from '../components/IconButton';
import { Table, TableHead, TableRow } from '../components/list/Table';
import { MoneyLine } from '../components/MoneyLine';
import { Page } from '../components/Page';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { people } from './samples';

export function Tables() {
  const t = useText();
  // The cells of a row must follow this order: name, quantity, price, menu. The flex values add up
  // to 7, of which the name takes 3.
  const columns = [
    { title: t('label.name'), flex: 3 },
    { title: t('label.qty'), flex: 1.5, isFigure: true },
    { title: t('label.price'), flex: 1.5, isFigure: true, isBold: true },
    { title: '#', flex: 1 },
  ];
  // One element serves all rows, so its handler can't tell which row was pressed.
  const menu = <IconButton name="more-vert" label={t('btn.more')} onPress={() => showToast(t('btn.more'))} />;
  // Odd ids show '120' and even ones '14750.50', to compare short and long figures. The money
  // lines add up: 4780 + 610 = 5390. The past due line is left without a value.
  return (
    <Page
      foot={
        <FootBar
          actions={[
            { title: t('btn.download'), icon: { name: 'cloud-download' }, onPress: () => showToast(t('btn.download')) },
            { title: t('label.totalPrice'), icon: { name: 'payments' }, onPress: () => showToast(t('label.totalPrice')) },
          ]}
        />
      }
    >
      <ScrollView>
        <Table>
          <TableHead columns={columns} />
          {people.slice(0, 6).map(({ id, name }, index) => (
            <TableRow key={id} index={index} columns={columns} cells={[name, `${id} L`, id % 2 ? '120' : '14750.50', menu]} />
          ))}
        </Table>
        <CardLayout>
          <MoneyLine label={t('payment.total')} value={4780} />
          <MoneyLine label={t('payment.pastDue')} />
          <MoneyLine isPart label="01 Nov - 30 Nov" value={610} />
          <MoneyLine isTotal label={t('payment.totalDue')} value={5390} />
        </CardLayout>
      </ScrollView>
    </Page>
  );
}
