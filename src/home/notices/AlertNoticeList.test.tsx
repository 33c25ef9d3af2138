/*
 * Tests the notice carousel in the real store against a simulated backend. Each test opens the
 * home through `openHome`, then reads the order of the notices from the rendered tree, or presses
 * one and checks which page or link opens.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack} from '@/base/navigate';
import {addTrackingSink, type TrackingEvent} from '@/base/tracking';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {opened} from '@/device/links/index.memory';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {actionsChain} from '@/store/operations/chain';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {findBusiness} from '../../../backend/world/orders';
import {actionsHome} from '../operations/home';
import {AlertNoticeList} from './AlertNoticeList';

const {dispatch} = store;

runBackend();

/**
 * Collects events across the tests and is not emptied here, so look for a single event instead of
 * comparing the whole list.
 */
const tracked: TrackingEvent[] = [];
addTrackingSink({customTrackEvent: event => tracked.push(event)});

async function openHome(arrange = () => {}) {
  await startOverAt(backend, {situation: 'full-morning'});
  // Has to run after the restart and before the first request, so that changes to the backend's
  // data or the flags are there when the home loads.
  arrange();
  flagsOn.add('custom-alert-notice');
  dispatch(eventRemoteConfig.setRemoteConfig(backend.remoteConfig.all()));
  await dispatch(actionsChain.getBusinessById(1001));
  await dispatch(actionsEpayment.getGPContractVersion());
  dispatch(actionsHome.refreshForVisit());
  await settled(backend, 50);
  // The pages that notices open are blank, since the tests only check the route and its
  // parameters.
  renderNavigation({
    manageBranch: AlertNoticeList,
    businessChecklistNew: blank,
    colendingQTRepayment: blank,
    finance: blank,
    gpContractVersion: blank,
    posContract: blank,
  });
  await act(() => settled(backend, 50));
}

/** The first words of all notices in the carousel, in order. */
const titles = [
  'ฝนตกหนักวันนี้',
  'ประกาศเปลี่ยนแปลงข้อกำหนดเงื่อนไข',
  'ประกาศเปลี่ยนแปลงข้อกำหนดบริการ',
  'ค่าบริการของคุณเลยกำหนดชำระ',
  'สะสม “Roamly ให้ยืม”',
  'ติดต่อ Qentari',
  'เตรียมร้านให้พร้อม',
];
const shownOrder = () => {
  // The position of a title in the serialized tree stands for its place in the carousel. Titles
  // that aren't rendered drop out, so the result also shows which notices are missing.
  const text = JSON.stringify(screen.toJSON());
  return titles.filter(title => text.includes(title)).sort((one, other) => text.indexOf(one) - text.indexOf(other));
};

/**
 * The title becomes a regular expression, so the first words are enough to find a card.
 * `getAllByText` throws if nothing matches, and the first match is pressed if there are several.
 */
function press(title = '') {
  const [card] = screen.getAllByText(new RegExp(title));
  if (card) fireEvent.press(card);
}

it('The notices are in order, and each opens its own page', async () => {
  await openHome();
  await waitFor(() => expect(shownOrder()).toEqual(titles));
  expect(tracked).toContainEqual(
    expect.objectContaining({ec: 'mainMenu', c: {newDesign: true, alertNotice: 'CUSTOM_NOTICE'}}),
  );

  // The first notice is checked separately below, since it opens a link and not a page.
  // `titles[4]` isn't pressed here.
  for (const [title, route, params] of [
    [titles[1], 'gpContractVersion', undefined],
    [titles[2], 'posContract', undefined],
    [titles[3], 'finance', {path: '/debt'}],
    [titles[5], 'colendingQTRepayment', undefined],
    [titles[6], 'businessChecklistNew', {isWhitelist: false}],
  ] as const) {
    press(title);
    expect([openScreens(), frontParams()]).toEqual([`main manageBranch ${route}`, params]);
    // Without going back, the next page would open on top of this one, and the expected list of
    // open screens would no longer match.
    await act(async () => goBack());
  }

  const {name} = findBusiness(backend.world, 1001).businessInformation;
  await act(async () => press(titles[0]));
  expect(opened.at(-1)).toBe(`https://merchant.example/news?shop=P1001&name=${encodeURIComponent(name.primary)}`);
});

it('A debt has a notice before it is due, and a finished checklist that staff have closed has none', async () => {
  await openHome(() => {
    // The amount 1234.5 has to appear with a thousands separator and two decimals.
    findBusiness(backend.world, 1001).unpaidFee = {outstandingBalance: 1234.5, dueTime: Date.now()};
  });
  expect(screen.getAllByText('1,234.50 บาท').length).toBeGreaterThan(0);
  expect(shownOrder()).toContain(titles[6]);
  // The stored value is kept by shop id, and `false` for shop 1001 hides its checklist notice.
  await act(() => dispatch(actionsStorage.set('onboardingChecklistBanner', {1001: false})));
  expect(shownOrder()).not.toContain(titles[6]);
});

it('With a feature flag, the loan history says which lenders wait for a repayment', async () => {
  await openHome(() => void flagsOn.add('consolidated-loan-overdue-banner'));
  await act(() => settled(backend, 50));
  expect(shownOrder()).toEqual(titles);
  press(titles[5]);
  // Without the flag, the same notice opens `colendingQTRepayment`, as the first test checks.
  expect([openScreens(), frontParams()]).toEqual(['main manageBranch finance', {path: '/loan-history'}]);
});
