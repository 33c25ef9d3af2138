/*
 * Checks for each kind of record that a deletion can be repeated after its response got lost. A
 * table row names the request to disturb and prepares a deletion, which the test dispatches three
 * times: with a server error, with a lost response, and undisturbed. The first two must reject and
 * leave an error for the popup, the third must succeed without one.
 */
import {store} from '@/app/store';
import {actionsMultiChannel} from '@/features/menu/channels/operations/multiChannel';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import type {Fault} from '../../backend/server/faults';
import {eventNamespaceList} from './state/namespace';
import type {AppThunk} from './types';

const {dispatch, getState} = store;

runBackend();

const SHOP = 1001;
/**
 * Reads the server's data at the time of the call, so the ids come from the world that the test
 * has just started.
 */
const menu = () => backend.world.menus.get(SHOP);
const discount = {
  name: 'ลด 20 บาท',
  menuItemIds: ['100109'],
  color: '787F83ff',
  discountType: 'AMOUNT',
  discountAmount: 20,
};

/**
 * Replaces the session that the test began with by one that has staff data, and makes the first
 * namespace the current one.
 */
async function manageStaff() {
  await startOverAt(backend, {situation: 'staff', email: 'chain@example.com'});
  await dispatch(actionsNamespace.getNamespace());
  const [namespace] = getState().namespace.namespaceList.value.data;
  if (namespace) dispatch(eventNamespaceList.setCurrentNamespace(namespace));
}

/**
 * Hands over the thunk without dispatching it, so that every try deletes the same record. Requests
 * that set the record up are finished before the first fault is registered.
 */
type Deletion = () => AppThunk<Promise<unknown>> | Promise<AppThunk<Promise<unknown>>>;

test.each<[what: string, request: Fault, prepare: Deletion]>([
  [
    'a dish',
    {operation: 'menuItemDelete'},
    () => actionsMenu.deleteMenuItem({id: menu()?.items[0]?.id ?? '', restaurantId: SHOP}),
  ],
  ['a group', {operation: 'menuGroupDelete'}, () => actionsMenu.deleteMenuGroup(menu()?.groups[1]?.id ?? '', SHOP)],
  [
    'an option',
    {operation: 'menuPropertyDelete'},
    () => actionsMenuOption.deleteMenuProperty({id: menu()?.options[0]?.id ?? ''}),
  ],
  [
    'a sales channel',
    {operation: 'deleteMultiChannel'},
    () => actionsMultiChannel.deleteMultiChannel(menu()?.channels.find(({type}) => type === 'CUSTOM')?.id ?? ''),
  ],
  [
    'the discount of a dish',
    {path: 'restaurants/1001/self-menu-promotions/*'},
    () => actionsPromotion.deletePromotion(menu()?.discounts[0]?.id ?? 0, PromotionType.SMP),
  ],
  [
    'a storefront promotion',
    {path: 'restaurants/1001/offline-promotions/*'},
    async () => {
      const {id} = await dispatch(actionsPromotion.createOfflinePromotion(discount));
      return actionsPromotion.deletePromotion(id, PromotionType.Offline);
    },
  ],
  [
    'a reward item',
    {path: 'restaurants/1001/crm/redeemable-items/*'},
    async () => {
      const {id} = await dispatch(actionsPromotion.createCRMPromotion(discount));
      return actionsPromotion.deletePromotion(id, PromotionType.CRM);
    },
  ],
  [
    'a delivery promotion',
    {operation: 'deleteSelfPromotion'},
    async () => {
      await dispatch(actionsPromotion.getRoamlyPromotion());
      // The list comes from the store, so it has to be loaded first. Only a promotion created by
      // 'OMX' is picked.
      const own = getState().promotion.roamlyPromotions.items.find(({createdBy}) => createdBy === 'OMX');
      return actionsPromotion.deleteRoamlyPromotion(own?.id ?? '');
    },
  ],
  [
    'a role',
    {operation: 'roleDelete'},
    async () => {
      await manageStaff();
      return actionsNamespace.deleteRole({id: '72'});
    },
  ],
  [
    'an employee',
    {operation: 'removeEmployee'},
    async () => {
      await manageStaff();
      return actionsNamespace.removeEmployee(106);
    },
  ],
])('Deleting %s again after a lost response succeeds', async (_what, request, prepare) => {
  await startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'});
  const deletion = await prepare();
  // The order matters: the plain 500 comes first, while the record still exists, and the lost
  // response second, since after it the record may be gone.
  for (const fault of [
    {...request, status: 500},
    {...request, lose: true},
  ]) {
    backend.fail(fault);
    await expect(dispatch(deletion)).rejects.toBeDefined();
    expect(getState().errorPopup.apiError).toBeTruthy();
    // Clears the error, or the next round would find this one and pass without a new popup.
    dispatch(actionsErrorPopup.resetApiError());
  }
  // The server may now answer that the record isn't found, which has to count as success.
  await dispatch(deletion);
  expect(getState().errorPopup.apiError).toBeUndefined();
});
