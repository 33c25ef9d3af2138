/*
 * Runs the thunks for options against the test backend and checks the store and the server data
 * side by side, since some changes are meant to reach the server alone. The main subject is the
 * status of choices: a suspended choice must stay suspended, and an answer that was requested
 * before a switch must not undo it. Paging, editing and linking options to items are covered too.
 * Most tests load the options first, because the thunks change an option in the store only if it
 * is already there.
 */
import {store} from '@/app/store';
import {backgroundTimer} from '@/device/backgroundTimer';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {endTimers, sendDelayed, until} from '@/testing/waiting';
import {saveOption} from '../../../../backend/world/menuChanges';
import {actionsMenu} from './menu';
import {actionsMenuOption} from './menuOption';

const SHOP = 1001;
const OWNER = {userId: 101, businessId: SHOP};
const {dispatch, getState} = store;
/**
 * Gives an empty list before the first load too. A test that must tell "not loaded" from "no
 * options" reads `menuOption.value` directly.
 */
const options = () => getState().menuOption.value?.data ?? [];
const optionWith = (id: string) => options().find(option => option.id === id);
const itemIdsOf = (id: string) => optionWith(id)?.menuItems?.map(item => item.id);
/**
 * On the server the link is kept by the items, in `optionIds`, so the items of an option have to
 * be collected from the whole menu.
 */
const linkedOnServer = (id: string) =>
  backend.world.menus.get(SHOP)?.items.flatMap(item => (item.optionIds.includes(id) ? item.id : []));

const optionInput = (primary: string) => ({
  restaurantId: SHOP,
  name: {primary},
  type: 'RADIO',
  min: 1,
  max: 1,
  propertyValues: [
    {name: {primary: 'เล็ก'}, price: 0},
    {name: {primary: 'ใหญ่'}, price: 15, offlinePrice: 10},
  ],
});

runBackend();
/**
 * The first option of the shop. Its id is read in `beforeEach`, after the backend has started
 * over.
 */
let spiciness: string;
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  spiciness = backend.world.menus.get(SHOP)?.options[0]?.id ?? '';
});

test('options load page by page, and keep their loaded items after a reload', async () => {
  const {id} = await dispatch(actionsMenuOption.createMenuProperty(optionInput('ขนาด')));
  // Nothing has been loaded yet, so the created option is returned but doesn't start a list.
  // Otherwise the store would pass off one option as the complete list.
  expect(getState().menuOption.value).toBeUndefined();
  // Goes past the page size. The shop starts with 3 options, and with the created one and these
  // 300 it has 304: a full page of 300, and 4 on the second.
  for (let index = 0; index < 300; index++)
    saveOption(backend.world, {...optionInput(`ตัวเลือก ${index}`), type: 'RADIO'});
  await dispatch(actionsMenuOption.getMenuOption(SHOP));
  expect([options().length, options()[0]?.id]).toEqual([300, id]);
  const {menuItems} = await dispatch(actionsMenuOption.getMenuPropertyById({...OWNER, id: spiciness}));
  expect(menuItems).not.toHaveLength(0);

  // Two loads ask for the same second page, and the later call is answered first. When the delayed
  // answer arrives, the store has moved on from its page token, so the 4 options aren't added
  // twice.
  const respondLate = await sendDelayed(backend, 'getMenuProperties', () =>
    dispatch(actionsMenuOption.loadMoreMenuOption(SHOP)),
  );
  await dispatch(actionsMenuOption.loadMoreMenuOption(SHOP));
  expect(options()).toHaveLength(304);
  await respondLate();
  await dispatch(actionsMenuOption.loadMoreMenuOption(SHOP));
  expect([options().length, new Set(options().map(option => option.id)).size]).toEqual([304, 304]);

  await dispatch(actionsMenuOption.getMenuOption(SHOP));
  // A reload fetches as many options as the store had, so it takes two pages here. The items of
  // the option came from a separate request and have to survive it.
  expect([options().length, optionWith(spiciness)?.menuItems]).toEqual([304, menuItems]);
  backend.fail({operation: 'getMenuProperties', status: 500});
  await expect(dispatch(actionsMenuOption.getMenuOption(SHOP))).rejects.toThrow('500');
  expect([options().length, getState().menuOption.isFetching]).toEqual([304, false]);
});

test('options can be created, changed and deleted, but two of them can not have the same name', async () => {
  await dispatch(actionsMenuOption.getMenuOption(SHOP));
  const {id, values} = await dispatch(actionsMenuOption.createMenuProperty(optionInput('ขนาด')));
  expect(options()[0]).toMatchObject({id, values: [{additionalPrice: 0}, {additionalPrice: 15, offlinePrice: 10}]});
  await expect(dispatch(actionsMenuOption.createMenuProperty(optionInput('ขนาด')))).rejects.toMatchObject({
    message: expect.stringContaining('already has a property'),
  });

  const [, large] = optionInput('').propertyValues;
  const propertyValues = large ? [large] : [];
  // The input leaves out the small choice and has no choice ids. The large one must still keep the
  // id that it got when the option was created.
  await dispatch(actionsMenuOption.updateMenuProperty({...optionInput('ไซซ์'), id, propertyValues}));
  expect(optionWith(id)).toMatchObject({name: {primary: 'ไซซ์'}, values: [{id: values[1]?.id}], menuItems: []});
  await dispatch(actionsMenuOption.deleteMenuProperty({id}));
  expect(optionWith(id)).toBeUndefined();
});

test('a switched choice changes in the store only if the request names its option', async () => {
  await dispatch(actionsMenuOption.getMenuOption(SHOP));
  const [first = '', second = ''] = optionWith(spiciness)?.values.map(({id}) => id) ?? [];
  const statuses = () => optionWith(spiciness)?.values.map(({status}) => status);
  const setStatus = {propertyId: spiciness, propertyValues: [{id: first, status: 'SUSPENDED' as const}]};
  await dispatch(actionsMenuOption.setMenuPropertyValueStatus(setStatus));
  expect(statuses()).toEqual(['SUSPENDED', 'AVAILABLE', 'AVAILABLE']);

  const propertyValues = [{id: second, outOfStock: true}];
  await dispatch(actionsMenuOption.setMenuPropertyValueOutOfStock({propertyValues}));
  // Without `propertyId` the thunk can't tell which stored option to update, so the store keeps
  // its statuses although the request succeeded. The next call names the option, and the store
  // follows.
  expect(statuses()).toEqual(['SUSPENDED', 'AVAILABLE', 'AVAILABLE']);
  await dispatch(actionsMenuOption.setMenuPropertyValueOutOfStock({propertyId: spiciness, propertyValues}));
  expect(statuses()).toEqual(['SUSPENDED', 'SOLD_OUT_TODAY', 'AVAILABLE']);

  // The first choice is suspended, and stays so: "sold out today" would put it on sale again tomorrow.
  const all = optionWith(spiciness)?.values.map(({id}) => ({id, outOfStock: true})) ?? [];
  // `businessId` turns on the check for suspended choices, so just the second and third are sent.
  // There is no `propertyId`, which is why the result is read from the server data.
  await dispatch(actionsMenuOption.setMenuPropertyValueOutOfStock({businessId: SHOP, propertyValues: all}));
  const held = backend.world.menus.get(SHOP)?.options[0]?.values.map(({status}) => status);
  expect(held).toEqual(['SUSPENDED', 'SOLD_OUT_TODAY', 'SOLD_OUT_TODAY']);
});

test('a suspended choice is never marked as sold out today, and the check for it waits 5 seconds at most', async () => {
  const [suspended, other] = backend.world.menus.get(SHOP)?.options[0]?.values ?? [];
  if (!suspended || !other) throw new Error('There are no choices');
  await dispatch(actionsMenuOption.getMenuOption(SHOP));
  // Suspended on the server after the options were loaded, so the store still shows the old
  // status. The check has to ask the server to notice it.
  suspended.status = 'SUSPENDED';
  const sellOut = ({id}: {id: string}) =>
    dispatch(actionsMenuOption.switchChoice(SHOP, spiciness, {id, status: 'SOLD_OUT_TODAY'}));
  await sellOut(suspended);
  // The store shows the suspension as well, because the check loads the option and stores it
  // before the switch is given up.
  expect([suspended.status, optionWith(spiciness)?.values[0]?.status]).toEqual(['SUSPENDED', 'SUSPENDED']);

  const waits = jest.spyOn(backgroundTimer, 'setTimeout');
  const answer = backend.hold({operation: 'getMenuPropertyById'});
  const change = sellOut(other);
  // The timer has to exist before it can be ended. Ending the timers too early would leave the
  // change waiting for the held answer.
  await until(() => waits.mock.calls.some(([, delay]) => delay === 5000));
  endTimers(5000);
  await change;
  // The check got no answer in time, and the change was sent all the same: a slow connection must
  // not keep staff from marking a choice as sold out.
  expect(other.status).toBe('SOLD_OUT_TODAY');
  // Lets the held request finish, so that it doesn't stay open into the next test.
  answer();
  waits.mockRestore();
});

// The loads are wrapped in functions because the table is built before `beforeEach` has set
// `spiciness`.
test.each([
  ['getMenuProperties', () => dispatch(actionsMenuOption.getMenuOption(SHOP))],
  ['getMenuProperties', () => dispatch(actionsMenuOption.refreshChoices(SHOP))],
  ['getMenuPropertyById', () => dispatch(actionsMenuOption.getMenuPropertyById({...OWNER, id: spiciness}))],
])('a stale response of %s does not undo a switched choice', async (operation, load: () => Promise<unknown>) => {
  await dispatch(actionsMenuOption.getMenuOption(SHOP));
  const [choice] = backend.world.menus.get(SHOP)?.options[0]?.values ?? [];
  if (!choice) throw new Error('There is no choice');
  const respondLate = await sendDelayed(backend, operation, load);
  const propertyValues = [{id: choice.id, status: 'SUSPENDED' as const}];
  await dispatch(actionsMenuOption.setMenuPropertyValueStatus({propertyId: spiciness, propertyValues}));
  // Puts the old status back on the server, so that the late answer contradicts the switch that
  // staff made after the request was sent.
  choice.status = 'AVAILABLE';
  await respondLate();
  expect(optionWith(spiciness)?.values[0]?.status).toBe('SUSPENDED');
});

test('an option can be added to single items and to whole groups', async () => {
  const [group] = await dispatch(actionsMenu.getMenuGroup(SHOP));
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, group?.id ?? ''));
  await dispatch(actionsMenuOption.getMenuOption(SHOP));
  await dispatch(actionsMenuOption.getMenuPropertyById({...OWNER, id: spiciness}));
  const known = itemIdsOf(spiciness) ?? [];
  const loaded = getState().menu.value.items.map(({id}) => id);
  const other = loaded.find(id => !known.includes(id)) ?? '';
  // One item that isn't in the store yet, and one that is.
  const menuItemIds = [known.find(id => !loaded.includes(id)) ?? '', other];
  const to = {id: spiciness, restaurantId: SHOP};
  await dispatch(actionsMenuOption.addMenuItemsToOption({...to, menuItemIds}));
  // The given list replaces the old one. The first item is known from the option alone and the
  // second from the loaded menu, so both sources are needed to fill it.
  expect(itemIdsOf(spiciness)).toEqual(menuItemIds);
  expect(linkedOnServer(spiciness)?.toSorted()).toEqual(menuItemIds.toSorted());
  await dispatch(actionsMenuOption.removeMenuItemsInMenuProperty({...to, menuItemIds: [other]}));
  expect([itemIdsOf(spiciness), linkedOnServer(spiciness)]).toEqual([menuItemIds.slice(0, 1), menuItemIds.slice(0, 1)]);

  const groups = {
    menuPropertyId: spiciness,
    menuGroupWithItemCount: [{menuGroupId: group?.id ?? '', menuItemCount: 5}],
  };
  const linkGroups = () => dispatch(actionsMenuOption.updateSelectAllMenuInGroup(SHOP, groups, [other]));
  await expect(linkGroups()).resolves.toEqual({updateSelectAllMenuInGroup: {message: 'SUCCESS'}});
  // The thunk returns before the option has been reloaded, so the new items appear in the store
  // some time later.
  await until(() => itemIdsOf(spiciness)?.length === group?.numberOfItems);
  backend.fail({operation: 'updateSelectAllMenuInGroup', status: 500});
  await expect(linkGroups()).rejects.toHaveProperty('statusCode', '500');
});
