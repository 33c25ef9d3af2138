/*
 * Runs the namespace operations through the app's real store against a test backend, then checks
 * what the store holds. A test usually picks a namespace with `manage`, changes `backend.world`
 * before the request that should see the change, and delays or fails single responses to force an
 * awkward order. The store is shared, so each test depends on the fresh start in `beforeEach`.
 */
import {store} from '@/app/store';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {selectApiError} from '@/services/api/state/errorPopup';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {actionsChain} from '@/store/operations/chain';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {mayInNamespace} from '@/store/permissionSelectors';
import {eventChain} from '@/store/state/chain';
import {eventNamespaceList} from '@/store/state/namespace';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';
import {actionsNamespace, forgetNamespace} from './namespace';

const {dispatch, getState} = store;
/**
 * A function, since each dispatch can replace the state: a result kept from before a dispatch
 * shows the old lists.
 */
const lists = () => getState().namespace;

const countRequests = (operation: string) => backend.requests.filter(request => request.operation === operation).length;

/** Makes a namespace the current one, and returns its id. */
async function manage(name: string) {
  // The list has to arrive before the search. An unknown name gives an empty id and leaves the
  // current namespace as it was.
  await dispatch(actionsNamespace.getNamespace());
  const found = lists().namespaceList.value.data.find(({namespace}) => namespace.name === name);
  if (found) dispatch(eventNamespaceList.setCurrentNamespace(found));
  return found?.id ?? '';
}

/**
 * Copies the first employee, role included, so `addOwners(12)` adds the ids 900 to 911. Call it
 * before the request that should return them.
 */
function addOwners(count: number) {
  const employees = backend.world.namespaces[1]?.employees ?? [];
  const [owner] = employees;
  if (owner) employees.push(...Array.from({length: count}, (_, index) => ({...owner, userId: 900 + index})));
}

runBackend();
// The signed-in user is 102, the only owner of the namespace that `addOwners` fills.
beforeEach(() => startOverAt(backend, {situation: 'two-modes', email: 'chain@example.com'}));

it('responses for a namespace that staff have left are ignored', async () => {
  const first = await manage('ข้าวมันไก่มาลี');
  const finishLoad = await sendDelayed(backend, 'employeeQuery', () => dispatch(actionsNamespace.getEmployees(first)));
  const role = {namespaceId: first, name: 'Night', permissions: []};
  const finishCreation = await sendDelayed(backend, 'roleCreate', () => dispatch(actionsNamespace.createRole({role})));
  // `manage` runs first and switches the current namespace, with which `createRole` compares the
  // new role's. Both held responses are therefore outdated when they arrive.
  await dispatch(actionsNamespace.getEmployees(await manage('มาร์ทสดใส')));
  const shown = lists().employeeList.value.data;
  await finishLoad();
  await finishCreation();
  expect(lists().roleList.value.data).toEqual([]);
  expect(lists().employeeList).toEqual({value: {data: shown, nextPage: null}, isFetching: false});
  // Without this check, a list that was empty all along would pass, too.
  expect(shown.map(({userId}) => userId)).toContain(104);
});

it('a new employee is listed even if another reload of the list fails meanwhile', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  await dispatch(actionsNamespace.getEmployees(id));
  addOwners(1);
  const finishReload = await sendDelayed(
    backend,
    'employeeQuery',
    async () => void dispatch(actionsNamespace.reloadStaff()),
  );
  // Set only once the reload is on its way, so that the failure hits the newer `getEmployees`.
  // Employee 900 joined after the first load, so only a later response can bring it into the list.
  backend.fail({operation: 'employeeQuery', status: 503});
  await expect(dispatch(actionsNamespace.getEmployees(id))).rejects.toThrow('503');
  await finishReload();
  await settled(backend, 20);
  reportReconnect();
  await settled(backend, 20);
  expect(lists().employeeList.value.data.map(({userId}) => userId)).toContain(900);
});

it("all pages of a namespace's roles are loaded, and none of another namespace", async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  const nights = Array.from({length: 12}, (_, index) => ({
    id: `night${index}`,
    name: 'Night',
    namespaceId: id,
    permissions: [],
  }));
  backend.world.namespaces[1]?.roles.push(...nights);
  await dispatch(actionsNamespace.getRoles(id));
  expect(lists().roleList.value.data.length).toBeGreaterThan(12);
  backend.fail({operation: 'namespaceRolesQuery', status: 500});
  // The roles of the first namespace must go before the request, not on its success, or this
  // failure would leave them on show.
  await expect(dispatch(actionsNamespace.getRoles(await manage('มาร์ทสดใส')))).rejects.toThrow('500');
  expect(lists().roleList.value.data).toEqual([]);
});

it('each next page of employees is added only once', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  addOwners(12);
  await dispatch(actionsNamespace.getEmployees(id));
  const more = () => dispatch(actionsNamespace.loadMoreEmployees(id));
  // Both calls read the same page token before a response arrives. The first response moves the
  // token on, so the second no longer matches and is dropped.
  await Promise.all([more(), more()]);
  const before = countRequests('employeeQuery');
  // No next page is left, so this call returns without a request. The 14 rows are the 2 original
  // employees and the 12 added.
  await more();
  expect(countRequests('employeeQuery')).toBe(before);
  expect(lists().employeeList.value.data).toHaveLength(14);
  // Reading one employee stops at the page that contains them.
  expect(await dispatch(actionsNamespace.readEmployee(102))).toMatchObject({userId: 102});
  expect(countRequests('employeeQuery')).toBe(before + 1);
});

it('users who change their own role get its permissions at once', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  // Without a second owner, the server would refuse the change, as in the test of the alerts
  // below.
  addOwners(1);
  await dispatch(actionsNamespace.getEmployees(id));
  const before = countRequests('employeeQuery');
  await dispatch(actionsNamespace.setEmployee(102, {employee: {name: 'Malee', roleId: '4', email: null}}));
  const may = (code: Permission) => mayInNamespace(getState(), lists().namespaceList.current, code);
  expect([may('OFFLINEORDER_ORDER_MENU'), may('EMPLOYEE_EMPLOYEE')]).toEqual([true, false]);
  // The cache entry is found by exactly this user and namespace id, the pair under which
  // `reloadPermissionsSilently` stores permissions.
  const select = namespacePermissionsApi.endpoints.getPermissionNamespace.select({userId: 102, id});
  expect(select(getState()).data).toHaveLength(2);
  // The new role may not load the list of employees. Still, the list shows the change.
  expect(countRequests('employeeQuery')).toBe(before);
  expect(lists().employeeList.value.data[0]).toMatchObject({userId: 102, name: 'Malee', roleName: 'Staff'});
});

it('the remaining shop opens in its own mode after the user has left a namespace', async () => {
  await dispatch(actionsChain.update());
  const [restaurant] = filterBusinessesByType('FOOD');
  const [kitchen] = filterBusinessesByType('CLOUD_KITCHEN');
  if (!restaurant?.namespace || !kitchen) throw new Error('One of each is needed');
  dispatch(eventChain.setChain({data: [restaurant, kitchen]}));
  // Starts in the mode of the shop that is about to go, so that the switch to the other mode
  // shows.
  dispatch(actionsChain.updateBusinessType('FOOD'));
  dispatch(forgetNamespace(restaurant.namespace.id));
  // Nothing is awaited after `forgetNamespace`, so mode, branch and shop all have to change
  // synchronously.
  expect(getState()).toMatchObject({
    businessType: 'CLOUD_KITCHEN',
    branch: {id: kitchen.id},
    restaurant: {value: {id: kitchen.id}},
  });
});

it('an alert says that the last owner can not leave or change the role', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  const title = () => getState().customAlert.title;
  await expect(dispatch(actionsNamespace.leaveNamespace(id))).rejects.toThrow('will not have an owner');
  expect(title()).toBe('ไม่สามารถออกจากร้านได้');
  const cashier = {employee: {roleId: '3'}};
  await expect(dispatch(actionsNamespace.setEmployee(102, cashier))).rejects.toThrow('will not have an owner');
  // The two titles differ, so the alert left from the first refusal can't satisfy this check.
  expect(title()).toBe('ไม่สามารถเปลี่ยนตำแหน่งได้');
  // This message doesn't mention owners, so it has to end up in the general error state instead of
  // an owner alert.
  backend.fail({operation: 'removeEmployee', message: '500 Broken'});
  await expect(dispatch(actionsNamespace.removeEmployee(106))).rejects.toThrow('Broken');
  expect(selectApiError(getState())).toMatchObject({messageError: '500 Broken'});
});
