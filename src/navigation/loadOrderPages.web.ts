import {loadWithRetries} from '@/base/loadWithRetries';
import {loadLanguageTexts} from '@/i18n/i18n';
import type {screens} from './screens';

/** All screens that staff may need from the arrival of an order to its end. */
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

/** Loads the code of these screens right after the home, since the network may be down when the first order comes. */
export const loadOrderPages = () =>
  loadWithRetries(async () => {
    await import('./BaseRouteTab');
    const {screens} = await import('./screens');
    for (const page of orderPages) await screens[page]();
    await Promise.all([import('@/store/OneShop'), import('@/ui/PermissionGuard'), loadLanguageTexts()]);
  });
