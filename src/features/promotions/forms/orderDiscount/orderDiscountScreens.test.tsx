/*
 * Drives the order discount forms through navigation and the app's store against a test backend,
 * then checks what the backend has stored, which screens are open and what the store still holds.
 * Tests open a route with `open`, then act through `press` and `type`, which wait for the element
 * they need. Faults set on the backend let a request fail, get lost on either way or hang, so that
 * a retry can be told from a second discount. Expected lists of discounts have the newest first.
 */
import {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute, popToHome} from '@/base/navigate';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {dateLib} from '@/i18n/dates';
import {changeLanguage} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {menuFor} from '../../../../../backend/world/menuChanges';
import {promotionsOf} from '../../../../../backend/world/promotions';
import MinimumPurchasePromotionCreate from '../screens/MinimumPurchasePromotionCreate/MinimumPurchasePromotionCreate';
import MinimumPurchasePromotionEdit from '../screens/MinimumPurchasePromotionEdit/MinimumPurchasePromotionEdit';
import MinimumPurchasePromotionQuotaForm from '../screens/MinimumPurchasePromotionQuotaForm/MinimumPurchasePromotionQuotaForm';
import SelfMenuPromotionForm1 from '../screens/SelfMenuPromotionForm1/SelfMenuPromotionForm1';
import {eventMinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {makeOrderDiscount} from './makeOrderDiscount';

const {dispatch, getState} = store;

runBackend();
// The tests look for literal English texts.
beforeAll(() => changeLanguage('en'));
// The session comes first, since the list is loaded for its user. Tests that edit a discount pick
// it from this list in the store.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'});
  await dispatch(actionsPromotion.getMinimumPurchasePromotionList());
});

/**
 * Reads the backend's own records at each call, so a test sees what was really saved and not what
 * the app believes.
 */
const discounts = () => promotionsOf(backend.world, 1001).orderDiscounts;

async function open(route: string, params: object = {}, permissions: Permission[] = ['PROMOTION_EDIT']) {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  // Puts the permissions into the query cache before anything renders, so the screens find them
  // there. The arguments are the cache key: the entry counts for this user and namespace.
  await dispatch(
    namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions),
  );
  // The blank screens only have to exist as places to land on. The tests check their names, not
  // their content.
  await renderNavigation({
    promotionList: blank,
    minimumPurchasePromotionCreate: MinimumPurchasePromotionCreate,
    minimumPurchasePromotionQuotaForm: MinimumPurchasePromotionQuotaForm,
    minimumPurchasePromotionEdit: MinimumPurchasePromotionEdit,
    selfMenuPromotionForm1: SelfMenuPromotionForm1,
    noPermissionScreen: blank,
  });
  await act(async () => openRoute(route, params));
  await act(() => settled(backend, 20));
}

const press = async (testID: string) => {
  // The icon of a radio button has the same test id as its row.
  const [row] = await screen.findAllByTestId(testID);
  // `findAllByTestId` rejects if nothing appears in time, so a missing button fails the test here
  // and isn't skipped.
  if (row) fireEvent.press(row);
  // Buttons ignore a second press that follows too soon.
  await act(() => settled(backend, 60));
};
/**
 * Replaces the whole text of the field, as `changeText` reports the full value and not single
 * keys.
 */
const type = async (testID: string, text: string) => fireEvent.changeText(await screen.findByTestId(testID), text);

it('creates a discount in two pages, shows its terms first, and opens the tab that lists it', async () => {
  await open('minimumPurchasePromotionCreate');
  // Nothing is filled in yet, so the page must stay open and mark both required fields.
  await press('orderDiscount_next');
  expect(screen.getAllByText('*Please fill in this field')).toHaveLength(2);

  await press('orderDiscount_minimum_custom');
  // The comma is dropped, so this counts as 150. The error below shows it: 60% of 150 is 90, and a
  // discount of 91 is just too much.
  await type('orderDiscount_minimum_field', '1,50');
  await type('orderDiscount_discount', '91');
  expect(screen.getByText('The discount must not be exceed ฿90')).toBeTruthy();
  // Raises the limit to 120 (60% of 200), so the same 91 is now accepted without typing it again.
  await type('orderDiscount_minimum_field', '200');
  await press('orderDiscount_advanced');
  // All seven days are chosen at first, and each press toggles one. Day 1 goes off and on again,
  // day 3 stays off, so the saved list lacks just WED.
  for (const day of [1, 3, 1]) await press(`orderDiscount_day${day}`);
  await press('orderDiscount_next');

  await press('orderDiscount_limitPerUser');
  await press('limit_on');
  // The limit is on but has no amount yet, so the review must not open.
  await press('orderDiscount_review');
  expect(screen.getByText('Please fill in this field')).toBeTruthy();
  await press('orderDiscount_amountPerUser_2');
  await press('orderDiscount_review');
  expect(screen.getByText('Min. spend ฿200, Get ฿91 off')).toBeTruthy();
  await press('orderDiscount_confirm');
  // Both pages of the form must be gone, so going back from the list can't lead into a form that
  // is already saved.
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  const shown = {promotionType: 'MINIMUM_PURCHASE_PROMOTION', tab: 'ACTIVE'};
  expect(frontParams()).toEqual({createdSuccess: true, ...shown});
  // The newest discount comes first, so index 0 is the one just created.
  expect(discounts()[0]).toMatchObject({
    minimumAmount: 200,
    discount: 91,
    quota: {maxUserQuota: 2},
    daysOfWeek: ['SUN', 'MON', 'TUE', 'THU', 'FRI', 'SAT'],
  });
  // The form's state outlives its screens in the store, so it has to be emptied for the next
  // discount.
  expect(getState().ui.minimumPurchasePromotionPage.discount.value).toBe('');
});

// The warning starts above 50 and ends at the limit of 60: with 61, the discount isn't allowed at
// all.
it.each([
  ['50', false],
  ['51', true],
  // The highest allowed percentage. For this minimum amount, its share in baht is no round number.
  ['60', true],
  ['61', false],
])('warns of %s%% off: %s', async (percentage, isWarned) => {
  await open('minimumPurchasePromotionCreate');
  await press('orderDiscount_minimum_custom');
  await type('orderDiscount_minimum_field', '103');
  // A new form starts with a discount in baht. This press switches it to a percentage.
  await press('orderDiscount_kind');
  // `changeText` doesn't focus a field, so the event that a device would send first is fired by
  // hand.
  fireEvent(await screen.findByTestId('orderDiscount_discount'), 'focus');
  await type('orderDiscount_discount', percentage);
  expect(screen.queryByText("You're setting more than 50% off.") !== null).toBe(isWarned);
});

describe('after a lost response, an order discount', () => {
  // The amount of 50 tells the discounts of these tests from those that the situation already
  // contains.
  const created = () => discounts().filter(({discount}) => discount === 50);

  // Opens a new form above the current screen and stops on its second page, where `saveAgain` and
  // `saveWithLostResponse` begin.
  async function fillIn(minimum = '200') {
    await act(async () => openRoute('minimumPurchasePromotionCreate', {}));
    await press('orderDiscount_minimum_custom');
    await type('orderDiscount_minimum_field', minimum);
    await type('orderDiscount_discount', '50');
    await press('orderDiscount_next');
  }
  async function saveWithLostResponse() {
    // With `lose`, the backend creates the discount but the app sees a failure. With `drop`, used
    // further below, the request doesn't arrive and nothing is created.
    backend.fail({operation: 'minimumPurchasePromotionsCreate', lose: true});
    await press('orderDiscount_review');
    await press('orderDiscount_confirm');
    act(() => dispatch(actionsErrorPopup.resetApiError()));
    // Makes sure that the discount does exist, as otherwise the retries would prove nothing.
    expect(created()).toHaveLength(1);
  }
  /** Leaves the form from its second page. The form asks first, since it has unsaved input. */
  async function discardForm() {
    // The first step back leads to the first page. The second would close the form, so it brings
    // up the question and the form stays.
    await act(async () => goBack());
    await act(async () => goBack());
    expect(openScreens()).toBe('main promotionList minimumPurchasePromotionCreate');
    // The second button agrees to discard the input. Without an alert nothing is pressed, and the
    // next check fails.
    await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
    expect(openScreens()).toBe('main promotionList');
  }
  async function saveAgain() {
    await press('orderDiscount_review');
    await press('orderDiscount_confirm');
    await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  }

  // Each row has a name, what staff do between the failure and the retry, and the discounts
  // expected afterwards. `toMatchObject` also compares the length of the lists, so a surplus
  // discount fails the test. With an end date, two records remain, but the first one is switched
  // off, so customers still get a single discount.
  it.each<[string, () => Promise<unknown>, object[]]>([
    ['saved again', async () => {}, [{minimumAmount: 200, isOn: true}]],
    [
      'corrected on the first page',
      async () => {
        await act(async () => goBack());
        await type('orderDiscount_minimum_field', '300');
        await press('orderDiscount_next');
      },
      [{minimumAmount: 300, isOn: true}],
    ],
    [
      'given an end date',
      async () => {
        await act(async () => goBack());
        fireEvent(screen.getByTestId('orderDiscount_stayActive'), 'valueChange', false);
        // Ten days ahead (864,000,000 ms at 86,400,000 ms a day), set directly in the store
        // instead of through a date picker.
        const endDate = {value: Date.now() + 864_000_000};
        act(() => void dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion({endDate})));
        await press('orderDiscount_next');
      },
      [
        {endDate: expect.any(Number), isOn: true},
        {endDate: null, isOn: false},
      ],
    ],
    [
      'typed again in a new form',
      async () => {
        await discardForm();
        await fillIn();
      },
      [{minimumAmount: 200, isOn: true}],
    ],
  ])('runs only once if it is %s', async (_, correct, expected) => {
    await open('promotionList');
    await fillIn();
    await saveWithLostResponse();
    await correct();
    await saveAgain();
    expect(created()).toMatchObject(expected);
  });

  // The counterpart of the lost response: an older discount with equal terms must not be mistaken
  // for the one that failed, or the retry would create nothing. So two discounts are expected,
  // even with ฿200 twice.
  it.each(['200', '300'])(
    'is created beside an older one with the same terms if its request never arrived, for ฿%s',
    async minimum => {
      await open('promotionList');
      await fillIn();
      await saveAgain();
      await fillIn();
      backend.fail({operation: 'minimumPurchasePromotionsCreate', drop: true});
      await press('orderDiscount_review');
      await press('orderDiscount_confirm');
      // This is the older one. The dropped request has added nothing.
      expect(created()).toHaveLength(1);
      await act(async () => goBack());
      await type('orderDiscount_minimum_field', minimum);
      await press('orderDiscount_next');
      await saveAgain();
      expect(created()).toMatchObject([{minimumAmount: Number(minimum)}, {minimumAmount: 200}]);
    },
  );

  // The attempt for ฿200 stores nothing, and the corrected one stores ฿300 but loses its response.
  // The next form, for ฿200, must therefore add a discount and not turn the one for ฿300 into it.
  it('stays after a correction, even if the next form creates one with the terms of before', async () => {
    await open('promotionList');
    await fillIn();
    backend.fail({operation: 'minimumPurchasePromotionsCreate', drop: true});
    await press('orderDiscount_review');
    await press('orderDiscount_confirm');
    await act(async () => goBack());
    await type('orderDiscount_minimum_field', '300');
    await press('orderDiscount_next');
    await saveWithLostResponse();
    await discardForm();
    await fillIn();
    await saveAgain();
    expect(created()).toMatchObject([{minimumAmount: 200}, {minimumAmount: 300}]);
    // Staff don't know yet that the discount for ฿300 exists. So a new form with the same terms means this discount.
    await fillIn('300');
    await saveAgain();
    expect(created()).toHaveLength(2);
  });

  it('is not created again if the existing ones fail to load', async () => {
    await open('promotionList');
    await fillIn();
    await saveWithLostResponse();
    // The fault lasts for more requests than the test needs, so loading the list again doesn't
    // help. `endFault` lifts it, so that it can't reach a later test.
    const endFault = backend.fail({operation: 'getMinimumPurchasePromotion', status: 500, times: 100});
    await press('orderDiscount_review');
    await press('orderDiscount_confirm');
    // Without the list, the app can't tell whether the discount exists. It must report the error
    // and not risk a second one.
    expect([getState().errorPopup.apiError?.code, created().length]).toEqual(['500', 1]);
    endFault();
  });

  it('runs only once, even if the same discount was created for another branch meanwhile', async () => {
    const [shop, branch] = [1001, 2001].map(id => backend.world.businesses.find(business => business.id === id));
    // Puts both businesses into one namespace, as branches of the same owner.
    if (shop && branch) branch.namespaceId = shop.namespaceId;
    await open('promotionList');
    await fillIn();
    await saveWithLostResponse();
    // Same terms, but another form and branch. The retry must still recognise its own discount,
    // which leaves one in each branch.
    await act(() => dispatch(makeOrderDiscount('another form', 'P2001')));
    await saveAgain();
    expect([created().length, promotionsOf(backend.world, 2001).orderDiscounts.length]).toEqual([1, 1]);
  });

  // A lost ฿200 and a new ฿300 are different offers, so both must remain.
  it('stays as it is if the next form creates a different one', async () => {
    await open('promotionList');
    await fillIn();
    await saveWithLostResponse();
    await discardForm();
    await fillIn('300');
    await saveAgain();
    expect(created()).toMatchObject([{minimumAmount: 300}, {minimumAmount: 200}]);
  });
});

it('saves a changed discount, and keeps the input after a failure', async () => {
  const promotionDetail = getState().promotion.minimumPurchasePromotions.data.find(({isEditable}) => isEditable);
  // Compares the ids as text, so a number on one side and a string on the other still match.
  const stored = () => discounts().find(({id}) => String(id) === String(promotionDetail?.promotionId));
  await open('minimumPurchasePromotionEdit', {promotionDetail});
  await type('orderDiscount_minimum_field', '1000');
  const endFault = backend.fail({operation: 'minimumPurchasePromotionsUpdate', status: 500});
  await press('orderDiscount_save');
  expect(stored()?.minimumAmount).not.toBe(1000);
  endFault();
  // Nothing is typed again, so 1000 can only be saved if the form has kept it after the failure.
  await press('orderDiscount_save');
  await waitFor(() => expect(getState().customAlert.title).toBe('Changes saved successfully'));
  expect(stored()?.minimumAmount).toBe(1000);
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  expect(openScreens()).toBe('main promotionList');
});

// New and edited discounts share the same state in the store. A second form on top could therefore
// overwrite the input of the one below, or empty it on closing.
describe('an order discount below another form, which a link has opened', () => {
  const editable = () => getState().promotion.minimumPurchasePromotions.data.find(({isEditable}) => isEditable);
  /** Closes the form in front, as if staff had agreed to lose their input. */
  const closeForm = () => act(async () => runWithoutUnsavedCheck(goBack));
  // Reads what the field shows, not what the store holds.
  const getValue = async (testID: string) => (await screen.findByTestId(testID)).props.value;

  it('a new one keeps its input and limits, and is created with them after the other form has closed', async () => {
    const promotionDetail = editable();
    await open('minimumPurchasePromotionCreate');
    await press('orderDiscount_minimum_custom');
    await type('orderDiscount_minimum_field', '200');
    await type('orderDiscount_discount', '50');
    await press('orderDiscount_next');
    await press('orderDiscount_limitPerUser');
    await press('limit_on');
    await press('orderDiscount_amountPerUser_2');

    await act(async () => openRoute('minimumPurchasePromotionEdit', {promotionDetail}));
    // Left unsaved on purpose: if the forms got mixed up, the new discount would be created with 7
    // instead of 50.
    await type('orderDiscount_discount', '7');
    await closeForm();
    await press('orderDiscount_review');
    await press('orderDiscount_confirm');
    await waitFor(() => expect(openScreens()).toBe('main promotionList'));
    expect(discounts()[0]).toMatchObject({minimumAmount: 200, discount: 50, quota: {maxUserQuota: 2}});
  });

  it.each(['minimumPurchasePromotionEdit', 'selfMenuPromotionForm1'])(
    'a new one asks about its input if a link closes it together with %s',
    async above => {
      await open('minimumPurchasePromotionCreate');
      await press('orderDiscount_minimum_custom');
      await type('orderDiscount_minimum_field', '200');
      const [dish] = menuFor(backend.world, 1001).items;
      const menu = await dispatch(actionsMenu.getSingleMenuItemById(dish?.id ?? '', 1001));
      // Gives the self menu form a dish to show. The edit form takes its discount from the route's
      // parameters instead.
      act(() => void dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu})));
      await act(async () => openRoute(above, {promotionDetail: editable()}));
      expect(openScreens()).toContain(above);
      await act(async () => void popToHome());
      // The form on top has no changes and closes. The one below has input, so it stops the way
      // home and stays open.
      expect(openScreens()).toBe('main promotionList minimumPurchasePromotionCreate');
      expect(await getValue('orderDiscount_minimum_field')).toBe('200');
    },
  );

  it('an edited one keeps its input, and a save that ends behind another form leaves this form alone', async () => {
    const promotionDetail = editable();
    const stored = () => discounts().find(({id}) => String(id) === String(promotionDetail?.promotionId));
    await open('minimumPurchasePromotionEdit', {promotionDetail});
    await type('orderDiscount_minimum_field', '1000');
    await act(async () => openRoute('minimumPurchasePromotionCreate', {}));
    await closeForm();
    expect(await getValue('orderDiscount_minimum_field')).toBe('1000');

    // Holds back the answer until `respond` is called, so the save is still running when the other
    // form opens.
    const respond = backend.hold({operation: 'minimumPurchasePromotionsUpdate'});
    // Fired directly, since `press` would also wait for the backend, which is holding this
    // request.
    await act(async () => void fireEvent.press(screen.getByTestId('orderDiscount_save')));
    await act(async () => openRoute('minimumPurchasePromotionCreate', {}));
    await act(async () => void fireEvent.press(screen.getByTestId('orderDiscount_minimum_custom')));
    await type('orderDiscount_minimum_field', '300');
    respond();
    await waitFor(() => expect(getState().customAlert.title).toBe('Changes saved successfully'));
    await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
    // The saved form has gone from below, while the one in front is still open.
    expect([openScreens(), stored()?.minimumAmount]).toEqual([
      'main promotionList minimumPurchasePromotionCreate',
      1000,
    ]);
    // The edited form must not empty the shared state when it goes, as the form in front now uses
    // it. Once that one closes too, the state is emptied.
    expect(getState().ui.minimumPurchasePromotionPage.minimumAmount.value).toBe('300');
    await closeForm();
    expect(getState().ui.minimumPurchasePromotionPage.minimumAmount.value).toBeUndefined();
  });
});

// What counts is whether the input differs from the start, not whether something was pressed.
// Switching the kind twice ends where it began, while leaving out day 1 is a change.
it.each([
  ['Create', ['orderDiscount_minimum_custom', 'orderDiscount_kind', 'orderDiscount_kind', 'orderDiscount_next'], false],
  ['Create', ['orderDiscount_advanced', 'orderDiscount_day1', 'orderDiscount_next'], true],
  ['Edit', ['orderDiscount_start'], false],
  ['Edit', ['orderDiscount_advanced', 'orderDiscount_day1'], true],
])('minimumPurchasePromotion%s after the presses %j asks before it closes: %j', async (form, presses, isAsked) => {
  const route = `minimumPurchasePromotion${form}`;
  const promotion = getState().promotion.minimumPurchasePromotions.data.find(({isEditable}) => isEditable);
  // The discount starts at noon. Picking the same day again is no change.
  const date = {...promotion?.date, startDate: dateLib(promotion?.date.startDate).hour(12).valueOf()};
  // Stands in for the system's date dialog and at once picks the date it was opened with.
  // `onStartDate` turns noon into midnight, so the time changes but the day doesn't.
  jest
    .spyOn(DateTimePickerAndroid, 'open')
    .mockImplementation(({value, onValueChange}) => onValueChange?.({} as never, value));
  await open(route, {promotionDetail: {...promotion, date}});
  for (const testID of presses) await press(testID);
  await act(async () => goBack());
  expect(openScreens()).toBe(isAsked ? `main promotionList ${route}` : 'main promotionList');
});

// Without the permission, the link ends on the screen that says so. With it, the edit and quota
// forms still lead to the list, as a link brings neither a discount to edit nor a filled first
// page.
test.each([
  ['minimumPurchasePromotionCreate', [], 'noPermissionScreen'],
  ['minimumPurchasePromotionEdit', [], 'noPermissionScreen'],
  ['minimumPurchasePromotionEdit', ['PROMOTION_EDIT'], 'promotionList'],
  ['minimumPurchasePromotionQuotaForm', ['PROMOTION_EDIT'], 'promotionList'],
] satisfies [string, Permission[], string][])(
  'a link to %s with the permissions %j opens %s',
  async (route, permissions, shown) => {
    await open(route, {businessId: 'any'}, permissions);
    // `openScreens` joins the names with spaces, so the last one is the screen in front.
    expect(openScreens().split(' ').at(-1)).toBe(shown);
  },
);
