/*
 * Checks through the app's store how the chosen branch gets its permissions and its name. Each
 * test starts from a `RESET`, dispatches the branch actions, then reads the `branch` state that
 * they leave. The name of a branch is checked apart from the store, since `getBranchName` works on
 * plain records.
 */
import {store} from '@/app/store';
import {i18n} from '@/i18n/i18n';
import {getBranchName} from '../branchOfBusiness';
import {eventPermissionsInNamespaces} from '../state/namespace';
import {actionsBranch} from './branch';

const {dispatch, getState} = store;
const siam = {id: 2001, name: 'Siam', publicId: 'P2001'};

beforeEach(() => {
  dispatch({type: 'RESET'});
});

test('A chosen branch gets the permissions of its namespace, and not those that the caller passes', () => {
  // The store holds permissions for namespace 2 only, so a branch in namespace 3 ends up with
  // none.
  dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces({data: [{id: '2', permissions: ['CRM_CRM']}]}));
  const permissionsOf = (branch: Parameters<typeof actionsBranch.update>[0]) => {
    dispatch(actionsBranch.update(branch));
    return getState().branch.permissions;
  };
  const claimed = {...siam, permissions: ['MENU_EDIT']};
  expect(permissionsOf({...claimed, namespaceId: '2'})).toEqual(['CRM_CRM']);
  expect(permissionsOf({...claimed, namespaceId: '3'})).toEqual([]);
  // Without a namespace there is nothing to look up, and the claimed `MENU_EDIT` still must not
  // get through.
  expect(permissionsOf(claimed)).toEqual([]);
});

test('"All branches" is in the language of the start of the app after a logout, and in the present one after a reset', () => {
  const atLoad = getState().branch.name;
  i18n.locale = 'en';
  dispatch({type: 'RESET'});
  expect(getState().branch.name).toBe(atLoad);
  dispatch(actionsBranch.reset());
  expect(getState().branch).toEqual({id: -1, name: 'All branches', publicId: '', permissions: []});
  // After the `RESET` no shop is managed, so this changes nothing.
  dispatch(actionsBranch.resetBranchToCurrentRestaurant());
  expect(getState().branch.id).toBe(-1);
});

test('getBranchName returns the name of the branch, or otherwise the name of the business', () => {
  const businessName = {primary: 'Malee'};
  expect(getBranchName({businessName, branchName: {primary: 'Siam'}})).toBe('Siam');
  expect(getBranchName({businessName, branchName: {primary: ''}})).toBe('Malee');
  expect(getBranchName({})).toBe('');
});
