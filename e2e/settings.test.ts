/*
 * Changes settings through the interface and checks the results on the page and in the backend's
 * data. Both tests end in the same logout, reached from a shop's settings tab or from the list of
 * branches.
 */
import type {Page} from 'playwright-core';

import {openApp, signIn} from './browser';

/**
 * The settings must be open already. Returns once the login page shows, so the session's end is
 * visible to the caller.
 */
async function logOut(page: Page) {
  await page.getByTestId('settings_logout').click();
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('login_login').waitFor();
}

test('staff change the language, switch automatic acceptance on, and log out', async () => {
  const {page, backend, errors} = await openApp({size: 'terminal', language: 'en', path: '?printer=58mm'});
  await signIn(page);
  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_language').click();
  await page.getByText('ภาษาไทย').click();
  // The alert is in Thai already.
  await page.getByText('กรุณารีสตาร์ทแอป เพื่อเปลี่ยนภาษา').waitFor();
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('settings_tab').getByText('ตั้งค่า').click();

  await page.getByTestId('settings_acceptOrder').click();
  const accepts = page.getByTestId('acceptOrderSetting_switch').getByRole('switch');
  await accepts.click();
  await page.getByTestId('customAlert_primary').click();
  // Wait for the switch to show the new state before looking at the backend.
  await accepts.and(page.locator(':checked')).waitFor();
  expect(backend.world.businesses[0]?.businessSetting.autoAccept).toBe(true);

  // The logout button is on the settings page, one step back.
  await page.goBack();
  await logOut(page);
  expect(errors).toEqual([]);
});

test('users with several branches can log out from the list of branches', async () => {
  const {page, errors} = await openApp({language: 'en', situation: 'chain'});
  await signIn(page, 'chain@example.com');
  await page.getByTestId('chainRestaurant_settings').click();
  await page.getByText('My account').waitFor();
  // `count` doesn't wait, so without the line above it could be 0 just because the page hasn't
  // opened yet.
  expect(await page.getByTestId('settings_workingHour').count()).toBe(0);
  await logOut(page);
  expect(errors).toEqual([]);
});
