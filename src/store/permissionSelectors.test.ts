/*
 * Checks the permission selectors against both places that hold permissions: the query cache,
 * filled by a real load from the test backend, and the list of namespaces, set directly by an
 * event. The last test covers the user id, which is part of the cache key.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, signInAt} from '@/testing/session';
import {actionsChain} from './operations/chain';
import {actionsRestaurant} from './operations/restaurant';
import * as permissions from './permissionSelectors';
import {selectUserId} from './selectUserId';
import {eventPermissionsInNamespaces} from './state/namespace';
import {eventRestaurant} from './state/restaurant';

const {dispatch, getState} = store;

runBackend();
beforeEach(async () => {
  backend.reset();
  flagsOn.clear();
  await signInAt(backend, 'cashier@example.com');
});

test('The user has no permissions in the managed shop until the permissions are loaded', async () => {
  const business = await dispatch(actionsChain.getBusinessDataById(1001, ''));
  // Puts the shop into the store without loading its permissions, so the state before the load can
  // be checked.
  dispatch(eventRestaurant.setRestaurant(business));
  const may = (code: Parameters<typeof permissions.hasPermissionInNamespace>[1]) =>
    permissions.hasPermissionInNamespace(getState(), code);
  expect(may('ONLINEORDER_VIEW')).toBe(false);

  const load = (isForced?: boolean) =>
    dispatch(actionsRestaurant.setRestaurantNamespacePermission(business?.namespace?.id ?? '', isForced));
  const codes = await load();
  expect([may('ONLINEORDER_VIEW'), may('EMPLOYEE_PERMISSION_MANAGEMENT')]).toEqual([true, false]);
  expect(permissions.selectPermissions(getState())).toEqual(codes);
  // The load also fills the list of namespaces, which the selectors that don't look at the managed
  // shop read.
  expect(getState().namespace.permissionsInNamespaces.value?.data).toEqual([
    {id: business?.namespace?.id, permissions: codes},
  ]);

  // Permissions that are loaded are only requested again if the caller forces it.
  backend.fail({operation: 'permissionNamespace', message: '403 No access'});
  // The backend would now answer with an error, so this result can only come from the cache.
  await expect(load()).resolves.toEqual(codes);
  await expect(load(true)).rejects.toMatchObject({statusCode: '403'});
  // A failed reload leaves the earlier permissions in place.
  expect(may('ONLINEORDER_VIEW')).toBe(true);

  dispatch({type: 'RESET'});
  expect(permissions.selectPermissions(getState())).toEqual([]);
});

// The last three columns are the expected results for every namespace, for some namespace, and for
// namespace '7'. An empty list gives true for the first, since `every` holds when there is nothing
// to check, but a list that isn't loaded gives false. Codes are compared with their case.
test.each([
  ['not loaded', undefined, false, false, false],
  ['empty', [], true, false, false],
  [
    'with the permission in one of two',
    [
      {id: '7', permissions: ['CRM_CRM']},
      {id: '8', permissions: []},
    ],
    false,
    true,
    true,
  ],
  ['with the permission in all', [{id: '7', permissions: ['CRM_CRM']}], true, true, true],
  ['with the permission in small letters', [{id: '7', permissions: ['crm_crm']}], false, false, false],
])('Permissions are checked with the list of namespaces %s', (_title, data, every, some, seventh) => {
  if (data) dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces({data}));
  expect(permissions.hasPermissionEveryNamespaces(getState(), 'CRM_CRM')).toBe(every);
  expect(permissions.hasPermissionSomeNamespaces(getState(), 'CRM_CRM')).toBe(some);
  expect(permissions.hasPermissionByNamespaceId(getState(), 'CRM_CRM', '7')).toBe(seventh);
  // No row contains namespace '9', and an unknown namespace grants nothing.
  expect(permissions.hasPermissionByNamespaceId(getState(), 'CRM_CRM', '9')).toBe(false);
});

test("The user's id comes from the session, or otherwise from the settings", () => {
  // Removes the session that `beforeEach` started, which would otherwise supply an id.
  dispatch({type: 'RESET'});
  const state = getState();
  const userSettings = {...state.userSettings, value: {id: 7}} as typeof state.userSettings;
  expect(selectUserId(state)).toBeUndefined();
  expect(selectUserId({...state, userSettings})).toBe(7);
  // With 7 in the settings and 9 in the session, the session wins.
  expect(selectUserId({...state, userSettings, apiToken: {expiresAt: 0, userId: 9}})).toBe(9);
});
