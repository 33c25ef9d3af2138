/*
 * Tests the operations for user settings, account deletion and the two consents, with the app's
 * store and a fake backend. Before each test the backend is reset and a user signs in, so `userId`
 * and the loaded settings belong to a fresh session. The store is shared by the tests, so those
 * that need a signed-out state dispatch `RESET` themselves.
 */
import {store} from '@/app/store';
import {navigationRef} from '@/base/navigate';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {eventErrorPopup, selectApiError} from '@/services/api/state/errorPopup';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventPermissionsInNamespaces} from '@/store/state/namespace';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {pretendOpen} from '@/testing/pretendOpen';
import {flagsOn, signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {eventSensitiveInformation} from '../state/sensitiveInformation';
import {actionsSensitiveInformation} from './sensitiveInformation';
import {actionsTermCondition} from './termCondition';
import {actionsUserDeletion} from './userDeletion';

let userId: number;
const {dispatch} = store;

const settings = () => store.getState().userSettings;

runBackend();

beforeEach(async () => {
  backend.reset();
  flagsOn.clear();
  userId = (await signInAt(backend)).userId ?? 0;
  // Some tests start from settings in the store, such as the one that checks that a failed load
  // keeps them.
  await dispatch(actionsUserSettings.getUserSettings());
});

describe('user settings', () => {
  it('merges the response to a change into the settings in the store', async () => {
    const password = backend.world.users[0]?.password ?? '';
    await dispatch(actionsUserDeletion.deleteUserByPassword({password, reason: 'OTHER', description: 'moving'}));
    // The request for the deletion leaves the settings in the store as they were. The time appears
    // only when they are loaded again.
    expect(settings().value?.deletionRequestTime).toBeFalsy();
    const loaded = await dispatch(actionsUserSettings.getUserSettings());
    expect(loaded?.deletionRequestTime).toBeGreaterThan(0);

    // The opposite of the loaded value, so that the test can't pass with an unchanged setting.
    const subscribeWeeklyReport = !loaded?.subscribeWeeklyReport;
    await dispatch(actionsUserSettings.updateUserSubscribeWeeklyReport({subscribeWeeklyReport}));
    await dispatch(actionsUserSettings.updateOrderNotificationSound({orderNotificationSound: 'ORDER3'}));
    // Each change may alter only its own field: the second response must not undo the first one,
    // nor drop the rest of `loaded`.
    expect(settings()).toMatchObject({
      value: {...loaded, subscribeWeeklyReport, orderNotificationSound: 'ORDER3'},
      isFetching: false,
    });
  });

  it('marks a failed load, and keeps the settings', async () => {
    const held = settings().value;
    backend.fail({operation: 'getUserSettings', status: 500});
    await expect(dispatch(actionsUserSettings.getUserSettings())).rejects.toMatchObject({statusCode: '500'});
    // Compares the whole slice: the old value stays beside the error mark, and the fetching mark
    // is cleared although the request failed.
    expect(settings()).toEqual({value: held, isError: true, isFetching: false});

    await dispatch(actionsUserSettings.getUserSettings());
    expect(settings().isError).toBe(false);
  });

  it('changes a password only with the old one', async () => {
    const password = backend.world.users[0]?.password ?? '';
    await expect(dispatch(actionsUserSettings.changePassword('wrong', 'new password'))).rejects.toThrow('incorrect');
    await expect(dispatch(actionsUserSettings.changePassword(password, 'new password'))).resolves.toBe(true);
  });
});

it('a wrong password for the account deletion shows no error popup, since the screen shows it', async () => {
  // Earlier tests share the store and may have left an error in it.
  dispatch(eventErrorPopup.resetApiError());
  const request = {password: 'wrong', reason: 'OTHER', description: ''} as const;
  await expect(dispatch(actionsUserDeletion.deleteUserByPassword(request))).rejects.toThrow('incorrect');
  expect(selectApiError(store.getState())).toBeFalsy();

  // Without a session, the operation fails before it sends a request, so the message is no longer
  // the one about the password.
  dispatch({type: 'RESET'});
  await expect(dispatch(actionsUserDeletion.deleteUserByPassword(request))).rejects.toThrow('User Id not found');
});

describe('consents', () => {
  const opened: unknown[] = [];
  // Records the payloads of navigation actions instead of opening screens. The body of `describe`
  // runs while the tests are collected, so the spy is in place before the first test.
  jest.spyOn(navigationRef, 'dispatch').mockImplementation(action => {
    if (typeof action === 'object') opened.push(action.payload);
  });

  const allow = (...permissions: string[]) =>
    dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces({data: [{id: '1', permissions}]}));

  beforeEach(() => {
    pretendOpen('homepage');
    // Emptied in place, since the spy keeps pushing to this same array.
    opened.length = 0;
    const [person] = backend.world.users;
    // Each test starts with a user who has accepted nothing, so that the consents still have to be
    // answered.
    if (person) person.acceptedTerms = [];
  });

  it('asks for the terms until they are accepted', async () => {
    await dispatch(actionsTermCondition.update());
    expect(opened).toEqual([expect.objectContaining({name: 'termsCondition'})]);
    expect(store.getState().popup.disable).toBe(true);

    // The screen is open now, so loading the unanswered terms again must not open it a second
    // time.
    pretendOpen('termsCondition');
    await dispatch(actionsTermCondition.update());
    expect(opened).toHaveLength(1);

    const terms = store.getState().termsCondition.value;
    await dispatch(actionsTermCondition.set(terms?.latestConsent?.id ?? 0));
    expect(store.getState().termsCondition).toEqual({
      value: {...terms, value: true, shouldShow: false},
      isFetching: false,
    });

    // Back on another screen, only the accepted terms can keep the screen closed.
    pretendOpen('homepage');
    await dispatch(actionsTermCondition.update());
    expect(opened).toHaveLength(1);
  });

  it('asks only users who may sign contracts for the ID card consent, and not again after a refusal', async () => {
    allow('ORDER_ORDER');
    await dispatch(actionsSensitiveInformation.update());
    expect(opened).toEqual([]);

    allow('CONTRACT_CONTRACT');
    // The permission would suffice now, so only the refusal stored under the user's id keeps the
    // screen closed.
    dispatch(eventStorage.setStorage({sensitiveInfoDismiss: {[userId]: true}}));
    await dispatch(actionsSensitiveInformation.update());
    expect(opened).toEqual([]);

    const {sensitiveInformation} = remoteConfigDefaults;
    // With the close button disabled, the stored refusal no longer counts and the screen opens.
    const withoutRefusal = {...sensitiveInformation, closeButton: {enabled: false, hideDuration: 0}};
    dispatch(
      eventRemoteConfig.updateRemoteConfig({
        key: 'sensitiveInformation',
        remoteConfigValue: JSON.stringify(withoutRefusal),
      }),
    );
    await dispatch(actionsSensitiveInformation.update());
    expect(opened).toEqual([expect.objectContaining({name: 'sensitiveInformation'})]);
  });

  it('waits for the permissions before it decides about the ID card consent', async () => {
    allow('ORDER_ORDER');
    // The permission arrives only after the backend has settled. A decision made as soon as the
    // consent is loaded would still see `ORDER_ORDER` and open nothing.
    const rights = settled(backend, 20).then(() => allow('CONTRACT_CONTRACT'));
    await dispatch(actionsSensitiveInformation.update(rights));
    expect(opened).toEqual([expect.objectContaining({name: 'sensitiveInformation'})]);
  });

  it('a consent can be accepted without a record in the store, but not without a user id', async () => {
    dispatch(eventSensitiveInformation.resetSensitiveInfo());
    await expect(dispatch(actionsSensitiveInformation.set(2))).resolves.toMatchObject({acceptedConsent: {id: 2}});
    // Accepting doesn't create a record. Only the cleared fetching mark is left.
    expect(store.getState().sensitiveInformation).toEqual({isFetching: false});

    dispatch({type: 'RESET'});
    await expect(dispatch(actionsSensitiveInformation.set(2))).rejects.toThrow('User id not found');
    await expect(dispatch(actionsTermCondition.update())).rejects.toThrow('cannot get user id');
  });
});
