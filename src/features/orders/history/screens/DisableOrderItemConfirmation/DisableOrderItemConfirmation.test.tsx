/*
 * Tests the sold-out page against the real store and a simulated backend. A test first puts an
 * order into the store, then opens the page, works the switches, and checks both the screen and
 * the backend's menu. The order of these steps matters, because the page closes itself if it finds
 * no order. Changes reach the backend after a delay, so they are awaited with `waitFor`.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {i18n, t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {customerOrders, type Entry} from '../../../../../../backend/world/orders';
import {promotionsOf} from '../../../../../../backend/world/promotions';
import DisableOrderItemConfirmation from './DisableOrderItemConfirmation';

const {dispatch, getState} = store;

runBackend();
// `void` keeps the assigned text from becoming the return value of the hook.
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(() => startOverAt(backend, {email: 'owner@example.com'}));

/**
 * Looked up at each call, so a test reads the world that is current after a restart. The empty
 * fallback makes a missing menu end in the error of `cancelOrderOf`.
 */
const menu = () => backend.world.menus.get(1001) ?? {items: [], options: []};
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Sends no value, since the handler of a row takes none and works from the state it has.
 */
const turn = async (testID: string) => fireEvent(await screen.findByTestId(testID), 'valueChange');
/**
 * The confirm button carries this text when nothing is sold out, so its absence stands for a
 * sold-out item. It is absent before the button shows as well, so the tests wait for a row first.
 */
const isSomethingOff = () => screen.queryByText(t('order.nothingSoldOut')) === null;

/**
 * `home` and `order` are blank screens, there so that closing and confirming have somewhere to go.
 */
async function open() {
  await renderNavigation({home: blank, disableOrderItemConfirmation: DisableOrderItemConfirmation, order: blank});
  act(() => openRoute('disableOrderItemConfirmation'));
}

async function askAbout(orderId = 0) {
  const order = await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId: 1001}));
  // The page reads the order from this slice, so this must happen before `open`. No order is
  // stored as null.
  dispatch(eventDisableOrderItemConfirmation.setOutOfStockOrder(order ?? null));
}

/** Cancels an order. Each argument adds a dish with this choice (an index) of its first option. */
async function cancelOrderOf(...choices: number[]) {
  // Dishes without options are left out, and the position of an argument picks the dish. (0, 1)
  // means the first such dish with its first choice and the second dish with its second choice.
  const dishes = menu().items.filter(({optionIds}) => optionIds.length > 0);
  const entries = choices.map((choice, index): Entry => {
    const dish = dishes[index];
    const option = menu().options.find(({id}) => id === dish?.optionIds[0]);
    const value = option?.values[choice];
    // Stops with a clear message instead of letting a test go on with fewer dishes than it asked
    // for.
    if (!dish || !option || !value) throw new Error('The menu is too small');
    return {
      itemId: dish.id,
      name: dish.name.primary,
      quantity: 1,
      memo: '',
      basePrice: dish.price,
      options: [
        {
          code: option.code,
          name: option.name.primary,
          choices: [{id: value.id, code: value.code, name: value.name.primary, price: 0}],
        },
      ],
    };
  });
  // The order is created in the backend first, then fetched by its id through the same action that
  // the app uses.
  await askAbout(customerOrders(backend.world, {businessId: 1001, entries}).id);
  return entries;
}

it('staff can switch off the dishes of an order, and the choices of each dish', async () => {
  const [gone, dish] = await cancelOrderOf(0, 1);
  // Takes the first dish off the menu after it was ordered, so the order names a dish that can no
  // longer be switched.
  menu().items = menu().items.filter(({id}) => id !== gone?.itemId);
  await open();
  const choice = dish?.options[0]?.choices[0]?.id;
  await turn(`disableOrderItem_choice${choice}`);
  // `getByTestId` throws on more than one match, so this also proves that the removed dish has
  // left no choice on the page.
  expect(screen.getByTestId(/^disableOrderItem_choice/)).not.toBeVisible();
  await press('optionStatus_soldOut');
  // A function, because `waitFor` has to read the menu anew at each attempt.
  const valueOf = () =>
    menu()
      .options.flatMap(({values}) => values)
      .find(({id}) => id === choice);
  await waitFor(() => expect(valueOf()?.status).toBe('SOLD_OUT_TODAY'));

  await turn(`disableOrderItem_item${dish?.itemId}`);
  await press('manageMenu_suspended');
  const saved = () => menu().items.find(({id}) => id === dish?.itemId)?.menuStatus;
  await waitFor(() => expect(saved()).toBe('SUSPENDED'));
  // Switching on again asks nothing: no dialog button is pressed before the dish is AVAILABLE.
  await turn(`disableOrderItem_item${dish?.itemId}`);
  await waitFor(() => expect(saved()).toBe('AVAILABLE'));
  // The dish is back, but its choice is still sold out, so the button must not say that nothing
  // is.
  await waitFor(() => expect(isSomethingOff()).toBe(true));
  await press('disableOrderItemConfirmation_confirm');
  expect(openScreens()).toBe('main home order');
  // Leaving the page unmounts it, which resets the slice.
  expect(getState().disableOrderItemConfirmation.order).toBeNull();
});

it('staff can go on if nothing is sold out', async () => {
  await cancelOrderOf(0);
  await open();
  await screen.findByTestId(/^disableOrderItem_choice/);
  expect(isSomethingOff()).toBe(false);
  await press('disableOrderItemConfirmation_confirm');
  // The missing toast text shows that the success message is kept for when something was switched
  // off.
  expect([openScreens(), getState().toast.text]).toEqual(['main home order', undefined]);
});

it('a sold-out promotion stays sold out when the page opens', async () => {
  // Starts over a second time, as this test needs a world with a promotion order.
  await startOverAt(backend, {situation: 'rare-orders'});
  const promotion = promotionsOf(backend.world, 1001).delivery.find(({id}) => id === 72);
  if (!promotion) throw new Error('There is no such promotion');
  // Set directly in the backend before the page opens, so the later check can tell whether opening
  // alone changes it.
  promotion.outOfStock = true;
  await askAbout(backend.world.orders.find(({promotionItems}) => promotionItems[0]?.promotionId === 72)?.id);
  await open();
  await screen.findByTestId('disableOrderItem_promotion72');
  expect(promotion.outOfStock).toBe(true);
  // Staff switch it off and on again.
  await turn('disableOrderItem_promotion72');
  await waitFor(() => expect(isSomethingOff()).toBe(true));
  await turn('disableOrderItem_promotion72');
  await waitFor(() => expect(promotion.outOfStock).toBe(false));
});

// No order is put into the store here, as happens with a deep link.
it('without an order, the page closes', async () => {
  await open();
  await waitFor(() => expect(openScreens()).toBe('main home'));
});
