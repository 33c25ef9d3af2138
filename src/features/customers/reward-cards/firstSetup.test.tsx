/*
 * Runs the set-up of a reward card and the creation of its items through the rendered screens,
 * against a simulated backend. The tests press and type by test id, then compare three things: the
 * stack of open screens, the app's store and the data in the backend's world. The backend can hold
 * a response back, fail a request or lose the answer to one, which is how the tests reach double
 * presses, interruptions and repeated saves. The backend and the store are shared by the tests, so
 * the helper that opens a screen first starts the session over.
 */
import {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {dateLib} from '@/i18n/dates';
import {changeLanguage, t} from '@/i18n/i18n';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {promotionsOf} from '../../../../backend/world/promotions';
import {rewardCards, setUpRewardCard} from '../../../../backend/world/rewardCards';
import CreateCRMPromotion from './screens/CreateCRMPromotion/CreateCRMPromotion';
import RewardTemplate from './screens/RewardTemplate/RewardTemplate';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));

async function open(situation: string, route: string, params?: object) {
  // The session has to exist before the navigation renders, and the route opens last. Screens
  // given as blank serve only as destinations whose names appear in the stack.
  await startOverAt(backend, {situation, email: 'owner@example.com'});
  await renderNavigation({
    rewardcardMain: blank,
    rewardTemplate: RewardTemplate,
    createCRMPromotion: CreateCRMPromotion,
    promotionList: blank,
    selectMultipleMenu: blank,
  });
  await act(async () => openRoute(route, params));
  await act(() => settled(backend, 20));
}

// The icon of a radio button has the same test id as its row.
async function press(testID: string) {
  // The query waits for the element and rejects if none appears, so the check of target merely
  // satisfies the type checker. The first match is taken because a single-match query would throw
  // on the duplicate ids.
  const [target] = await screen.findAllByTestId(testID);
  await act(async () => void (target && fireEvent.press(target)));
  await act(() => settled(backend, 20));
}
/**
 * Looks the field up at once, without waiting, so the field must already be on the screen.
 */
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);

/** Opens the form for a further reward, and fills in 30 baht off. */
async function fillInReward() {
  // The order matters: a rule is chosen before its discount, and the discount before its amount.
  // The last press leaves the advanced settings open, so callers can go straight to the start
  // date, the quota and the active switch.
  await open('reward-cards', 'createCRMPromotion', {});
  type('item_name', 'Money off');
  type('item_point', '20');
  await press('item_BILL');
  await press('discount_AMOUNT');
  type('discount_AMOUNT_amount', '30');
  await press('item_advanced');
}

/**
 * Both readers are functions, so each call sees the world as it is then, not as it was when the
 * test began.
 */
const card = () => rewardCards(backend.world).get(1001);
const items = () => promotionsOf(backend.world, 1001).counter;

it('the set-up creates the card and its first item, for the shop for which it was opened', async () => {
  await open('quiet-morning', 'rewardTemplate');
  await press('rewardTemplate_next');
  expect(getState().customAlert.title).toBe('Reward card cover photo is required');
  type('rewardTemplate_baht', '');
  await press('rewardTemplate_next');
  expect(screen.getByText(/\*this field is required/)).toBeTruthy();

  // The leading zero is deliberate: the card must end up with the number 5.
  type('rewardTemplate_baht', '05');
  await press('rewardCard_cover');
  await press('rewardCard_logo');
  const gallery = () => backend.world.businesses.find(({id}) => id === 1001)?.businessInformation.gallery;
  // Remembered before "Next", so that a changed id proves that the new logo reached the shop's
  // gallery.
  const before = gallery()?.logo?.id;
  await press('rewardTemplate_next');
  expect(gallery()?.logo?.id).not.toBe(before);
  expect(openScreens()).toBe('main rewardcardMain rewardTemplate createCRMPromotion');

  const shop = getState().restaurant.value;
  // The current shop becomes 7 while the form is open. The later checks still read shop 1001, so
  // they fail if the form saves to whichever shop is current.
  if (shop) await act(async () => void dispatch(eventRestaurant.setRestaurant({...shop, id: 7})));
  await press('promotionImage');
  type('item_name', 'Free drink');
  type('item_point', '1.5');

  // Another device has set up the card meanwhile. An alert says so, and the next press overwrites it.
  setUpRewardCard(backend.world, 1001, {bahtToPointRatio: 20, welcomeBonus: 50});
  // The ratio is still 20 after this press, which shows that the first attempt left the other
  // device's card alone.
  await press('item_confirm');
  expect([getState().customAlert.title, card()?.bahtToPointRatio]).toEqual([t('error.changed.title'), 20]);

  // The settings are saved, but switching on fails. So no item is created, and the next press repeats all steps.
  backend.fail({operation: 'crmFeaturedUpdate', status: 500});
  await press('item_confirm');
  expect([card()?.crmFeatured, items().length]).toEqual([false, 0]);
  await press('item_confirm');
  await waitFor(() => expect(openScreens()).toBe('main rewardcardMain'));
  // The other device's values are gone: ratio 20 has become 5, and welcome bonus 50 has become 0.
  expect(card()).toMatchObject({bahtToPointRatio: 5, welcomeBonus: 0, crmFeatured: true});
  expect(items()).toEqual([expect.objectContaining({name: 'Free drink', point: 1.5, type: null})]);
});

it('if staff open an order while "Next" waits for the cover, the input is safe, and the next page opens later', async () => {
  await open('quiet-morning', 'rewardTemplate');
  // The photo request stays unanswered until respond is called. The two presses below bypass the
  // press helper, which would wait for the backend to settle.
  const respond = backend.hold({path: 'photos'});
  for (const testID of ['rewardCard_cover', 'rewardTemplate_next'])
    await act(async () => void fireEvent.press(screen.getByTestId(testID)));
  await act(async () => openRoute('promotionList'));
  respond();
  await act(() => settled(backend, 20));
  // The response must not push a page over the list that staff are using. The next page appears
  // only once they come back.
  expect(openScreens()).toBe('main rewardcardMain rewardTemplate promotionList');
  await act(async () => goBack());
  await act(() => settled(backend, 20));
  expect(openScreens()).toBe('main rewardcardMain rewardTemplate createCRMPromotion');
});

it('with the point-of-sale service, an item has a rule, and can be created switched off', async () => {
  await open('reward-cards', 'createCRMPromotion', {crmSettingData: 'x'});
  type('item_name', 'Half price');
  type('item_point', '20');
  await press('item_DISCOUNT');
  await press('discount_PERCENTAGE');
  // A percentage is capped, so 150 turns into 100.
  type('discount_PERCENTAGE_amount', '150');
  expect(screen.getByTestId('discount_PERCENTAGE_amount').props.value).toBe('100');
  // Another rule starts without a discount.
  await press('item_BILL');
  await press('item_confirm');
  expect(screen.getByText('*Please select discount rule')).toBeTruthy();
  await press('discount_AMOUNT');
  type('discount_AMOUNT_amount', '30');
  // Each rule keeps its discount while another rule is chosen.
  for (const testID of ['discount_AMOUNT', 'item_BILL', 'item_DISCOUNT', 'item_BILL']) await press(testID);
  // On phones, this press doesn't take the focus from the field. The field must still show the discount of the chosen
  // rule.
  await press('item_DISCOUNT');
  // The two rules now hold different amounts, 20 for DISCOUNT and 30 for BILL, so the check below
  // can tell which one the field shows.
  await press('discount_AMOUNT');
  type('discount_AMOUNT_amount', '20');
  await press('item_BILL');
  expect(screen.getByTestId('discount_AMOUNT_amount').props.value).toBe('30');
  // The item is switched off and given a limit without a number, then the section is closed again,
  // so the error concerns a field that is out of sight.
  await press('item_advanced');
  await press('item_active');
  await press('quota_limited');
  await press('item_advanced');
  // The error opens the advanced settings.
  await press('item_confirm');
  expect(screen.getByText(/^\*Please specify the available amount/)).toBeTruthy();
  type('quota_number', '12345678');
  // Replaces the overlong number. The saved limit must be 50, with nothing left of the first
  // input.
  type('quota_number', '50');

  const respond = backend.hold({path: 'restaurants/*/crm/redeemable-items'});
  // The button is looked up once, and both presses hit it while the first request is still open.
  // The exact one-element list at the end proves that the second press created nothing.
  const [confirm] = screen.getAllByTestId('item_confirm');
  await act(async () => void (confirm && fireEvent.press(confirm)));
  await act(async () => void (confirm && fireEvent.press(confirm)));
  respond();
  await waitFor(() => expect(openScreens()).toBe('main rewardcardMain promotionList'));
  expect(frontParams()).toEqual({promotionType: 'CRM', tab: 'INACTIVE'});
  expect(items()).toEqual([
    expect.objectContaining({
      type: 'BILL',
      discountType: 'AMOUNT',
      discountAmount: 30,
      quota: {limit: 50, used: 0},
      active: false,
    }),
  ]);
});

it('after the creation of an item that starts tomorrow, the list opens with the tab that has it', async () => {
  // Stands in for the native dialog by reporting tomorrow's date as soon as the picker is opened.
  jest
    .spyOn(DateTimePickerAndroid, 'open')
    .mockImplementation(({onValueChange}) => onValueChange?.({} as never, dateLib().add(1, 'day').toDate()));
  await fillInReward();
  await press('item_startDate');
  await press('item_confirm');
  await waitFor(() => expect(openScreens()).toBe('main rewardcardMain promotionList'));
  // The item was not switched off here. Its future start date alone puts it under INACTIVE.
  expect(frontParams()).toEqual({promotionType: 'CRM', tab: 'INACTIVE'});
});

describe('an item whose response got lost', () => {
  const path = 'restaurants/1001/crm/redeemable-items';

  // Each row gives a title, what the user does between the two saves, and the fields that the item
  // must have afterwards.
  it.each<[string, () => unknown, object]>([
    ['saved again', () => {}, {discountAmount: 30, active: false}],
    ['corrected', () => type('discount_AMOUNT_amount', '40'), {discountAmount: 40, active: false}],
    ['switched on', () => press('item_active'), {discountAmount: 30, active: true}],
  ])("exists only once after it is %s, and another device's item stays", async (_, correct, expected) => {
    await fillInReward();
    // Switches the item off. The "switched on" row presses the same switch again, so it ends with
    // active true.
    await press('item_active');
    await press('quota_limited');
    type('quota_number', '50');

    // The request takes effect but its answer is lost: the app sees a failure although the item
    // exists, as the next check confirms.
    backend.fail({path, lose: true});
    await press('item_confirm');
    const [created] = items();
    expect(created).toBeTruthy();
    // Some servers create new items switched on, even if the request says off.
    if (created) items().splice(0, 1, {...created, active: true}, {...created, id: 99_999, point: 10});

    // The action may return nothing or a promise, and await handles both.
    await correct();
    await press('item_confirm');
    await waitFor(() => expect(openScreens()).toBe('main rewardcardMain promotionList'));
    // Arrays must match in length too, so a third item would fail the test. The other device's
    // item differs from ours only in id, points and whatever the second save changes, so it must
    // keep its 10 points.
    expect(items()).toMatchObject([
      {...expected, quota: {limit: 50}},
      {id: 99_999, point: 10},
    ]);
  });
});
