/*
 * Runs the actions for the user's shops against the app's store and a simulated backend. The tests
 * sign in, load the list of shops, then compare the list, the managed shop, the branch and the
 * mode, which have to agree with each other. Many of them hold back a response while the user does
 * something else, because a response that comes late must not undo a newer choice or a newer
 * record. Others let requests fail, to check what stays in the store and what is reloaded.
 */
import {store} from '@/app/store';
import {errorReports} from '@/base/errorReports';
import {getCurrentRoute, reset} from '@/base/navigate';
import {backgroundTimer} from '@/device/backgroundTimer';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, loadShopsAt, signInAt} from '@/testing/session';
import {endTimers, sendDelayed, settled, until} from '@/testing/waiting';
import {findBusiness} from '../../../backend/world/orders';
import {baseApi} from '../baseApi';
import {businessSelectors} from '../businessSelectors';
import {eventPermissionsInNamespaces} from '../state/namespace';
import {actionsBranch} from './branch';
import {actionsChain} from './chain';
import {renewBusinesses} from './renewBusinesses';
import {actionsRestaurant} from './restaurant';

// The empty route keeps `openSingleShop` from leaving the list of branches, unless a test names
// that route itself.
jest.mock('@/base/navigate', () => ({getCurrentRoute: jest.fn(() => ''), reset: jest.fn(), navigate: jest.fn()}));

const {dispatch, getState} = store;

runBackend();
beforeEach(() => {
  backend.reset();
  // A flag left on by one test would make failed loads throw in the next.
  flagsOn.clear();
});

/** Gives another user access to this shop, and to all shops of its namespace. */
function share(businessId: number, userId: number) {
  const business = backend.world.businesses.find(({id}) => id === businessId);
  const namespace = backend.world.namespaces.find(({id}) => id === business?.namespaceId);
  const [owner] = namespace?.employees ?? [];
  // Copies the owner's entry, so that the other user gets the same rights. If the namespace has no
  // employees, nothing is shared.
  if (owner) namespace?.employees.push({...owner, userId});
}

describe('After the shops are loaded,', () => {
  test('a single restaurant becomes the managed shop', async () => {
    await signInAt(backend, 'owner@example.com');
    await dispatch(actionsChain.update());
    expect(getState()).toMatchObject({
      businessType: 'FOOD',
      chain: {isFetching: false, value: {data: [{id: 1001}]}},
      branch: {id: 1001, publicId: 'P1001', name: 'ครัวสมชาย'},
      restaurant: {value: {id: 1001}},
    });
    // `actionsBranch.update` takes these from the store, so this also shows that the permissions
    // were there when the branch was set for the last time.
    expect(getState().branch.permissions).toContain('FINANCE_FINANCE');
  });

  test('a user with a restaurant and a mart only has to choose the shop, since both share a mode', async () => {
    share(3001, 101);
    await signInAt(backend, 'owner@example.com');
    await dispatch(actionsChain.update());
    // `findOnlyChoice` counts both shops as `FOOD`, so it returns a mode but no single shop. With
    // no shop opened before, the branch becomes "all branches", whose id is -1.
    expect(getState()).toMatchObject({businessType: 'FOOD', branch: {id: -1}, restaurant: {isFetching: false}});
    expect(getState().restaurant.value).toBeUndefined();
    expect(businessSelectors.isChain(getState())).toBe(true);
    expect(businessSelectors.isSelectedMode(getState())).toBe(false);
  });

  test('a user with a restaurant and a cloud kitchen has to choose the mode', async () => {
    share(4001, 101);
    await signInAt(backend, 'owner@example.com');
    await dispatch(actionsChain.update());
    // With one shop of each kind `findOnlyChoice` returns `{}`, so the mode stays empty, and the
    // list for that mode is empty too.
    expect(getState()).toMatchObject({businessType: '', branch: {id: -1}});
    expect(businessSelectors.isSelectedMode(getState())).toBe(true);
    expect(businessSelectors.businessList(getState())).toEqual([]);
    dispatch(actionsChain.updateBusinessType('CLOUD_KITCHEN'));
    expect(businessSelectors.businessList(getState())).toMatchObject([{id: 4001}]);
  });

  test('the list of branches closes if only one shop is left', async () => {
    await signInAt(backend, 'owner@example.com');
    // Only one call gets this route; after that the mock returns the empty one again.
    jest.mocked(getCurrentRoute).mockReturnValueOnce('chainRestaurant');
    await dispatch(actionsChain.update());
    expect(reset).toHaveBeenCalledWith({index: 0, routes: [{name: 'mainMenu'}]});
  });
});

test.each(['permissionNamespace', 'getBusiness'])('A single shop opens even if %s fails', async operation => {
  await signInAt(backend, 'owner@example.com');
  // The shop is opened with its record from the list before the reload, and `update` swallows
  // errors from that part, so neither failure may reach the caller.
  backend.fail({operation, status: 500});
  await dispatch(actionsChain.update());
  expect(getState()).toMatchObject({restaurant: {value: {id: 1001}}, branch: {id: 1001}});
});

test('A failed load keeps the old list of shops, and only throws if a feature flag says so', async () => {
  await signInAt(backend, 'owner@example.com');
  await dispatch(actionsChain.update());
  const before = getState().chain;
  // Two failures, one for each of the two calls of `update` below: the first without the flag, the
  // second with it.
  backend.fail({operation: 'getBusinesses', status: 500, times: 2});
  await expect(dispatch(actionsChain.update())).resolves.toBeUndefined();
  flagsOn.add('mainmenu-api-error-ui');
  await expect(dispatch(actionsChain.update())).rejects.toMatchObject({statusCode: '500'});
  expect(getState().chain).toEqual(before);
});

test('The permission for finances is checked in the namespace of the loaded shop', async () => {
  await signInAt(backend, 'owner@example.com');
  const {data = []} = (await dispatch(actionsChain.update())) ?? {};
  const id = data[0]?.namespace?.id ?? '';
  // Puts other permissions into the store before the reload, since the finances are requested
  // according to the permissions held at that moment.
  const loadWith = (permissions: string[]) => {
    dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces({data: [{id, permissions}]}));
    return dispatch(actionsChain.getBusinessById(1001));
  };
  expect(await loadWith(['FINANCE_FINANCE'])).toHaveProperty('gpSummary');
  expect(await loadWith(['MENU_EDIT'])).not.toHaveProperty('gpSummary');
});

describe('A late response never changes the shop of a user', () => {
  // Looks the shop up again at each call, so a test that calls it after a response sees the
  // present record of the list.
  const business = (id: number) => {
    const found = businessSelectors.allBusinessList(getState()).find(business => business.id === id);
    if (!found) throw new Error(`No business ${id} in the list`);
    return found;
  };
  const closes = () =>
    dispatch(actionsRestaurant.updateBusinessById({id: 2001, deliveryStatus: {allowedToPlaceOrder: false}}));
  const reloads = () => dispatch(actionsChain.getBusinessById(2001));
  // Both ids are needed, since the branch can change while the managed shop stays: after
  // `actionsBranch.reset()` they are 2001 and -1.
  const chosen = () => [getState().restaurant.value?.id, getState().branch.id];

  // Each row has the end of the title, the operation whose response is delayed, the call that
  // sends it, what the user chooses meanwhile, and the expected ids of the managed shop and the
  // branch.
  test.each<[string, string, () => Promise<unknown>, () => unknown, (number | undefined)[]]>([
    [
      'another shop, during the reload',
      'getBusiness',
      reloads,
      () => dispatch(actionsRestaurant.set(business(2002))),
      [2002, 2002],
    ],
    [
      'another shop, during the change itself',
      'businessUpdate',
      closes,
      () => dispatch(actionsRestaurant.set(business(2002))),
      [2002, 2002],
    ],
    ['no shop', 'getBusiness', reloads, () => dispatch(actionsRestaurant.reset()), [undefined, -1]],
    ['all orders', 'businessUpdate', closes, () => dispatch(actionsBranch.reset()), [2001, -1]],
    ['nothing else', 'businessUpdate', closes, () => {}, [2001, 2001]],
  ])('who has chosen %s since', async (_title, operation, call, choose, expected) => {
    await loadShopsAt(backend, 'chain@example.com');
    await dispatch(actionsRestaurant.set(business(2001)));
    // The order matters: the request goes out while 2001 is still managed, the user chooses, and
    // only then does `result` let the response in.
    const result = await sendDelayed(backend, operation, call);
    await choose();
    await result();
    expect(chosen()).toEqual(expected);
    // The change itself must reach the list even if the user has moved on: it is `false` after
    // `businessUpdate`, and still `true` after a mere reload.
    expect(business(2001).deliveryStatus?.allowedToPlaceOrder).toBe(operation !== 'businessUpdate');
    // `toBe` compares identity: the managed shop and its entry in the list must be the same
    // object, not just equal ones.
    expect(getState().restaurant.value).toBe(expected[0] === undefined ? undefined : business(expected[0]));
  });

  test('who has changed the shop since the request', async () => {
    await loadShopsAt(backend, 'chain@example.com');
    await dispatch(actionsRestaurant.set(business(2001)));
    const before = structuredClone(backend.world.businesses);
    const result = await sendDelayed(backend, 'getBusiness', reloads);
    await closes();
    // Puts back the records from before the change, so that the delayed reload answers with the
    // old one. Its caller still receives that record, but the store must keep the newer `false`.
    backend.world.businesses = before;
    expect(await result()).toMatchObject({deliveryStatus: {allowedToPlaceOrder: true}});
    expect(getState().restaurant.value?.deliveryStatus?.allowedToPlaceOrder).toBe(false);
  });

  test('who has opened a shop while the list of shops was loading', async () => {
    await loadShopsAt(backend, 'chain@example.com');
    const result = await sendDelayed(backend, 'getBusinesses', () => dispatch(actionsChain.update()));
    await dispatch(actionsRestaurant.set(business(2002)));
    await result();
    // When the list arrives, `updateModeAndBranch` finds the managed shop 2002 in it and therefore
    // doesn't reset the branch to -1.
    expect(chosen()).toEqual([2002, 2002]);
  });

  test('who has left a shop, and saves a form of this shop', async () => {
    await loadShopsAt(backend, 'chain@example.com');
    await dispatch(actionsRestaurant.set(business(2002)));
    await closes();
    expect(chosen()).toEqual([2002, 2002]);
    expect(business(2001).deliveryStatus?.allowedToPlaceOrder).toBe(false);
  });

  test.each([2001, 2002])('who has chosen a second shop quickly, whichever response comes first (%d)', async first => {
    // Gives the second shop a namespace of its own, since shops of one namespace share a request.
    const {businesses, namespaces} = backend.world;
    const branch = businesses.find(({id}) => id === 2002);
    const shared = namespaces.find(({id}) => id === branch?.namespaceId);
    if (!branch || !shared) throw new Error('The branch has no namespace');
    branch.namespaceId = 'own';
    // The copy keeps the employees, so the user still has access to the second shop.
    namespaces.push({...shared, id: 'own'});
    await loadShopsAt(backend, 'chain@example.com');
    const answers = new Map<number, () => void>();
    const chosen = [2001, 2002].map(id => {
      // Holds the answer before the shop is chosen, so that each shop has an answer of its own to
      // release.
      answers.set(id, backend.hold({operation: 'permissionNamespace'}));
      return dispatch(actionsRestaurant.set(business(id)));
    });
    answers.get(first)?.();
    // The index follows from the id: 2001 is entry 0 and 2002 is entry 1. Waiting here ensures
    // that the first choice is complete before the other answer comes.
    await chosen[first - 2001];
    for (const answer of answers.values()) answer();
    await Promise.all(chosen);
    expect([getState().restaurant.value?.id, getState().branch.id]).toEqual([2002, 2002]);
  });

  test('who is switching to another shop, and the error reports also name the other shop', async () => {
    await loadShopsAt(backend, 'chain@example.com');
    await dispatch(actionsRestaurant.set(business(2001)));
    // Empties the cache of the API, since cached permissions would be used without a request, and
    // there would be nothing to hold.
    dispatch(baseApi.util.resetApiState());
    const setBusiness = jest.spyOn(errorReports, 'setBusiness');
    const answer = backend.hold({operation: 'permissionNamespace'});
    const choosing = dispatch(actionsRestaurant.set(business(2002)));
    // Reloads the shop that the user is leaving, while the switch to 2002 still waits for its
    // permissions.
    await reloads();
    answer();
    await choosing;
    // Lets callbacks that are already queued run first, so that a late report for the old shop
    // would be noticed.
    await new Promise(setImmediate);
    expect(chosen()).toEqual([2002, 2002]);
    expect(setBusiness).toHaveBeenLastCalledWith(expect.objectContaining({id: '2002'}));
  });

  test('who has left the shop while its permissions were loading', async () => {
    await loadShopsAt(backend, 'chain@example.com');
    await dispatch(actionsRestaurant.set(business(2001)));
    dispatch(baseApi.util.resetApiState());
    // Forgets earlier requests; otherwise the wait below could end at a request for permissions
    // from before.
    backend.requests.length = 0;
    const answer = backend.hold({operation: 'permissionNamespace'});
    // This ends although the permissions are still held, so a reload must not wait for them.
    await reloads();
    await until(() => backend.requests.some(({operation}) => operation === 'permissionNamespace'));
    dispatch(actionsRestaurant.reset());
    answer();
    // Waits for the permissions of the shop that was left, so that the check comes after whatever
    // their arrival sets off.
    await dispatch(actionsRestaurant.setRestaurantNamespacePermission(business(2001).namespace?.id ?? ''));
    await new Promise(setImmediate);
    expect(chosen()).toEqual([undefined, -1]);
  });
});

test('A shop opens with the newer record from the list if responses with an older record come last', async () => {
  await loadShopsAt(backend, 'chain@example.com');
  const listed = () => businessSelectors.allBusinessList(getState()).find(({id}) => id === 2001);
  const id = listed()?.namespace?.id ?? '';
  // With this permission the reloads also ask for the finances, which the last check expects in
  // the records.
  dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces({data: [{id, permissions: ['FINANCE_FINANCE']}]}));
  const rename = (name: string) => void (findBusiness(backend.world, 2001).businessInformation.name.primary = name);
  const request = () => sendDelayed(backend, 'getBusiness', () => dispatch(actionsChain.getBusinessById(2001)));
  const responses = [await request(), await request()];
  rename('New');
  await dispatch(renewBusinesses());
  // The backend has the old name again before the delayed reloads are answered, so "New" can only
  // come from the renewed list. If the reloads have numbers 5 and 6, and the list has stored
  // number 7 for this shop, both are stale, as 5 and 6 are less than 7.
  rename('Old');
  const records: unknown[] = [];
  for (const respond of responses) {
    await respond();
    await until(() => getState().restaurant.value !== undefined);
    records.push(getState().restaurant.value, listed());
  }
  const newest = {businessInformation: {name: {primary: 'New'}}, gpSummary: {outstandingBalance: 0}};
  // Four records, since after each of the two responses both the managed shop and its entry in the
  // list are kept.
  expect(records).toMatchObject([newest, newest, newest, newest]);
});

describe('A change of a shop', () => {
  beforeEach(() => loadShopsAt(backend, 'owner@example.com'));

  test('of its profile sends no empty fields, and appears in the list and in the managed shop', async () => {
    // The empty address must be left out of the request. If it were sent, it would overwrite the
    // stored one, which the check expects unchanged.
    await dispatch(actionsChain.restaurantInformationUpdate({id: 1001, wifi: 'NO_WIFI', contact: {email: ''}}));
    const {restaurant, chain} = getState();
    expect(restaurant.value?.businessInformation).toMatchObject({
      wifi: 'NO_WIFI',
      contact: {email: 'owner@example.com'},
    });
    expect(chain).toMatchObject({isFetching: false, value: {data: [restaurant.value]}});
  });

  test('of its settings succeeds even if the reload fails', async () => {
    backend.fail({operation: 'getBusiness', status: 500});
    await expect(dispatch(actionsChain.businessSettingUpdate({id: 1001, autoAccept: true}))).resolves.toBeTruthy();
    // The change is saved, but the store shows the old value until some reload succeeds. The next
    // change brings both: its reload fetches the whole shop.
    expect(getState().restaurant.value?.businessSetting?.autoAccept).toBe(false);
    await dispatch(actionsChain.restaurantSettingUpdate({restaurantId: 1001, vat: 7}));
    expect(getState().restaurant.value).toMatchObject({
      businessSetting: {autoAccept: true},
      restaurantSetting: {setting: {vat: 7}},
    });
  });

  // Each row has the end of the title, the fault of the reloads, what happens meanwhile, and the
  // expected number of reloads with the final `autoAccept`. With three failures the fourth reload
  // succeeds, hence `[4, true]`. After a logout there is no managed shop, hence `undefined`.
  test.each([
    ['until one succeeds', {status: 503, times: 3}, () => {}, [4, true]],
    ['not after a refusal', {status: 403, times: 3}, () => {}, [1, false]],
    ['not after a logout', {status: 503, times: 3}, () => dispatch({type: 'RESET'}), [1, undefined]],
    [
      'not once another reload has succeeded',
      {status: 503, times: 1},
      () => dispatch(actionsChain.getBusinessById(1001)),
      [2, true],
    ],
  ])('is followed by reloads in the background, %s', async (_, fault, meanwhile, expected) => {
    const setTimer = jest.spyOn(backgroundTimer, 'setTimeout');
    // Only reloads from here on count, not those of the sign-in.
    backend.requests.length = 0;
    backend.fail({operation: 'getBusiness', ...fault});
    await dispatch(actionsChain.businessSettingUpdate({id: 1001, autoAccept: true}));
    // Waits until the first reload has failed, so that `meanwhile` doesn't get its fault.
    await settled(backend, 20);
    await meanwhile();
    // The pauses double. In the first row the reloads after 1000 and 2000 fail too, and the one
    // after 4000 succeeds; the last pause shows that no further reload follows.
    for (const pause of [1000, 2000, 4000, 8000]) {
      endTimers(pause);
      await settled(backend, 20);
    }
    setTimer.mockRestore();
    const reloads = backend.requests.filter(({operation}) => operation === 'getBusiness').length;
    expect([reloads, getState().restaurant.value?.businessSetting?.autoAccept]).toEqual(expected);
  });

  test('that fails throws, and clears the flag `isFetching`', async () => {
    backend.fail({operation: 'restaurantInformationUpdate', status: 500});
    await expect(dispatch(actionsChain.restaurantInformationUpdate({id: 1001}))).rejects.toMatchObject({
      statusCode: '500',
    });
    // Fails the saving in `savePartial`, which then throws before it reloads the shop.
    backend.fail({path: 'bff-proxy/businesses/1001', status: 500});
    const saved = Promise.all(
      businessSelectors.allBusinessList(getState()).map(business => dispatch(actionsChain.savePartial(business))),
    );
    await expect(saved).rejects.toThrow('500');
    // The flag has to be cleared after a failure as well, or the list would seem to be loading
    // forever.
    expect(getState().chain.isFetching).toBe(false);
  });
});
