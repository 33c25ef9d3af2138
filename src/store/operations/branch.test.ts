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

test('a branch carries what the user may do in its namespace, whatever the caller says', () => {
  dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces({data: [{id: '2', permissions: ['CRM_CRM']}]}));
  const permissionsOf = (branch: Parameters<typeof actionsBranch.update>[0]) => {
    dispatch(actionsBranch.update(branch));
    return getState().branch.permissions;
  };
  const claimed = {...siam, permissions: ['MENU_EDIT']};
  expect(permissionsOf({...claimed, namespaceId: '2'})).toEqual(['CRM_CRM']);
  expect(permissionsOf({...claimed, namespaceId: '3'})).toEqual([]);
  expect(permissionsOf(claimed)).toEqual([]);
});

test('all branches are named in the language of the load after a logout, in that of the day after a reset', () => {
  const atLoad = getState().branch.name;
  i18n.locale = 'en';
  dispatch({type: 'RESET'});
  expect(getState().branch.name).toBe(atLoad);
  dispatch(actionsBranch.reset());
  expect(getState().branch).toEqual({id: -1, name: 'All branches', publicId: '', permissions: []});
  dispatch(actionsBranch.resetBranchToCurrentRestaurant());
  expect(getState().branch.id).toBe(-1);
});

test('a branch goes by its own name, else by that of the business', () => {
  const businessName = {primary: 'Malee'};
  expect(getBranchName({businessName, branchName: {primary: 'Siam'}})).toBe('Siam');
  expect(getBranchName({businessName, branchName: {primary: ''}})).toBe('Malee');
  expect(getBranchName({})).toBe('');
});
