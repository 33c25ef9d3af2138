/*
 * Runs the promotion thunks against the app's own store and a fake backend, then compares the
 * state, the returned records and the requests sent. A session with many promotions is started
 * before each test, and `start` then marks where the requests of the test begin, so `changes()`
 * leaves out the ones from the startup. A list in the state holds the promotions of the selected
 * tab, so a test that expects a record in another tab first selects that tab and loads it. For
 * overlapping requests, `sendDelayed` holds back one answer until the function it returns is
 * called.
 */
import dayjs from 'dayjs';
import {store} from '@/app/store';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';

import type {DeliveryPromotionForm} from '../deliveryPromotionForm';
import {PromotionStatus, PromotionType} from '../kinds';
import {eventPromotion} from '../state/promotion';
import {actionsPromotion} from './promotion';

const {dispatch, getState} = store;
const promotions = () => getState().promotion;
const {Available, OutOfStock, Unavailable} = TGenRoamlyPromotionStatus;

/**
 * Both days begin at midnight local time. Discounts on menu items and order discounts take them in
 * milliseconds (`valueOf`), delivery promotions in seconds (`unix`).
 */
const today = dayjs().startOf('day');
const tomorrow = today.add(1, 'day');

/** Returns the requested changes since `start`, without repeats: a new GraphQL operation is sent twice. */
let start = 0;
/**
 * A GraphQL request is a change unless its operation starts with `get`; a REST request is one
 * unless its method is GET. The Set keeps the order of first sending, so the expected arrays also
 * check the sequence. Two creations of delivery promotions appear as one `createSelfPromotion`.
 */
function changes() {
  const requests = backend.requests.slice(start);
  const isChange = ({method, operation}: (typeof requests)[number]) =>
    operation ? !operation.startsWith('get') : method !== 'GET';
  return [...new Set(requests.filter(isChange).map(({method, path, operation}) => operation || `${method} ${path}`))];
}

runBackend();
// `start` is read after the session is ready; read earlier, it would let changes made during the
// startup into `changes()`.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'many-promotions'});
  start = backend.requests.length;
});

describe('promotions at the counter and on menu items', () => {
  const discount = {
    menuItemGid: '100109',
    discountType: 'AMOUNT',
    discountAmount: 10,
    startDate: today.valueOf(),
    noExpired: true,
  };
  // Searches by menu item, not by the id of the discount, so the check after a deletion needs item
  // 100109 to have no other discount in the list.
  const listed = () => promotions().selfMenuPromotions.data.find(({menuItemId}) => menuItemId === '100109');

  test('the list shows each change of a discount, from its creation to its deletion', async () => {
    const {id, menuItemId} = await dispatch(actionsPromotion.createSMPPromotion(discount));
    expect(listed()).toMatchObject({id, status: 'AVAILABLE', noExpired: true});
    await dispatch(actionsPromotion.setSMPPromotionStatus('P1001', id, 'OUT_OF_STOCK'));
    expect(listed()).toMatchObject({status: 'OUT_OF_STOCK'});
    // The creation names the item by `menuItemGid`, while the update also gets the `menuItemId`
    // that the server returned.
    await dispatch(
      actionsPromotion.updateSMPPromotion(id, {...discount, menuItemId, enable: true, discountAmount: 15}),
    );
    expect(listed()).toMatchObject({discountAmount: 15});
    await dispatch(actionsPromotion.deletePromotion(id, PromotionType.SMP));
    expect(listed()).toBeUndefined();
  });

  // The caller gets the server's message through the rejection, so `apiError` has to stay empty,
  // or staff would see the error twice. `isFetching` must be false again after a failure, too.
  test('a refused change of a discount rejects with the message of the server, and shows no alert', async () => {
    const {id, menuItemId} = await dispatch(actionsPromotion.createSMPPromotion(discount));
    const body = {...discount, menuItemId, enable: true, discountAmount: 5000};
    await expect(dispatch(actionsPromotion.updateSMPPromotion(id, body))).rejects.toMatchObject({
      response: {data: {message: expect.stringMatching(/^The discount 5000 is invalid\. Valid value must be less/)}},
    });
    expect(getState().errorPopup.apiError).toBeUndefined();
    expect(promotions().isFetching).toBe(false);
  });

  // The path in each row is used only to build the expected requests; the thunks have to find it
  // themselves from the kind of the promotion.
  it.each([
    ['offline-promotions', PromotionType.Offline, actionsPromotion.createOfflinePromotion],
    ['crm/redeemable-items', PromotionType.CRM, actionsPromotion.createCRMPromotion],
  ])('promotions at %s can be created, switched off and deleted', async (path, kind, create) => {
    const body = {name: 'ลด 20 บาท', color: '787F83ff', menuItemIds: ['100109'], discountType: 'AMOUNT'};
    const created = await dispatch(create({...body, discountAmount: 20}));
    expect(created).toMatchObject({promotionType: kind, active: true});
    expect(await dispatch(actionsPromotion.setActivePromotion(created, false))).toMatchObject({active: false});
    await dispatch(actionsPromotion.deletePromotion(created.id, kind));
    const address = `restaurants/1001/${path}`;
    // `${address}` has no id for the creation, but the other two requests end in the id of the
    // created record. Reloads of the list are GET requests, so they do not appear here.
    expect(changes()).toEqual([`POST ${address}`, `PATCH ${address}/${created.id}`, `DELETE ${address}/${created.id}`]);
  });

  test('a deletion succeeds even if the list fails to load afterwards', async () => {
    const {id} = await dispatch(actionsPromotion.createSMPPromotion(discount));
    // Set after the creation, so that the failure hits the reload that follows the deletion. The
    // DELETE request has the id in its path and is not affected.
    backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 500});
    await dispatch(actionsPromotion.deletePromotion(id, PromotionType.SMP));
    // Looks at the data of the fake server, because after a failed reload the list in the store
    // does not prove that the discount is gone there.
    expect(backend.world.menus.get(1001)?.discounts).not.toContainEqual(expect.objectContaining({id}));
  });

  test('setActivePromotion and deletePromotion reject promotions on the delivery service', async () => {
    const delivery = {id: 1, promotionType: PromotionType.ROAMLY};
    await expect(dispatch(actionsPromotion.setActivePromotion(delivery, true))).rejects.toThrow('ROAMLY');
    await expect(dispatch(actionsPromotion.deletePromotion(1, PromotionType.ROAMLY))).rejects.toThrow('ROAMLY');
    // An empty list shows that both thunks reject before they send a change, not because the
    // server refused one.
    expect(changes()).toEqual([]);
  });

  test('the upload of a photo sends its type and the shop', async () => {
    const photo = await dispatch(actionsPromotion.uploadImage('data:image/jpeg;base64,/9j/4AAQ', 'PROMOTION'));
    expect(photo).toHaveProperty('id');
    // The fallback turns a missing upload request into an empty body, so the comparison below
    // fails with a readable difference instead of a TypeError. The entries are compared as an
    // array, which makes their order count as well.
    const {body} = backend.requests.find(({path}) => path === 'photos') ?? {};
    expect(Object.entries(body ?? {})).toEqual([
      ['type', 'PROMOTION'],
      ['description', 'promotion'],
      ['restaurantId', '1001'],
    ]);
  });

  test('a combo is created together with its discount', async () => {
    // Loads `value` first, since the last check of this test reads the combo from
    // `value.selfMenuPromotions`.
    await dispatch(actionsPromotion.getPromotion());
    const combo = {
      partnerId: '81',
      partnerName: 'Sodchuen',
      menuItem: {restaurantId: 1001, name: {primary: '[คอมโบสดชื่น] ข้าวผัด'}, price: 100},
      selfMenuPromotion: {discountType: 'PERCENTAGE', discountAmount: 10, startDate: today.valueOf(), noExpired: true},
    } as const;
    const answer = await dispatch(actionsPromotion.createComboPromotion(1001, combo));
    // 10 percent off a price of 100 gives a `discountPrice` of 90.
    expect(answer.menuItemCreateComboPromotion?.menuItem).toMatchObject({
      name: combo.menuItem.name,
      appliedSelfMenuPromotion: {discountAmount: 10, delivery: {originalPrice: 100, discountPrice: 90}},
    });
    // `toMatchObject` also compares the length of an array, so the combo must be the sole entry.
    // The start date was sent in milliseconds but is listed in seconds.
    expect(promotions().value?.selfMenuPromotions).toMatchObject([
      {title: combo.menuItem.name.primary, startDate: today.unix(), type: 'KELVRA', published: true, new: true},
    ]);
  });
});

describe('promotions on the delivery service', () => {
  // A complete form that each test varies. `status` is empty because a promotion that does not
  // exist yet has none; tests of an edit fill in the status of the record.
  const form: DeliveryPromotionForm = {
    title: 'ชุดใหม่',
    description: 'พร้อมน้ำ',
    photo: {largeUrl: 'large.jpg', smallUrl: 'small.jpg'},
    quota: 50,
    limitPerUser: 0,
    discountedPrice: 80,
    originalPrice: 100,
    startDate: today.unix(),
    endDate: tomorrow.unix(),
    published: true,
    status: '',
  };
  // Finds a record only if it is in the tab loaded last; `undefined` can also mean that it is in
  // another tab.
  const listed = (id: string) => promotions().roamlyPromotions.items.find(item => item.id === id);

  // Waits for the backend to settle before it returns, because the tests read the list right
  // afterwards. Without an id in the answer it returns an empty string, which leads to a failed
  // lookup.
  async function create(change: Partial<DeliveryPromotionForm> = {}) {
    const {promotionId} = await dispatch(actionsPromotion.createSelfPromotion({...form, ...change}));
    await settled(backend, 20);
    return promotionId ?? '';
  }

  // Returns the record from the list rather than the answer of the creation, as the edit thunk
  // takes the previous record. Moving `start` keeps `createSelfPromotion` out of the changes that
  // the test checks.
  async function createListed() {
    const record = listed(await create());
    if (!record) throw new Error('The new promotion is not listed');
    start = backend.requests.length;
    return record;
  }

  test('a new promotion is on, and is switched off right after its creation if the form says so', async () => {
    expect(listed(await create())).toMatchObject({status: Available, unitPrice: 80, quota: 50});
    expect(changes()).toEqual(['createSelfPromotion']);
    const waiting = await create({published: false});
    // `start` has not moved since the first creation, so this covers both promotions: the two
    // creations count once, and the only addition is the request that switches the second one off.
    expect(changes()).toEqual(['createSelfPromotion', 'updateSelfPromotionStatus']);
    dispatch(eventPromotion.setCurrentStatus(PromotionStatus.Inactive));
    await dispatch(actionsPromotion.getRoamlyPromotion());
    expect(listed(waiting)).toMatchObject({status: Unavailable});
  });

  // The creation itself has succeeded, so the thunk must not reject. The record stays Available in
  // the running tab although the form asked for it to be off.
  test('a new promotion that could not be switched off is listed as running', async () => {
    backend.fail({operation: 'updateSelfPromotionStatus', status: 500});
    expect(listed(await create({published: false}))).toMatchObject({status: Available});
  });

  // Only the third row changes the status, so only it may send a second request. The second row
  // guards against an edit that puts a sold-out promotion back on sale just because its switch is
  // on.
  it.each([
    {before: Available, published: true, after: Available, tab: PromotionStatus.Active},
    {before: OutOfStock, published: true, after: OutOfStock, tab: PromotionStatus.Active},
    {before: Available, published: false, after: Unavailable, tab: PromotionStatus.Inactive},
  ])('a $before promotion saved with the switch at $published is $after', async ({before, published, after, tab}) => {
    const {id} = await createListed();
    await dispatch(actionsPromotion.setRoamlyPromotionStatus('P1001', id, before));
    // Read again after the status change, because the record from `createListed` still has the old
    // status. The check below stops the test if the starting point is wrong.
    const previous = listed(id);
    if (previous?.status !== before) throw new Error(`The promotion is ${previous?.status}`);
    // Skips the request that prepared the status; otherwise `updateSelfPromotionStatus` would show
    // up in the rows that expect no switch.
    start = backend.requests.length;
    // The space at the end of the description makes the final comparison fail if the returned
    // record and the listed one treat it differently.
    const edited = {...form, title: 'ชุดเดิม', description: 'ใหม่ ', discountedPrice: 70, status: before, published};
    const updated = await dispatch(actionsPromotion.updateSelfPromotion(id, edited, previous));
    expect(changes()).toEqual(['updateSelfPromotion', ...(before === after ? [] : ['updateSelfPromotionStatus'])]);

    // The detail page and the next form use the returned record, so it must equal the one on the server.
    dispatch(eventPromotion.setCurrentStatus(tab));
    await dispatch(actionsPromotion.getRoamlyPromotion());
    expect(updated).toMatchObject({status: after, title: 'ชุดเดิม'});
    // `published` is set to the same value on both sides, which leaves this field out of the
    // comparison; every other field must match.
    expect({...listed(id), published: true}).toEqual({...updated, published: true});
  });

  test.each([
    ['', () => {}],
    [
      ', even if the list fails to load afterwards',
      () => backend.fail({operation: 'getRoamlyPromotions', status: 500, times: 9}),
    ],
  ])('when the switch fails, the edited record keeps its status%s', async (_, breakList) => {
    const record = await createListed();
    // Set after `createListed`, so the edit is saved and only the switch that follows it fails.
    backend.fail({operation: 'updateSelfPromotionStatus', status: 500});
    breakList();
    const edited = {...form, title: 'ชุดเดิม', status: record.status, published: false};
    const updated = await dispatch(actionsPromotion.updateSelfPromotion(record.id, edited, record));
    // The new title is kept, since that part was saved, and both the returned and the listed
    // record stay Available. In the second row this has to hold without the help of a reload.
    expect([updated.title, updated.status, listed(record.id)?.status]).toEqual(['ชุดเดิม', Available, Available]);
  });

  test('a deleted promotion leaves the list, and promotions by the delivery service can not be deleted', async () => {
    const record = await createListed();
    await expect(dispatch(actionsPromotion.deleteRoamlyPromotion(record.id))).resolves.toEqual({success: true});
    expect(listed(record.id)).toBeUndefined();
    // Picks a promotion that the shop did not create itself. The server refuses its deletion, and
    // the thunk passes the status code on as a string.
    const foreign = promotions().roamlyPromotions.items.find(({createdBy}) => createdBy === 'ROAMLY');
    await expect(dispatch(actionsPromotion.deleteRoamlyPromotion(foreign?.id ?? ''))).rejects.toMatchObject({
      statusCode: '403',
    });
  });

  // The request for the first choice is sent first but answered last. Its late answer may change
  // only its own choice; if it wrote back the options as they were when it was sent, the second
  // choice would lose its new status.
  test('two choices that are switched at the same time both show their new status', async () => {
    await dispatch(actionsPromotion.getRoamlyPromotion());
    const promotionId = promotions().roamlyPromotions.items.find(({title}) => title === 'ชุดครอบครัว')?.id ?? '';
    const options = await dispatch(actionsPromotion.getRoamlyPromotionOptions(promotionId, 'P1001'));
    const [tea, water] = options?.[0]?.choices ?? [];
    // The defaults let the ids be passed with `?.`, as the lookup above can give `undefined` for
    // them.
    const turn = (choiceId = '', outOfStock = true) =>
      dispatch(actionsPromotion.qxPromotionOptionUpdateStatusOutOfStock({promotionId, choiceId, outOfStock}));
    const respondLate = await sendDelayed(backend, 'qxPromotionOptionUpdateStatusOutOfStock', () =>
      turn(tea?.id, true),
    );
    await turn(water?.id, false);
    await respondLate();
    expect(promotions().roamlyPromotionOptions[0]?.choices.map(({outOfStock}) => outOfStock)).toEqual([true, false]);
  });
});

describe('order discounts', () => {
  const list = () => promotions().minimumPurchasePromotions;
  const amounts = () => list().data.map(({info}) => info.minimumAmount);

  // A start of now makes the discount run at once, and it ends ten days after today. The parameter
  // `start` hides the file's variable of the same name, which counts requests.
  const input = (minimumAmount: number, start = dayjs()) => ({
    businessId: 'P1001',
    title: {th: 'ลด 20 บาท', en: '฿20 off'},
    promotionType: 'FIXED_DISCOUNT',
    info: {discount: 20, minimumAmount, percentageAmount: 0, maxDiscount: 0},
    quota: {maxQuota: 0, maxDailyQuota: 0, maxUserQuota: 0},
    date: {startDate: start.valueOf(), endDate: tomorrow.add(9, 'day').valueOf(), daysOfWeek: [], timePeriods: []},
    isNoExpired: false,
  });

  // Runs after the file's own `beforeEach`, so the list comes from the fresh session. The request
  // begins with `get` and does not disturb `changes()`.
  beforeEach(() => dispatch(actionsPromotion.getMinimumPurchasePromotionList()));

  test('a new order discount is listed by its minimum amount, if its tab is selected', async () => {
    expect(amounts()).toEqual([100, 300, 300, 500, 1500]);
    await dispatch(actionsPromotion.createMinimumPurchasePromotionList(input(300)));
    expect(amounts()).toEqual([100, 300, 300, 300, 500, 1500]);
    // The new discount of 300 goes before the two older ones with the same amount, so the mark is
    // at index 1.
    expect(list().data.map(({new: isNew}) => Boolean(isNew))).toEqual([false, true, false, false, false, false]);
    await dispatch(actionsPromotion.createMinimumPurchasePromotionList(input(2000)));
    await dispatch(actionsPromotion.createMinimumPurchasePromotionList(input(50, tomorrow)));
    // 2000 goes to the end, while 50 is missing because it starts tomorrow and belongs to the
    // upcoming tab.
    expect(amounts()).toEqual([100, 300, 300, 300, 500, 1500, 2000]);
    await settled(backend, 20);
    // The count covers upcoming discounts, too: six from the start plus the three created here,
    // although the tab shows only seven.
    expect(list().numberOfEntities).toBe(9);
  });

  test('an order discount that is switched off leaves its tab, except if it has ended', async () => {
    const [first] = list().data;
    if (!first) throw new Error('No discount is running');
    // Order discounts without an end have an `endDate`, too.
    dispatch(eventPromotion.setMinimumPurchasePromotionData([{...first, date: {...first.date, endDate: 1}}]));
    // The copy in the store now has an end in 1970, yet it must leave the running tab: the end
    // date alone does not decide whether a discount has ended.
    await dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(first, PromotionStatus.Inactive));
    expect(list().data).toEqual([]);

    dispatch(eventPromotion.setCurrentStatus(PromotionStatus.Inactive));
    await dispatch(actionsPromotion.getMinimumPurchasePromotionList());
    // An ended discount can still have the status ACTIVE while it is listed in the inactive tab.
    // Switching it off changes its status but not its tab, so it has to remain in the list.
    const ended = list().data.find(({status}) => status === PromotionStatus.Active);
    if (!ended) throw new Error('No discount has ended');
    await dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(ended, PromotionStatus.Inactive));
    expect(list().data.find(({promotionId}) => promotionId === ended.promotionId)?.status).toBe('INACTIVE');
  });

  test('two order discounts that are switched off at the same time both leave the list', async () => {
    const [one, two] = list().data;
    if (!one || !two) throw new Error('Too few discounts are running');
    const turnOff = (promotion: typeof one) =>
      dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(promotion, PromotionStatus.Inactive));
    const respondLate = await sendDelayed(backend, 'minimumPurchasePromotionsUpdateStatus', () => turnOff(one));
    await turnOff(two);
    await respondLate();
    // The first two of 100, 300, 300, 500 and 1500 are gone. A late answer that restored an older
    // list would bring the second one back.
    expect(amounts()).toEqual([300, 500, 1500]);
  });

  it.each([
    ['today', dayjs(), [100, 300, 330, 500, 1500]],
    ['tomorrow', tomorrow, [100, 300, 500, 1500]],
  ])('an edited order discount that starts %s is listed in the right tab and place', async (_, start, expected) => {
    // The second discount of 300. With 330 it stays between 300 and 500; with a start tomorrow it
    // moves to the upcoming tab and leaves four.
    const edited = list().data[2];
    if (!edited) throw new Error('No discount is running');
    // Takes `isNoExpired` out of the input, so the change is sent without it.
    const {isNoExpired: _stays, ...change} = input(330, start);
    await dispatch(actionsPromotion.updateMinimumPurchasePromotion({...change, id: edited.promotionId}));
    expect(amounts()).toEqual(expected);
  });

  // The start is compared by day: 23:00 today already counts as running, midnight tomorrow does
  // not. A missing start counts as running, and INACTIVE wins over any date.
  it.each([
    ['ACTIVE', today.add(23, 'hour'), 'ACTIVE'],
    ['ACTIVE', tomorrow, 'COMING_SOON'],
    ['ACTIVE', undefined, 'ACTIVE'],
    ['INACTIVE', today, 'INACTIVE'],
    ['INACTIVE', tomorrow, 'INACTIVE'],
  ])('an order discount with the status %s that starts at %s is in the tab %s', (status, start, tab) => {
    const date = {startDate: start?.valueOf(), daysOfWeek: [], timePeriods: []};
    // This thunk returns the tab directly, without a promise to await.
    expect(dispatch(actionsPromotion.getPromotionCurrentStatus({status, date}))).toBe(tab);
  });
});

test('a discount is created for the given shop, and not for the managed one', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [opened, next] = businessSelectors.allBusinessList(getState());
  if (!opened || !next) throw new Error('The chain has no two shops');
  // Makes the second shop the managed one, so a thunk that ignored its second argument would post
  // to the wrong address.
  await dispatch(actionsRestaurant.set(next));
  start = backend.requests.length;
  const body = {
    menuItemGid: `${opened.id}01`,
    discountType: 'AMOUNT',
    discountAmount: 5,
    startDate: 1,
    noExpired: true,
  };
  await dispatch(actionsPromotion.createSMPPromotion(body, opened));
  expect(changes()).toEqual([`POST restaurants/${opened.id}/self-menu-promotions`]);
});
