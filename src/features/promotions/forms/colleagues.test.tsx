/*
 * Runs one scenario over a table of promotion forms: the form opens with a record from the store,
 * the same record then changes on the fake backend, and staff save. The store still holds the
 * older values at that moment, so a form that sent back its whole copy would undo the colleague's
 * change. The final check reads the backend, not the screen, and expects the fields of both sides
 * in one record. The table supplies the route, the params and both edits, and the single test at
 * the end does the steps in a fixed order.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {changeLanguage} from '@/i18n/i18n';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {menuFor} from '../../../../backend/world/menuChanges';
import {promotionsOf} from '../../../../backend/world/promotions';
import SmpPromotionDetail from '../list/screens/SmpPromotionDetail/SmpPromotionDetail';
import EditDiscountMenu from './screens/EditDiscountMenu/EditDiscountMenu';
import EditPromotion from './screens/EditPromotion/EditPromotion';
import MinimumPurchasePromotionEdit from './screens/MinimumPurchasePromotionEdit/MinimumPurchasePromotionEdit';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
// The three lists have to be in the store before a form opens, because the cases take their params
// from there.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'});
  await dispatch(actionsPromotion.getSMPPromotion());
  await dispatch(actionsPromotion.getRoamlyPromotion());
  await dispatch(actionsPromotion.getMinimumPurchasePromotionList());
  await renderNavigation({
    promotionList: blank,
    smpPromotionDetail: SmpPromotionDetail,
    editDiscountMenu: EditDiscountMenu,
    editPromotion: EditPromotion,
    minimumPurchasePromotionEdit: MinimumPurchasePromotionEdit,
    roamlyPromotionDetail: blank,
    noPermissionScreen: blank,
  });
});

/**
 * These are functions because the table below is built while the module loads, when the store
 * hasn't been filled yet. Each returns undefined if no record matches.
 */
const menuDiscount = () => getState().promotion.selfMenuPromotions.data.find(({quota}) => quota === 100);
const offer = () => getState().promotion.roamlyPromotions.items.find(({createdBy}) => createdBy === 'OMX');
const billDiscount = () => getState().promotion.minimumPurchasePromotions.data.find(({isEditable}) => isEditable);

/** Those of one kind on the server. */
const menuDiscounts = () => menuFor(backend.world, 1001).discounts;
const offers = () => promotionsOf(backend.world, 1001).delivery;
const billDiscounts = () => promotionsOf(backend.world, 1001).orderDiscounts;

const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);

/**
 * Without `edit`, the control named by `save` is a switch, and flipping it is both the edit and
 * the save.
 */
type Case = {
  route: string;
  params: () => object;
  id: () => unknown;
  there: () => {id: number}[];
  colleague: object;
  edit?: () => void;
  save: string;
  /**
   * Compared as a subset, so fields that aren't named here may have any value.
   */
  expected: object;
};

const cases: Record<string, Case> = {
  'a discount of a dish': {
    route: 'editDiscountMenu',
    params: () => ({promotion: menuDiscount()}),
    id: () => menuDiscount()?.id,
    there: menuDiscounts,
    colleague: {discountAmount: 20, enable: false},
    // Staff change the quota from 100 to 80. The amount 20 and `enable: false` come from the
    // colleague, and neither side touches `limitPerOrder`.
    edit: () => type('discount_quota_amount', '80'),
    save: 'editDiscount_save',
    expected: {discountAmount: 20, enable: false, quota: 80, limitPerOrder: 2},
  },
  'the switch of such a discount': {
    route: 'smpPromotionDetail',
    params: () => ({promotionDetail: menuDiscount()}),
    id: () => menuDiscount()?.id,
    there: menuDiscounts,
    colleague: {discountAmount: 20},
    save: 'promotion_isActiveSwitch',
    expected: {discountAmount: 20, enable: false},
  },
  'an offer on the delivery service': {
    route: 'editPromotion',
    params: () => ({edit: true, editData: offer()}),
    id: () => offer()?.id,
    there: offers,
    colleague: {detail: 'Only today', limitPerUser: 3, published: false},
    edit: () => type('promotion_name', 'Set of two'),
    save: 'promotion_createPromotionButton',
    expected: {title: 'Set of two', detail: 'Only today', limitPerUser: 3, published: false},
  },
  'a discount on orders': {
    route: 'minimumPurchasePromotionEdit',
    params: () => ({promotionDetail: billDiscount()}),
    // In the store, this kind carries its id as `promotionId`, while the record on the server has
    // it as `id`.
    id: () => billDiscount()?.promotionId,
    there: billDiscounts,
    colleague: {discount: 33, isOn: false},
    // The expected title mixes both sides, 450 from staff and 33 from the colleague, so it has to
    // be built from the merged values.
    edit: () => type('orderDiscount_minimum_field', '450'),
    save: 'orderDiscount_save',
    expected: {minimumAmount: 450, discount: 33, isOn: false, title: {en: 'Min. spend ฿450, Get ฿33 off'}},
  },
};

test.each(Object.entries(cases))('%s: what a colleague has changed meanwhile stays', async (_, form) => {
  const id = String(form.id());
  // Searches the server's list again on every call, so it also sees a record that a save has
  // replaced. Ids are compared as strings, since the two sides may type them differently. If
  // nothing matches, the empty object makes the final check fail.
  const held = () => form.there().find(promotion => String(promotion.id) === id) ?? {};
  await act(async () => openRoute(form.route, form.params()));
  await act(() => settled(backend, 20));
  // This has to come after the form has opened and its requests have settled. Otherwise the form
  // could load the colleague's values, and the test would prove nothing.
  Object.assign(held(), form.colleague);
  form.edit?.();
  const button = screen.getByTestId(form.save);
  if (form.edit) fireEvent.press(button);
  else fireEvent(button, 'valueChange');
  await act(() => settled(backend, 60));
  expect(held()).toMatchObject(form.expected);
});
