/*
 * Renders a page with a hint in the app's real store and a test navigation, and checks in which
 * visits the hint appears. The first test follows one device through several visits, so its steps
 * build on each other. The second looks at a single visit whose order count arrives late.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {eventNotification} from '@/shared/alerts/state/notification';
import type {Business} from '@/store/business';
import {eventRestaurant} from '@/store/state/restaurant';
import {blank, renderNavigation} from '@/testing/navigation';

import {Hint} from './Hint';

const TEXT = 'Look here';
const Page = () => <Hint name="tooltip_email" description={TEXT} />;

it('shows a hint during one visit only, and not while a new order waits', async () => {
  store.dispatch(eventNotification.addLocalNotification({data: {restaurantId: 7}}));
  renderNavigation({order: Page, account: blank, tutorialMenu: blank});
  const isShown = () => screen.queryByText(TEXT) !== null;
  // Leaves the page and returns, which starts a new visit unless the other route is a tour.
  const comeBack = async (route = 'account') => {
    await act(async () => openRoute(route));
    await act(async () => goBack());
    return isShown();
  };
  expect(isShown()).toBe(false);
  act(() => void store.dispatch(eventNotification.resetLocalNotification()));
  // The hint waits for the next visit: now it would move the buttons that staff are about to press.
  expect(isShown()).toBe(false);
  // A tour isn't another visit: the page stays visible under it.
  expect(await comeBack('tutorialMenu')).toBe(false);
  expect(await comeBack()).toBe(true);
  // Stored as soon as the hint is shown, so the next visit finds it seen.
  expect(store.getState().storage.tooltip_email).toBe('YES');
  expect(await comeBack()).toBe(false);
});

it.each([
  [0, true],
  [2, false],
])('decides once for each visit, as soon as the new orders are counted: %i', async (count, isShown) => {
  // The first test has marked this hint as seen, which would hide it here even with a count of 0.
  store.dispatch({type: 'RESET'});
  store.dispatch(eventRestaurant.setRestaurant({id: 7, businessInformation: {id: 7}} as Business));
  renderNavigation({order: Page});
  const isThere = () => screen.queryByText(TEXT) !== null;
  const setCount = (value: number) =>
    act(() => void store.dispatch({type: 'order/setCount', payload: {status: 'CREATED', value}}));
  // Without a count the visit is still undecided.
  expect(isThere()).toBe(false);
  setCount(count);
  expect(isThere()).toBe(isShown);
  // After 2, no order waits any more, yet the visit stays without a hint. After 0, the hint stays.
  setCount(0);
  expect(isThere()).toBe(isShown);
});
