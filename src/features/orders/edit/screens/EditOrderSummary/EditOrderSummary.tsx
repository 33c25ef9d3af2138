/*
 * Shows staff what an edit changes and which discounts it costs the customer, and saves the edit
 * once they confirm. The route params carry the whole pending edit: the summary to show, the
 * request to send, and what the later steps need. The outer component gets the open order through
 * `useOrderOrLeave`, and renders `Summary` only if there is one. Confirming runs its steps in a
 * fixed order: reload and compare the order, send the edit, then finish it. A falsy result of
 * either of the first two ends the chain, so `finishEdit` runs only once a saved order has come
 * back.
 */
import {useEffect, useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {goBack} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {AcceptOrderTimer} from '@/features/orders/order/components/AcceptOrderTimer';
import {CustomerCallCard} from '@/features/orders/order/components/CustomerCallCard';
import {t} from '@/i18n/i18n';
import type {UpdateFoodOrderItemInput} from '@/services/graphql/types.generated';
import {isCutleryRefusal} from '@/shared/orders/customerWishes';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {BackArrow} from '@/ui/BackArrow';
import {FootBar} from '@/ui/ButtonBar';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {ItemList} from '../../components/ItemList';
import {
  backToEditOrderTracking,
  editOrderSummaryImpTracking,
  headerBackToEditOrderTracking,
  trackSummaryConfirm,
} from '../../editTracker';
import {type FinishedEdit, finishEdit} from '../../finishEdit';
import type {EditSummary} from '../../saveOrReviewEdit';
import {type CatchUp, reloadAndCheckUnchanged, sendEdit} from '../../sendEdit';
import {useOrderOrLeave} from '../../useOrderOrLeave';
import {UnavailableList} from './UnavailableList';

/**
 * `before` is left out because the screen fills it in from the open order when the edit is
 * finished.
 */
type Params = Omit<FinishedEdit, 'before'> & {
  summary: EditSummary;
  /** The request that saves the edit once staff confirm it. */
  editOrderData: UpdateFoodOrderItemInput;
  /**
   * Gets the freshly loaded order. If it returns true, others have changed the order, and this
   * edit isn't sent.
   */
  catchUp: CatchUp;
  /** The order in the status that staff last saw, for `sendEdit`. */
  known: OrderDetail;
};

/**
 * A key is present only if its list has entries, since spreading `false` adds nothing. One lost
 * coupon and no other loss gives `{coupon: true}`, and no loss at all gives `{}`. A discount that
 * isn't lost is therefore absent, not `false`.
 */
const getLostDiscounts = (summary: EditSummary) => ({
  ...(summary.unavailablePromotionItems.length > 0 && {qxPro: true as const}),
  ...(summary.unavailableMinimumPurchasePromotions.length > 0 && {cartPro: true as const}),
  ...(summary.unavailableCoupons.length > 0 && {coupon: true as const}),
});

const renderBackArrow = (onPress: () => void) => () => <BackArrow onPress={onPress} />;

/** The items of the order after the edit, read-only. */
const EditableList = ({summary}: {summary: EditSummary}) => (
  <View>
    <AppText role="heading" fontWeight="Bold" fontSize="S16" style={styles.heading}>
      {t('editOrder.summary.editableList')}
    </AppText>
    <ItemList items={summary.promotionItems} testID="editOrderSummary_promotionItem" />
    <ItemList items={summary.items} testID="editOrderSummary_item" />
    <ItemList items={summary.structuredOrderItems} testID="editOrderSummary_structuredItem" />
    {summary.additionalItems
      .filter(({name}) => !isCutleryRefusal(name))
      .map(({name}, index) => (
        <AppText key={`${index} ${name}`} fontWeight="Bold" fontSize="S16" style={styles.additionalItem}>
          {name}
        </AppText>
      ))}
  </View>
);

type Props = ScreenProps<Params> & {order: OrderDetail};

function Summary({order, route, navigation}: Props) {
  // Don't swap `known` and `order`: `sendEdit` decides by the status in `known` whether the order
  // must be accepted first, but takes the ids for the edit itself from `order`.
  const {summary, editOrderData, popTo, reducedItems, catchUp, known} = route.params;
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();

  // Depends on `summary` alone, so that a new render, such as when `isSaving` changes, doesn't
  // report the impression again.
  useEffect(() => editOrderSummaryImpTracking(getLostDiscounts(summary)), [summary]);
  // A layout effect runs before the screen is painted, so the header doesn't first appear with
  // another back button. The arrow does the same as `editAgain`, but reports its own event, which
  // tells the two ways back apart.
  useLayoutEffect(() => {
    const goBackToEdit = () => {
      headerBackToEditOrderTracking(getLostDiscounts(summary));
      goBack();
    };
    navigation.setOptions({headerLeft: renderBackArrow(goBackToEdit)});
  }, [navigation, summary]);

  const editAgain = () => {
    backToEditOrderTracking(getLostDiscounts(summary));
    goBack();
  };
  const [confirm, isSaving] = useOneAtATime(async () => {
    // Must come before sending, because the request was built from an earlier state of the order.
    // The result is also false if the reload fails or the order is past editing, so the screen is
    // left in those cases too.
    if (!(await dispatch(reloadAndCheckUnchanged(order, catchUp)))) {
      // If others have edited the order, the editor below shows their changes.
      leave();
      return;
    }
    // The screen stays open here, and leaves the messages to `sendEdit`. If others have accepted a
    // new order meanwhile, the first confirmation only tells staff so, and a second one can send
    // the edit.
    if (!(await dispatch(sendEdit(known, order, editOrderData)))) return;
    trackSummaryConfirm();
    // `order` is the one from the render that created this function. The reloads above don't
    // change it, so `before` still describes the order as it was before the save.
    dispatch(finishEdit({before: order, popTo, reducedItems}));
  });
  return (
    <CustomSafeAreaView style={styles.page} testID="editOrderSummary_page">
      <Saving visible={isSaving} />
      <ScrollView contentContainerStyle={styles.content}>
        <AcceptOrderTimer />
        <AppText role="heading" fontWeight="Bold" fontSize="S16">
          {t('editOrder.contactCustomer')}
        </AppText>
        <CustomerCallCard customerName={order.customer?.name} phoneNumber={order.customer?.phoneNumber} />
        <UnavailableList summary={summary} />
        <EditableList summary={summary} />
      </ScrollView>
      <FootBar>
        <ButtonGroup
          textLeft={t('editOrder.summary.editAgain')}
          textRight={t('editOrder.summary.confirm')}
          onPressLeft={editAgain}
          onPressRight={confirm}
          disabledRight={isSaving}
          testIDLeft="editOrderSummary_editAgain"
          testIDRight="editOrderSummary_confirm"
        />
      </FootBar>
    </CustomSafeAreaView>
  );
}

/** Shows which discounts the customer loses by an edit. Staff tell the customer, and then save or change the edit. */
const EditOrderSummary: Screen<Params> = props => {
  // Types don't exist at runtime, so the params are checked here. Keeping this check outside
  // `Summary` lets that component run its hooks and read the lists without handling a missing
  // order.
  const edited = useOrderOrLeave({hasParams: typeof props.route.params.summary === 'object'});
  return edited ? <Summary {...props} order={edited.order} /> : null;
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S16, padding: Space.S16},
  heading: {paddingBottom: Space.S8, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  additionalItem: {paddingVertical: Space.S12, borderBottomWidth: 1, borderBottomColor: Gray[50]},
});

export default EditOrderSummary;
