import {store} from '@/app/store';
import {tellLineBack} from '@/base/useRetryOnReconnect';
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
import {overtaken, settled} from '@/testing/waiting';
import {actionsNamespace, forgetNamespace} from './namespace';

const {dispatch, getState} = store;
const lists = () => getState().namespace;

const asked = (operation: string) => backend.requests.filter(request => request.operation === operation).length;

async function manage(name: string) {
  await dispatch(actionsNamespace.getNamespace());
  const found = lists().namespaceList.value.data.find(({namespace}) => namespace.name === name);
  if (found) dispatch(eventNamespaceList.setCurrentNamespace(found));
  return found?.id ?? '';
}

function addOwners(count: number) {
  const employees = backend.world.namespaces[1]?.employees ?? [];
  const [owner] = employees;
  if (owner) employees.push(...Array.from({length: count}, (_, index) => ({...owner, userId: 900 + index})));
}

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'two-modes', email: 'chain@example.com'}));

it('shows no staff of a namespace that was chosen before', async () => {
  const first = await manage('ข้าวมันไก่มาลี');
  const answer = await overtaken(backend, 'employeeQuery', () => dispatch(actionsNamespace.getEmployees(first)));
  const role = {namespaceId: first, name: 'Night', permissions: []};
  const made = await overtaken(backend, 'roleCreate', () => dispatch(actionsNamespace.createRole({role})));
  await dispatch(actionsNamespace.getEmployees(await manage('มาร์ทสดใส')));
  const shown = lists().employeeList.value.data;
  await answer();
  await made();
  expect(lists().roleList.value.data).toEqual([]);
  expect(lists().employeeList).toEqual({value: {data: shown, nextPage: null}, isFetching: false});
  expect(shown.map(({userId}) => userId)).toContain(104);
});

it('lists a new employee, though a page has asked for the list, too, and that answer gets lost', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  await dispatch(actionsNamespace.getEmployees(id));
  addOwners(1);
  const answer = await overtaken(backend, 'employeeQuery', async () => void dispatch(actionsNamespace.reloadStaff()));
  backend.fail({operation: 'employeeQuery', status: 503});
  await expect(dispatch(actionsNamespace.getEmployees(id))).rejects.toThrow('503');
  await answer();
  await settled(backend, 20);
  tellLineBack();
  await settled(backend, 20);
  expect(lists().employeeList.value.data.map(({userId}) => userId)).toContain(900);
});

it('offers all roles of a namespace, and none of another one', async () => {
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
  await expect(dispatch(actionsNamespace.getRoles(await manage('มาร์ทสดใส')))).rejects.toThrow('500');
  expect(lists().roleList.value.data).toEqual([]);
});

it('adds each next page once, behind its own list', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  addOwners(12);
  await dispatch(actionsNamespace.getEmployees(id));
  const more = () => dispatch(actionsNamespace.loadMoreEmployees(id));
  await Promise.all([more(), more()]);
  const before = asked('employeeQuery');
  await more();
  expect(asked('employeeQuery')).toBe(before);
  expect(lists().employeeList.value.data).toHaveLength(14);
  // One who is about to be changed is looked for no further than on their page.
  expect(await dispatch(actionsNamespace.readEmployee(102))).toMatchObject({userId: 102});
  expect(asked('employeeQuery')).toBe(before + 1);
});

it('whoever changes their own role may do other things at once', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  addOwners(1);
  await dispatch(actionsNamespace.getEmployees(id));
  const before = asked('employeeQuery');
  await dispatch(actionsNamespace.setEmployee(102, {employee: {name: 'Malee', roleId: '4', email: null}}));
  const may = (code: Permission) => mayInNamespace(getState(), lists().namespaceList.current, code);
  expect([may('OFFLINEORDER_ORDER_MENU'), may('EMPLOYEE_EMPLOYEE')]).toEqual([true, false]);
  const select = namespacePermissionsApi.endpoints.getPermissionNamespace.select({userId: 102, id});
  expect(select(getState()).data).toHaveLength(2);
  // They may not load the list again, and see their change there all the same.
  expect(asked('employeeQuery')).toBe(before);
  expect(lists().employeeList.value.data[0]).toMatchObject({userId: 102, name: 'Malee', roleName: 'Staff'});
});

it('goes on with the shop that is left, in its own mode', async () => {
  await dispatch(actionsChain.update());
  const [restaurant] = filterBusinessesByType('FOOD');
  const [kitchen] = filterBusinessesByType('CLOUD_KITCHEN');
  if (!restaurant?.namespace || !kitchen) throw new Error('One of each is needed');
  dispatch(eventChain.setChain({data: [restaurant, kitchen]}));
  dispatch(actionsChain.updateBusinessType('FOOD'));
  dispatch(forgetNamespace(restaurant.namespace.id));
  expect(getState()).toMatchObject({
    businessType: 'CLOUD_KITCHEN',
    branch: {id: kitchen.id},
    restaurant: {value: {id: kitchen.id}},
  });
});

it('tells why the last owner stays, and of other failures what they are', async () => {
  const id = await manage('ข้าวมันไก่มาลี');
  const title = () => getState().customAlert.title;
  await expect(dispatch(actionsNamespace.leaveNamespace(id))).rejects.toThrow('will not have an owner');
  expect(title()).toBe('ไม่สามารถออกจากร้านได้');
  const cashier = {employee: {roleId: '3'}};
  await expect(dispatch(actionsNamespace.setEmployee(102, cashier))).rejects.toThrow('will not have an owner');
  expect(title()).toBe('ไม่สามารถเปลี่ยนตำแหน่งได้');
  backend.fail({operation: 'removeEmployee', message: '500 Broken'});
  await expect(dispatch(actionsNamespace.removeEmployee(106))).rejects.toThrow('Broken');
  expect(selectApiError(getState())).toMatchObject({messageError: '500 Broken'});
});
