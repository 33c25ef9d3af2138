/*
 * Drives staff through cancelling and changing orders in a real browser, against a backend whose
 * data the tests can read and change directly. Each test signs in, finds its order by the
 * customer's name, and jumps to a page through an app link. The order and the menu items are the
 * backend's own objects, so after the presses in the app the tests read the result from the same
 * variables. At the end, each test expects that the page has thrown no errors.
 */
import {names} from '../backend/world/businesses';
import type {Order} from '../backend/world/orders';
import {until} from '../src/testing/waiting';
import {comeToRest, openApp} from './browser';

/**
 * Signs in with the Enter key instead of the login button, and waits for the home, so that a link
 * opened later finds a signed-in user. Returns what openApp gives, with two helpers bound to this
 * page and backend.
 */
async function signIn() {
  const app = await openApp({language: 'en', situation: 'cancel-and-complain'});
  const {page, backend} = app;
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.keyboard.press('Enter');
  await page.getByTestId('login_password').fill('merchant1');
  await page.keyboard.press('Enter');
  await page.waitForURL('**/manageBranch');
  // Returns the live order instead of a copy, so that later assertions see its new status, entries
  // and rejection. Throws if the situation has no such customer, so that a test doesn't go on with
  // undefined.
  const orderOf = (customer: string): Order => {
    const order = backend.world.orders.find(each => each.customer.name === customer);
    if (!order) throw new Error(`${customer} has no order`);
    return order;
  };
  // Loads the app again at its root, with the link as a parameter. The encoding keeps the link
  // whole: without it, the "&businessId=1001" of an order link would become a parameter of the
  // address itself.
  const openLink = (link: string) =>
    page.goto(`${new URL(page.url()).origin}/?link=${encodeURIComponent(`dpq://${link}`)}`);
  return {...app, orderOf, openLink};
}

test('staff cancel an accepted order because of a sold-out dish, and mark the dish as sold out', async () => {
  const {page, backend, errors, orderOf, openLink} = await signIn();
  const order = orderOf('Accepted delivery');
  await openLink(`orderDetail?orderId=${order.id}&businessId=1001`);
  // The notice about new orders covers the top of the page.
  await page.getByTestId('dismiss_icon').click();
  await page.getByTestId('editOrCancelOrderButton').click();
  await page.getByTestId('orderDetail_cancelThisOrderButton').click();
  await page.getByTestId('orderCancel_OUT_OF_STOCK').click();
  await page.getByTestId('outOfStockNotice_cancel').click();
  await page.getByTestId('orderCancelConfirm_cancel').click();
  await page.getByTestId('customAlert_primary').click();

  // After the cancellation, the app lists the dishes of the order. One is chosen here, hence the 1
  // in the label of the button.
  await page.getByTestId('outOfStock_structuredItem0').click();
  await page.getByText('Save (1)').click();
  await page.waitForURL('**/order');
  await page.getByText('Order canceled').waitFor();
  expect(order).toMatchObject({
    status: 'CANCELED_OWNER',
    reject: {reason: 'OUT_OF_STOCK', description: 'หลังรับ auto: ของหมด'},
  });
  // The dish is looked up by the id in the order's first entry, the one that was ticked above as
  // item 0.
  const dish = backend.world.menus.get(1001)?.items.find(({id}) => id === order.entries[0]?.itemId);
  // The notice about the cancelled order doesn't prove that the menu has changed too, so poll for
  // the dish's status.
  await until(() => dish?.menuStatus === 'SOLD_OUT_TODAY');
  expect(errors).toEqual([]);
});

test('staff replace a sold-out dish by one from the second page of a search, and mark it as sold out', async () => {
  const {page, backend, errors, orderOf, openLink} = await signIn();
  // Set the flag and the remote value before openLink, since that loads the app anew with them in
  // place.
  backend.flags.set('dpq.omx-app.revise-cancel-order-out-of-stock.allowed-version', true);
  backend.remoteConfig.set('reviseCancelOrderOutOfStockConfig', '{"enableForFood":true,"enableForMart":true}');
  const order = orderOf('Accepted delivery');
  const menu = backend.world.menus.get(1001)?.items ?? [];
  const missingDish = menu.find(({id}) => id === order.entries[0]?.itemId);
  // Fill the first page of the search results with dishes that are sold out.
  const soldOut = menu.slice(0, 20).map((item, index) => ({
    ...item,
    id: `9${item.id}`,
    name: names(`ข้าวผัดกุ้ง ${index}`, ''),
    menuStatus: 'SOLD_OUT_TODAY' as const,
  }));
  // This changes the backend's own menu array, so the app's search finds the copies first. Their
  // names contain the search text, and the 9 before each id keeps them apart from the original
  // dishes.
  menu.unshift(...soldOut);
  await openLink(`orderDetail?orderId=${order.id}&businessId=1001`);
  await page.getByTestId('dismiss_icon').click();
  await page.getByTestId('editOrCancelOrderButton').click();
  await page.getByTestId('orderDetail_editSomeItemsButton').click();

  // Lowering the quantity and confirming takes the missing dish out of the order, which ends with
  // the new dish alone.
  await page.getByTestId('editOrder_structuredItem0_quantity_less').click();
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('editOrder_addItem').click();
  // A search without results comes first, so that the next one has to replace an empty list.
  await page.getByTestId('selectMenu_search').fill('pizza');
  await page.getByText('No results found').waitFor();
  await page.getByTestId('selectMenu_search').fill('ข้าวผัดกุ้ง');
  // Playwright rejects a locator that matches several elements here. So this passes only if a
  // single dish can be chosen, although many sold-out ones match the search.
  await page.getByTestId(/^selectMenu_item/).waitFor();
  // The list may still be loading and rendering. Waiting for rest keeps the press from hitting a
  // moving row, and fails the test if rendering never ends.
  await comeToRest(page);
  await page.getByTestId(/^selectMenu_item/).click();
  await page.getByTestId('editOrderOption_save').click();
  await page.getByTestId('editOrder_save').click();

  await page.getByTestId('disableOrderItemConfirmation_page').getByRole('switch').first().click();
  await page.getByTestId('manageMenu_soldOut').click();
  await page.getByTestId('disableOrderItemConfirmation_confirm').click();
  await page.waitForURL('**/order');
  // For arrays, toMatchObject also compares the length, so a leftover entry of the missing dish
  // would fail here.
  expect(order.entries).toMatchObject([{name: 'ข้าวผัดกุ้ง', quantity: 1}]);
  expect(missingDish?.menuStatus).toBe('SOLD_OUT_TODAY');
  expect(errors).toEqual([]);
});

test('staff cancel an order from the help centre, and close the shop for the day', async () => {
  const {page, backend, errors, orderOf, openLink} = await signIn();
  const order = orderOf('New pick-up');
  await openLink('selfCancelContactCSOrders');
  await page.getByTestId(`orderItem_${order.id}`).click();
  await page.getByTestId('orderCancel_SHOP_CLOSED').click();
  await page.getByTestId('customAlert_primary').click();
  await page.getByText('Closed shop today').click();

  await page.waitForURL('**/selfCancelContactCSOrders');
  // The order has to leave the list of those that can still be cancelled, without a reload by the
  // test.
  await page.getByTestId(`orderItem_${order.id}`).waitFor({state: 'detached'});
  expect(order.reject).toEqual({reason: 'SHOP_CLOSED', description: 'SHOP_CLOSED'});
  expect(backend.world.businesses[0]?.deliveryStatus.allowedToPlaceOrder).toBe(false);
  expect(errors).toEqual([]);
});
