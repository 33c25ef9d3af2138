/*
 * Checks when the page of a suspended shop stays open and when it closes. Both tests load a
 * suspended shop, open the page, then go to another page and return, which makes the page ask the
 * platform again. The first test changes the backend's shop, while the second replaces the answer
 * about the reason.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {TGenRestaurantVisibleReason} from '@/services/graphql/enums';
import {actionsRestaurantDelivery} from '@/shared/shop/operations/restaurantDelivery';
import {eventRestaurantDelivery, type VisibilityRecord} from '@/shared/shop/state/restaurantDelivery';
import {actionsChain} from '@/store/operations/chain';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {findBusiness} from '../../../../../../backend/world/orders';

import DeliveryDisallowedDetail from './DeliveryDisallowedDetail';

runBackend();

const stopped = (detail: string): VisibilityRecord => ({
  restaurantVisible: false,
  reasons: [{reasonType: TGenRestaurantVisibleReason.DeliveryDisallow, detail}],
});
const openPage = async () => {
  renderNavigation({homepage: blank, deliveryDisallowedDetail: DeliveryDisallowedDetail, finance: blank});
  await act(async () => navigate('deliveryDisallowedDetail'));
};
/**
 * `goBack` here leaves the finance page, not the suspension page. `settled` then lets the requests
 * end before the test looks at the screens.
 */
const leaveAndReturn = async () => {
  await act(async () => navigate('finance'));
  await act(async () => goBack());
  await act(() => settled(backend, 50));
};

it("staff can't leave the page of a suspended shop until the platform lets it deliver again", async () => {
  await startOverAt(backend, {situation: 'suspended-shops', email: 'owner@example.com'});
  await store.dispatch(actionsChain.getBusinessById(1001));
  await openPage();
  await leaveAndReturn();
  // The shop is still suspended, so this attempt to go back must leave the page where it is.
  act(goBack);
  expect(openScreens()).toBe('main homepage manageBranch deliveryDisallowedDetail');

  // `askIfOver` reloads the shop and returns true as soon as this flag is false, without asking
  // for a reason.
  findBusiness(backend.world, 1001).businessInformation.deliveryDisallowed = false;
  await leaveAndReturn();
  expect(openScreens()).toBe('main homepage manageBranch');
});

it('shows the newest reason, and closes once the shop has paid its debt', async () => {
  await startOverAt(backend, {situation: 'suspended-shops', email: 'owner@example.com'});
  const business = await store.dispatch(actionsChain.getBusinessById(1001));
  if (!business) throw new Error('No shop is managed');
  const answer = jest.spyOn(actionsRestaurantDelivery, 'getRestaurantDeliveryDisallowedReason');
  // Without a record, the request is rejected, as when the connection fails.
  const answerWith = (record?: VisibilityRecord) =>
    answer.mockReturnValue(async () => record ?? Promise.reject(new Error('No line')));

  // The page starts with this older reason from the store, and must replace it with the platform's
  // answer below.
  store.dispatch(eventRestaurantDelivery.setReasonDetail(stopped('The licence has expired')));
  answerWith(stopped('The photo is too small to read'));
  await openPage();
  await act(() => settled(backend, 50));
  expect(screen.queryByText('The licence has expired')).toBeNull();
  screen.getByText('The photo is too small to read');
  // `useSuspension` reads the stored reason only when it mounts, so the next case needs a newly
  // opened page.
  screen.unmount();

  store.dispatch(eventRestaurant.setRestaurant({...business, gpSummary: {outstandingBalance: 385, dueTime: 1}}));
  store.dispatch(eventRestaurantDelivery.setReasonDetail({restaurantVisible: false, reasons: []}));
  // A failed request must not count as the end of the suspension: the debt stays on the screen.
  answerWith(undefined);
  await openPage();
  await act(() => settled(backend, 50));
  screen.getByTestId('manageBranch_overdue');
  // An answer without reasons lets the page close.
  answerWith({restaurantVisible: false, reasons: []});
  await leaveAndReturn();
  expect(openScreens()).toBe('main homepage manageBranch');
  answer.mockRestore();
});
