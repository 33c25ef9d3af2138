import {store} from '@/app/store';
import {registerDeepLinks} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {navigationRef} from '@/base/navigate';
import {eventConfig} from '@/config/state/config';
import {backgroundTimer} from '@/device/backgroundTimer';
import {device, notifications, shown} from '@/device/notifications/index.memory';
import {played, sounding} from '@/device/sound/index.memory';
import {stored} from '@/device/storage/index.memory';
import {calls} from '@/device/supportChat/index.memory';
import {volume} from '@/device/volume';
import {loadOrderDetailPage} from '@/features/orders/detail/orderPage';
import {alertStaff} from '@/features/orders/order/alertStaff';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {t} from '@/i18n/i18n';
import {eventApiToken} from '@/services/api/state/apiToken';
import {onAppStateGoingBackground} from '@/shared/alerts/backgroundNotices';
import {getAllBranchesChoice} from '@/store/branchOfBusiness';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {eventAppReady} from '@/store/state/appReady';
import {ALL_BRANCHES} from '@/store/state/branch';
import {backend, runBackend} from '@/testing/backend';
import {pretendOpen} from '@/testing/pretendOpen';
import {flagsOn, signInAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {handleBackgroundMessage} from './backgroundMessage';
import {onIncomingNotification} from './incomingNotification';
import {endAlert} from './newOrder';
import {onNotificationOpen} from './openNotification';
import {followTabAlert} from './useTabAlert.web';

const {dispatch, getState} = store;
const businessId = '1001';

const opened: unknown[] = [];
const visited: unknown[] = [];

runBackend();
beforeAll(() => {
  registerDeepLinks({
    handleDeepLink: async () => {},
    subscribeDeeplinkNavigation: async ({pageName, otherProps}) => void opened.push([pageName, otherProps]),
    resetDeeplink: () => {},
  });
  pretendOpen('homepage');
  jest.spyOn(navigationRef, 'dispatch').mockImplementation(action => {
    if ('payload' in action) visited.push(action.payload);
  });
});
beforeEach(async () => {
  backend.reset();
  flagsOn.clear();
  await signInAt(backend);
  dispatch(eventConfig.setConfig(backend.config));
  dispatch(eventAppReady.setMainMenuReady(true));
  await dispatch(actionsChain.update());
  for (const list of [opened, visited, shown, played, backend.requests]) list.length = 0;
  sounding.clear();
  stored.clear();
});

/** Returns the values of the last acknowledgement, or of the last one for an order with this status. */
async function acknowledged(orderStatus?: string) {
  const all = () =>
    (backend.received.acknowledgements as {value: string}[][])
      .map(rows => rows.map(({value}) => JSON.parse(value)))
      .filter(([alert]) => !orderStatus || alert.orderStatus === orderStatus);
  await until(() => all().length > 0);
  return all().at(-1) ?? [];
}

const visible = {title: 'News', body: 'Read all about it'};

describe('a push message while the app is in front', () => {
  it('that tests the sound rings once and is acknowledged', async () => {
    await onIncomingNotification({notification: visible, data: {m: 'Test notification'}});
    expect([...sounding]).toEqual([['order', {isRepeating: false}]]);
    const [alert, orderId, userId, [status, failure]] = await acknowledged();
    expect(alert).toMatchObject({from: 'notificationhandler', data: {orderId: '1', new: 'true'}});
    expect([orderId, userId, status.sound.media, failure]).toEqual([0, getState().apiToken.userId, 1, null]);
  });

  it('that closes a shop rings until the shop is open again', async () => {
    const data = {businessId, isForceClosedInfinitely: 'false'};
    await onIncomingNotification({notification: visible, data});
    await until(() => getState().notification.manualOpenNotification.length === 1);
    expect(sounding.size).toBe(1);
    await onIncomingNotification({data: {businessId: '99', isManualOpened: 'true'}});
    expect(getState().notification.manualOpenNotification).toHaveLength(1);
    await onIncomingNotification({data: {businessId, isManualOpened: 'true'}});
    expect(sounding.size).toBe(0);

    for (const other of ['99', `${businessId}abc`]) {
      await onIncomingNotification({notification: visible, data: {...data, businessId: other}});
    }
    expect(getState().notification.manualOpenNotification).toEqual([]);
  });

  it('that closes or opens a shop also updates the shop in the app', async () => {
    await dispatch(actionsChain.getBusinessById(Number(businessId)));
    await until(() => getState().restaurant.value !== undefined && getState().branch.id === Number(businessId));
    dispatch(actionsBranch.update(getAllBranchesChoice()));
    const isClosed = () => getState().restaurant.value?.deliveryStatus?.forceClose;
    const shop = backend.world.businesses.find(({id}) => id === Number(businessId));
    if (!shop) throw new Error('No shop');

    shop.deliveryStatus.forceClose = true;
    await onIncomingNotification({notification: visible, data: {businessId, isForceClosedInfinitely: 'true'}});
    await until(() => isClosed() === true);
    // An order list of all branches must not change to this shop.
    expect(getState().branch.id).toBe(ALL_BRANCHES);
    await getState().notification.manualOpenNotification[0]?.onPress?.();
    await until(() => getState().branch.id === Number(businessId));
    await settled(backend, 10);
    expect(isClosed()).toBe(true);

    shop.deliveryStatus.forceClose = false;
    await onIncomingNotification({data: {businessId, isManualOpened: 'true'}});
    await until(() => isClosed() === false);
  });

  it('only shows a notification if the platform demands that', async () => {
    const message = {notification: visible, data: {announcementId: '5', forceShowNotification: 'true'}};
    await onIncomingNotification(message);
    expect(shown).toEqual([]);
    flagsOn.add('force-show-notification');
    await onIncomingNotification(message);
    expect(shown).toEqual([
      {...visible, id: 'importantNotification', channelId: 'importantNotification', data: message.data},
    ]);
    // If the phone may not show notifications, the app shows an alert.
    device.isAllowed = false;
    await onIncomingNotification(message);
    await until(() => getState().customAlert.title === visible.title);
    device.isAllowed = true;
    getState().customAlert.buttons?.[1]?.onPress?.();
    await until(() => opened.length > 0);
    expect(opened).toEqual([['announcementGroup', {id: '5'}]]);
    // So it does if the notification fails.
    jest.spyOn(notifications, 'show').mockRejectedValueOnce(new TypeError('Illegal constructor'));
    await onIncomingNotification({...message, notification: {...visible, title: 'More news'}});
    await until(() => getState().customAlert.title === 'More news');
  });
});

describe('a press on a notification', () => {
  it.each<[Record<string, string>, unknown]>([
    [{announcementId: '5'}, ['announcementGroup', {id: '5'}]],
    [{inboxMessageId: '6'}, ['announcementGroup', {id: '6'}]],
    [{isForceClosedInfinitely: 'true'}, ['manageBranch', {askedAt: expect.any(Number)}]],
    [{eventType: 'loan_processed', businessId}, ['colendingApproved', undefined]],
    [{eventType: 'loan_processed', businessId: '99'}, undefined],
    [{url: 'dpq://announcementGroup?id=12'}, ['announcementGroup', {id: 12}]],
    [{url: 'dpq://menu', businessId: '99'}, undefined],
    [{url: 'https://evil.example/'}, undefined],
    [{}, undefined],
  ])('%o opens %o', async (data, page) => {
    flagsOn.add('open-deeplink-from-notification');
    await onNotificationOpen({data});
    expect(opened).toEqual(page ? [page] : []);
    // A user who doesn't have the shop any more reads that.
    expect(getState().customAlert.title).toBe(
      data.businessId === '99' ? t('common.permission_denied.title') : undefined,
    );
  });

  it.each<[Record<string, string>, unknown[]]>([
    [{orderId: '5', businessId}, [['minimize']]],
    [{announcementId: '5'}, [['minimize']]],
    // Opens no page.
    [{conversation_id: '5'}, []],
  ])('with %o minimizes an open live chat if the chat would cover its page', async (data, expected) => {
    calls.length = 0;
    await onNotificationOpen({data});
    expect(calls).toEqual(expected);
  });

  it.each<Record<string, string>>([
    {inboxMessageId: '6'},
    {isForceClosedInfinitely: 'true'},
    {eventType: 'loan_processed'},
    {url: 'dpq://announcementGroup'},
  ])('with %o opens its page for the shop that it names, which becomes the managed one', async data => {
    flagsOn.add('open-deeplink-from-notification');
    await signInAt(backend, 'chain@example.com');
    await dispatch(actionsChain.update());
    for (const named of [2002, 2001]) {
      opened.length = 0;
      await onNotificationOpen({data: {...data, businessId: String(named)}});
      expect([getState().restaurant.value?.id, opened.length]).toEqual([named, 1]);
    }
  });

  it.each([
    {data: {}, tab: 'CREATED'},
    {data: {autoAcceptType: 'SERVER'}, tab: 'IN_PROGRESS'},
    {data: {orderStatus: 'DRIVER_ARRIVED'}, tab: 'IN_PROGRESS'},
  ])('of an order with $data opens that order at once, over the list on the tab $tab', async ({data, tab}) => {
    dispatch(eventStatusOrderList.setStatusOrderList('FINISH'));
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    await onNotificationOpen({data: {orderId: '5', businessId, ...data}});
    expect(visited).toMatchObject([{name: 'order'}, {name: 'orderDetail', params: {orderId: 5, businessId: 1001}}]);
    expect(getState().statusOrderList.status).toBe(tab);
    answer();
    expect((await acknowledged())[0].from).toBe('onNotificationOpen');
  });

  describe('for a shop that the user was given since', () => {
    let minutes = 0;
    beforeEach(async () => {
      const {world} = backend;
      const all = world.businesses;
      world.businesses = all.filter(({id}) => id !== 2002);
      await signInAt(backend, 'chain@example.com');
      await dispatch(actionsChain.update());
      world.businesses = all;
      // The app reloads the shops for an unknown one only once a minute.
      minutes++;
      jest.spyOn(performance, 'now').mockReturnValue(performance.now() + minutes * 60_000);
    });
    afterEach(() => jest.mocked(performance.now).mockRestore());

    it.each([{orderId: '5'}, {inboxMessageId: '6'}])('opens %o', async data => {
      await onNotificationOpen({data: {...data, businessId: '2002'}});
      expect(visited.length + opened.length).toBeGreaterThan(0);
      expect(getState().customAlert.title).toBeUndefined();
    });

    it('opens an order even if the app has just reloaded the shops, since the server had refused another order', async () => {
      const {world} = backend;
      const all = world.businesses;
      world.businesses = all.filter(({id}) => id !== 2002);
      backend.fail({operation: 'getOnlineOrderDetailById', message: '403 Forbidden'});
      await execPromise(loadOrderDetailPage({orderId: 4, businessId: 2001}));
      await settled(backend, 10);
      world.businesses = all;
      await onNotificationOpen({data: {orderId: '5', businessId: '2002'}});
      expect(visited).toMatchObject([{name: 'order'}, {name: 'orderDetail', params: {orderId: 5, businessId: 2002}}]);
    });

    it.each([
      {data: {inboxMessageId: '6'}, operation: 'getBusinesses'},
      {data: {isForceClosedInfinitely: 'true'}, operation: 'getRestaurantDeliveryDisallowedReason'},
    ])(
      'with $data opens nothing if staff press another one while the app waits for $operation',
      async ({data, operation}) => {
        flagsOn.add('validate-delivery-disallowed-manualopen');
        const answer = backend.hold({operation});
        const press = onNotificationOpen({data: {...data, businessId: '2002'}});
        await onNotificationOpen({data: {inboxMessageId: '7'}});
        answer();
        await press;
        expect(opened).toEqual([['announcementGroup', {id: '7'}]]);
      },
    );
  });

  it('opens no order for a user who has signed in since', async () => {
    const press = onNotificationOpen({data: {orderId: '5', businessId}});
    dispatch(eventApiToken.setToken({...getState().apiToken, userId: 99}));
    await press;
    expect(visited).toEqual([]);
  });
});

describe('a push message in the background', () => {
  const event = (orderId: string, orderStatus: string) => ({data: {orderId, businessId, orderStatus}});

  it('is acknowledged, and the ids of new orders are stored while they are new', async () => {
    await Promise.all(['1', '2', '3'].map(id => handleBackgroundMessage(event(id, 'CREATED'))));
    await handleBackgroundMessage(event('2', 'IN_PROGRESS'));
    expect(JSON.parse(stored.get('createdOrderIds') ?? '')).toEqual(['1', '3']);
    expect((await acknowledged('IN_PROGRESS')).slice(0, 2)).toEqual([
      {...event('2', 'IN_PROGRESS').data, from: 'bgMessage'},
      2,
    ]);
    expect(played).toEqual([]);
  });

  it("is handled even if the device doesn't tell its volume", async () => {
    jest.spyOn(volume, 'read').mockReturnValueOnce(new Promise(() => {}));
    jest.spyOn(backgroundTimer, 'setTimeout').mockImplementationOnce(run => {
      setImmediate(run);
      return 0;
    });
    await handleBackgroundMessage(event('1', 'CREATED'));
    expect(JSON.parse(stored.get('createdOrderIds') ?? '')).toEqual(['1']);
    expect((await acknowledged('CREATED')).at(-1)).toEqual([null, {}]);
  });

  it('does no harm if the stored ids are invalid', async () => {
    stored.set('createdOrderIds', '{}');
    await handleBackgroundMessage(event('1', 'CREATED'));
    expect(stored.get('createdOrderIds')).toBe('{}');
    await handleBackgroundMessage({});
  });
});

it('a notification warns in the background that orders may be missed, and the sound ends when staff come back', async () => {
  await onIncomingNotification({notification: visible, data: {m: 'Test notification'}});
  await onAppStateGoingBackground('background');
  expect([sounding.size, shown.map(({channelId}) => channelId)]).toEqual([1, ['bgNotify']]);
  await onAppStateGoingBackground('active');
  expect(sounding.size).toBe(0);
});

it("new orders change a hidden tab's title and show a notification until their alerts end", async () => {
  const tab = {title: 'Shop', hidden: true};
  const window = new EventTarget();
  Object.assign(globalThis, {document: tab, window});
  const stop = followTabAlert();
  const see = () => [tab.title, shown.length];
  const titleFor = (count: number) => t('notification.order.incoming.title', {count});
  const [first, second, third] = [
    {orderId: 71, businessId: 1001},
    {orderId: 72, businessId: 1001},
    {orderId: 73, businessId: 1001},
  ];
  expect(see()).toEqual(['Shop', 0]);
  for (const order of [first, second]) alertStaff({...order, acceptedBy: 'staff'});
  expect(see()).toEqual([titleFor(2), 1]);
  tab.title = 'Menu';
  endAlert(first);
  expect(see()).toEqual([titleFor(1), 1]);
  endAlert(second);
  expect(see()).toEqual(['Menu', 0]);
  alertStaff({...first, acceptedBy: 'staff'});
  expect(see()).toEqual([titleFor(1), 1]);
  window.dispatchEvent(new Event('pagehide'));
  expect(shown).toEqual([]);
  endAlert(first);

  tab.hidden = false;
  alertStaff({...third, acceptedBy: 'staff'});
  expect(see()).toEqual([titleFor(1), 0]);
  stop();
  for (const name of ['document', 'window']) Reflect.deleteProperty(globalThis, name);
});
