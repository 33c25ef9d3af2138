/*
 * Shows one header and its dishes for each section from `getSections`, with check boxes while the
 * order is tickable. The ticks live in the store: a press passes the current list to `toggleItem`
 * or `toggleSection`, and `save` stores the new list that they return. A tick holds a section's
 * title and an index, so it belongs to a position and not to a certain dish. `SectionTitle` adds
 * how far the restaurant is.
 */
import {Fragment} from 'react';
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {ItemRow} from './ItemRow';
import {getSections, isTicked, type Section, toggleItem, toggleSection} from './kitchenItems';
import {Memo, StructuredOptions} from './orderLists';

/**
 * These are compared with the status of one restaurant's dishes, not with that of the order. The
 * type is widened to `string`, since `includes` would otherwise accept only the listed constants.
 */
const READY_STATUSES: readonly string[] = [
  ORDER_STATUS.PENDING_DELIVERY,
  ORDER_STATUS.READY_TO_CALL_ROAMLY,
  ORDER_STATUS.PENDING_PICK_UP,
];

/** True while staff can tick off packed dishes. In a pickup order, they can until the customer takes it. */
const isTickable = ({orderStatus, customerType}: OrderDetail) =>
  orderStatus === ORDER_STATUS.IN_PROGRESS ||
  orderStatus === ORDER_STATUS.READY_TO_CALL_ROAMLY ||
  (orderStatus === ORDER_STATUS.READY_TO_PICK_UP && customerType === CUSTOMER_TYPE.PICKUP);

/** The dishes of a cloud kitchen's order, grouped by the restaurant that cooks them. */
export function OrderCloudKitchenList() {
  const dispatch = useAppDispatch();
  const order = useOpenOrder();
  const ticks = useAppSelector(state => state.ui.orderDetailPage.checkOrder);
  const save = (checkOrder: typeof ticks) => dispatch(eventOrderDetailPage.setOrderDetailPage({checkOrder}));
  // This only hides the boxes. The ticks stay in the store.
  const hasCheckBoxes = isTickable(order);

  // Titles are unique here, since `getSections` collects the dishes in a map by title, so they can
  // serve as keys. Dishes without a group name share one section with an empty title.
  return getSections(order).map(section => {
    const {title, data} = section;
    // With one of three dishes ticked, the box is active and `isSubtract` is true. A press then
    // removes that tick, and the next press ticks all three. With three ticks, `isSubtract` is
    // false.
    const tickedCount = ticks.filter(tick => tick.title === title).length;
    return (
      <Fragment key={title}>
        <View style={styles.header}>
          {hasCheckBoxes && (
            <CheckBox
              accessibilityLabel={title}
              active={tickedCount > 0}
              isSubtract={tickedCount < data.length}
              onActive={() => save(toggleSection(ticks, section))}
              testID="orderDetail_sectionBox"
            />
          )}
          <SectionTitle section={section} />
        </View>
        {data.map(({item, options}, index) => (
          <ItemRow
            key={`${index} ${item.name}`}
            item={item}
            start={
              hasCheckBoxes && (
                <CheckBox
                  accessibilityLabel={item.name}
                  active={isTicked(ticks, title, index)}
                  onActive={() => save(toggleItem(ticks, title, index))}
                  style={styles.box}
                  testID="orderDetail_itemBox"
                />
              )
            }
          >
            <StructuredOptions options={options} />
            <Memo item={item} />
          </ItemRow>
        ))}
      </Fragment>
    );
  });
}

function SectionTitle({section: {title, data}}: {section: Section}) {
  const {orderStatus} = useOpenOrder();
  // All dishes of a restaurant have the same status.
  const restaurantStatus = data[0]?.item.groupStatus;
  // This restaurant has accepted, and the order waits for the other restaurants.
  const isAccepted = restaurantStatus === ORDER_STATUS.PENDING_ACCEPT;
  const isWholeOrderReady = orderStatus === ORDER_STATUS.READY_TO_PICK_UP;
  // "Ready" wins over "accepted": once the whole order is ready, a restaurant that still has the
  // status `PENDING_ACCEPT` is shown as ready. Dishes without a group status get neither label.
  const isReady = restaurantStatus && (isWholeOrderReady || READY_STATUSES.includes(restaurantStatus));
  return (
    <>
      {orderStatus === ORDER_STATUS.CREATED && <Icon name="Receipt" color={isAccepted ? Green[500] : Gray[400]} />}
      <AppText fontWeight="Bold" fontSize="S18" style={styles.title}>
        {title}
      </AppText>
      <AppText fontWeight="Bold" fontSize="S18" color={Green[500]}>
        {isReady ? t('order.cloudKitchen.ready') : isAccepted && t('order.cloudKitchen.accept')}
      </AppText>
    </>
  );
}

/**
 * `title` may shrink, so a long name wraps and leaves room for the label. `box` stays at the top
 * of a row that options or a memo make taller.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 40,
    paddingHorizontal: Space.S16,
    backgroundColor: Gray[50],
  },
  title: {flexShrink: 1},
  box: {alignSelf: 'flex-start'},
});
