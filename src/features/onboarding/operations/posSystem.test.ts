/*
 * Runs the three loading thunks against the test backend and the app's store, then checks what the
 * store holds. The single test loads twice, with and without the shop's record, to show which
 * values a missing record replaces.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {posSubscriptions} from '../../../../backend/world/posSubscriptions';

import {actionsPosContract} from './posContract';
import {actionsPosSubscription} from './posSubscription';

const {dispatch, getState} = store;

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'money-matters'}));

test('loads the order of a point-of-sale system, its history, and whether terms have to be signed', async () => {
  // The loads run one after the other, and the state is read after the last. Redux doesn't change
  // a state object in place, so the first result can still be compared after the second load.
  const load = async () => {
    await dispatch(actionsPosContract.getPosContract('P1001'));
    await dispatch(actionsPosSubscription.getPosSubscriptionStatus('P1001'));
    await dispatch(actionsPosSubscription.getPosSubscriptionRegistration('P1001'));
    return getState();
  };
  const {posContract, posSubscription} = await load();
  // Compares the whole slice, so this also proves that the fetching flag is off again.
  expect(posContract).toEqual({isFetching: false, value: {isSigningRequired: false}});
  expect(posSubscription).toMatchObject({
    isFetching: false,
    registration: {status: 'EQUIPMENT_DELIVERING', hwSubscriptionPackage: {type: 'HARDWARE'}},
  });
  // The order counts: the log runs from the first state to the current one, which equals the
  // status of the registration.
  expect(posSubscription.status.map(({status}) => status)).toEqual([
    'CREATED',
    'VERIFIED',
    'APPROVED',
    'EQUIPMENT_DELIVERING',
  ]);

  // Without a record on the server, the history is emptied, but the old order stays in the store.
  posSubscriptions(backend.world).clear();
  expect(await load()).toMatchObject({
    posContract,
    posSubscription: {status: [], registration: posSubscription.registration},
  });
});
