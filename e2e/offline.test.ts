/*
 * Opens the order list while the browser is offline, so that it shows an error, and creates an
 * order before the network returns. The list has to show that order without another press.
 */
import {customerOrders} from '../backend/world/orders';
import {openApp, signIn} from './browser';

test('an order list that was opened offline loads its orders when the network is back', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  await signIn(page);
  await page.getByTestId('manageBranch_header').waitFor();
  // The scripts of the order pages load after the home.
  await page.waitForLoadState('networkidle');
  await page.context().setOffline(true);
  await page.getByTestId('order_tab').click();
  await page.getByTestId('orderError').waitFor();
  expect(await page.getByTestId('ApiErrorPopup_view').count()).toBe(0);

  // Created while the page is offline, the order can't come from an earlier response.
  const {id} = customerOrders(backend.world, {businessId: 1001});
  await page.context().setOffline(false);
  await page.getByTestId('orderList_page').getByText(String(id)).waitFor({timeout: 10_000});
  expect(errors).toEqual([]);
});
