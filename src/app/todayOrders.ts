import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadSurely} from '@/base/loadSurely';
import {isRouteOpen} from '@/base/navigate';
import {storeMainMenuReady} from '@/base/readiness';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import type {AppStateName} from '@/device/appState/types';
import {facts} from '@/device/facts';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {getStore} from '@/store/current';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import {extraStorage} from '@/store/storageState';

const {createdOrderIds} = extraStorage;

const forgetCreatedOrders = () => fireAndForget(saveStorage(createdOrderIds, []));

async function hasNewOrders() {
  const ids = await getStorage(createdOrderIds, []);
  return Array.isArray(ids) && ids.length > 0;
}

/** Staff go on there with what they have in hand, as after a call to a customer. Whatever lies over these is a part of it. */
const orderScreens = ['order', 'orderDetail', 'editOrder'];

/** Opens today's orders when new ones came while the app was away. Every move to the background starts the count anew. */
export async function handleOpenTodayOrderPage(state: AppStateName) {
  const {dispatch, getState} = getStore();
  if (getState().termsCondition.value?.shouldShow) return;
  if (!getRemoteConfigValue('enableAutoOpenOrderListPage') || state !== 'active') {
    forgetCreatedOrders();
    return;
  }
  if (getState().businessType !== BUSINESS_TYPE.FOOD) return;
  // iOS doesn't tell the app of every order that it pushes.
  if (facts.os !== 'ios' && !(await hasNewOrders())) return;

  await storeMainMenuReady;
  const {actionsOrder} = await loadSurely(() => import('@/features/orders/order/operations/order'));
  const [counts] = await execPromise(dispatch(actionsOrder.updateCount()));
  if (!counts?.[ORDER_STATUS.CREATED] || orderScreens.some(isRouteOpen)) return;
  openTodaysOrders({resetBranch: true});
  forgetCreatedOrders();
}
