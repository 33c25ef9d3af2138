/*
 * Tests functions and hooks that read the store, some called directly and others rendered under a
 * `Provider`. They share one store, so a "RESET" runs before each test, and the test then
 * dispatches the shop, settings or cached answers that it needs. Query answers are written
 * straight into the cache under the arguments of the query, so the readers find them only if the
 * user, shop and namespace in the store give the same arguments.
 */
import {renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {baseApi} from './baseApi';
import {checkPermission, usePermissions} from './currentReaders';
import {gpContractsApi, useIsFetchoGPEnabled} from './gpContracts';
import {isMart, isMartGetDefaultPhoto, isMartWithFlag} from './mart';
import {namespacePermissionsApi} from './permissionNamespace';
import {getPrefillUrl} from './prefillUrl';
import {eventRestaurant} from './state/restaurant';
import {eventUserSettings} from './state/userSettings';
import {useEnsureLoaded} from './useEnsureLoaded';

const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

/**
 * Unmounts at once, which ends the subscriptions of the hook. `result.current` still holds the
 * value of the last render.
 */
function read<Value>(hook: () => Value) {
  const {result, unmount} = renderHook(hook, {wrapper});
  unmount();
  return result.current;
}

beforeEach(() => {
  store.dispatch({type: 'RESET'});
});

// The query cache keeps unused data for a minute. Its timer would keep the test running.
afterAll(async () => {
  store.dispatch(baseApi.util.resetApiState());
  await new Promise(resolve => setTimeout(resolve, 50));
});

/**
 * The public id differs from the id 57, so a test can tell which one was used. The name has
 * characters that an address must escape, and there is no `contact`, so the phone number is
 * missing.
 */
const manageMart = () =>
  store.dispatch(
    eventRestaurant.setRestaurant({
      id: 57,
      mxEnabled: false,
      posEnabled: false,
      namespace: {id: 'ns'},
      businessInformation: {
        id: 57,
        publicId: 'p57',
        uiMode: 'MART',
        workingHours: [],
        deliveryHours: [],
        name: {primary: 'Tom & Som #1'},
        categories: {main: {id: 5022, name: {primary: 'Pharmacy'}}},
      },
    }),
  );

it('isMart is true for a mart, and false for a restaurant', () => {
  // No shop is managed after the reset, so only the argument can make the result true.
  expect([isMart(), isMart('MART')]).toEqual([false, true]);
  manageMart();
  // An empty mode counts as no argument, so the managed mart decides. 'FOOD' overrides the managed
  // mart.
  expect([isMart(), isMart(''), isMart('FOOD'), isMartWithFlag()]).toEqual([true, true, false, false]);
});

// The second value lists category ids, to be matched with 5022, the main category of the mart.
// Spaces around an id don't matter, a switched-off setting wins over a matching id, and a missing
// list allows nothing.
it.each([
  [true, ['1', ' 5022 '], true],
  [false, ['5022'], false],
  [true, ['1'], false],
  [true, undefined, false],
])('Marts of listed categories may use the product photos: %s, %o', (isOn, ids, result) => {
  manageMart();
  const omxConfig = {
    defaultProductPhotoRestrictCategoryEnable: isOn,
    defaultProductPhotoAllowedCategoryIds: ids,
  };
  store.dispatch(eventConfig.setConfig({omxConfig, dpqConfig: {}}));
  expect(isMartGetDefaultPhoto()).toBe(result);
});

it('getPrefillUrl fills the details of the managed shop into an address', () => {
  const template = 'https://a.th/form?id=RESTAURANT_ID&name=RESTAURANT_NAME&tel=PHONE_NUMBER&again=RESTAURANT_ID';
  expect(getPrefillUrl(template)).toBe('https://a.th/form?id=&name=&tel=&again=');
  manageMart();
  // Both places of the id are filled. Unescaped, the "&" of the name would start a new parameter
  // and the "#" would cut off the rest.
  expect(getPrefillUrl(template)).toBe('https://a.th/form?id=p57&name=Tom%20%26%20Som%20%231&tel=&again=p57');
});

it('The hooks return the permissions in the managed shop, and whether it has self-pickup', async () => {
  manageMart();
  store.dispatch(
    eventUserSettings.setUserSettings({
      id: 9,
      testingMode: false,
      subscribeMonthlyReport: false,
      subscribeWeeklyReport: false,
      acceptDailyBalanceReport: false,
      shouldChangePassword: false,
    }),
  );
  // User 9 and namespace 'ns' are known here, but no permissions are cached for them yet.
  expect(checkPermission('LOAN_OFFER')).toBe(false);

  const contract = (type: string, status: string) => ({id: type + status, type, status});
  const contracts = (...list: ReturnType<typeof contract>[]) =>
    store.dispatch(gpContractsApi.util.upsertQueryData('getGpContractsList', {userId: 9, businessId: 57}, list));
  await store.dispatch(
    namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 9, id: 'ns'}, ['LOAN_OFFER']),
  );
  expect([checkPermission('LOAN_OFFER'), read(usePermissions).currentData]).toEqual([true, ['LOAN_OFFER']]);

  await contracts(contract('DELIVERY', 'ENDED'), contract('PICKUP', 'UPCOMING'));
  expect(read(useIsFetchoGPEnabled)).toBe(true);
  // Replaces the first list, as the arguments are the same. An active pickup contract after an
  // ended one doesn't make the result true, while the upcoming one above did.
  await contracts(contract('PICKUP', 'ENDED'), contract('PICKUP', 'ACTIVE'));
  expect(read(useIsFetchoGPEnabled)).toBe(false);
});

it('useEnsureLoaded never reports that it loads if the data is in the store from the start', () => {
  // Collects the flag of each render, since a brief `true` would be gone from the final result.
  // The set ignores how often the hook rendered, but fails if it never did.
  const seen: boolean[] = [];
  const {unmount} = renderHook(
    () => {
      const [, , isLoading] = useEnsureLoaded(true, () => async () => {});
      seen.push(isLoading);
    },
    {wrapper},
  );
  unmount();
  expect(new Set(seen)).toEqual(new Set([false]));
});
