/*
 * Runs the combo form against the test backend, with the real store and navigation. `open`
 * prepares a partner and shows the form, `press` acts like staff, and the checks read the store
 * and the stack of open screens. The two screens under test are real, while the neighbouring ones
 * are blank, so the tests look at their route parameters or call the callbacks in them. The cases
 * cover a whole combo, failed requests, and the ways to leave the form.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {changeLanguage, t} from '@/i18n/i18n';
import {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {menuFor} from '../../../../../../backend/world/menuChanges';
import SelectPartnerMenu from '../SelectPartnerMenu/SelectPartnerMenu';
import ComboPromotionForm from './ComboPromotionForm';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  await renderNavigation({
    promotionList: blank,
    comboPromotionForm: ComboPromotionForm,
    selectPartnerMenu: SelectPartnerMenu,
    ...Object.fromEntries(['selectMenu', 'addQuickMenu', 'selfMenuPromotionForm1'].map(name => [name, blank])),
  });
});

const combo = () => getState().ui.comboPromotionPage;

/**
 * The partner must be in the store before the route opens, because the form decides on its first
 * render whether it had a partner, and otherwise redirects to the promotion list. The ID replaces
 * the one from the backend, so a test can choose between partners.
 */
async function open(partnerId = '81') {
  const [partner] = await dispatch(actionsPartnerPromotion.getPartnerPromotionConfig());
  if (!partner) throw new Error('No partner offers combos');
  dispatch(actionsComboPromotionPage.setComboPromotionPage({partnerConfig: {...partner, partnerId}}));
  await act(async () => openRoute('comboPromotionForm'));
  await act(() => settled(backend, 20));
}

/**
 * Several open screens can have the same test ID, such as `header-back`, so this presses the last
 * match, as the one in front. If there is no match, `findAllByTestId` rejects and the test fails.
 */
const press = async (testID: string) => {
  const [front] = (await screen.findAllByTestId(testID)).toReversed();
  if (front) fireEvent.press(front);
  await act(() => settled(backend, 60));
};

test('a dish and a drink of a partner brand become a combo', async () => {
  const {items} = menuFor(backend.world, 1001);
  const [drink, , dish] = items;
  if (!drink || !dish) throw new Error('The menu is too small');
  // Makes the drink an item of partner 81, the default of `open`. Without it, the button would
  // lead to the quick menus instead of the picker.
  drink.partnerItemId = '8101';
  await open();
  await press('combo_next');
  // One message for each section, since both the main item and the partner items are missing.
  expect(screen.getAllByText(t('promotion.requiredItem'))).toHaveLength(2);

  await press('combo_selectItem');
  const {onSelectMenu, ...picker} = frontParams() as {onSelectMenu: (item: object) => Promise<void>};
  expect(picker).toMatchObject({noPartnerItem: true, onlyDelivery: true});
  // The menu picker is a blank screen here, so the test chooses the dish through the callback in
  // its route parameters.
  await act(() => onSelectMenu({id: dish.id}));
  expect(openScreens()).toBe('main promotionList comboPromotionForm');

  // Adds the same drink twice, which a combo allows. The second round presses the other variant of
  // the button, which has the same test ID.
  for (const _ of [1, 2]) {
    await press('combo_addPartnerItem');
    await press(`selectPartnerMenu_item${drink.id}`);
  }
  // Indexes start at 0, so this removes the second drink and leaves the first.
  await press('combo_partnerItem1_remove');
  // Button 0 of the alert cancels. Button 1 carries the removal, which doesn't happen before it is
  // pressed.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  expect(combo()).toMatchObject({partnerMenu: [{id: drink.id}], error: {errNoMenu: false, errNoPartnerMenu: false}});

  await press('combo_next');
  expect(openScreens()).toContain('selfMenuPromotionForm1');
  // The combo keeps the ID of the dish, and its price contains the drink once, since the other one
  // was removed.
  expect(getState().ui.smpPromotionFormPage.menu).toMatchObject({
    id: dish.id,
    restaurantId: 1001,
    price: {exact: dish.price + drink.price},
  });
});

test('staff who open the menu picker again and go back return to the combo', async () => {
  // Puts a menu picker below the form. If the form's button returned to that one instead of
  // opening another, going back wouldn't lead to the combo.
  await act(async () => openRoute('selectMenu'));
  await open();
  await press('combo_selectItem');
  await act(async () => goBack());
  expect(openScreens()).toBe('main promotionList selectMenu comboPromotionForm');
});

test("while the partner's items on the menu are unknown, staff can't add new ones", async () => {
  // A server error counts as unavailable, so `usePartnerItems` throws it on, and the section
  // offers a retry in place of the button.
  backend.fail({operation: 'getPartnerMenuItemWithGroup', status: 500});
  await open();
  expect(screen.queryByTestId('combo_addPartnerItem')).toBeNull();
  fireEvent.press(screen.getByText(t('common.try_again')));
  await screen.findByTestId('combo_addPartnerItem');
});

test('if the menu has no items of the partner, staff can add quick menus, even after a combo with another partner', async () => {
  const [drink] = menuFor(backend.world, 1001).items;
  if (drink) drink.partnerItemId = '8101';
  await open();
  await press('header-back');
  // A refusal, unlike status 500, counts as an answer: the menu has no items of this partner, so
  // the button appears without a retry.
  backend.fail({operation: 'getPartnerMenuItemWithGroup', message: '404 Not found'});
  // The first visit loaded a drink of partner 81. The form selects items by partner ID, so that
  // drink must not make 82 look as if it had items, which would open the picker.
  await open('82');
  await press('combo_addPartnerItem');
  expect(openScreens()).toMatch(/addQuickMenu$/);
});

test("the button opens the partner's quick menus if the menu has none of its items", async () => {
  await open();
  await press('combo_addPartnerItem');
  expect(frontParams()).toEqual({popTo: 'comboPromotionForm'});
  await act(async () => openRoute('comboPromotionForm'));
  await press('header-back');
  // The back arrow resets the combo before it navigates, so no partner remains for a later visit.
  expect([openScreens(), combo().partnerConfig]).toEqual(['main promotionList', undefined]);
});

test('if staff leave the picker while the chosen dish loads, the combo form stays closed', async () => {
  await open();
  await press('combo_selectItem');
  const {onSelectMenu} = frontParams() as {onSelectMenu: (item: object) => Promise<void>};
  // Holds the answer back until `respond` is called, so that staff can leave while the dish is
  // still loading.
  const respond = backend.hold({operation: 'getMenuItemById'});
  // Not awaited here, because the promise can't settle before `respond` runs.
  const picking = onSelectMenu({id: menuFor(backend.world, 1001).items[0]?.id});
  await act(async () => openRoute('promotionList'));
  respond();
  await act(() => expect(picking).rejects.toThrow('Another page'));
  expect(openScreens()).toBe('main promotionList');
});

test('a form whose combo was created meanwhile goes to the promotion list', async () => {
  await open();
  // The reset removes the partner while the form is open, and without a partner the screen renders
  // a redirect.
  await act(async () => dispatch(actionsComboPromotionPage.resetComboPromotionPage()));
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
});

test('a link without a combo opens the promotion list', async () => {
  // No partner has been put into the store, so both screens have to send staff away.
  for (const name of ['comboPromotionForm', 'selectPartnerMenu']) {
    await act(async () => openRoute(name));
    await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  }
});
