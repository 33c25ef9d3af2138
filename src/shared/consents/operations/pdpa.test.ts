/*
 * Checks how the stored privacy answers control tracking and the consent screen, and how new
 * answers are saved. Each test writes answers into the test backend, runs the real thunks, and
 * reads the store and the in-memory device services. Navigation is replaced by a list of route
 * names, so a test can tell which screens were asked for.
 */
import {store} from '@/app/store';
import {navigationRef} from '@/base/navigate';
import {serviceData} from '@/device/analytics/index.memory';
import {attributionService} from '@/device/attribution/index.memory';
import {autoLog} from '@/device/socialEvents/index.memory';
import {asked} from '@/device/trackingPermission/index.memory';
import {behaviorConsentKey, dataSharingKey} from '@/store/state/pdpa';
import {backend, runBackend} from '@/testing/backend';
import {pretendOpen} from '@/testing/pretendOpen';
import {signInAt} from '@/testing/session';
import {actionsPdpa} from './pdpa';

const promotional = 'omx-promotional-consent';
const personal = 'omx-personalization-consent';

const opened: unknown[] = [];
// Replaces the real dispatch, so no screen opens. Actions without a route name in their payload
// are ignored.
jest.spyOn(navigationRef, 'dispatch').mockImplementation(action => {
  if (typeof action === 'object' && action.payload && 'name' in action.payload) opened.push(action.payload.name);
});

const {dispatch} = store;

/**
 * Replaces all answers of the first user. Without arguments, the user has never answered anything.
 */
const setAnswers = (...answers: [key: string, accepted: boolean][]) => {
  const [user] = backend.world.users;
  if (user) user.privacy = Object.fromEntries(answers.map(([key, accepted]) => [key, {accepted, time: 1}]));
};
/**
 * In the order analytics, social events, attribution. The last is negated, so true means that
 * tracking is on for all three.
 */
const trackingSwitches = () => [serviceData.collects, autoLog.isOn, !attributionService.isStopped];

runBackend();

// The switches and counters are set after signing in, so nothing that the sign-in does to them
// leaks into a test. All tracking starts switched on: a false afterwards proves that the thunk
// switched it off.
beforeEach(async () => {
  backend.reset();
  await signInAt(backend);
  pretendOpen('mainMenu');
  opened.length = 0;
  serviceData.collects = true;
  autoLog.isOn = true;
  attributionService.isStopped = false;
  asked.times = 0;
});

// Each row holds the name, the saved answers, the expected switches and whether the consent screen
// opens.
it.each([
  ['a new user is asked, and tracking stays as it is until the answer', [], [true, true, true], true],
  [
    'a missing answer to the behaviour consent counts as refused if other consents are answered',
    [[promotional, true]],
    [false, false, false],
    true,
  ],
  [
    'a refused behaviour consent switches tracking off',
    [
      [behaviorConsentKey, false],
      [promotional, true],
      [personal, true],
    ],
    [false, false, false],
    false,
  ],
  [
    'a missing answer to the data sharing with lenders opens no screen',
    [
      [behaviorConsentKey, true],
      [promotional, false],
      [personal, true],
    ],
    [true, true, true],
    false,
  ],
] as const)('%s', async (_, answers, expectedSwitches, isAsked) => {
  setAnswers(...answers.map(([key, accepted]): [string, boolean] => [key, accepted]));
  await dispatch(actionsPdpa.updateStatus());
  expect(trackingSwitches()).toEqual(expectedSwitches);
  // The tracking permission is only requested after an accepted behaviour consent: once in the
  // last row, not at all in the others.
  expect(asked.times).toBe(answers.some(([key, accepted]) => key === behaviorConsentKey && accepted) ? 1 : 0);
  expect(opened).toEqual(isAsked ? ['pdpaAgreement'] : []);
  // Popups are held back exactly when the consent screen opens.
  expect(store.getState().popup.disable).toBe(isAsked);
  // No row answers the data sharing, yet the status has to list it.
  expect(store.getState().pdpa.status.map(({key}) => key)).toContain(dataSharingKey);
});

it('the consent screen does not open over the terms if those opened while the answers were loading', async () => {
  setAnswers();
  // Deliberately not awaited: the terms have to open while the request is still running.
  const loading = dispatch(actionsPdpa.updateStatus());
  pretendOpen('termsCondition');
  await loading;
  expect([opened, store.getState().popup.disable]).toEqual([[], false]);
});

it('answers are saved, and the old ones stay after a failure', async () => {
  setAnswers();
  await dispatch(actionsPdpa.updateStatus());
  const {status} = store.getState().pdpa;
  // Refuses the promotional consent and accepts the rest, so the saved result differs from a plain
  // acceptance of everything.
  const answers = status.map(({key, id}) => ({key, id, accepted: key !== promotional}));

  backend.fail({operation: 'createUserConsentPDPA', status: 500});
  await expect(dispatch(actionsPdpa.setStatus(answers))).rejects.toMatchObject({statusCode: '500'});
  // The failed request must leave the old answers in place and end the loading state.
  expect(store.getState().pdpa).toMatchObject({status, isFetching: false});

  await dispatch(actionsPdpa.setStatus(answers));
  expect(store.getState().pdpa.status.find(({key}) => key === promotional)?.accepted).toBe(false);
  opened.length = 0;
  // Loads the answers again from the backend. The refused promotional consent counts as answered,
  // so the screen stays closed.
  await dispatch(actionsPdpa.updateStatus());
  expect(opened).toEqual([]);

  // After the reset the store has no user, so the thunk has to reject.
  dispatch({type: 'RESET'});
  await expect(dispatch(actionsPdpa.updateStatus())).rejects.toThrow('User id not found');
});
