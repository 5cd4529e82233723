/*
 * Shows one order as a column of cards and opens two sheets over it, one for the status and one
 * for the delivery person. The route brings only the id, and useWholeOrder supplies the order, so
 * a placeholder stands in until it is there. Changes come back in two ways: the status sheet hands
 * over a changed order through setOrder, while an assignment calls `load`, as that sheet knows
 * just the id.
 */
import { CardLoader } from '../../components/list/Placeholders';
import { Page, PageScroller } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import { useOpening } from '../../components/window/useOpening';
import { textOf, useText } from '../../core/i18n';
import { isEmpty } from '../../core/Lib/values';
import { navigate } from '../../core/navigation';
import type { ScreenProps } from '../../core/routes';
import { color } from '../../core/theme';
import { orderStatusObj } from '../estoreStatus';
import { openOnMap } from '../openOnMap';
import { AboutDelivery } from './AboutDelivery';
import { LinkCard } from './LinkCard';
import { OrderBasicDetail } from './OrderBasicDetail';
import { OrderCalcCard } from './OrderCalcCard';
import { OrderDeliveryBoyWindow } from './OrderDeliveryBoyWindow';
import { OrderProducts } from './OrderProducts';
import { OrderStatusWindow } from './OrderStatusWindow';
import { useWholeOrder } from './useWholeOrder';

/** The details of an order for the owner, who can confirm or decline it here and assign a delivery person. */
export default function EstoreOnetimeOrderDetail({ route }: ScreenProps<'estoreOneTimeOrderDetail'>) {
  const t = useText();
  const { estoreOnetimeOrderId } = route.params;
  // `order` is empty at first, so code outside the branch that checks it must allow for that.
  const { order, setOrder, load } = useWholeOrder(estoreOnetimeOrderId);
  // Each sheet has its own opening state, so closing one leaves the other as it is.
  const statusSheet = useOpening();
  const personSheet = useOpening();
  // Gives an empty name both while the order is loading and when nobody is assigned. The card that
  // shows it is drawn only with an order, so there it means unassigned.
  const person = order?.delivery_boy?.name ?? '';
  const isUnassigned = isEmpty(person);

  // A missing person always turns the subtitle red, but the edge only while the order is pending
  // or confirmed: a delivered order without a person has a red subtitle and no red edge. The
  // status card's edge is set for 'pending' alone. The status sheet needs a whole order and is
  // mounted once there is one, whereas the person sheet is there from the start.
  return (
    <Page>
      {order ? (
        <PageScroller>
          <Shelf behind={50} />
          <OrderBasicDetail order={order} />
          <LinkCard
            title={t('estore.label.orderStatusUpdate')}
            subtitle={textOf('estore.countCard', order.delivery_status)}
            tint={orderStatusObj({ deliveryStatus: order.delivery_status }).textStyle.color}
            edge={order.delivery_status === 'pending' ? color.pending : undefined}
            icon={{ family: 'MaterialCommunityIcons', name: 'clipboard-check-outline' }}
            onPress={() => statusSheet.open()}
          />
          <LinkCard
            title={t('estore.messages.estoreOrderStatusHistory')}
            subtitle={t('estore.messages.checkHistoryOfStatusChanges')}
            icon={{ name: 'history' }}
            onPress={() => navigate('estoreOnetimeOrderStatusHistory', { estoreOnetimeOrderId: order.id })}
          />
          <LinkCard
            title={t('estore.messages.orderAssignToDeliveryBoy')}
            subtitle={isUnassigned ? 'NOT ASSIGNED' : person}
            isName={!isUnassigned}
            tint={isUnassigned ? color.danger : undefined}
            edge={isUnassigned && ['pending', 'confirmed'].includes(order.delivery_status) ? color.danger : undefined}
            icon={{ family: 'MaterialCommunityIcons', name: 'moped' }}
            onPress={() => personSheet.open()}
          />
          <AboutDelivery order={order} />
          <LinkCard
            title={t('estore.label.deliveryAddress')}
            subtitle={order.delivery_address?.full_address ?? ''}
            icon={{ name: 'location-on' }}
            end={{ family: 'MaterialCommunityIcons', name: 'map-marker-path' }}
            onPress={() => openOnMap(order.delivery_address)}
          />
          <OrderProducts order={order} />
          <OrderCalcCard order={order} />
        </PageScroller>
      ) : (
        <CardLoader />
      )}
      {order && <OrderStatusWindow visible={statusSheet.visible} onClose={statusSheet.close} order={order} onChange={setOrder} />}
      <OrderDeliveryBoyWindow
        visible={personSheet.visible}
        onClose={personSheet.close}
        estoreOnetimeOrderId={estoreOnetimeOrderId}
        onAssigned={load}
      />
    </Page>
  );
}
