/*
 * Tests what a save does when the record on the fake backend no longer matches what the form was
 * opened with. Changes to different fields are merged, a change to the same field brings an alert
 * first, and a save whose response got lost must not be mistaken for a colleague's change. Most
 * tests take a form from the shared table, open it with `open`, alter the record on the backend
 * directly, and press save. They then check the record there, often together with the title of the
 * alert. The store is filled before each test, since the forms get their params from it.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {changeLanguage, t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsAlert} from '@/store/operations/alert';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import type {Fault} from '../../../../backend/server/faults';
import {menuFor} from '../../../../backend/world/menuChanges';
import {promotionsOf} from '../../../../backend/world/promotions';
import SmpPromotionDetail from '../list/screens/SmpPromotionDetail/SmpPromotionDetail';
import EditDiscountMenu from './screens/EditDiscountMenu/EditDiscountMenu';
import EditPromotion from './screens/EditPromotion/EditPromotion';
import MinimumPurchasePromotionEdit from './screens/MinimumPurchasePromotionEdit/MinimumPurchasePromotionEdit';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
// Every test starts from a fresh session, so changes to the backend's records don't leak into the
// next one. The lists are loaded before any form opens, because the table reads its params from
// the store.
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
 * Functions, not values: the table is built before the store has data, and a test needs the state
 * of the moment at which it opens a form.
 */
const menuDiscount = () => getState().promotion.selfMenuPromotions.data.find(({quota}) => quota === 100);
const offer = () => getState().promotion.roamlyPromotions.items.find(({createdBy}) => createdBy === 'OMX');
const billDiscount = () => getState().promotion.minimumPurchasePromotions.data.find(({isEditable}) => isEditable);

/** The records on the server. */
const menuDiscounts = () => menuFor(backend.world, 1001).discounts;
const offers = () => promotionsOf(backend.world, 1001).delivery;
const billDiscounts = () => promotionsOf(backend.world, 1001).orderDiscounts;

const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);

/**
 * `id` reads from the store and `records` from the server, so a test can find the server's
 * counterpart of the record in the form. Without `edit`, the control named by `save` is a switch
 * that saves when flipped.
 */
type Case = {
  route: string;
  params: () => object;
  id: () => unknown;
  records: () => {id: number}[];
  colleagueChange: object;
  /** A list in which the record could be, but isn't. Its request fails. */
  listFault?: Fault;
  edit?: () => void;
  save: string;
  expected: object;
};

const cases: Record<string, Case> = {
  'a discount on a menu item': {
    route: 'editDiscountMenu',
    params: () => ({promotion: menuDiscount()}),
    id: () => menuDiscount()?.id,
    records: menuDiscounts,
    colleagueChange: {discountAmount: 20, enable: false},
    listFault: {path: 'restaurants/1001/self-menu-promotions'},
    // The merged record takes the quota of 80 from staff, and the amount of 20 and `enable: false`
    // from the colleague.
    edit: () => type('discount_quota_amount', '80'),
    save: 'editDiscount_save',
    expected: {discountAmount: 20, enable: false, quota: 80, limitPerOrder: 2},
  },
  'the switch of a discount on a menu item': {
    route: 'smpPromotionDetail',
    params: () => ({promotionDetail: menuDiscount()}),
    id: () => menuDiscount()?.id,
    records: menuDiscounts,
    colleagueChange: {discountAmount: 20},
    save: 'promotion_isActiveSwitch',
    expected: {discountAmount: 20, enable: false},
  },
  'a promotion on the delivery service': {
    route: 'editPromotion',
    params: () => ({edit: true, editData: offer()}),
    id: () => offer()?.id,
    records: offers,
    colleagueChange: {detail: 'Only today', limitPerUser: 3, published: false},
    listFault: {operation: 'getRoamlyPromotions'},
    edit: () => type('promotion_name', 'Set of two'),
    save: 'promotion_createPromotionButton',
    expected: {title: 'Set of two', detail: 'Only today', limitPerUser: 3, published: false},
  },
  'an order discount': {
    route: 'minimumPurchasePromotionEdit',
    params: () => ({promotionDetail: billDiscount()}),
    // The store names this id `promotionId`, the server's record `id`.
    id: () => billDiscount()?.promotionId,
    records: billDiscounts,
    colleagueChange: {timePeriods: [{begin: '10:00:00', end: '12:00:00'}], isOn: false},
    listFault: {operation: 'getMinimumPurchasePromotion'},
    edit: () => type('orderDiscount_minimum_field', '450'),
    save: 'orderDiscount_save',
    expected: {minimumAmount: 450, timePeriods: [{begin: '10:00:00', end: '12:00:00'}], isOn: false},
  },
};

/**
 * The fields that `open` needs, without the edits. A test can thus reuse a case with another route
 * or other params.
 */
type Form = Pick<Case, 'route' | 'params' | 'id' | 'records' | 'save'>;

/** Opens the form. Returns a function that returns the record on the server. */
async function open(form: Form) {
  // Read before the form opens, so that the function returned below keeps pointing at the same
  // record, whatever the store holds later.
  const id = String(form.id());
  await act(async () => openRoute(form.route, form.params()));
  await act(() => settled(backend, 20));
  // Looks the record up on each call, so callers see the state after a save. The empty object for
  // a missing record makes later expectations fail instead of throwing here.
  return () => form.records().find(promotion => String(promotion.id) === id) ?? {};
}

const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await act(() => settled(backend, 60));
};

test.each(Object.entries(cases))(
  '%s: a save keeps the changes that a colleague has made meanwhile',
  async (_, form) => {
    const stored = await open(form);
    Object.assign(stored(), form.colleagueChange);
    // Set after the form has opened, so that the failure hits a request of the save. The save is
    // expected to come through all the same.
    if (form.listFault) backend.fail({...form.listFault, status: 500});
    form.edit?.();
    const button = screen.getByTestId(form.save);
    if (form.edit) fireEvent.press(button);
    else fireEvent(button, 'valueChange');
    await act(() => settled(backend, 60));
    expect(stored()).toMatchObject(form.expected);
  },
);

/**
 * Here the colleague touches the value that staff type. In the first case, the colleague switches
 * to 10 percent and staff type 50. The first save leaves the 10 percent alone, and the second
 * stores a fixed discount of 50 with `percentageAmount` back at 0. So the type and the amount are
 * overwritten together, although staff typed just the amount.
 */
const clashes: [name: string, colleagueChange: object, field: string, typed: string, expected: object][] = [
  [
    'an order discount',
    {discountType: 'RATIO_DISCOUNT', percentageAmount: 10, discount: 0},
    'orderDiscount_discount',
    '50',
    {discountType: 'FIXED_DISCOUNT', percentageAmount: 0, discount: 50},
  ],
  [
    'a discount on a menu item',
    {discountType: 'AMOUNT', discountAmount: 12},
    'discount_percentage_field',
    '9',
    {discountType: 'PERCENTAGE', discountAmount: 9},
  ],
  [
    'a promotion on the delivery service',
    {fullPrice: 30, unitPrice: 20},
    'promotion_discountPrice',
    '50',
    {fullPrice: expect.any(Number), unitPrice: 50},
  ],
];

test.each(clashes)(
  '%s: if a colleague has changed the same field, staff see an alert, and the next save overwrites it',
  async (name, colleagueChange, field, typed, expected) => {
    const form = cases[name] as Case;
    const stored = await open(form);
    Object.assign(stored(), colleagueChange);
    type(field, typed);
    await press(form.save);
    // Title and record are compared in one expectation, so a failure shows both at once.
    expect([getState().customAlert.title, stored()]).toEqual([
      t('error.changed.title'),
      expect.objectContaining(colleagueChange),
    ]);
    // Nothing is typed in between: pressing save again after the alert is what confirms the
    // overwrite.
    await press(form.save);
    expect([getState().customAlert.title, stored()]).toEqual([t('common.saved'), expect.objectContaining(expected)]);
  },
);

/** Saves the form, but the response gets lost. */
async function saveWithLostResponse(request: Fault, save: string) {
  // The request still takes effect on the server; `lose` drops just the answer. The tests below
  // rely on this when they find the typed value in the record.
  backend.fail({...request, lose: true});
  await press(save);
  await waitFor(() => expect(getState().errorPopup.apiError).toBeTruthy());
  // Clears the error, so that the wait in the next round can't be satisfied by the popup of this
  // one.
  act(() => dispatch(actionsErrorPopup.resetApiError()));
  await act(() => settled(backend, 60));
}

/**
 * `field` is the test ID of the input, and `savedField` the key of the same value in the server's
 * record.
 */
const lostResponses: [name: string, request: Fault, field: string, savedField: string][] = [
  ['an order discount', {operation: 'minimumPurchasePromotionsUpdate'}, 'orderDiscount_minimum_field', 'minimumAmount'],
  ['a discount on a menu item', {path: 'restaurants/1001/self-menu-promotions/*'}, 'discount_quota_amount', 'quota'],
  ['a promotion on the delivery service', {operation: 'updateSelfPromotion'}, 'promotion_name', 'title'],
];

test.each(lostResponses)(
  '%s: after lost responses, staff can still restore the old value',
  async (name, request, field, savedField) => {
    const form = cases[name] as Case;
    const stored = await open(form);
    const before = screen.getByTestId(field).props.value;
    const storedValue = () => Object.entries(stored()).find(([key]) => key === savedField)?.[1];
    // The last value is the one the form opened with. The server holds 778 by then, so a form that
    // compared with its opening values alone would see no change and send nothing.
    for (const typed of ['777', '778', before]) {
      type(field, typed);
      await saveWithLostResponse(request, form.save);
      // An undefined title means that no alert came up: the form's own earlier save, of which it
      // got no answer, isn't reported as a colleague's change. The stored value becomes a string,
      // because the input holds text.
      expect([getState().customAlert.title, String(storedValue())]).toEqual([undefined, typed]);
    }
    // This save gets its answer, so the confirmation finally appears.
    await press(form.save);
    expect(getState().customAlert.title).toBe(t('common.saved'));
  },
);

test('a discount on a menu item is not saved if its record fails to load, and the user sees the failure', async () => {
  const form = cases['a discount on a menu item'] as Case;
  const stored = await open(form);
  type('discount_quota_amount', '80');
  // Without the current record there is nothing to compare or merge with, so the quota has to stay
  // at 100 instead of becoming 80.
  backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 500, times: 3});
  await press(form.save);
  expect([getState().errorPopup.apiError?.code, stored()]).toEqual(['500', expect.objectContaining({quota: 100})]);
});

test("after the alert about a colleague's change, the next change of the colleague shows another one", async () => {
  const form = cases['an order discount'] as Case;
  const stored = await open(form);
  type('orderDiscount_discount', '50');
  for (const discount of [70, 80]) {
    // Removes the alert of the previous round. Otherwise its title would still be in the state,
    // and the check would pass even if no new alert came up.
    act(() => dispatch(actionsAlert.resetCustomAlert()));
    Object.assign(stored(), {discount});
    await press(form.save);
    expect([getState().customAlert.title, stored()]).toEqual([
      t('error.changed.title'),
      expect.objectContaining({discount}),
    ]);
  }
  // The colleague has changed nothing since the alert about 80, so this save goes through and
  // stores 50.
  await press(form.save);
  expect(stored()).toMatchObject({discount: 50});
});

test('a form that staff left after the alert, and opened again, keeps the changes of the colleague', async () => {
  // Opens the detail screen instead of the form, so that the form can be left and entered again
  // from there.
  const stored = await open({
    ...(cases['a discount on a menu item'] as Case),
    route: 'smpPromotionDetail',
    params: () => ({promotionDetail: menuDiscount()}),
  });
  await press('promotionDetail_editButton');
  type('discount_quota_amount', '80');
  Object.assign(stored(), {quota: 90});
  await press('editDiscount_save');
  expect(getState().customAlert.title).toBe(t('error.changed.title'));
  await act(async () => goBack());
  // Presses the second button of the alert that is in the state after going back. If there were
  // none, the optional calls would do nothing.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  await press('promotionDetail_editButton');
  type('discount_percentage_field', '7');
  await press('editDiscount_save');
  // The quota of 80 was given up with the first form. The second one starts from the colleague's
  // 90 and adds the 7 percent.
  expect(stored()).toMatchObject({quota: 90, discountAmount: 7});
});

test("after the alert about a colleague's change, staff can restore the old value", async () => {
  const form = cases['an order discount'] as Case;
  const stored = await open(form);
  const before = screen.getByTestId('orderDiscount_discount').props.value;
  Object.assign(stored(), {discount: 70});
  type('orderDiscount_discount', '50');
  await press(form.save);
  expect(getState().customAlert.title).toBe(t('error.changed.title'));
  // Staff return to the value the form opened with. It equals the form's starting point but not
  // the 70 on the server, so it still has to be sent.
  type('orderDiscount_discount', before);
  await press(form.save);
  expect(stored()).toMatchObject({discount: Number(before)});
});
