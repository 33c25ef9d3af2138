import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadWithRetries} from '@/base/loadWithRetries';
import {isRouteOpen} from '@/base/navigate';
import {storeMainMenuReady} from '@/base/readiness';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import type {AppStateName} from '@/device/appState/types';
import {facts} from '@/device/facts';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {getStore} from '@/store/current';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import {extraStorage} from '@/store/storageState';

/** Key of the orders that came in the background. */
const NEW_ORDER_IDS = extraStorage.createdOrderIds;

const forgetNewOrders = () => fireAndForget(saveStorage(NEW_ORDER_IDS, []));

async function hasNewOrders() {
  const ids = await getStorage(NEW_ORDER_IDS, []);
  return Array.isArray(ids) && ids.length > 0;
}

/** On these screens staff are busy with an order. They may have left the app only to phone its customer. */
const orderScreens = ['order', 'orderDetail', 'editOrder'];

/** Opens today's orders if new ones came while the app was in the background. `state`: the app's new state. */
export async function handleOpenTodayOrderPage(state: AppStateName) {
  const {dispatch, getState} = getStore();
  if (getState().termsCondition.value?.shouldShow) return;
  const mayOpenOrders = getRemoteConfigValue('enableAutoOpenOrderListPage') && state === 'active';
  if (!mayOpenOrders) {
    // Only orders that come while the app is in the background count. So forget earlier ones when the app goes there.
    forgetNewOrders();
    return;
  }
  if (getState().businessType !== BUSINESS_TYPE.FOOD) return;
  // On iOS, the stored ids may be incomplete, since the system doesn't pass every push message to the app.
  if (facts.os !== 'ios' && !(await hasNewOrders())) return;

  await storeMainMenuReady;
  const {actionsOrder} = await loadWithRetries(() => import('@/features/orders/order/operations/order'));
  const [counts] = await execPromise(dispatch(actionsOrder.updateCount()));
  if (!counts?.[ORDER_STATUS.CREATED] || orderScreens.some(isRouteOpen)) return;
  openTodaysOrders({resetBranch: true});
  forgetNewOrders();
}
