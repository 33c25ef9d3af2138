/*
 * Tests the two components that show content only to users with a permission. Permission lists are
 * written straight into the query cache, and the store names the user and the managed shop whose
 * list counts. The guard tests draw pages in a navigator and compare the open screens, since a
 * refusal there changes the navigation and not just what is drawn.
 */
import {act, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {Redirect} from '@/features/promotions/forms/components/Redirect';
import {baseApi} from '@/store/baseApi';
import type {Business} from '@/store/business';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventUserSettings} from '@/store/state/userSettings';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import {AppText} from './AppText';
import {PermissionGuard} from './PermissionGuard';
import {PermissionWrapper} from './PermissionWrapper';

const {upsertQueryData} = namespacePermissionsApi.util;
/**
 * The key has to match the user id 9 from `beforeEach` and the namespace from `manage`, such as
 * `ns1` for shop 1. Otherwise the components wouldn't find the list.
 */
const allow = (id: string, permissions: string[]) =>
  store.dispatch(upsertQueryData('getPermissionNamespace', {userId: 9, id}, permissions));
const manage = (id: number) => {
  const business: Partial<Business> = {id, namespace: {id: `ns${id}`}};
  store.dispatch(eventRestaurant.setRestaurant(business as Business));
};

beforeEach(async () => {
  store.dispatch({type: 'RESET'});
  const user = {subscribeMonthlyReport: false, subscribeWeeklyReport: false, acceptDailyBalanceReport: false};
  store.dispatch(eventUserSettings.setUserSettings({...user, id: 9, testingMode: false, shouldChangePassword: false}));
  manage(1);
});

// The query cache drops unused data after a minute, by a timer. Emptying the cache ends that timer.
afterAll(async () => {
  store.dispatch(baseApi.util.resetApiState());
  await new Promise(resolve => setTimeout(resolve, 50));
});

it('PermissionWrapper draws its children with the permission, and reports each list of permissions without it', async () => {
  const onNoPermission = jest.fn();
  const wrapped = (visible?: boolean) => (
    <Provider store={store}>
      <PermissionWrapper onNoPermission={onNoPermission} scope="MENU_EDIT" visible={visible}>
        <AppText>Edit</AppText>
      </PermissionWrapper>
    </Provider>
  );
  // An empty list draws nothing, but isn't reported either.
  await allow('ns1', []);
  render(wrapped());
  expect([screen.queryByText('Edit'), onNoPermission.mock.calls]).toEqual([null, []]);

  await allow('ns1', ['CRM_CRM']);
  await waitFor(() => expect(onNoPermission).toHaveBeenCalledTimes(1));
  await allow('ns1', ['DEAL_DEAL']);
  await waitFor(() => expect(onNoPermission).toHaveBeenCalledTimes(2));
  expect(screen.queryByText('Edit')).toBeNull();

  await allow('ns1', ['MENU_EDIT']);
  expect(await screen.findByText('Edit')).toBeTruthy();
  // Hidden by `visible` although the permission is there: this must not count as a third report.
  screen.rerender(wrapped(false));
  expect(screen.queryByText('Edit')).toBeNull();
  expect(onNoPermission).toHaveBeenCalledTimes(2);
});

const Form = () => (
  <PermissionGuard scope="MENU_EDIT">
    <AppText>Form</AppText>
  </PermissionGuard>
);

it('PermissionGuard keeps an open form when the managed shop changes, and sends users without the permission back once', async () => {
  renderNavigation({mainMenu: blank, chainRestaurant: blank, marketplace: Form});
  await allow('ns1', ['MENU_EDIT']);
  await allow('ns2', ['CRM_CRM']);
  act(() => navigate('chainRestaurant'));
  act(() => navigate('marketplace'));
  expect(await screen.findByText('Form')).toBeTruthy();
  // Shop 2 lacks the permission, but the form was opened under shop 1 and has to stay.
  act(() => manage(2));
  expect(screen.getByText('Form')).toBeTruthy();

  // This visit opens the form anew, and now the list of shop 2 decides.
  act(() => navigate('chainRestaurant'));
  act(() => navigate('marketplace'));
  await waitFor(() => expect(openScreens()).toBe('main mainMenu chainRestaurant'));
  expect(store.getState().customAlert).toHaveProperty('title');
  // Another list without the permission arrives after the form has gone. A second step back would
  // leave only `main mainMenu`.
  await act(() => allow('ns2', ['DEAL_DEAL']));
  expect(openScreens()).toBe('main mainMenu chainRestaurant');
});

/**
 * Both the permitted content and the refusal are redirects, so this page gives way to another one
 * with or without the permission.
 */
const FormThatGivesWay = () => (
  <PermissionGuard scope="MENU_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
    <Redirect to="promotionList" />
  </PermissionGuard>
);

// Each row holds the end of the title, the form, the permission that arrives, and the screens that
// are open after going back.
it.each([
  ['closes', Form, 'CRM_CRM', 'main mainMenu'],
  ['is replaced by its refusal page', FormThatGivesWay, 'CRM_CRM', 'main mainMenu noPermissionScreen'],
  ['is replaced by the promotion list', FormThatGivesWay, 'MENU_EDIT', 'main mainMenu promotionList'],
])(
  'if permissions load while another page is in front, that page stays, and the form %s afterwards',
  async (_, form, right, end) => {
    const others = {chainRestaurant: blank, noPermissionScreen: blank, promotionList: blank};
    renderNavigation({mainMenu: blank, marketplace: form, ...others});
    act(() => navigate('marketplace'));
    act(() => navigate('chainRestaurant'));
    // The list arrives while `marketplace` is covered. A step back or a redirect at this moment
    // could hit `chainRestaurant`, the page in front, so it has to wait until `goBack` uncovers
    // the form.
    await act(() => allow('ns1', [right]));
    expect(openScreens()).toBe('main mainMenu marketplace chainRestaurant');
    act(goBack);
    await waitFor(() => expect(openScreens()).toBe(end));
  },
);
