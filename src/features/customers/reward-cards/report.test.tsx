/*
 * Tests the report page and its loading through the app's store and navigation, with `backend`
 * answering the requests. Each test starts with a new session, and the tests about branches then
 * start over with the account of a chain. The page is opened as a route, and the tests wait for
 * the requests before they look at the screen or the store.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {changeLanguage} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {actionsCRMReport} from './operations/crmReport';
import ReportCrm from './screens/ReportCrm/ReportCrm';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(() => startOverAt(backend, {situation: 'reward-cards', email: 'owner@example.com'}));

it('the report begins with yesterday, and reloads for another period', async () => {
  await renderNavigation({home: blank, reportCrm: ReportCrm});
  await act(async () => openRoute('reportCrm'));
  await act(() => settled(backend, 20));
  expect(screen.getByText('10 Points')).toBeTruthy();
  expect(screen.getByText('45 Baht')).toBeTruthy();
  expect(screen.getByText('1. ชาไทยเย็น 1 แก้ว')).toBeTruthy();
  // This account gets no branch button, while the chain account further down does.
  expect(screen.queryByTestId('reportCrm_branch')).toBeNull();

  const startDate = () => getState().crmReport.filter?.startDate ?? '';
  const before = startDate();
  // The start has to be midnight with an explicit UTC offset, such as 2024-05-01T00:00:00+07:00,
  // so `Date.parse` below gives an exact moment.
  expect(before).toMatch(/^\d{4}-\d\d-\d\dT00:00:00\+\d\d:\d\d$/);
  fireEvent.press(screen.getByTestId('reportCrm_date'));
  fireEvent.press(screen.getByText('Last 7 days'));
  fireEvent.press(screen.getByText('OK'));
  await act(() => settled(backend, 20));
  // The start moves from one day ago to seven days ago, which is six days of 86,400,000 ms.
  expect(Date.parse(before) - Date.parse(startDate())).toBe(6 * 86_400_000);
});

it('after a failed request, the report does not say "No Data"', async () => {
  // The high count makes repeated requests fail too, so no later answer can hide the error.
  backend.fail({operation: 'getCRMReport', status: 500, times: 99});
  await renderNavigation({home: blank, reportCrm: ReportCrm});
  await act(async () => openRoute('reportCrm'));
  await screen.findByText('Try Again');
  expect(screen.queryByText('No Data')).toBeNull();
});

it('the figures are cleared when the period changes, but not when a reload fails', async () => {
  const filter = {userId: 101, businessId: 'P1001', startDate: '2020-01-01', endDate: '2100-01-01'};
  // A failed load rejects. The rejection is swallowed here because the test looks only at what
  // stays in the store.
  const load = (changes = {}) => dispatch(actionsCRMReport.getCRMReport({...filter, ...changes})).catch(() => {});
  const points = () => getState().crmReport.crmReport?.redeemedPoint;
  await load();
  expect(points()).toBe(10);
  backend.fail({operation: 'getCRMReport', status: 500, times: 2});
  await load();
  expect(points()).toBe(10);
  // Another end date makes this a different filter, so the old figures no longer fit and must go,
  // although this request brings no new ones.
  await load({endDate: '2020-02-01'});
  expect(points()).toBeUndefined();
});

it('a branch chosen in the report does not change the branch of other pages', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [shop] = businessSelectors.allBusinessList(getState());
  if (shop) await dispatch(actionsRestaurant.set(shop));
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  await renderNavigation({home: blank, reportCrm: ReportCrm});
  await act(async () => openRoute('reportCrm'));
  fireEvent.press(screen.getByTestId('reportCrm_branch'));
  // The first match is enough if the id occurs more than once.
  const [second] = screen.getAllByTestId('reportBranch_1');
  await act(async () => void (second && fireEvent.press(second)));
  expect(getState().crmReport.filter?.businessId).toBe('P2002');
  expect(screen.getByTestId('reportCrm_branch')).toHaveTextContent('สาขาอารีย์');
  // The filter of the report has moved to the second shop, while the branch for the rest of the
  // app is still the first.
  expect(getState().branch.id).toBe(shop?.id);
});

it('the report shows its own shop again after a notice has opened another shop', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [first, second] = businessSelectors.allBusinessList(getState());
  // Stops with a clear message if the account is not as expected, and narrows both types for the
  // lines below.
  if (!first || !second) throw new Error('The chain has no branches');
  await dispatch(actionsRestaurant.set(first));
  await renderNavigation({home: blank, reportCrm: ReportCrm, share: blank});
  await act(async () => openRoute('reportCrm'));
  // Changes the shop and opens another page in one step, so the report is covered while another
  // shop is current.
  await act(async () => {
    await dispatch(actionsRestaurant.set(second));
    openRoute('share');
  });
  await act(async () => goBack());
  await act(() => settled(backend, 20));
  const {branch, crmReport} = getState();
  // Going back must restore both values: the current branch and the shop in the report's filter.
  expect([branch.id, crmReport.filter?.businessId]).toEqual([first.id, first.businessInformation.publicId]);
});
