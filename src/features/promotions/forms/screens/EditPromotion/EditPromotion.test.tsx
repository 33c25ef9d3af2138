/*
 * Runs the promotion form and the options screen against a simulated backend with the app's real
 * store and navigation. Each test starts from a fresh session, opens a route with chosen
 * permissions, and then checks the open screens, the alert in the store and the backend's own
 * records. Much of it concerns saves that go wrong or overlap: a double press, a lost response, a
 * server error, or a photo that is still uploading.
 */
import {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {changeLanguage} from '@/i18n/i18n';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {promotionsOf} from '../../../../../../backend/world/promotions';
import RoamlyPromotionOption from '../RoamlyPromotionOption/RoamlyPromotionOption';
import EditPromotion from './EditPromotion';

const {dispatch, getState} = store;

runBackend();
// The tests compare English texts, such as alert titles.
beforeAll(() => changeLanguage('en'));
// Loads the promotions into the store after the reset, because several tests take their `editData`
// from there.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'});
  await dispatch(actionsPromotion.getRoamlyPromotion());
});

/**
 * Reads the backend's own list anew on each call. It isn't a copy: adding to it changes what the
 * backend returns.
 */
const delivery = () => promotionsOf(backend.world, 1001).delivery;

/**
 * The permissions must be in the query cache before the route opens, since the screens decide by
 * them whether to show. Tests that name none may edit promotions.
 */
async function open(route: string, params: object = {}, permissions: Permission[] = ['PROMOTION_EDIT']) {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  await dispatch(
    namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions),
  );
  // Screens that matter only as destinations are blank.
  await renderNavigation({
    promotionList: blank,
    roamlyPromotionDetail: blank,
    editPromotion: EditPromotion,
    roamlyPromotionOption: RoamlyPromotionOption,
    noPermissionScreen: blank,
  });
  await act(async () => openRoute(route, params));
  await act(() => settled(backend, 20));
}

const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
/**
 * Calls the handler from the store, because the alert itself isn't looked up on screen. A missing
 * button does nothing, so a wrong index shows up only in later checks.
 */
const pressAlertButton = (index: number) => act(async () => void getState().customAlert.buttons?.[index]?.onPress?.());

/**
 * Needs an open, empty form and leaves it ready to save, photo included.
 */
async function fillIn() {
  const event = {nativeEvent: {timestamp: 0, utcOffset: 0}};
  // Replaces the native date picker with one that at once confirms the day it was opened with.
  jest
    .spyOn(DateTimePickerAndroid, 'open')
    .mockImplementation(({value, onValueChange}) => onValueChange?.(event, value));
  type('promotion_name', 'Set of two');
  type('promotion_discountPrice', '45.50');
  type('promotion_normalPrice', '100');
  await press('promotion_photo');
  // Lets the photo upload finish before the dates are picked.
  await act(() => settled(backend, 20));
  await press('pickStartDate');
  await press('pickEndDate');
}

// The first press, on an empty form, must only report what is missing.
it('creates only one promotion after a double press', async () => {
  await open('editPromotion');
  await press('promotion_createPromotionButton');
  expect(getState().customAlert.title).toBe('Incomplete field');
  expect(screen.getByText(/Photo required/)).toBeTruthy();

  await fillIn();
  const save = screen.getByTestId('promotion_createPromotionButton');
  // Holds the response back so that the second press comes while the first save is still running.
  const respond = backend.hold({operation: 'createSelfPromotion'});
  await act(async () => void fireEvent.press(save));
  await act(async () => void fireEvent.press(save));
  respond();
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  // Exactly one record must match. The typed "45.50" arrives as the number 45.5.
  const created = delivery().filter(({title}) => title === 'Set of two');
  expect(created).toEqual([expect.objectContaining({unitPrice: 45.5, fullPrice: 100})]);
  expect(frontParams()).toEqual({promotionType: 'ROAMLY', tab: 'ACTIVE'});
});

// Each row gives what staff do before the second save and how their promotion must look
// afterwards. The first save has already reached the backend in each case.
it.each<[string, () => unknown, object]>([
  ['saved again', () => {}, {unitPrice: 45.5, published: false}],
  ['corrected', () => type('promotion_discountPrice', '50'), {unitPrice: 50, published: false}],
  ['switched on', () => press('promotion_active'), {unitPrice: 45.5, published: true}],
])('a promotion that is %s after a lost response exists only once', async (_, correct, expected) => {
  const created = () => delivery().filter(({title}) => title === 'Set of two');
  await open('editPromotion');
  await fillIn();
  // Switches the new promotion off. In the last row, a second press switches it on again.
  await press('promotion_active');
  // The backend creates the promotion, but the app doesn't get the response, so the form can't
  // know that it exists.
  backend.fail({operation: 'createSelfPromotion', lose: true});
  await press('promotion_createPromotionButton');
  await act(() => settled(backend, 60));
  expect(created()).toHaveLength(1);
  // A colleague has created the same promotion.
  const [promotion] = created();
  // The copy goes to the front of the list and differs in its id and quota. A retry that took the
  // first promotion with the same title would change the colleague's.
  if (promotion) delivery().unshift({...promotion, id: 99_999, quota: 5});

  await correct();
  await press('promotion_createPromotionButton');
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  // The copy keeps 45.5 and `published: true`, the state right after the lost response. The
  // staff's own promotion must follow the form instead, for example with 50 and `published: false`
  // after the correction.
  expect(created()).toMatchObject([{id: 99_999, unitPrice: 45.5, published: true}, expected]);
});

// Unlike the cases above, the second attempt comes from a newly opened form, so nothing kept
// inside the first form can prevent the duplicate.
it('a promotion that staff type again in a new form after a lost response exists only once', async () => {
  await open('editPromotion');
  await fillIn();
  backend.fail({operation: 'createSelfPromotion', lose: true});
  await press('promotion_createPromotionButton');
  await act(() => settled(backend, 60));
  await act(async () => openRoute('promotionList'));
  // The unsaved form asks before it closes, and the second button leaves it.
  await pressAlertButton(1);
  await act(async () => openRoute('editPromotion', {}));
  await fillIn();
  await press('promotion_createPromotionButton');
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  expect(delivery().filter(({title}) => title === 'Set of two')).toHaveLength(1);
});

it('saves a change and shows it on the detail page; after a failure, the form still asks before it closes', async () => {
  const editData = getState().promotion.roamlyPromotions.items.find(({title}) => title === 'ชุดสุดคุ้ม 22');
  // The store keeps ids as strings and the backend as numbers, hence the conversion.
  const stored = () => delivery().find(({id}) => String(id) === editData?.id);
  await open('roamlyPromotionDetail', {promotionDetail: editData});
  await act(async () => openRoute('editPromotion', {edit: true, editData}));
  type('promotion_name', 'Changed');
  await press('promotion_active');

  // The fault lasts until `endFault` is called, so the save fails however often it is sent.
  const endFault = backend.fail({operation: 'updateSelfPromotion', status: 500});
  await press('promotion_createPromotionButton');
  expect(getState().customAlert.title).toBe('Set Promotion as Active ?');
  // The first button saves the promotion switched off, as `published: false` shows at the end.
  await pressAlertButton(0);
  await act(() => settled(backend, 20));
  // Tries to leave after the failed save. The form must stay open, since the changes aren't
  // stored.
  await act(async () => openRoute('promotionList'));
  expect(openScreens()).toContain('editPromotion');
  endFault();

  await press('promotion_createPromotionButton');
  await pressAlertButton(0);
  await act(() => settled(backend, 20));
  expect(stored()).toMatchObject({title: 'Changed', published: false});
  // This is a later alert, shown after the successful save. Its first button leads to the detail
  // page.
  await pressAlertButton(0);
  await waitFor(() => expect(openScreens()).toBe('main promotionList roamlyPromotionDetail'));
  // The detail page was opened with the old promotion, so its params must have been replaced.
  expect(frontParams()).toMatchObject({promotionDetail: {title: 'Changed', status: 'UNAVAILABLE'}});
});

// The counterpart of the test above: a failed save alone must not make an untouched form count as
// changed.
it('closes without asking after a failure if staff have changed nothing', async () => {
  const editData = getState().promotion.roamlyPromotions.items.find(({title}) => title === 'ชุดสุดคุ้ม 22');
  await open('editPromotion', {edit: true, editData});
  const endFault = backend.fail({operation: 'updateSelfPromotion', status: 500});
  await press('promotion_createPromotionButton');
  await pressAlertButton(0);
  await act(() => settled(backend, 20));
  endFault();
  await act(async () => openRoute('promotionList'));
  expect(openScreens()).toBe('main promotionList');
});

// The options screen needs `PROMOTION_UPDATE_STATUS`, so the right to edit promotions isn't enough
// for it.
test.each([
  ['editPromotion', {}, []],
  ['roamlyPromotionOption', {promotionId: '1'}, ['PROMOTION_EDIT']],
] satisfies [string, object, Permission[]][])(
  '%s stays closed without the permission',
  async (route, params, permissions) => {
    await open(route, params, permissions);
    expect(openScreens()).toBe('main promotionList noPermissionScreen');
  },
);

test.each(['editPromotion', 'roamlyPromotionOption'])(
  '%s without its promotion opens the promotion list',
  async route => {
    // Both permissions are granted, so only the missing promotion can be what sends staff back to
    // the list.
    await open(route, {edit: true}, ['PROMOTION_EDIT', 'PROMOTION_UPDATE_STATUS']);
    expect(openScreens()).toBe('main promotionList');
  },
);

it('marks a choice of a promotion as sold out', async () => {
  const promotion = delivery().find(({options}) => options.length > 0);
  const choice = promotion?.options[0]?.choices[0];
  const name = choice?.name.primary;
  // The route carries only an id, so the options are loaded into the store before the screen
  // opens.
  await dispatch(actionsPromotion.getRoamlyPromotionOptions(String(promotion?.id)));
  await open('roamlyPromotionOption', {promotionId: String(promotion?.id)}, ['PROMOTION_UPDATE_STATUS']);
  expect(screen.getByTestId(`optionValueStatus_${name}`)).toHaveTextContent('Available');
  fireEvent(screen.getByTestId(`optionValueToggleStatus_${name}`), 'valueChange', false);
  await waitFor(() => expect(screen.getByTestId(`optionValueStatus_${name}`)).toHaveTextContent('Suspended'));
  // `choice` is the backend's own object, so this checks what was stored and not only what the
  // screen shows.
  expect(choice?.outOfStock).toBe(true);
});

// `fillIn` has already uploaded one photo. The second press on the photo starts another upload,
// which is held back.
it('a photo that is uploading counts as present, and the promotion is created after the upload', async () => {
  await open('editPromotion');
  await fillIn();
  const count = delivery().length;
  const photoBefore = screen.getByTestId('promotion_photo');
  const respond = backend.hold({operation: 'uploadPhoto'});
  await act(async () => void fireEvent.press(photoBefore));
  await press('promotion_createPromotionButton');
  // No alert means that the photo wasn't reported as missing, and the unchanged count means that
  // the save is still waiting.
  expect([getState().customAlert, delivery().length]).toEqual([{}, count]);
  respond();
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  expect(delivery()).toHaveLength(count + 1);
});

// The question must come while the upload is still held, not after it.
it('staff decide whether to switch a promotion on before its photo has uploaded', async () => {
  const editData = getState().promotion.roamlyPromotions.items.find(({title}) => title === 'ชุดสุดคุ้ม 22');
  const stored = () => delivery().find(({id}) => String(id) === editData?.id);
  await open('editPromotion', {edit: true, editData});
  await press('promotion_active');
  const respond = backend.hold({operation: 'uploadPhoto'});
  await press('promotion_photo');
  await press('promotion_createPromotionButton');
  expect(getState().customAlert.title).toBe('Set Promotion as Active ?');
  // Typed after the press on save, yet it must be part of what is stored in the end.
  type('promotion_name', 'Changed');
  respond();
  await act(() => settled(backend, 20));
  // The finished upload alone must not save anything while the question is unanswered.
  expect(stored()?.title).not.toBe('Changed');
  // The second button saves the promotion switched on.
  await pressAlertButton(1);
  await act(() => settled(backend, 20));
  expect(stored()).toMatchObject({title: 'Changed', published: true});
});
