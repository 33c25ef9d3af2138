/*
 * Checks how operations of the store cope with responses that are empty, refused, partial or late.
 * A small HTTP server on this machine answers each GraphQL operation from `answers`, by the name
 * in the query string, and notes that name in `asked`. Before each test, the user signs in at the
 * test backend, and then the endpoint moves to this server. `answers` is never emptied, so an
 * entry stays for later tests until one replaces it.
 */
import {createServer} from 'node:http';
import type {AddressInfo} from 'node:net';
import {store} from '@/app/store';
import {getCurrentRoute} from '@/base/navigate';
import {actionsShare} from '@/features/shop/profile/operations/share';
import {eventErrorPopup, selectApiError} from '@/services/api/state/errorPopup';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import * as requester from '@/services/graphql/requester';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {actionsUserConnection} from '@/shared/account/operations/userConnection';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {eventCrm} from '@/shared/reward-cards/state/crm';
import {actionsOMXService} from '@/shared/shop/operations/omxService';
import {backend, runBackend} from '@/testing/backend';
import {signInAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {registerToastHost} from '@/ui/customToast';
import type {Business} from '../business';
import {eventNamespaceList} from '../state/namespace';
import {eventRestaurant} from '../state/restaurant';
import {eventStorage} from '../state/storage';
import {actionsChain} from './chain';
import {actionsInsightAlert} from './insightAlert';
import {actionsUserSettings} from './userSettings';

// The alert tests need a current screen although none is mounted here: it is `mainMenu` unless a
// test overrides it.
jest.mock('@/base/navigate', () => ({
  getCurrentRoute: jest.fn(() => 'mainMenu'),
  reset: jest.fn(),
  navigate: jest.fn(),
}));

// Responses that the test backend never sends, by name of the operation. A text stands for an error with this message.
const answers: Record<string, object | string> = {};
const asked: string[] = [];
/**
 * `request.url` is only a path, so `URL` needs some base; its host is never contacted. An
 * operation without an entry gets `{}`, since JSON leaves out `data` if it is undefined.
 */
const server = createServer((request, response) => {
  const operation = new URL(request.url ?? '', 'http://gateway').searchParams.get('operationName') ?? '';
  asked.push(operation);
  // Discards the body, which nobody reads, so that the request can end.
  request.resume();
  const answer = answers[operation];
  response.end(JSON.stringify(typeof answer === 'string' ? {errors: [{message: answer}]} : {data: answer}));
});

let business: Business | null | undefined;
const {dispatch} = store;

runBackend();
beforeAll(async () => {
  // Port 0 lets the system choose a free port, which `beforeEach` reads from the server's address.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  const {userId = 0} = await signInAt(backend);
  const restaurantId = backend.world.businesses[0]?.id ?? 0;
  // Loads a complete shop from the test backend, before the endpoint moves to the server above.
  // Later tests make it the managed shop.
  const {my} = await getGraphqlSdk().getBusiness({userId, restaurantId, hasFinancePermission: false});
  business = my.business;
});
afterAll(() => {
  // `close` waits for open connections, so those kept alive are cut first.
  server.closeAllConnections();
  server.close();
});

beforeEach(async () => {
  await signInAt(backend);
  // Has to follow the sign-in, which needs the test backend.
  updateGraphqlEndpoint({domain: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`});
  asked.length = 0;
});

// Only an explicit `success: false` counts as a refusal. A result without the field counts as
// done, while a missing result is an error.
it.each([
  ['refused', {success: false}, 'The server refused the change'],
  ['without the field `success`', {}, true],
  ['without a result', null, 'No data presented in the GraphQL response'],
])('changePassword handles a response that is %s', async (_, userChangePassword, outcome) => {
  answers.userChangePassword = {userChangePassword};
  const change = dispatch(actionsUserSettings.changePassword('old', 'new'));
  // `catch` turns a failure into its message, so one comparison covers both outcomes.
  expect(await change.catch((error: Error) => error.message)).toBe(outcome);
  expect(store.getState().userSettings.isFetching).toBe(false);
});

const namespace = {id: 'one', permissions: [], namespace: {id: 'one'}, businesses: {data: []}};
const staff = {employee: {name: 'Mali', roleId: '1'}};
const invitation = {namespaceId: 'one', name: 'Mali', roleId: '1', businessIds: []};

// The fourth entry names the field of the response where it differs from the operation:
// `updateBusiness` answers in `employeeUpdate`. Without it, the name of the operation is used,
// which gives `{employeeInvite: null}` for example.
it.each([
  ['menuItemUpdateStatus', () => actionsMenu.updateMenuStatus({id: '1', restaurantId: 1, status: 'SUSPENDED'}), true],
  ['updateBusiness', () => actionsNamespace.setEmployee(7, staff), true, 'employeeUpdate'],
  ['removeEmployee', () => actionsNamespace.removeEmployee(7), true, 'employeeDelete'],
  ['employeeInvite', () => actionsNamespace.addEmployee(invitation), false],
  ['restaurantInformationUpdate', () => actionsChain.restaurantInformationUpdate({id: 1}), false],
  // For the last two changes, no popup appears, since the forms show the failure.
])('%s fails if the response contains no result', async (operation, change, hasPopup, field = operation) => {
  answers[operation] = {[field]: null};
  answers.getBusiness = {my: {business: null}};
  dispatch(eventNamespaceList.setCurrentNamespace(namespace));
  // A popup left by the row before would spoil the rows that expect none.
  dispatch(eventErrorPopup.resetApiError());
  await expect(dispatch<Promise<unknown>>(change())).rejects.toThrow('No data');
  expect(selectApiError(store.getState()) !== undefined).toBe(hasPopup);
});

it('changeBusinesses returns the shops that an employee has left if only a part of the change succeeds', async () => {
  dispatch(eventNamespaceList.setCurrentNamespace(namespace));
  answers.addEmployeeBusiness = {employeeAddBusinesses: null};
  // This counts as a success: the result itself is a record, though its only field is null.
  answers.removeEmployeeBusiness = {employeeRemoveBusinesses: {void: null}};
  const change = {before: [1], added: [2], removed: [1]};
  const outcome = await dispatch(actionsNamespace.changeBusinesses(7, change));
  // The employee had shop 1. Adding shop 2 failed and removing shop 1 worked, so no shop is left,
  // and `isDone` is false because of the failed half.
  expect(outcome).toEqual({businessIds: [], isDone: false});
});

it('The store keeps a record if a response contains none', async () => {
  // Stores a record first, so that the empty response after it has something to overwrite.
  answers.getUserSettings = {my: {userSettings: {id: 7}}};
  await dispatch(actionsUserSettings.getUserSettings());
  answers.getUserSettings = {my: {userSettings: null}};
  answers.userTestingModeUpdate = {userTestingModeUpdate: null};
  answers.getUserConnection = {my: {userConnectionDetail: null}};
  answers.getAllEpaymentStatus = {my: null};
  answers.getPromote = {my: {promote: null}};
  answers.getFrames = {my: {frames: null}};
  answers.getDPQInFormation = {my: {business: null}};
  // Taken before the empty responses arrive. The reducers build new objects instead of changing
  // these, so they still show the old state at the end.
  const {userSettings, share, omxService} = store.getState();

  await expect(dispatch(actionsUserSettings.getUserSettings())).resolves.toBeUndefined();
  await expect(dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true}))).rejects.toThrow('No data');
  await expect(dispatch(actionsUserConnection.getUserConnection())).rejects.toThrow('No data');
  // This one has to throw, so that the home offers a retry.
  await expect(dispatch(actionsEpayment.getAllEpaymentStatus('P1'))).rejects.toThrow('No data');
  // Unlike the operations around them, these two must not throw: a rejection would fail the test
  // here.
  await dispatch(actionsShare.update(1));
  await dispatch(actionsShare.getShareTemplates(1));
  await expect(dispatch(actionsOMXService.getOMXService(1))).rejects.toThrow('No data');
  expect(store.getState()).toMatchObject({userSettings, share, omxService});
});

it('After a switch of pick-up, dine-in is also updated from the response', async () => {
  answers.updateDPQInformation = {restaurantFeatureSettingsUpdate: {pickupAvailable: true, dineInAvailable: true}};
  // The load brings no settings at all, so the values expected below come from the response to the
  // switch or from defaults.
  answers.getDPQInFormation = {my: {business: {dpqInformation: null}}};
  dispatch(eventRestaurant.setRestaurant(business));
  await dispatch(actionsOMXService.getOMXService(business?.id ?? 0));
  // Only pick-up is switched, but the response also reports dine-in as available, and the store
  // has to take over both.
  await dispatch(actionsOMXService.setOMXService(business?.id ?? 0, {pickupEnable: true}));
  expect(store.getState().omxService.value).toMatchObject({
    pickupAvailable: true,
    dineInAvailable: true,
    deliveryAvailable: false,
  });
});

it('The late response to an earlier request overwrites no switched service', async () => {
  const setResponse = (pickupAvailable: boolean) => {
    answers.getDPQInFormation = {my: {business: {dpqInformation: {pickupAvailable}}}};
  };
  setResponse(false);
  answers.updateDPQInformation = {restaurantFeatureSettingsUpdate: {pickupAvailable: true}};
  dispatch(eventRestaurant.setRestaurant(business));
  // Keeps the real function, since the spy below replaces it in the module.
  const {callByName} = requester;
  let arrive = () => {};
  const hasArrived = new Promise<void>(resolve => (arrive = resolve));
  // Holds back the first call only: its response is fetched at once but handed over after
  // `arrive()`. Later calls, such as the switch, run normally.
  const late = jest.spyOn(requester, 'callByName').mockImplementationOnce(async (...args) => {
    const response = await callByName(...args);
    await hasArrived;
    return response;
  });
  const id = business?.id ?? 0;
  const earlier = dispatch(actionsOMXService.getOMXService(id));
  // The server must have answered with `false` before the next line changes its answer. Otherwise
  // the held response might already say `true`, and the test would prove nothing.
  await until(() => asked.includes('getDPQInFormation'));
  setResponse(true);
  await dispatch(actionsOMXService.setOMXService(id, {pickupEnable: true}));
  // Now the old `false` arrives after the switch has stored `true`, and must not replace it.
  arrive();
  await earlier;
  late.mockRestore();
  expect(store.getState().omxService.value?.pickupAvailable).toBe(true);
});

describe('insight alerts', () => {
  const toasts: (string | undefined)[] = [];
  // Notes the position of each toast shown, and `undefined` for each one hidden.
  registerToastHost({show: ({position}) => toasts.push(position), hide: () => toasts.push(undefined)});

  const show = async (type: string, answered: object = {}) => {
    // Emptied in place, since the toast host keeps adding to this same list.
    toasts.length = 0;
    answers.getInsightAlert = {my: {insightAlertPopup: {id: 'a', type}}};
    dispatch(eventRestaurant.setRestaurant(business));
    const id = business?.id ?? 0;
    // The user's earlier answers are kept for each screen and each shop.
    dispatch(eventStorage.setStorage({insightAlert: {mainMenu: {[id]: answered}}}));
    await dispatch(actionsInsightAlert.showInsightAlert('mainMenu'));
    return toasts;
  };
  const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

  // The alert from the server has the id `a`. Having accepted `b` doesn't matter, and one delay of
  // yesterday lets it appear again. Having accepted `a` keeps it away, and so do two delays, the
  // last of them from now.
  it.each([
    ['BOTTOM', {}, ['bottom']],
    ['TOP', {accept: ['b'], later: [daysAgo(1)]}, ['top']],
    ['TOP', {accept: ['a']}, []],
    ['TOP', {later: [daysAgo(1), daysAgo(0)]}, []],
  ])('An alert of type %s, with the stored answers %o, appears at %o', async (type, answered, positions) => {
    expect(await show(type, answered)).toEqual(positions);
  });

  it('No alert appears if the user has gone to another screen meanwhile', async () => {
    // Holds for one call; after that the current screen is `mainMenu` again.
    jest.mocked(getCurrentRoute).mockReturnValueOnce('orderDetail');
    expect(await show('TOP')).toEqual([]);
  });

  it('A popup is only queued once, and no request is sent without a managed shop', async () => {
    await show('POPUP');
    await show('POPUP');
    expect(store.getState().popup.list).toEqual(['insightPopup']);
    dispatch(actionsInsightAlert.resetInsight());
    expect(store.getState().insightAlert.value).toBeUndefined();

    // Removes the managed shop. The names noted by the two calls above are then cleared, so that
    // `asked` shows only what the last call sends.
    dispatch({type: 'RESET'});
    asked.length = 0;
    await expect(dispatch(actionsInsightAlert.showInsightAlert('mainMenu'))).resolves.toBeUndefined();
    expect(asked).toEqual([]);
  });
});

describe('reward cards', () => {
  const setting = {bahtToPointRatio: 10, welcomeBonus: 0, crmFeatured: true, qrcode: 'code'};
  const variables = {userId: 1, restaurantId: 'p'};

  it('A shop without a reward programme is no failure', async () => {
    dispatch(eventCrm.setCrmSetting(setting));
    // The server can say in two ways that there is no programme: with an empty result, or with an
    // error whose message starts with 404. Both leave the stored setting as it was.
    for (const answer of [{my: {crmSetting: null}}, '404 no programme']) {
      answers.getCRMSetting = answer;
      await expect(dispatch(actionsCRM.getCRMSetting(variables))).resolves.toBeUndefined();
      expect(store.getState().crm.value).toMatchObject({setting, isFetching: false});
    }
    // The answer is still the 404, but with `true` as the second argument the stored setting is
    // removed.
    await dispatch(actionsCRM.getCRMSetting(variables, true));
    expect(store.getState().crm.value.setting).toBeUndefined();

    // Other errors still reach the caller: the code at the start of the message becomes
    // `statusCode`.
    answers.getCRMSetting = '503 closed';
    await expect(dispatch(actionsCRM.getCRMSetting(variables))).rejects.toMatchObject({statusCode: '503'});
  });

  it('A changed setting keeps the registration code, and a wrong code keeps the last redemption', async () => {
    dispatch(eventCrm.setCrmSetting(setting));
    // The response has no `qrcode`, so the `code` expected below can only come from the setting
    // stored before.
    answers.crmSettingUpdate = {crmSettingUpdate: {bahtToPointRatio: 20, welcomeBonus: 5, crmFeatured: true}};
    const input = {restaurantId: 'p', bahtToPointRatio: 20, welcomeBonus: 5};
    await expect(dispatch(actionsCRM.updateCRMSetting(input))).resolves.toMatchObject({
      qrcode: 'code',
      welcomeBonus: 5,
    });

    const redeem = {media: {id: 'picture'}};
    // Stores an earlier redemption, which the refused code must leave in place, while `isFetching`
    // still has to return to false.
    dispatch(eventCrm.setBurnPoint(redeem));
    answers.crmPointRedemptionCodeWithPhone = '404 no such code';
    const redemption = dispatch(actionsCRM.setBurnPoint({billRef: 'b', businessId: 'p', code: '123456'}));
    await expect(redemption).rejects.toMatchObject({statusCode: '404'});
    expect(store.getState().crm.value).toMatchObject({point: {redeem}, isFetching: false});
  });

  it('findMember sends no request if nobody is signed in', async () => {
    // Undoes the sign-in of `beforeEach`. The missing user must be noticed before anything is
    // sent, so `asked` stays empty.
    dispatch({type: 'RESET'});
    await expect(dispatch(actionsCRM.findMember('p', '0812345678'))).rejects.toThrow('User id not found');
    expect(asked).toEqual([]);
  });
});
