/*
 * Opens one list screen after another while the server fails, and checks that each shows an error
 * with a retry in place of the list. Every test takes the same path: start over with a chosen
 * namespace, open the screen during the failure, end the failure, report the network as back, and
 * wait until the error is gone.
 */
import {act, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {i18n} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {eventNamespaceList} from '@/store/state/namespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {screens} from './screens';

const {dispatch, getState} = store;

runBackend();
beforeEach(async () => {
  i18n.locale = 'en';
  await startOverAt(backend, {email: 'owner@example.com'});
  await dispatch(actionsNamespace.getNamespace());
  const [namespace] = getState().namespace.namespaceList.value.data;
  if (namespace) dispatch(eventNamespaceList.setCurrentNamespace(namespace));
});

/** Route params that at least one of the lists needs. */
const params = {
  orderIds: ['1'],
  roamlyOrderId: '1',
  startDate: '2026-01-01',
  endDate: '2026-01-31',
  menuProperty: {id: '1', name: {primary: 'Size'}},
};

// After a failure, a list must not look empty: staff would think that there are no orders, options or employees.
it.each([
  'AddOptionToMenu',
  'AnnouncementGroup',
  'AnnouncementList',
  'AppealComplains',
  'AppealDetail',
  'BundlePromotionList',
  'BusinessChecklistNew',
  'CancelOrderList',
  'ColendingApproved',
  'ContactCSOrders',
  'Contract',
  'DealPage',
  'EmployeeAndRoleManage',
  'MemberList',
  'MenuListInOption',
  'MultiChannel',
  'NotReadyToPickUpOrders',
  'NotificationSound',
  'OrderHistory',
  'OrderList',
  'PosSubscriptionStatus',
  'PromotionBundle',
  'PromotionList',
  'ReportCrm',
  'RewardSetting',
  'SearchOption',
  'Share',
  'ShareTemplate',
] as const)('%s shows an error in place of the list, and retries when the network is back', async name => {
  const {default: Screen} = await screens[name]();
  // The failure is in place before the screen renders, so its first requests already meet it. The
  // high count keeps later requests failing too, until mend ends it.
  const mend = backend.fail({status: 500, times: 99});
  renderNavigation({home: blank, list: Screen as AnyScreen});
  await act(async () => openRoute('list', params));
  await screen.findAllByText('Try Again');
  // Some screens load several parts.
  await act(() => settled(backend, 20));
  // The screen shows the failure itself, so the popup for API errors must stay empty.
  expect(getState().errorPopup.apiError).toBeUndefined();
  mend();
  // Nobody presses Try Again here: the report alone must make the screen load its data anew.
  act(reportReconnect);
  await waitFor(() => expect(screen.queryByText('Try Again')).toBeNull());
});
