/*
 * Drives the discount and combo forms as staff would, with presses and typed text, against a
 * simulated backend. `startOverAt` resets the session before each test, and `open` or `openCombo`
 * then fills the store that the forms read before it opens a route. The tests hold, fail or lose
 * responses through `backend`, let the requests settle, and compare two results: the menu in the
 * backend's world and the stack of open screens. A fault or a held response must be set up before
 * the press that sends the request.
 */
import {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {dateLib} from '@/i18n/dates';
import {changeLanguage, t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {menuFor} from '../../../../../backend/world/menuChanges';
import SelfMenuPromotionForm1 from '../screens/SelfMenuPromotionForm1/SelfMenuPromotionForm1';
import SelfMenuPromotionForm2 from '../screens/SelfMenuPromotionForm2/SelfMenuPromotionForm2';
import {actionsCreatePromotionPage} from '../state/createPromotionPage';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(() => startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'}));

/**
 * Looks the menu up again at each call, so each check reads what the backend holds at that moment.
 */
const menu = () => menuFor(backend.world, 1001);

/**
 * Opens the first form for an item without a discount, and returns that item. The permissions are
 * put into the query cache before the screens render. An empty list stands for staff who may not
 * edit promotions.
 */
async function open(type: 'SelfMenuPromotion' | 'ComboPromotion', permissions: Permission[] = ['PROMOTION_EDIT']) {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions));
  await renderNavigation({
    promotionList: blank,
    selfMenuPromotionForm1: SelfMenuPromotionForm1,
    selfMenuPromotionForm2: SelfMenuPromotionForm2,
    noPermissionScreen: blank,
  });
  // Takes the first item that no discount refers to, so a discount found on it later comes from
  // the test itself. `every` is true for an empty list, so without any discounts this is the first
  // item of the menu.
  const plain = menu().items.find(item => menu().discounts.every(({itemId}) => itemId !== item.id));
  const item = await dispatch(actionsMenu.getSingleMenuItemById(plain?.id ?? '', 1001));
  // The type and the item must be in the store before the route opens, since the form opens
  // another screen when it has no item.
  dispatch(actionsCreatePromotionPage.setCreatePromotionPage({type}));
  dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu: item}));
  await act(async () => openRoute('selfMenuPromotionForm1'));
  return item;
}

/**
 * Opens the form for a combo, whose item name starts with the partner's keyword. The partner must
 * be in the store before `open` shows the form.
 */
async function openCombo() {
  const [partner] = await dispatch(actionsPartnerPromotion.getPartnerPromotionConfig());
  if (!partner) throw new Error('No partner offers combos');
  dispatch(actionsComboPromotionPage.setComboPromotionPage({partnerConfig: {...partner, partnerId: '81'}}));
  const item = await open('ComboPromotion');
  const keyword = partner.keywordMenuItem?.th ?? '';
  const name = {...item.name, primary: `${keyword} ${item.name.primary}`};
  // `open` has stored the item under its plain name, so the name with the keyword is set
  // afterwards. Set earlier, it would be overwritten.
  await act(async () => void dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu: {...item, name}})));
  return {item, keyword};
}

/** Presses the element of the screen in front, and waits until the next press no longer counts as a double press. */
const press = async (testID: string) => {
  // Covered screens stay mounted, so one test ID can match several elements. They come in the
  // order of the tree, and the last one belongs to the screen in front.
  const [front] = (await screen.findAllByTestId(testID)).toReversed();
  // `findAllByTestId` rejects if nothing matches, so this condition only narrows the type and
  // doesn't hide a missing button.
  if (front) fireEvent.press(front);
  await act(() => new Promise(resolve => setTimeout(resolve, 60)));
};
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);

test('a discount is validated, and a double press creates only one', async () => {
  const item = await open('SelfMenuPromotion');
  // Counts the existing discounts first, so that `slice(before)` later leaves just those the test
  // has added.
  const before = menu().discounts.length;
  type('discount_amount_field', '');
  await press('promotionForm_create');
  expect(screen.getByText(t('promotion.field_required1'), {exact: false})).toBeTruthy();

  type('discount_amount_field', '12');
  // A failed save must leave the form open with its input. The fault is ended before the next
  // save, which has to succeed.
  const endFault = backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 500});
  await press('promotionForm_create');
  await act(() => settled(backend, 20));
  endFault();
  // The form has unsaved input, so it asks before it closes.
  await act(async () => goBack());
  expect(getState().ui.smpPromotionFormPage.discount).toBe('12');

  // Holds the response back so that the second press arrives while the first request is still
  // running.
  const respond = backend.hold({path: 'restaurants/1001/self-menu-promotions'});
  // Finds the button once and presses it twice directly. The `press` helper would wait 60 ms in
  // between, and the second press would no longer be part of a double press.
  const save = screen.getByTestId('promotionForm_create');
  await act(async () => void fireEvent.press(save));
  await act(async () => void fireEvent.press(save));
  // The form is covered, since input would be lost now.
  expect(screen.getByTestId('savingCover')).toBeTruthy();
  respond();
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  // The expected list has exactly one entry, so a second discount from the second press would fail
  // here.
  expect(menu().discounts.slice(before)).toEqual([
    expect.objectContaining({itemId: item.id, discountAmount: 12, endDate: null, enable: true}),
  ]);
  // A successful save also resets the form: the amount is back at 10, and no item is chosen.
  expect([getState().ui.smpPromotionFormPage.discount, getState().ui.smpPromotionFormPage.menu]).toEqual([
    '10',
    undefined,
  ]);
});

// In the first row the retry sends the same terms as the lost try. In the second, 12 is already
// stored when staff save 15, so the stored discount must be updated instead of a second one being
// created.
test.each([
  ['saved again', '12'],
  ['corrected', '15'],
])('a discount that is %s after a lost response exists only once', async (_, amount) => {
  const item = await open('SelfMenuPromotion');
  const before = menu().discounts.map(({id}) => id);
  type('discount_amount_field', '12');
  // With `lose`, the backend carries out the request but the form gets no answer, which is why the
  // menu has one more discount although the form is still open.
  backend.fail({path: 'restaurants/1001/self-menu-promotions', method: 'POST', lose: true});
  await press('promotionForm_create');
  await act(() => settled(backend, 60));
  expect(menu().discounts).toHaveLength(before.length + 1);

  type('discount_amount_field', amount);
  await press('promotionForm_create');
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  // Leaves out the discounts known before the test. One must remain, with the amount of the last
  // try: 15 in the second row, not 12.
  expect(menu().discounts.filter(({id}) => !before.includes(id))).toMatchObject([
    {itemId: item.id, discountAmount: Number(amount)},
  ]);
});

test('after the creation of a discount that starts tomorrow, the list opens with the tab for upcoming ones', async () => {
  await open('SelfMenuPromotion');
  await act(async () => {
    dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({startDate: dateLib().add(1, 'day').toDate()}));
  });
  await press('promotionForm_create');
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  expect(frontParams()).toEqual({promotionType: 'SMP', tab: 'COMING_SOON'});
});

// The last column is the expected stack after going back. Picking today changes nothing, so the
// form closes. Picking tomorrow is unsaved input, so the form is still there.
test.each([
  ['today', 0, 'main promotionList'],
  ['tomorrow', 1, 'main promotionList selfMenuPromotionForm1'],
])(
  'after staff pick %s as the start date, the form only asks before it closes if the date has changed',
  async (_, days, end) => {
    // Replaces the native picker by one that answers at once with today plus `days`.
    jest
      .spyOn(DateTimePickerAndroid, 'open')
      .mockImplementation(({onValueChange}) => onValueChange?.({} as never, dateLib().add(days, 'day').toDate()));
    // The store still has the start date of yesterday, when the app was opened.
    dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({startDate: dateLib().subtract(1, 'day').toDate()}));
    await open('SelfMenuPromotion');
    await press('discount_startDate');
    await act(async () => goBack());
    expect(openScreens()).toBe(end);
  },
);

test('if staff leave the form before the response, the screen in front stays open', async () => {
  await open('SelfMenuPromotion');
  const respond = backend.hold({path: 'restaurants/1001/self-menu-promotions'});
  await press('promotionForm_create');
  // Going to the list removes the form from the stack, and the next line puts another screen on
  // top of the list.
  await act(async () => openRoute('promotionList'));
  await act(async () => openRoute('noPermissionScreen'));
  respond();
  await act(() => settled(backend, 20));
  // If the late response still led back to the list, `noPermissionScreen` would be gone from the
  // stack.
  expect(openScreens()).toBe('main promotionList noPermissionScreen');
});

test('a renamed combo keeps its keyword, and is created as a new item', async () => {
  flagsOn.add('coke-combo-correct-prefix');
  const {item, keyword} = await openCombo();
  await press('promotionForm_editName');
  // The typed text lacks the keyword, yet the stored name must still start with it.
  type('promotionName', ' Two for you');
  await press('modal_confirm_button');
  await press('promotionImage_edit');
  await act(() => settled(backend, 20));
  await press('promotionForm_create');
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));

  // The backend adds new items at the end of the menu, so the last one is the combo. The item it
  // was copied from stays a separate item.
  const made = menu().items.at(-1);
  expect(made).toMatchObject({name: {primary: `${keyword} Two for you`}, price: item.price?.exact});
  // The edited photo must replace the one taken over from the copied item.
  expect(made?.image?.id).not.toBe(item.photo?.id);
  expect(getState().ui.comboPromotionPage.partnerConfig).toBeUndefined();
});

test('the quota of a combo can be set on the page that only links open', async () => {
  await openCombo();
  await act(async () => openRoute('selfMenuPromotionForm2'));
  await press('promotionForm_limit');
  fireEvent.press(screen.getByText(t('promotion.limited')));
  // The first press has no quota yet, so it must show the message and leave the form open.
  await press('promotionForm_create');
  expect(screen.getByText(t('promotion.requiredQuota'))).toBeTruthy();
  // The field shows a thousands separator, but the request must carry the plain number 12345.
  type('promotionForm_quota', '12,345');
  fireEvent(screen.getByTestId('promotionForm_quota'), 'blur');
  expect(screen.getByTestId('promotionForm_quota').props.value).toBe('12,345');
  await press('promotionForm_create');
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  expect(menu().discounts.at(-1)).toMatchObject({quota: 12345, endDate: dateLib().endOf('day').valueOf()});
});

test('a link without the permission or without an item opens another screen', async () => {
  // The two halves end differently: without the permission the screen for that opens, and without
  // an item the list stays in front.
  await open('SelfMenuPromotion', []);
  await act(async () => openRoute('selfMenuPromotionForm2'));
  expect(openScreens()).toContain('noPermissionScreen');

  await act(async () => openRoute('promotionList'));
  await act(async () => openRoute('selfMenuPromotionForm1'));
  expect(openScreens()).toBe('main promotionList');
});
