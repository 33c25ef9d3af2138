/*
 * Runs loadLending against the test backend once for each of two routes. The shop, the bank's
 * offer and the consent are the same in both runs, so the route alone decides whether the toast
 * becomes visible.
 */
import {store} from '@/app/store';
import {getCurrentRoute} from '@/base/navigate';
import {dataSharingKey, eventPdpa} from '@/store/state/pdpa';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt} from '@/testing/session';
import {bankOffer, loansOf} from '../../../backend/world/loans';
import {loadLending} from './lending';

// The rest of the navigation module stays real, and getCurrentRoute alone becomes a mock, so each
// case can name its page without opening it.
jest.mock('@/base/navigate', () => ({
  ...jest.requireActual<object>('@/base/navigate'),
  getCurrentRoute: jest.fn(),
}));

const {dispatch, getState} = store;

runBackend();

test.each([
  {route: 'manageBranch', isInvited: true},
  {route: 'orderDetail', isInvited: false},
])('On the page $route, the invitation to a loan shows: $isInvited', async ({route, isInvited}) => {
  await loadShopsAt(backend, 'owner@example.com');
  // The offer must be in the backend before loadLending asks for it, as the toast is worked out
  // from that answer.
  loansOf(backend.world, 1001).bank = bankOffer(1001, 'PROCESSED');
  dispatch(eventPdpa.setPdpaStatus([{id: 1, key: dataSharingKey, accepted: true}]));
  jest.mocked(getCurrentRoute).mockReturnValue(route);
  await dispatch(loadLending(1001));
  expect(getState().coLending.loanBorrowerCandidate.toastVisible).toBe(isInvited);
});
