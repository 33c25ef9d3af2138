import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';

// Each function sends an event. Names and labels are those of the analytics reports.

/** `label`: the page or section. */
const click = (name: string, data?: object, label?: string) =>
  customTrackEvent({ec: name, ea: EVENT_ACTION.click, el: label, c: data});
const impress = (name: string, data?: object, label?: string) =>
  customTrackEvent({ec: name, ea: EVENT_ACTION.impress, el: label, c: data});

/**
 * Result of a press on "Save":
 * - "paymentInvalid": the customer's payment method doesn't allow the new price.
 * - "editSuccess": the customer loses no discount.
 * - "editFailMenu": nothing can be ordered any more.
 * - "editFailPromo": the customer loses a discount.
 */
export type EditStatus = 'paymentInvalid' | 'editSuccess' | 'editFailMenu' | 'editFailPromo';

// The editor.
export const trackImpressEditOrder = () => impress('editOrder', getCustomTrackOrderData());
export const trackAddMenuItemPress = () => click('addNewMenuButton', getCustomTrackOrderData());
export const trackEditOptionPress = () => click('editPropertyButton', getCustomTrackOrderData());
export const trackEditOrderBackPress = () => click('cancelButton', getCustomTrackOrderData());
export const trackSaveEditOrderPress = (editStatus: EditStatus) =>
  click('applyButton', getCustomTrackOrderData({editStatus}));

// The alert before a removal of an item with the platform's discount ("QxPro").
export const removeQxProAlertTracking = () => impress('removeQxProAlert', undefined, 'editOrder');
export const cancelRemoveQxProTracking = () => click('cancelRemoveQxPro', undefined, 'editOrder');
export const confirmRemoveQxProTracking = () => click('confirmRemoveQxPro', undefined, 'editOrder');

// The alert that nothing in the cart can be ordered.
export const cannotUpdateEditAlertTracking = () => impress('cannotUpdateEditOrder', undefined, 'cannotEditOrder');
export const editAgainButtonTracking = () => click('editOrderAgain', undefined, 'cannotEditOrder');
export const cancelOrderButtonTracking = () => click('cancelOrder', undefined, 'cannotEditOrder');

// The page `WalletError`: the customer's payment method doesn't allow the edit.
export const walletErrorImpTracking = (paymentMethod: string) =>
  customTrackEvent({
    ec: 'mobileBankingError',
    ea: EVENT_ACTION.impress,
    el: 'mobileBankingError',
    ev: paymentMethod,
    c: getCustomTrackOrderData(),
  });
export const walletErrorBackTracking = () => click('backToEdit', getCustomTrackOrderData(), 'mobileBankingError');
export const walletErrorCloseTracking = () => click('closeModal', undefined, 'mobileBankingError');

// The page `EditOrderSummary`.

/**
 * The discounts that the customer loses by the edit: `qxPro` for items with the platform's discount, `cartPro` for
 * a minimum purchase.
 */
type LostDiscounts = {qxPro?: true; cartPro?: true; coupon?: true};
export const editOrderSummaryImpTracking = (lost: LostDiscounts) =>
  impress('editOrderSummary', getCustomTrackOrderData(lost), 'editOrderSummary');
export const backToEditOrderTracking = (lost: LostDiscounts) =>
  click('backToEditButton', getCustomTrackOrderData(lost), 'editOrderSummary');
export const headerBackToEditOrderTracking = (lost: LostDiscounts) =>
  click('headerBackToEdit', getCustomTrackOrderData(lost), 'editOrderSummary');
/** Has the editor's label, unlike the other events of this page. */
export const trackSummaryConfirm = () => click('editOrderSummaryConfirm', getCustomTrackOrderData(), 'editOrder');

// Events of a cancellation in the editor. They name the editor as the screen, even if an alert covers it.
const trackInEditor = (name: string, action: string, extraData?: object) =>
  customTrackEvent({ec: name, ea: action, c: getCustomTrackOrderData(extraData) ?? {}, cd: 'editOrder'});
export const trackPressCancelOrderButton = () => trackInEditor('cancelOrderButton', EVENT_ACTION.click);
export const trackImpressCancelOrder = () =>
  trackInEditor('editOrder', EVENT_ACTION.impress, {layer: 'confirmCancelModal'});
export const trackPressCancelOrderCloseButton = () => trackInEditor('cancelOrderCloseButton', EVENT_ACTION.click);
export const trackPressCancelOrderConfirmButton = () => trackInEditor('cancelOrderConfirmButton', EVENT_ACTION.click);
