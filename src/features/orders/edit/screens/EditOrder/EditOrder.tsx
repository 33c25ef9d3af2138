/*
 * Renders the page on which staff change an order's items, then save them, leave, or cancel the
 * whole order. `useCart` holds the edited items, and its result goes both to `useMenuChoices` and
 * to `useSaveOrCancel`, so a dish chosen on another screen and a later save work on the same cart.
 * The origin `CONTACT_CUSTOMER_REASON` switches the page to a second layout with its own title, a
 * button that cancels the order, and a single save button. The default export mounts the editor
 * only while `useOrderOrLeave` returns an order.
 */
import {useEffect, useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {CustomerCallCard} from '@/features/orders/order/components/CustomerCallCard';
import {DiscountMinimums} from '@/features/orders/order/components/DiscountMinimums';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {EDIT_ORDER_ORIGIN, type EditOrderOrigin} from '@/features/orders/order/operations/orderGates';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FootBar} from '@/ui/ButtonBar';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Saving} from '@/ui/Saving';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray, Red, Space} from '@/ui/tokens';

import {getTotalPrice, hasPriceWithoutName, isBelowCouponMinimum} from '../../cart';
import {changeAdditionalItem, removeItem} from '../../cartChanges';
import {AdditionalItemInput} from '../../components/AdditionalItemInput';
import {trackEditOrderBackPress, trackImpressEditOrder} from '../../editTracker';
import {startOrderEditing, useOrderOrLeave, useTellWhyClosed} from '../../useOrderOrLeave';
import {CartItems} from './CartItems';
import {SelfCancelButton} from './SelfCancelButton';
import {useCart} from './useCart';
import {useMenuChoices} from './useMenuChoices';
import {useSaveOrCancel} from './useSaveOrCancel';

type Params = {
  /**
   * Any other origin, or none, gives the normal layout. The save gets this value too.
   */
  origin?: EditOrderOrigin;
  /** The screen that follows a save. By default the order's page. */
  popTo?: string;
};

/**
 * `order` and `restaurant` come from `useOrderOrLeave`, not from the navigation, so the editor can
 * rely on both.
 */
type Props = ScreenProps<Params> & {order: OrderDetail; restaurant: Business};

function Editor({order, restaurant, route, navigation}: Props) {
  const {origin, popTo} = route.params;
  // Staff have chosen "out of stock" on the sheet that asks why they want to phone the customer.
  const isFromContactSheet = origin === EDIT_ORDER_ORIGIN.CONTACT_CUSTOMER_REASON;
  const dispatch = useAppDispatch();
  // The cart is built from `order` on the first render only. A newer `order` with the same id
  // leaves the changes of staff alone; such updates enter the cart through `catchUp`.
  const editedCart = useCart(order, restaurant);
  const {cart, isChanged, change} = editedCart;
  // Returning passes the page its own params again, so that `origin` and `popTo` are the same
  // after a choice as before it.
  const choices = useMenuChoices(order, restaurant, editedCart, () => navigate('editOrder', route.params));
  const {save, askBeforeCancel, isBusy} = useSaveOrCancel(order, restaurant, editedCart, {origin, popTo});
  // Options are loaded before their screen opens, so a press on an item takes a while to have an
  // effect. `isOpening` shows the spinner meanwhile. `openMenu` doesn't need this, as it opens its
  // screen at once.
  const [runOpening, isOpening] = useOneAtATime((openOptions: () => Promise<unknown>) => openOptions());
  const isFetching = useAppSelector(state => state.orderDetail.isFetching);

  // Runs once per mount. Since another order id remounts the editor, the impression is tracked
  // anew for that order.
  useEffect(trackImpressEditOrder, []);
  const outOfStockTitle = t('order.contactReason.outOfStockReason');
  // A layout effect sets the title before the screen is painted, so the usual title doesn't flash
  // up first. With any other origin the title isn't touched.
  useLayoutEffect(() => {
    if (isFromContactSheet) navigation.setOptions({title: outOfStockTitle});
  }, [isFromContactSheet, navigation, outOfStockTitle]);

  const backGuard = useRef<BackGuardHandle>(null);
  // While this is true, the back guard is off, even if the cart has changed.
  const isDelayNoticeOpen = useAppSelector(state => Boolean(state.asyncOrder.bottomSheetType));

  // The left button of the normal layout leaves the page and doesn't cancel the order;
  // `askBeforeCancel` is for that. It goes through the guard instead of navigating directly, so
  // that unsaved changes are not dropped without a question.
  const leave = () => {
    trackEditOrderBackPress();
    backGuard.current?.back();
  };

  // The result is spread into `DiscountMinimums` in this same render, so the operation has to
  // return the texts directly and not a promise.
  const discountTexts = dispatch(actionsOrderDetailPage.couponAndPromotionDetail());
  // Additional items don't count: a cart with no dishes or promotions but two additional items is
  // still empty and can't be saved.
  const isEmpty = cart.items.length + cart.structuredOrderItems.length + cart.promotionItems.length === 0;
  // One additional item with a price but no name is enough to disable saving. The price limit
  // isn't part of this: `save` checks it on the press and shows an alert, so the button stays
  // enabled above the limit.
  const cannotSave = isEmpty || cart.additionalItems.some(hasPriceWithoutName);
  // The handlers for additional items pass `change` a function instead of a finished cart, so that
  // each edit applies to the newest cart and not to the one of this render. Both layouts use the
  // same `save` and the same `cannotSave`.
  return (
    <CustomSafeAreaView style={styles.page} testID="editOrder_page">
      <BackConfirmGuard ref={backGuard} enabled={isChanged && !isDelayNoticeOpen} />
      <Saving visible={isBusy || isFetching} />
      <Spinner visible={isOpening} />
      <KeyboardForm contentContainerStyle={styles.content}>
        <Heading isFromContactSheet={isFromContactSheet} />
        <CustomerCallCard customerName={order.customer?.name} phoneNumber={order.customer?.phoneNumber} />
        {isFromContactSheet && <SelfCancelButton onCancel={askBeforeCancel} addItem={choices.openMenu} />}
        <View>
          <CartItems
            editedCart={editedCart}
            onEditOptions={(item, index) => runOpening(() => choices.editOptions(item, index))}
            onEditPromotionOptions={(item, index) => runOpening(() => choices.editPromotionOptions(item, index))}
          />
        </View>
        {!isFromContactSheet && (
          <AppButton
            look="brand"
            mode="flat"
            size="medium"
            startIcon={<Icon name="Add" width={16} height={16} color={Gray[550]} />}
            text={t('order.edit_add_menuitem')}
            onPress={choices.openMenu}
            testID="editOrder_addItem"
          />
        )}
        <AdditionalItemInput
          items={cart.additionalItems}
          onEditItem={(index, field, text) => change(current => changeAdditionalItem(current, index, field, text))}
          onDeleteItem={index => change(current => removeItem(current, 'additionalItems', index))}
        />
      </KeyboardForm>
      <FootBar>
        <DiscountMinimums {...discountTexts} isCouponLost={isBelowCouponMinimum(cart, order)} />
        <Total amount={getTotalPrice(cart)} />
        {isFromContactSheet ? (
          <AppButton
            text={t('order.confirmEditedOrder')}
            disabled={cannotSave}
            onPress={save}
            testID="editOrder_save"
          />
        ) : (
          <ButtonGroup
            textLeft={t('order.edit_cancel')}
            textRight={t('order.edit_save')}
            onPressLeft={leave}
            onPressRight={save}
            disabledRight={cannotSave}
            testIDLeft="editOrder_cancel"
            testIDRight="editOrder_save"
          />
        )}
      </FootBar>
    </CustomSafeAreaView>
  );
}

const Heading = ({isFromContactSheet}: {isFromContactSheet: boolean}) => (
  <View>
    <AppText role="heading" fontWeight="Bold" fontSize="S16">
      {t(isFromContactSheet ? 'editOrder.contactCustomerSelfCancel.title' : 'editOrder.contactCustomer')}
    </AppText>
    {isFromContactSheet && <AppText color={Gray[550]}>{t('editOrder.contactCustomerSelfCancel.subTitle')}</AppText>}
  </View>
);

/**
 * Shows the sum of the edited cart, not of the stored order, so it follows each change before a
 * save.
 */
const Total = ({amount}: {amount: number}) => (
  <View style={styles.total}>
    <AppText fontWeight="Bold" fontSize="S16" style={styles.label}>
      {t('order.order_sum')}
    </AppText>
    <AppText fontWeight="Bold" fontSize="S18" color={Red[600]} testID="editOrder_total">
      {formatAmount(amount)}
    </AppText>
  </View>
);

/** Lets staff change an order after they have talked to the customer, for example since a dish has run out. */
const EditOrder: Screen<Params> = props => {
  // If the order can't be edited any more, the screens above close, too.
  const edited = useOrderOrLeave({closesAbove: true, onOpen: startOrderEditing});
  // Has to stay outside the condition below, since hooks must run in the same order on every
  // render, also when there is no order to edit.
  useTellWhyClosed();
  // If another order becomes the open one, `key` starts the editor anew, with the items of that order.
  return edited ? <Editor key={edited.order.id} {...props} {...edited} /> : null;
};

/**
 * `flex: 1` on the label takes up the free width and so pushes the amount to the end of the row.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S16, padding: Space.S16},
  total: {flexDirection: 'row', alignItems: 'center'},
  label: {flex: 1},
});

export default EditOrder;
