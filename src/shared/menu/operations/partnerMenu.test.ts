/*
 * Checks the loading of partner brands and their quick menus through the real store. The first
 * test follows a single partner from the automatic load to an item created from a preset, which
 * then shows up in the partner's menus and in the list by group. The second has several partners,
 * whose menus load only when asked for.
 */
import {store} from '@/app/store';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {actionsMenu} from './menu';
import {actionsPartnerMenu} from './partnerMenu';
import {actionsPartnerMenuList} from './partnerMenuList';

const {dispatch, getState} = store;
const partners = () => getState().partnerMenu.value;

runBackend();

test('the quick menus of a single partner load by themselves, and can be added to the menu', async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  const shop = {userId: 101, businessId: 1001};
  await dispatch(actionsPartnerMenu.getPartners(shop));
  await until(() => Boolean(partners()[0]?.menus));
  const [partner] = partners();
  const [preset, other] = partner?.menus ?? [];
  const partnerId = partner?.id ?? '';
  // Null marks a preset that the shop hasn't added yet. After the creation below, the first one
  // carries the new item's id.
  expect([preset?.menuItem, other?.menuItem]).toEqual([null, null]);

  const [group] = await dispatch(actionsMenu.getMenuGroup(1001));
  const menu = {restaurantId: 1001, name: {primary: preset?.name.primary}, menuGroupIds: [group?.id ?? '']};
  const data = [{menu: {...menu, photoId: preset?.image?.id, partnerMenuItemId: preset?.id}}];
  const created = await dispatch(actionsMenu.createQuickMenuItems({userId: 101, data}));
  const {id, photo} = created.data[0]?.menu ?? {};
  expect(photo?.smallUrl).toBe(preset?.image?.smallUrl);
  // The answer must have exactly four entries; the two empty objects accept any preset in their
  // place.
  await expect(dispatch(actionsPartnerMenu.getPartnerMenu({...shop, partnerId}))).resolves.toMatchObject([
    {menuItem: {id}},
    {menuItem: null},
    {},
    {},
  ]);
  await dispatch(actionsPartnerMenuList.getPartnerMenuGroup(partnerId, 1001));
  expect(getState().partnerMenuList.value).toMatchObject([{groupId: group?.id, menuItem: [{id}]}]);
});

test('with several partners, the quick menus of each one load on request', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  // The thunks check `isManagedShop` before they store an answer, so the branch with the requested
  // id becomes the current shop first.
  const branch = getState().chain.value?.data.find(({id}) => id === 2001);
  dispatch(eventRestaurant.setRestaurant(branch));
  const shop = {userId: 102, businessId: 2001};
  await dispatch(actionsPartnerMenu.getPartners(shop));
  await dispatch(actionsPartnerMenu.getPartnerMenu({...shop, partnerId: partners()[1]?.id ?? ''}));
  // This call resolves, but must leave both partners as they were: the first without menus, the
  // second with 2.
  await dispatch(actionsPartnerMenu.getPartnerMenu({...shop, partnerId: 'unknown'}));
  expect(partners().map(({menus}) => menus?.length)).toEqual([undefined, 2]);

  backend.fail({operation: 'getAvailablePartners', status: 500});
  await expect(dispatch(actionsPartnerMenu.getPartners(shop))).rejects.toHaveProperty('statusCode', '500');
  expect([partners().length, getState().partnerMenu.isFetching]).toEqual([2, false]);
  dispatch(eventRestaurant.resetRestaurant());
  expect(partners()).toEqual([]);
});
