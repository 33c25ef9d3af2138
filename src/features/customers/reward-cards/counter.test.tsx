/*
 * Tests the work at the counter: finding a member by phone number, giving points for a bill,
 * redeeming a code and showing the receipt. The real screens and store run against a simulated
 * backend, and the points are read from the backend's own records. Many tests hold or drop a
 * response to check two things: that nothing is booked twice, and that a late answer doesn't
 * disturb the next customer. For that they compare the references in the sent requests, and the
 * screens that are open afterwards.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {wait} from '@/base/wait';
import {facts} from '@/device/facts';
import {changeLanguage, t} from '@/i18n/i18n';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {lazyComponent} from '@/ui/lazyComponent';
import {rewardCards} from '../../../../backend/world/rewardCards';
import {earn, findCard, signUp, takeCode} from '../../../../backend/world/rewardMembers';
import RewardcardEarn from './screens/RewardcardEarn/RewardcardEarn';
import RewardcardMain from './screens/RewardcardMain/RewardcardMain';
import RewardcardRedeem from './screens/RewardcardRedeem/RewardcardRedeem';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(async () => {
  await startOverAt(backend, {situation: 'reward-cards', email: 'owner@example.com'});
  // Starting over may send requests of its own. Emptying the list lets each test count from zero.
  backend.requests.length = 0;
});

/** Resolves when the code of the receipt's page has loaded. */
let receiptCode = Promise.resolve();
// A test may leave a promise here that delays the page. The next test must not wait for it.
afterEach(() => void (receiptCode = Promise.resolve()));

/**
 * Reads `receiptCode` when the page is first needed, so a test can put in a pending promise after
 * `open` and before it opens the receipt.
 */
async function loadReceiptPage() {
  await receiptCode;
  return {default: RewardcardRedeem};
}

/**
 * Puts the permissions into the query cache before rendering, so that the pages find them at once.
 * `lazyComponent` is called anew each time, so each test loads the receipt's page afresh.
 */
async function open(route = 'rewardcardMain', params?: object, permissions: Permission[] = ['CRM_EARN_BURN']) {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  await dispatch(
    namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions),
  );
  await renderNavigation({
    home: blank,
    rewardcardMain: RewardcardMain,
    rewardcardEarn: RewardcardEarn,
    rewardcardRedeem: lazyComponent(loadReceiptPage, blank),
    rewardTemplate: blank,
    memberDetail: blank,
    orderDetail: blank,
  });
  await act(async () => openRoute(route, params));
  await act(() => settled(backend, 20));
}

/** Milliseconds. Buttons ignore a second press that follows too soon. */
const PAUSE = 60;

/**
 * Waits until the backend is quiet, and longer than buttons ignore presses. Tests that hold a
 * response therefore fire the press themselves and wait for the request.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(() => settled(backend, PAUSE));
}
async function enter(testID: string, text: string) {
  fireEvent.changeText(await screen.findByTestId(testID), text);
}
/**
 * The one field of the counter page takes both phone numbers and codes; the page tells them apart
 * by the text.
 */
async function lookUp(text: string) {
  await enter('rewardcardMain_entry', text);
  await press('rewardcardMain_confirm');
}
/**
 * Closes the alert as its button would, including what the button does next, such as going back to
 * the counter.
 */
const closeAlert = () => act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
/**
 * Reads the balance from the backend, not from the app, so it shows what has really been booked.
 */
const points = (phoneNumber = '0811112222') => findCard(backend.world, 1001, phoneNumber).point;
const countRequests = (operation: string) => backend.requests.filter(request => request.operation === operation).length;

it('a bill gives points once, even after several presses', async () => {
  await open();
  await lookUp('081-111-2222');
  expect(openScreens()).toBe('main home rewardcardMain rewardcardEarn');
  const before = points();
  await enter('rewardcardEarn_amount', '25000.75');
  // The card gives one point for 25 baht: 25000.75 / 25 is 1000.03, and the fraction is dropped.
  expect(screen.getByTestId('rewardcardEarn_points')).toHaveTextContent('1,000');

  // Holding the response keeps the first save pending while the second press comes.
  const respond = backend.hold({operation: 'crmPointEarn'});
  const save = screen.getByTestId('rewardcardEarn_confirm');
  fireEvent.press(save);
  // After this pause the button no longer ignores the press for coming too soon, so it has to be
  // the pending save that prevents a second booking.
  await act(() => wait(PAUSE));
  await act(async () => void fireEvent.press(save));
  expect(getState().customAlert).not.toHaveProperty('title');
  respond();
  await waitFor(() => expect(getState().customAlert.message).toBe('Add 1,000 points to Somsri Jaidee'));
  expect(points() - before).toBe(1000);

  // If the alert closes without its button, a further press must not save the bill again.
  await press('rewardcardEarn_confirm');
  expect(points() - before).toBe(1000);
  await closeAlert();
  expect(openScreens()).toBe('main home rewardcardMain');
});

/**
 * Sends the event of the Enter key or ✓. If the field has no handler for it, as on phones, nothing
 * happens.
 */
async function pressEnter(testID: string) {
  fireEvent(screen.getByTestId(testID), 'submitEditing');
  await act(() => settled(backend, PAUSE));
}

it('in browsers, Enter presses the button of the page, unless the button is disabled', async () => {
  // `enterKeyProps` reads `facts.os` while the page renders, so the value has to be replaced
  // before `open`.
  const system = jest.replaceProperty(facts, 'os', 'web');
  await open();
  await enter('rewardcardMain_entry', '0811112222');
  await pressEnter('rewardcardMain_entry');
  const before = points();
  // The amount is still empty and the button disabled, so Enter must neither save nor show an
  // alert.
  await pressEnter('rewardcardEarn_amount');
  expect(getState().customAlert).not.toHaveProperty('title');
  await enter('rewardcardEarn_amount', '250');
  await pressEnter('rewardcardEarn_amount');
  expect(points() - before).toBe(10);

  await closeAlert();
  await lookUp('0811112222');
  await press('rewardcardEarn_redeem');
  // Five digits are one too few for a code, so no request may be sent. The sixth digit makes Enter
  // work.
  await enter('rewardcardEarn_code', '12345');
  await pressEnter('rewardcardEarn_code');
  expect(countRequests('crmPointRedemptionCodeWithPhone')).toBe(0);
  await enter('rewardcardEarn_code', '123456');
  await pressEnter('rewardcardEarn_code');
  expect(openScreens()).toBe('main home rewardcardMain rewardcardEarn rewardcardRedeem');
  system.restore();
});

it('on phones, ✓ on the number keyboard neither redeems a code nor gives points', async () => {
  await open();
  await enter('rewardcardMain_entry', '123456');
  await pressEnter('rewardcardMain_entry');
  await lookUp('0811112222');
  await enter('rewardcardEarn_amount', '250');
  await pressEnter('rewardcardEarn_amount');
  await press('rewardcardEarn_redeem');
  await enter('rewardcardEarn_code', '123456');
  await pressEnter('rewardcardEarn_code');
  // Both kinds of code entry and the bill were tried above, and none may have reached the server.
  expect([countRequests('crmPointEarn'), countRequests('crmPointRedemptionCodeWithPhone')]).toEqual([0, 0]);
});

it('points are calculated with the rate that another device has just changed', async () => {
  await open();
  const card = rewardCards(backend.world).get(1001);
  if (!card) throw new Error('The shop has no card');
  // Changed after the counter page has loaded the card. 1000 baht give 10 points at the new rate,
  // but would give 40 at the old rate of 25.
  card.bahtToPointRatio = 100;
  await lookUp('0811112222');
  const before = points();
  await enter('rewardcardEarn_amount', '1000');
  await press('rewardcardEarn_confirm');
  expect(points() - before).toBe(10);
});

it('if the server refuses a bill, the error popup names the customer and the amount stays in the field', async () => {
  await open();
  await lookUp('0811112222');
  const before = points();
  await enter('rewardcardEarn_amount', '100');
  // The server answers with a refusal, unlike a lost response, so it is certain that no points
  // were booked.
  backend.fail({operation: 'crmPointEarn', message: '400 No'});
  await press('rewardcardEarn_confirm');
  expect(getState().errorPopup.apiError?.customMessageTitle).toBe('Somsri Jaidee: Sorry, something went wrong');
  expect(getState().customAlert).not.toHaveProperty('title');
  expect(screen.getByTestId('rewardcardEarn_amount').props.value).toBe('100');
  expect(points()).toBe(before);
});

/** Returns all fields of the sent bills or codes, with their references. */
const references = (operation: string) =>
  backend.requests
    .filter(request => request.operation === operation)
    .map(({body}) => JSON.stringify((body.variables as {in: object}).in));

it('a bill keeps its references for a retry after a lost response, and only then', async () => {
  await open();
  await lookUp('0811112222');
  await enter('rewardcardEarn_amount', '100');
  // Two lost responses, then two answers with an error, then a last press.
  const faults = [{drop: true}, {drop: true}, {message: 'No'}, {status: 400}, {}];
  for (const fault of faults) {
    backend.fail({operation: 'crmPointEarn', ...fault});
    await press('rewardcardEarn_confirm');
  }
  // Each number is the position of the first request with the same text. Requests 0 to 2 are
  // equal, since the first two got no response. The third was answered, so request 3 has new
  // references, and so has request 4 after the status 400.
  expect(references('crmPointEarn').map((text, _index, all) => all.indexOf(text))).toEqual([0, 0, 0, 3, 4]);
});

const enterBill = async () => {
  await lookUp('0811112222');
  await enter('rewardcardEarn_amount', '2500');
  await press('rewardcardEarn_confirm');
};
/**
 * Six digits in the counter's field are redeemed at once, without opening a member's card first.
 */
const enterCode = () => lookUp('123456');

// The time for which an entry counts as a retry ends between 9 and 11 minutes, so the cases lie on
// both sides of it.
it.each([
  ['bill', 9, 'a retry', 'crmPointEarn', enterBill, 1],
  ['bill', 11, 'a new bill', 'crmPointEarn', enterBill, 2],
  ['code', 9, 'a retry', 'crmPointRedemptionCodeWithPhone', enterCode, 1],
  ['code', 11, 'a new code', 'crmPointRedemptionCodeWithPhone', enterCode, 2],
])(
  'a %s without a response, entered again after %i minutes, is %s',
  async (_what, minutes, _result, operation, send, count) => {
    await open();
    backend.fail({operation, drop: true});
    await send();
    // Goes back to the counter page, so the second entry starts from a new form and can't rely on
    // what the first one kept.
    await act(async () => openRoute('rewardcardMain'));
    // Moves the clock forward without waiting: 9 minutes are 540,000 ms. The time then stands
    // still until the mock is restored.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000);
    await send();
    clock.mockRestore();
    // Counts the different references: one if the second entry repeats the first, two if it is
    // new.
    expect(new Set(references(operation))).toHaveProperty('size', count);
    // The first request for an operation may be sent again with the text of its query.
    expect(references(operation).length).toBeGreaterThan(1);
  },
);

// None of these is a whole amount without a leading zero. The page shows 0 points for them, and a
// press explains the error without sending anything.
it.each([
  ['.', '0'],
  ['0', '0'],
  ['05', '0'],
  ['0.5', '0'],
])('the amount "%s" is refused', async (amount, shown) => {
  await open();
  await lookUp('0811112222');
  await enter('rewardcardEarn_amount', amount);
  expect(screen.getByTestId('rewardcardEarn_points')).toHaveTextContent(shown);
  await press('rewardcardEarn_confirm');
  expect(getState().customAlert.message).toBe('Please fill integer number');
  expect(countRequests('crmPointEarn')).toBe(0);
});

it('points go to the member and shop of the page, even if another shop is opened meanwhile', async () => {
  await open();
  await lookUp('0811112222');
  const before = points();
  const shop = getState().restaurant.value;
  // The page was opened for a member of the first shop, and has to keep that shop although the
  // store now has another one.
  if (shop) await act(async () => void dispatch(eventRestaurant.setRestaurant({...shop, id: 7})));
  await enter('rewardcardEarn_amount', '250');
  await press('rewardcardEarn_confirm');
  expect(points() - before).toBe(10);
});

it('a found member is not opened after staff have left the counter page', async () => {
  await open();
  const respond = backend.hold({operation: 'getCrmCard'});
  await enter('rewardcardMain_entry', '0811112222');
  // Fired directly because the response is held, and the test has to go on while the search is
  // running.
  fireEvent.press(screen.getByTestId('rewardcardMain_confirm'));
  // Staff may only leave once the search has reached the server, otherwise the test would not
  // cover a late response.
  await until(() => countRequests('getCrmCard') === 1);
  await act(async () => openRoute('home'));
  respond();
  await act(() => settled(backend, 20));
  expect(openScreens()).toBe('main home');
});

it('if staff have left the counter page, an alert names the redeemed item', async () => {
  await open();
  const respond = backend.hold({operation: 'crmPointRedemptionCodeWithPhone'});
  await enter('rewardcardMain_entry', '123456');
  fireEvent.press(screen.getByTestId('rewardcardMain_confirm'));
  await until(() => countRequests('crmPointRedemptionCodeWithPhone') === 1);
  await act(async () => openRoute('home'));
  respond();
  await act(() => settled(backend, 20));
  // The code has been used up by now, so staff must learn of it even though no receipt opens over
  // the page they went to.
  expect([openScreens(), getState().customAlert.title]).toEqual(['main home', t('rewardCard.success')]);
  expect(getState().customAlert.message).toBeTruthy();
});

/**
 * Redeems a code on a member's card, and goes back to the counter before the response. Returns a function that lets the
 * response come.
 */
async function redeemAndGoBack(code: string) {
  // Opens the card of the first customer and sends the code from there, not from the counter's
  // field.
  await open();
  await lookUp('0811112222');
  await press('rewardcardEarn_redeem');
  await enter('rewardcardEarn_code', code);
  const operation = 'crmPointRedemptionCodeWithPhone';
  const respond = backend.hold({operation});
  fireEvent.press(screen.getByTestId('rewardcardEarn_confirm'));
  // Going back before the request is out would test a cancelled entry, not a late response.
  await until(() => countRequests(operation) === 1);
  await act(async () => goBack());
  // Lets the time pass in which buttons ignore presses, so that the caller can press at once.
  await act(() => wait(PAUSE));
  return async () => {
    respond();
    await act(() => settled(backend, PAUSE));
  };
}

// One code that succeeds and one that the server rejects. The alert for the first names the
// customer, since another customer's card is open when it appears.
it.each([
  ['123456', 'Redemption Successful!', 'Somsri Jaidee: ชาไทยเย็น 1 แก้ว'],
  ['999999', 'Redeem code 999999 is invalid', ''],
])(
  'the card of the next customer stays open, and an alert shows the result of code %s',
  async (code, title, message) => {
    const respond = await redeemAndGoBack(code);
    await enter('rewardcardMain_entry', '0890000024');
    fireEvent.press(screen.getByTestId('rewardcardMain_confirm'));
    // Waits for the card of the second customer to appear. The amount typed here shows afterwards
    // whether that card was left alone.
    await enter('rewardcardEarn_amount', '250');
    await respond();
    expect(openScreens()).toBe('main home rewardcardMain rewardcardEarn');
    expect(screen.getByTestId('rewardcardEarn_amount').props.value).toBe('250');
    expect(getState().customAlert).toMatchObject({title, message});
  },
);

it('the receipt of the next customer stays when the response for the first customer comes', async () => {
  const respond = await redeemAndGoBack('123456');
  // Prepares the second customer in the backend: points to spend, and a code of their own to
  // redeem.
  takeCode(backend.world, 1001, earn(backend.world, 1001, '0890000024', 10), '222222');
  await enter('rewardcardMain_entry', '222222');
  fireEvent.press(screen.getByTestId('rewardcardMain_confirm'));
  // The second receipt has to be on the screen before the first response comes, otherwise the
  // order under test would not arise.
  await screen.findByText('ลูกค้า 24 (089-000-0024)');
  await respond();
  expect(screen.getByText('ลูกค้า 24 (089-000-0024)')).toBeTruthy();
});

it('the receipt shows its own customer if the response for an earlier customer comes while the page loads', async () => {
  const respond = await redeemAndGoBack('123456');
  let finishLoading = () => {};
  // The promise calls its function at once, so `finishLoading` is set before the page asks for its
  // code.
  receiptCode = new Promise(resolve => {
    finishLoading = resolve;
  });
  takeCode(backend.world, 1001, earn(backend.world, 1001, '0890000024', 10), '222222');
  await enter('rewardcardMain_entry', '222222');
  fireEvent.press(screen.getByTestId('rewardcardMain_confirm'));
  // The route is open, but its page hasn't rendered yet. The response for the first customer
  // arrives in exactly this gap.
  await waitFor(() => expect(openScreens()).toBe('main home rewardcardMain rewardcardRedeem'));
  await respond();
  // Only now does the page render for the first time, and it must show the customer for whom it
  // was opened.
  finishLoading();
  expect(await screen.findByText('ลูกค้า 24 (089-000-0024)')).toBeTruthy();
});

it('a code is redeemed at the counter, and the receipt shows the item', async () => {
  await open();
  // Five digits fail on their format, whereas 654321 has the right form and is refused as unknown.
  await lookUp('12345');
  expect(screen.getByText(/^\*Invalid format/)).toBeTruthy();
  await lookUp('654321');
  expect(screen.getByText('*Invalid redeem code.')).toBeTruthy();
  const before = points();
  await lookUp('123456');
  expect(openScreens()).toBe('main home rewardcardMain rewardcardRedeem');
  expect(screen.getByText('Somsri Jaidee (081-111-2222)')).toBeTruthy();
  expect(screen.getByText('10 points')).toBeTruthy();
  // The item costs 10 points, as the receipt says. The two refused entries before have cost
  // nothing.
  expect(points()).toBe(before - 10);
  // A notice opens an order of another shop. Then staff come back to the receipt.
  const {value} = getState().restaurant;
  await act(async () => openRoute('orderDetail'));
  // Gives the store another shop while the receipt lies under the order page. The receipt must
  // keep its own customer.
  act(() => void dispatch(eventRestaurant.setRestaurant(value && {...value, id: 2001})));
  await act(async () => goBack());
  expect(screen.getByText('Somsri Jaidee (081-111-2222)')).toBeTruthy();
  await press('rewardcardRedeem_confirm');
  expect(openScreens()).toBe('main home rewardcardMain');
  // The field is empty again, so that the used code isn't sent a second time for the next
  // customer.
  expect(screen.getByTestId('rewardcardMain_entry').props.value).toBe('');
});

it('a code keeps its reference for a retry after a lost response, even if staff enter another code first', async () => {
  await open();
  const sent: unknown[] = [];
  for (const [code, drop] of [
    ['123456', true],
    ['123456', true],
    ['654321', false],
    ['654321', false],
    ['123456', false],
  ] as const) {
    // A dropped request gets no response, while 654321 gets its refusal and is thereby settled.
    if (drop) backend.fail({operation: 'crmPointRedemptionCodeWithPhone', drop});
    await lookUp(code);
    // Takes the newest request, since one entry may send more than one.
    sent.push(references('crmPointRedemptionCodeWithPhone').at(-1));
  }
  // The positions show which entries share a reference. 123456 keeps that of entry 0 throughout,
  // since its result was still unknown. Entries 2 and 3 differ although the code is the same,
  // because each had been answered.
  expect(sent.map(text => sent.indexOf(text))).toEqual([0, 0, 2, 3, 0]);
  expect(openScreens()).toBe('main home rewardcardMain rewardcardRedeem');
});

it('a code can only be redeemed on the card of its member', async () => {
  await open();
  // This member doesn't own the code, which belongs to the customer with the number 0811112222
  // below.
  await lookUp('0890000001');
  await press('rewardcardEarn_redeem');
  await enter('rewardcardEarn_code', '123456');
  await press('rewardcardEarn_confirm');
  expect(screen.getByText('*Invalid redeem code.')).toBeTruthy();
  await act(async () => openRoute('rewardcardMain'));
  // The same code works on the right card, so the refused attempt hasn't used it up.
  await lookUp('0811112222');
  await press('rewardcardEarn_redeem');
  await enter('rewardcardEarn_code', '123456');
  await press('rewardcardEarn_confirm');
  await press('rewardcardRedeem_confirm');
  expect(openScreens()).toBe('main home rewardcardMain');
});

it('a customer without a card can sign up, and then gets points', async () => {
  await open();
  await lookUp('0899999999');
  // Pressed before the customer has signed up, so the search finds nobody and the page stays open
  // for another try.
  await press('rewardcardEarn_registered');
  expect(screen.getByText('Member not found')).toBeTruthy();
  // Signs the customer up in the backend, as if on their own phone, without the app being told.
  signUp(backend.world, 1001, '0899999999', 'Anan');
  await press('rewardcardEarn_registered');
  await enter('rewardcardEarn_amount', '50');
  await press('rewardcardEarn_confirm');
  // 50 baht at 25 baht for one point give 2 points.
  expect(getState().customAlert.message).toBe('Add 2 points to Anan');
});

it('the set-up is offered to a shop without a card, but not after a failed request', async () => {
  rewardCards(backend.world).clear();
  // After a failed request the app can't know whether the shop has a card. Offering the set-up
  // then could lead staff to create one that exists.
  backend.fail({operation: 'getCRMSetting', status: 500});
  await open('rewardcardMain', undefined, ['CRM_SETTING']);
  expect(screen.queryByTestId('rewardcardMain_start')).toBeNull();
  fireEvent.press(screen.getByText(t('common.try_again')));
  // The second request succeeds and finds no card, and only this answer brings the button.
  await press('rewardcardMain_start');
  expect(openScreens()).toBe('main home rewardcardMain rewardTemplate');
});

it('the card stays after a failed reload, and goes if the server has none', async () => {
  await open();
  const variables = {userId: 101, restaurantId: 'P1001'};
  // Swallows the rejection of a failed reload, since the test is about what stays on the screen
  // afterwards.
  const renew = () => act(async () => void (await dispatch(actionsCRM.getCRMSetting(variables, true)).catch(() => {})));
  // A failure says nothing about the card, so the entry field has to stay.
  const endFault = backend.fail({operation: 'getCRMSetting', status: 500});
  await renew();
  expect(screen.getByTestId('rewardcardMain_entry')).toBeTruthy();
  endFault();
  // Now the server answers, and the answer is that there is no card. This time the page must not
  // keep the old one.
  rewardCards(backend.world).clear();
  await renew();
  fireEvent.press(screen.getByText(t('common.try_again')));
  expect(await screen.findByTestId('rewardcardMain_start')).toBeTruthy();
});

it('staff without permission can neither find members nor give points', async () => {
  await open('rewardcardMain', undefined, ['CRM_CRM']);
  // The field is locked, and the attempt to look up a number below must not send a request either.
  expect(screen.getByTestId('rewardcardMain_entry').props.editable).toBe(false);
  await lookUp('0811112222');
  expect(countRequests('getCrmCard')).toBe(0);
  // Opens the member's page directly, past the locked field. The page has to check the permission
  // for itself, and closes.
  await act(async () => openRoute('rewardcardEarn', {code: '0811112222', member: true}));
  await act(() => settled(backend, 20));
  expect(openScreens()).toBe('main home rewardcardMain');
});

// Both pages need what the counter page hands over, a member or a redeemed code. A link brings
// neither, so they close and leave `home`.
it.each(['rewardcardEarn', 'rewardcardRedeem'])('%s closes when a link opens it', async route => {
  await open(route, {});
  expect(openScreens()).toBe('main home');
});
