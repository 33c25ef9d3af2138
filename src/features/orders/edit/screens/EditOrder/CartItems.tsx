/*
 * Shows the three lists of dishes in an edited cart and turns presses on them into changes of that
 * cart. A quantity above zero is applied directly, while a lower one asks staff for confirmation
 * first and then removes the row. Presses on options are handed to the parent. Rows with the
 * platform's discount have a warning of their own, and their quantity can be changed only if
 * remote config allows this app version.
 */
import {isVersionAllowed} from '@/base/version';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

import type {PromotionItem, StructuredItem} from '../../cart';
import {type CountedList, changeQuantity, removeItem} from '../../cartChanges';
import {ItemList} from '../../components/ItemList';
import {cancelRemoveQxProTracking, confirmRemoveQxProTracking, removeQxProAlertTracking} from '../../editTracker';
import type {EditedCart} from './useCart';

const confirmRemoval =
  (remove: () => void): AppThunk =>
  dispatch => {
    // The first button has no handler, so choosing it leaves the cart as it was.
    const buttons = [{text: t('order.edit_cancel')}, {text: t('order.edit_continue'), onPress: remove}];
    dispatch(actionsAlert.setCustomAlert('', t('order.edit_dialog'), buttons));
  };

/** Warns staff that they can't add an item with the platform's discount again. */
const confirmPromotionRemoval =
  (remove: () => void): AppThunk =>
  dispatch => {
    removeQxProAlertTracking();
    // The prefix of the translation keys for the title, the description and the button that
    // removes.
    const texts = 'order.confirmRemovePromotion';
    const removeForGood = () => {
      confirmRemoveQxProTracking();
      remove();
    };
    dispatch(
      actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.description`), [
        {text: t('order.edit_cancel'), onPress: cancelRemoveQxProTracking},
        {text: t(`${texts}.remove`), onPress: removeForGood},
      ]),
    );
  };

type Props = {
  editedCart: EditedCart;
  onEditOptions: (item: StructuredItem, index: number) => void;
  onEditPromotionOptions: (item: PromotionItem, index: number) => void;
};

/** The dishes of the order. Staff can change their quantities and options. */
export function CartItems({editedCart, onEditOptions, onEditPromotionOptions}: Props) {
  // New quantities go through `changeWithinLimit`, removals through `change`, as taking a row off
  // doesn't need the limit.
  const {cart, change, changeWithinLimit} = editedCart;
  const dispatch = useAppDispatch();
  // "QxPro" stands for items with the platform's discount.
  const canChangePromotions = isVersionAllowed(String(useRemoteConfigValue('editOrderQxProAllowedVersion')));

  // `index` is the row's position within `list`, not within all the dishes shown. The two have to
  // be passed together, or another row is changed.
  const changeOrRemove = (list: CountedList, index: number, quantity: number) => {
    // Going from 2 to 1 changes the quantity at once. Going from 1 to 0 skips this branch and asks
    // first, so a row isn't set to 0 here.
    if (quantity > 0) {
      changeWithinLimit(current => changeQuantity(current, list, index, quantity));
      return;
    }
    const confirm = list === 'promotionItems' ? confirmPromotionRemoval : confirmRemoval;
    // The removal is wrapped in a function that runs when staff confirm. It works on the cart it
    // is given as `current`, not on the `cart` of this render, which may be older by then.
    dispatch(confirm(() => change(current => removeItem(current, list, index))));
  };
  return (
    <>
      <ItemList
        items={cart.promotionItems}
        onChangeQuantity={
          canChangePromotions ? (index, quantity) => changeOrRemove('promotionItems', index, quantity) : undefined
        }
        onEditOption={onEditPromotionOptions}
        testID="editOrder_promotionItem"
      />
      <ItemList
        items={cart.items}
        onChangeQuantity={(index, quantity) => changeOrRemove('items', index, quantity)}
        testID="editOrder_item"
      />
      <ItemList
        items={cart.structuredOrderItems}
        onChangeQuantity={(index, quantity) => changeOrRemove('structuredOrderItems', index, quantity)}
        onEditOption={onEditOptions}
        testID="editOrder_structuredItem"
      />
    </>
  );
}
