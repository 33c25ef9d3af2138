/*
 * Takes a new restaurant through the pages of the onboarding, from its name to its first dish,
 * with a reload halfway. Afterwards, the test compares the answers with `shop`, the live object in
 * the backend's world, and lets a customer order from it. The presses follow the order of the
 * app's pages, so a page that doesn't open stops the test at its first field or button.
 */
import {menuFor} from '../backend/world/menuChanges';
import {customerOrders} from '../backend/world/orders';
import {openApp, signIn} from './browser';

test('a new restaurant completes the onboarding, and gets its first order', async () => {
  const {page, backend, errors} = await openApp({language: 'th', situation: 'first-day'});
  await page.context().grantPermissions(['geolocation', 'notifications']);
  await page.context().setGeolocation({latitude: 13.7314, longitude: 100.5414});
  const [shop] = backend.world.businesses;
  if (!shop) throw new Error('No shop');
  const press = (testID: string) => page.getByTestId(testID).first().click();
  const type = (testID: string, text: string) => page.getByTestId(testID).fill(text);

  await signIn(page);
  await press('onboarding_start');
  await type('onboarding_business_name', 'ครัวใหม่');
  await press('onboarding_basicinfo_save');
  await press('onboardingDeliveryTime_day_1');
  await press('onboardingDeliveryTime_addTime');
  // The picker is confirmed as it opens, so the hours expected below, 09:00 to 17:00 on Monday,
  // are the ones it suggests.
  await press('dateTimePicker_ok');
  await press('onboarding_business_hours_save');
  await page.getByTestId('onboarding_autocall_next').waitFor();

  // The user is interrupted here. After the restart, the app doesn't ask again for saved answers.
  await page.reload();
  await press('onboarding_start');
  // The name isn't typed again: the saved one has to be kept, or the check of `name` at the end
  // fails.
  await press('onboarding_basicinfo_save');
  await type('onboarding_autocall_input', '0812345678');
  await type('onboarding_business_number_0', '021234567');
  await press('onboarding_autocall_next');
  // Coordinates are shown with five decimals, so 13.7314 reads 13.73140.
  await page.getByText('13.73140, 100.54140').waitFor();
  await press('onboarding_location_confirm');
  await type('onboardingAddress_houseNo', '12/3');
  await type('onboardingAddress_zip', '10330');
  await press('onboardingAddress_confirm');
  await press('onboardingSetting_continue');
  await type('onboardingMenuGroup_group_0', 'อาหารจานเดียว');
  await press('onboardingMenuGroup_continue');
  await type('onboardingAddMenu_name', 'ข้าวผัดกะเพรา');
  await type('onboardingAddMenu_price', '59.50');
  await press('onboardingAddMenu_category');
  await press('onboardingAddMenu_continue');
  await press('onboardingEnd_done');
  await page.getByTestId('manageBranch_deliveryStatus').waitFor();

  expect(shop).toMatchObject({
    onboardingSuccess: true,
    menuApproved: true,
    businessSetting: {voiceNotificationNumber: '0812345678'},
    businessInformation: {
      name: {primary: 'ครัวใหม่'},
      deliveryHours: [{day: 'MONDAY', from: '09:00', to: '17:00'}],
      contact: {address: {zipcode: '10330', coordinate: {latitude: 13.7314, longitude: 100.5414}}},
    },
  });
  // The typed 59.50 has to arrive as the number 59.5, and in the only dish: `toMatchObject` also
  // compares the length of arrays.
  expect(menuFor(backend.world, shop.id).items).toMatchObject([{name: {primary: 'ข้าวผัดกะเพรา'}, price: 59.5}]);

  const order = customerOrders(backend.world, {businessId: shop.id});
  await press('order_tab');
  await page.getByTestId(`thumbnailOrderId_${order.code}`).waitFor();
  expect(errors).toEqual([]);
});
