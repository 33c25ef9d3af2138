/*
 * Covers the home page: closing and opening the shop, suspended shops, choosing an opening time,
 * and a layout that stays still while data arrives. The tests act through the page, then compare
 * it with the shop's delivery status in the backend. Where timing matters, they hold back the
 * backend's responses and release them at a chosen moment.
 */
import {openApp, signIn} from './browser';

test('staff close the shop for half an hour on the order list, and open it again on the home', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  const [shop] = backend.world.businesses;
  const status = page.getByTestId('manageBranch_deliveryStatus');
  await signIn(page);
  await status.getByText('Open', {exact: true}).waitFor();
  // Screen readers ignore buttons inside other buttons.
  expect(await page.locator('[role="button"] [role="button"]').count()).toBe(0);

  await page.getByTestId('order_tab').click();
  await page.getByTestId('orderList_shopCloseOpen').click();
  await page.getByText('30 minutes').click();
  // Holding the response keeps the button in its saving state until the test has seen it.
  // Otherwise a fast backend could finish before the check.
  const respond = backend.hold({operation: 'businessUpdate'});
  await page.getByTestId('shopCloseOpen_confirm').click();
  await page.getByRole('button', {name: 'Saving…'}).waitFor();
  respond();
  await page.getByTestId('orderList_shopStatus').getByText('Temporary close').waitFor();
  expect(shop?.deliveryStatus).toMatchObject({forceClose: true, allowedToPlaceOrder: false});
  // The end time is in milliseconds. Some seconds have passed since the press, so the difference
  // is a little under 30 minutes, such as 29.9, and is rounded. A missing end time counts as 0 and
  // gives a hugely negative number, which fails.
  const minutes = ((shop?.deliveryStatus.forceStatusEndAt ?? 0) - Date.now()) / 60_000;
  expect(Math.round(minutes)).toBe(30);

  await page.goBack();
  await status.getByText('Temporary close').waitFor();
  await page.getByTestId('manageBranch_forceCloseCancel').click();
  await page.getByTestId('customAlert_primary').click();
  await status.getByText('Open', {exact: true}).waitFor();
  expect(shop?.deliveryStatus).toMatchObject({forceClose: false, allowedToPlaceOrder: true});
  expect(errors).toEqual([]);
});

test('staff of a suspended shop read the reason, and can only log out', async () => {
  const {page, errors} = await openApp({language: 'en', situation: 'suspended-shops'});
  await signIn(page);
  await page.getByText('Its food licence has expired.').waitFor();
  // Going back must not lead into the app: what remains is the page with the notice's button and
  // the logout.
  await page.goBack();
  await page.getByTestId('deliveryDisallowed_actionButton').waitFor();
  await page.getByTestId('deliveryDisallowed_logout').click();
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('login_login').waitFor();

  // The second user's shop is suspended for another reason, and signs in on the same device after
  // the logout.
  await signIn(page, 'mart@example.com');
  await page.getByText('Your account has been suspended due to unpaid invoices over 60 days').waitFor();
  expect(errors).toEqual([]);
});

test('before the opening hours, staff choose when the shop opens', async () => {
  const {page, backend, errors} = await openApp({size: 'terminal', language: 'th', situation: 'before-opening'});
  await signIn(page);
  await page.getByTestId('manualOpen_late').click();
  // Midnight has already passed today, so the app has to refuse it with a message that the time is
  // in the past.
  await page.getByRole('combobox').selectOption('00:00');
  await page.getByTestId('datePickerIos_done').click();
  await page.getByText('ไม่สามารถเลือกเวลาในอดีตได้').waitFor();
  await page.getByTestId('customAlert_primary').click();

  await page.getByTestId('manualOpen_normal').click();
  await page.getByTestId('manageBranch_deliveryStatus').getByText('เปิดร้าน', {exact: true}).waitFor();
  expect(backend.world.businesses[0]?.deliveryStatus.allowedToPlaceOrder).toBe(true);
  expect(errors).toEqual([]);
});

test("slow responses don't move the buttons of the home, not even at the first visit", async () => {
  const {page, backend} = await openApp({size: 'terminal', language: 'en', situation: 'full-morning'});
  const operations = ['getActivePenalty', 'getPenaltyWarnings', 'getMerchantPerformance', 'shouldShowMarketplace'];
  // Hold these before the sign-in, so that the home is first drawn without their data.
  const responders = operations.map(operation => backend.hold({operation}));
  await signIn(page);
  const buttons = ['campaignIcon_entryPoint', 'digitalWalletBanner', 'manageBranch_report', 'support'];
  const getPositions = () => Promise.all(buttons.map(id => page.getByTestId(id).boundingBox()));
  await page.getByTestId('manageBranch_header').waitFor();
  // Measure only after the overlay has gone and the page has had a second to settle. Movement from
  // the normal start would otherwise count as a fault.
  await page.getByTestId('spinnerOverlay').waitFor({state: 'detached'});
  await page.waitForTimeout(1000);
  const before = await getPositions();
  for (const respond of responders) respond();
  // Wait until the late content is on the screen. Measured earlier, the positions would be equal
  // simply because nothing had changed yet.
  for (const id of ['manageBranch_reduceVisibility', 'marketplace']) await page.getByTestId(id).waitFor();
  await page.getByTestId('manageBranch_performanceDetail_penaltyWarning').waitFor();
  await page.getByText('Complaints').waitFor();
  expect(await getPositions()).toEqual(before);
});
