import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {useBlockBackKey} from '@/ui/useBlockBackKey';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {leaveCancelFlowTo, onCancelSuccess} from '../../afterCancel';
import {markSoldOut} from '../../operations/soldOut';
import {actionsOutOfStockPage} from '../../state/outOfStockPage';
import {Items, PromotionItems} from './Items';
import {countSelected} from './selection';

/**
 * - `restaurant`: a text if a deep link has opened the screen, which then closes.
 * - `hideToast`: after saving, no toast says that the order is cancelled.
 */
type Params = {popTo?: string; restaurant?: Business | string; hideToast?: boolean} | undefined;

const trackOutOfStockImpression = () =>
  customTrackEvent({ec: 'selectMenuOutOfStock', ea: EVENT_ACTION.impress, c: getCustomTrackOrderData()});

function SoldOutForm({
  order,
  restaurant,
  popTo,
  hideToast,
}: {
  order: OrderDetail;
  restaurant: Business;
  popTo: string;
  hideToast: boolean;
}) {
  const dispatch = useAppDispatch();
  const selection = useAppSelector(state => state.ui.outOfStockPage);
  const {items, structuredOrderItems, promotionItems} = order;
  const totalMenu = items.length + structuredOrderItems.length + promotionItems.length;
  const count = countSelected(selection);
  useEffect(trackOutOfStockImpression, []);
  useBlockBackKey();
  useEffect(() => () => void dispatch(actionsOutOfStockPage.resetOutOfStockPage()), [dispatch]);

  const onSave = () => {
    markSoldOut(order, restaurant, selection);
    const outOfStockMenuIdSelected = [...selection.selected, ...selection.promotionIdSelected];
    customTrackEvent({
      ec: 'cancelOrderButton',
      ea: EVENT_ACTION.click,
      c: {
        ...getCustomTrackOrderData(),
        totalMenu,
        outOfStockMenu: outOfStockMenuIdSelected.length,
        outOfStockMenuIdSelected,
      },
    });
    if (hideToast) leaveCancelFlowTo(popTo);
    else dispatch(onCancelSuccess({order, restaurant, popTo, isFromConfirmPage: false}));
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="outOfStock_page">
      <ScrollView contentContainerStyle={styles.content}>
        <Items order={order} />
        <PromotionItems order={order} />
      </ScrollView>
      <ButtonBar
        // Always enabled, since the screen has no back button.
        text={count > 0 ? `${t('menu.save_menu')} (${count})` : t('order.nothingSoldOut')}
        onPress={onSave}
        testID="outOfStock_save"
      />
    </CustomSafeAreaView>
  );
}

/** Lets staff mark dishes as sold out, after they have cancelled an order for that reason. */
const OutOfStock: Screen<Params> = ({route}) => {
  // Keep the order, since the store may remove it while this screen is still closing.
  const [order] = useState(useOrderDetail());
  const {restaurant, popTo = 'order', hideToast = false} = route.params ?? {};
  const isPossible = order !== undefined && typeof restaurant === 'object';
  useLeaveUnless(isPossible);
  return isPossible ? <SoldOutForm {...{order, restaurant, popTo, hideToast}} /> : null;
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 640,
    // Hides the top border of the first dish below the border of the header.
    marginTop: -StyleSheet.hairlineWidth,
    paddingHorizontal: Space.S16,
  },
});

export default OutOfStock;
