import {loadSurely} from '@/base/loadSurely';
import {loadLanguageTexts} from '@/i18n/i18n';
import type {screens} from './screens';

/** From the notice of an order to its end, whatever becomes of it. */
const orderPages: (keyof typeof screens)[] = [
  'ManageBranch',
  'OrderList',
  'OrderDetail',
  'SearchOrders',
  'ReadyToPickupIntroduction',
  'OrderCancel',
  'OrderCancelConfirm',
  'OutOfStock',
  'ShopCloseReason',
  'EditOrder',
  'EditOrderOption',
  'EditOrderPromotionOption',
  'EditOrderSummary',
  'WalletError',
  'DisableOrderItemConfirmation',
  'SelectMenu',
];

/** Right after the home: the line may be gone when the first order comes. */
export const loadOrderPages = () =>
  loadSurely(async () => {
    await import('./BaseRouteTab');
    const {screens} = await import('./screens');
    for (const page of orderPages) await screens[page]();
    await Promise.all([import('@/store/OneShop'), import('@/ui/PermissionRoute'), loadLanguageTexts()]);
  });
