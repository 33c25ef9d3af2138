/*
 * Runs the edit screen for discounts against the test backend, and compares what staff see with
 * what the backend has stored. Each test takes a promotion, opens the form with it as a route
 * parameter, changes fields and then saves or leaves. The first test and the one for bundles also
 * follow the new values back to the screens that staff came from. The rest cover unsaved input, a
 * second form above the first, and a link without a promotion.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {facts} from '@/device/facts';
import {changeLanguage, t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {menuFor} from '../../../../../../backend/world/menuChanges';
import BundlePromotionList from '../../../list/screens/BundlePromotionList/BundlePromotionList';
import SmpPromotionDetail from '../../../list/screens/SmpPromotionDetail/SmpPromotionDetail';
import SelfMenuPromotionForm1 from '../SelfMenuPromotionForm1/SelfMenuPromotionForm1';
import EditDiscountMenu from './EditDiscountMenu';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(async () => {
  await startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'});
  // Has to finish before the tests start, since they take their promotion from the store.
  await dispatch(actionsPromotion.getSMPPromotion());
  await renderNavigation({promotionList: blank, smpPromotionDetail: blank, editDiscountMenu: EditDiscountMenu});
});

/**
 * Waits for the button first, then lets the backend's answers arrive, so that the checks after it
 * see the result of the save.
 */
async function save() {
  fireEvent.press(await screen.findByTestId('editDiscount_save'));
  await act(() => settled(backend, 20));
}

test('after a save, the detail page shows the discount as the server has stored it', async () => {
  const promotion = getState().promotion.selfMenuPromotions.data.find(({quota}) => quota === 100);
  const menu = menuFor(backend.world, 1001);
  // Looks the discount up again on each call, in the backend's data rather than the app's, so it
  // shows what a save really changed.
  const stored = () => menu.discounts.find(({id}) => id === promotion?.id);
  // The detail page lies below the form, because the test ends by checking that the save has
  // updated its parameter.
  await act(async () => openRoute('smpPromotionDetail', {promotionDetail: promotion}));
  await act(async () => openRoute('editDiscountMenu', {promotion}));

  // Meanwhile, the price of the item has fallen below the discount.
  const item = menu.items.find(({id}) => id === stored()?.itemId);
  if (!item) throw new Error('The discount has no item');
  const {price} = item;
  // The form was opened before this change, so the error expected below depends on the price that
  // the backend has now: 5 is less than the discount of 9.
  Object.assign(item, {price: 5, selfPickupPrice: null});
  fireEvent.press(screen.getByText(t('promotion.form1.discount_amount')));
  fireEvent.changeText(screen.getByTestId('discount_amount_field'), '9');
  await save();
  expect(screen.getByText(t('promotion.discountPriceError'))).toBeTruthy();

  // The form has unsaved input, so it asks before it closes.
  await act(async () => openRoute('promotionList'));
  // The refused save left the input unsaved, so the attempt to leave must not close the form.
  expect(openScreens()).toContain('editDiscountMenu');

  // With the old price back, the discount of 9 fits again, and the same form can be saved without
  // reopening it.
  item.price = price;
  fireEvent.changeText(screen.getByTestId('discount_quota_amount'), '80');
  await save();
  // No step enters the limit of 2 for each order. It shows that a save keeps the fields that staff
  // didn't touch.
  expect(stored()).toMatchObject({discountType: 'AMOUNT', discountAmount: 9, quota: 80, limitPerOrder: 2});
  expect(screen.queryByText(t('promotion.discountPriceError'))).toBeNull();
  // The form closes after the first button of the alert is pressed, so the stack is checked after
  // that.
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  await waitFor(() => expect(openScreens()).toBe('main promotionList smpPromotionDetail'));
  // The page was opened with the old promotion. Its parameter must now have the amount of 9.
  expect(frontParams()).toMatchObject({promotionDetail: {id: promotion?.id, discountAmount: 9}});
});

test('picking the same end date again is no unsaved input, but removing the end date is', async () => {
  // The test needs the date picker of iOS with its done button. The system is restored right after
  // that press, so the remaining steps run as usual.
  const system = jest.replaceProperty(facts, 'os', 'ios');
  const promotion = getState().promotion.selfMenuPromotions.data.find(({quota}) => quota === 100);
  const open = () => act(async () => openRoute('editDiscountMenu', {promotion}));
  await open();
  fireEvent.press(screen.getByTestId('discount_endDate'));
  // Confirms the picker without moving it, which sets the date that was already there.
  fireEvent.press(screen.getByTestId('datePickerIos_done'));
  system.restore();
  await act(async () => goBack());
  // The form closed without a question, so the same date didn't count as a change.
  expect(openScreens()).toBe('main promotionList');
  await open();
  fireEvent(screen.getByTestId('discount_noEndDate'), 'valueChange', true);
  await act(async () => goBack());
  // The form is still open, because the removed end date does count as unsaved input.
  expect(openScreens()).toBe('main promotionList editDiscountMenu');
});

test('a discount keeps its end date and its limits while another form is open above it', async () => {
  // Replaces the screens from `beforeEach`, since this test needs the second form to be real: a
  // blank one couldn't disturb the first.
  await renderNavigation({
    promotionList: blank,
    editDiscountMenu: EditDiscountMenu,
    selfMenuPromotionForm1: SelfMenuPromotionForm1,
  });
  const promotion = getState().promotion.selfMenuPromotions.data.find(({quota}) => quota === 100);
  const stored = () => menuFor(backend.world, 1001).discounts.find(({id}) => id === promotion?.id);
  // Read before the forms open, so it is the date from before the save.
  const {endDate} = stored() ?? {};
  await act(async () => openRoute('editDiscountMenu', {promotion}));

  // The other form has a discount without an end.
  const menu = await dispatch(actionsMenu.getSingleMenuItemById(String(promotion?.menuItemId), 1001));
  // The other form takes its item from the store, so the item has to be there before the route
  // opens.
  dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu}));
  await act(async () => openRoute('selfMenuPromotionForm1'));
  // Skips the question about unsaved input, which could otherwise keep the upper form open.
  await act(async () => runWithoutUnsavedCheck(goBack));

  // Only the amount changes. The end date and limits in the save must come from this form, so a
  // value left over from the other one would show up below.
  fireEvent.changeText(screen.getByTestId('discount_amount_field'), '9');
  await save();
  // Without an end date at the start, the comparison that follows would prove nothing.
  expect(endDate).toBeTruthy();
  expect(stored()).toMatchObject({discountAmount: 9, quota: 100, limitPerOrder: 2, endDate});
});

test('the discount of a bundle can be changed from the list of bundles, which then shows the new price', async () => {
  // Uses the real list and detail page, because the test walks through both to reach the form.
  await renderNavigation({
    bundlePromotionList: BundlePromotionList,
    smpPromotionDetail: SmpPromotionDetail,
    editDiscountMenu: EditDiscountMenu,
  });
  const stored = () => menuFor(backend.world, 1001).discounts.find(({isBundle}) => isBundle);
  await act(async () => openRoute('bundlePromotionList'));
  fireEvent.press(await screen.findByTestId(`promotionItem_${stored()?.id}`));
  fireEvent.press(await screen.findByTestId('promotionDetail_editButton'));
  fireEvent.changeText(await screen.findByTestId('discount_amount_field'), '25');
  await save();
  // Compares the title of the alert together with the stored bundle, which must still be a bundle
  // without an end after the change.
  expect([getState().customAlert.title, stored()]).toEqual([
    t('common.saved'),
    expect.objectContaining({discountAmount: 25, isBundle: true, endDate: null}),
  ]);
  await act(async () => openRoute('bundlePromotionList'));
  // `findAllByText` rejects if the text doesn't appear in time, so the list must show the price
  // with the new discount of 25.
  expect(await screen.findAllByText('฿85')).toBeTruthy();
});

test('a link without a promotion opens the promotion list', async () => {
  // The parameter is a text instead of a promotion, so the screen has nothing to edit and must
  // redirect.
  await act(async () => openRoute('editDiscountMenu', {promotion: 'x'}));
  expect(openScreens()).toBe('main promotionList');
});
