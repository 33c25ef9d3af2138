/*
 * Runs the form for counter promotions against the real store and a simulated backend, and checks
 * both what staff see and what the backend has stored in the end. Each test signs in afresh, opens
 * the screen through `open` with the permissions it needs, and fills the form by test id. The
 * cases cover the checks of the input, a failed photo upload, lost and dropped requests, and a
 * refused permission. The neighbouring screens are blank, so only their names in the navigation
 * stack matter.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {changeLanguage} from '@/i18n/i18n';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {promotionsOf} from '../../../../../../backend/world/promotions';
import CreatePromotionStoreFront from './CreatePromotionStoreFront';

const {dispatch, getState} = store;

runBackend();
// The tests look for English texts, such as the messages that begin with "*Please".
beforeAll(() => changeLanguage('en'));
beforeEach(() => startOverAt(backend, {email: 'owner@example.com'}));

/**
 * Writes the permissions into the query cache under the namespace of the current shop, so it must
 * run after the sign-in. Doing it before the screens are rendered means that the form meets them
 * from the start.
 */
async function open(permissions: Permission[]) {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  await dispatch(
    namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions),
  );
  await renderNavigation({
    promotionList: blank,
    createPromotionStoreFront: CreatePromotionStoreFront,
    selectMultipleMenu: blank,
    noPermissionScreen: blank,
  });
  await act(async () => openRoute('createPromotionStoreFront'));
  await act(() => settled(backend, 20));
}

// The icon of a radio button has the same test id as its row.
const press = (testID: string) =>
  act(async () => {
    const [row] = await screen.findAllByTestId(testID);
    if (row) fireEvent.press(row);
  });
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);

/**
 * The two prices differ on purpose: 100 at the counter and 120 otherwise. The amounts in the first
 * test show which one the form uses.
 */
const item = {id: '17', gid: '17', name: {primary: 'Rice'}, price: {exact: 120}, offlinePrice: {exact: 100}};

/**
 * The menu picker is a blank screen, so the test takes the `onSave` from its route params and
 * calls it as the picker would. It goes back only if `onSave` accepts the choice.
 */
async function chooseItem() {
  await press('eligibleMenu_select');
  const {onSave} = frontParams() as {onSave: (ids: string[], items: object[]) => boolean};
  await act(async () => void (onSave([item.id], [item]) && goBack()));
}

it('shows what is missing, and creates one promotion for the shop for which the form was opened', async () => {
  await open(['PROMOTION_EDIT']);
  // An untouched form lacks four things: the name, the target, the discount and the items.
  await press('storeFront_confirm');
  expect(screen.getAllByText(/^\*Please/)).toHaveLength(4);

  type('storeFront_name', 'Happy hour');
  await press('storeFront_PER_MENU');
  await press('discount_REPLACE');
  type('discount_REPLACE_amount', '59');
  await chooseItem();
  expect(screen.getByTestId('eligibleMenu_17')).toHaveTextContent('Rice฿59');
  await press('discount_AMOUNT');
  // One more than the counter price of 100, but less than 120, so the error proves that the
  // counter price is the limit.
  type('discount_AMOUNT_amount', '101');
  await press('storeFront_confirm');
  expect(screen.getByText('Discounted price must not be less than ฿0.')).toBeTruthy();

  // A bill has no price that could be replaced.
  await press('storeFront_PER_BILL');
  expect(screen.queryByTestId('discount_REPLACE')).toBeNull();
  await press('discount_PERCENTAGE');
  // A lone point is not an amount. Name, target and items are filled in by now, so the discount
  // gives the single message.
  type('discount_PERCENTAGE_amount', '.');
  await press('storeFront_confirm');
  expect(screen.getAllByText(/^\*Please/)).toHaveLength(1);
  type('discount_PERCENTAGE_amount', '250');
  type('discount_PERCENTAGE_amount', '12.5');
  // The discount applies to the bill, so the prices of the dishes stay.
  expect(screen.getByTestId('eligibleMenu_17')).toHaveTextContent('Rice฿100');

  // Switches the current shop to id 7 while the form is open. The promotion must still arrive at
  // shop 1001, as the last expectation checks.
  const shop = getState().restaurant.value;
  if (shop) await act(async () => void dispatch(eventRestaurant.setRestaurant({...shop, id: 7})));
  // Holds back the answer, so that the test can see the form while it saves, when the confirm
  // button must not be found.
  const respond = backend.hold({path: 'restaurants/*/offline-promotions'});
  await press('storeFront_confirm');
  expect(screen.queryByTestId('storeFront_confirm')).toBeNull();
  respond();
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  // Of the typed 12.5 only 12 is stored. No colour was chosen, so the first of `PROMOTION_COLORS`
  // is sent, without its first character.
  expect(promotionsOf(backend.world, 1001).counter).toEqual([
    expect.objectContaining({
      name: 'Happy hour',
      type: 'PER_BILL',
      discountType: 'PERCENTAGE',
      discountAmount: 12,
      color: '787F83ff',
      menuItemIds: ['17'],
      image: null,
    }),
  ]);
});

async function fillIn() {
  type('storeFront_name', 'Happy hour');
  await press('storeFront_PER_BILL');
  await press('discount_AMOUNT');
  type('discount_AMOUNT_amount', '20');
  await chooseItem();
  await press('promotionImage');
  await press('promotionImage_album');
}

it('keeps the input if the photo fails to upload, and uploads it with the next press', async () => {
  await open(['PROMOTION_EDIT']);
  await fillIn();

  // The upload comes before the creation, so its failure must leave the backend without a
  // promotion. The second press then needs no new input.
  backend.fail({path: 'photos', status: 500});
  await press('storeFront_confirm');
  await act(() => settled(backend, 20));
  expect(promotionsOf(backend.world, 1001).counter).toEqual([]);
  await press('storeFront_confirm');
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
  expect(promotionsOf(backend.world, 1001).counter[0]?.image?.id).toBeTruthy();
});

describe('after a lost response, a promotion', () => {
  const path = 'restaurants/1001/offline-promotions';
  const stored = () => promotionsOf(backend.world, 1001).counter;

  async function save() {
    await press('storeFront_confirm');
    await act(() => settled(backend, 60));
  }

  it.each<[string, () => unknown, object]>([
    ['saved again', () => {}, {discountAmount: 20}],
    ['corrected', () => type('discount_AMOUNT_amount', '30'), {discountAmount: 30}],
  ])('exists only once if it is %s, and the same one of a colleague stays', async (_, correct, expected) => {
    await open(['PROMOTION_EDIT']);
    await fillIn();
    // The backend stores the promotion but its answer gets lost: the form sees a failure although
    // one entry exists.
    backend.fail({path, lose: true});
    await save();
    expect(stored()).toHaveLength(1);
    const [promotion] = stored();
    // Adds a promotion that differs only in its id and its item. A retry that looked for equal
    // terms alone could take it for its own.
    if (promotion) stored().push({...promotion, id: 99_999, menuItemIds: ['18']});

    correct();
    await save();
    expect(openScreens()).toBe('main promotionList');
    // `toMatchObject` also compares the length of an array, so a duplicate would make this fail.
    expect(stored()).toMatchObject([expected, {id: 99_999, discountAmount: 20}]);
  });

  it('does not replace an older one with the same terms if its request never arrived', async () => {
    await open(['PROMOTION_EDIT']);
    await fillIn();
    await save();
    await act(async () => openRoute('createPromotionStoreFront'));
    await fillIn();
    // Here the request never reaches the backend, so the one stored entry is still the older
    // promotion. The retry must add a second one with 30 and leave the older one at 20.
    backend.fail({path, drop: true});
    await save();
    expect(stored()).toHaveLength(1);
    type('discount_AMOUNT_amount', '30');
    await save();
    expect(stored().map(({discountAmount}) => discountAmount)).toEqual([30, 20]);
  });
});

it('stays closed without the permission', async () => {
  await open([]);
  // The form is not in the stack: the page about the missing permission has taken its place.
  expect(openScreens()).toBe('main promotionList noPermissionScreen');
});
