import {act, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {GiveWay} from '@/features/promotions/forms/components/GiveWay';
import {baseApi} from '@/store/baseApi';
import type {Business} from '@/store/business';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventUserSettings} from '@/store/state/userSettings';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import {AppText} from './AppText';
import {PermissionRoute} from './PermissionRoute';
import {PermissionWrapper} from './PermissionWrapper';

const {upsertQueryData} = namespacePermissionsApi.util;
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

// The cache forgets an answer a minute after its last reader, unless it is emptied.
afterAll(async () => {
  store.dispatch(baseApi.util.resetApiState());
  await new Promise(resolve => setTimeout(resolve, 50));
});

it('shows a part to those who may see it, and tells of each list of rights that lacks it', async () => {
  const onNoPermission = jest.fn();
  const wrapped = (visible?: boolean) => (
    <Provider store={store}>
      <PermissionWrapper onNoPermission={onNoPermission} scope="MENU_EDIT" visible={visible}>
        <AppText>Edit</AppText>
      </PermissionWrapper>
    </Provider>
  );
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
  screen.rerender(wrapped(false));
  expect(screen.queryByText('Edit')).toBeNull();
  expect(onNoPermission).toHaveBeenCalledTimes(2);
});

const Form = () => (
  <PermissionRoute scope="MENU_EDIT">
    <AppText>Form</AppText>
  </PermissionRoute>
);

it('keeps a form open when another shop is managed, and sends those without the right back, once', async () => {
  renderNavigation({mainMenu: blank, chainRestaurant: blank, marketplace: Form});
  await allow('ns1', ['MENU_EDIT']);
  await allow('ns2', ['CRM_CRM']);
  act(() => navigate('chainRestaurant'));
  act(() => navigate('marketplace'));
  expect(await screen.findByText('Form')).toBeTruthy();
  act(() => manage(2));
  expect(screen.getByText('Form')).toBeTruthy();

  act(() => navigate('chainRestaurant'));
  act(() => navigate('marketplace'));
  await waitFor(() => expect(openScreens()).toBe('main mainMenu chainRestaurant'));
  expect(store.getState().customAlert).toHaveProperty('title');
  await act(() => allow('ns2', ['DEAL_DEAL']));
  expect(openScreens()).toBe('main mainMenu chainRestaurant');
});

const FormThatGivesWay = () => (
  <PermissionRoute scope="MENU_EDIT" refusal={<GiveWay to="noPermissionScreen" />}>
    <GiveWay to="promotionList" />
  </PermissionRoute>
);

it.each([
  ['goes', Form, 'CRM_CRM', 'main mainMenu'],
  ['gives way to a refusal', FormThatGivesWay, 'CRM_CRM', 'main mainMenu noPermissionScreen'],
  ['gives way to a list', FormThatGivesWay, 'MENU_EDIT', 'main mainMenu promotionList'],
])('whose rights come late closes no page over it, and %s once that is closed', async (_, form, right, end) => {
  const others = {chainRestaurant: blank, noPermissionScreen: blank, promotionList: blank};
  renderNavigation({mainMenu: blank, marketplace: form, ...others});
  act(() => navigate('marketplace'));
  act(() => navigate('chainRestaurant'));
  await act(() => allow('ns1', [right]));
  expect(openScreens()).toBe('main mainMenu marketplace chainRestaurant');
  act(goBack);
  await waitFor(() => expect(openScreens()).toBe(end));
});
