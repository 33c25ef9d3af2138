/*
 * Checks on a small screen that a menu form brings its first error into sight after a failed save,
 * and otherwise keeps its scroll position. Visibility is measured in the page itself, because an
 * element can exist and still be scrolled away or covered.
 */
import type {Locator} from 'playwright-core';

import {openApp, signIn} from './browser';

/** Waits until the middle of the element is in sight, and nothing covers it. */
const waitUntilSeen = (element: Locator) =>
  element.evaluate(async view => {
    // Checks once per frame until the scrolling ends. A child of the element at its middle counts
    // as the element too.
    for (;;) {
      const {left, top, width, height} = view.getBoundingClientRect();
      if (view.contains(document.elementFromPoint(left + width / 2, top + height / 2))) return;
      await new Promise(requestAnimationFrame);
    }
  });

test('a form shows its first error after each press of its button, and stays in place otherwise', async () => {
  const {page, errors} = await openApp({language: 'en', size: 'terminal', path: '?link=dpq://editMenu'});
  await signIn(page);
  const name = page.getByTestId('editMenu_name');
  const description = page.getByTestId('editMenu_description');
  const save = async () => {
    await page.getByTestId('editMenu_save').click();
    await page.getByTestId('customAlert_primary').click();
  };

  // The second press matters, since the error exists by then and the form has to scroll to it
  // again.
  for (let press = 1; press <= 2; press++) {
    await description.scrollIntoViewIfNeeded();
    await save();
    await waitUntilSeen(page.getByTestId('editMenu_name_errorMessage'));
  }

  await description.fill('Hot');
  await page.getByTestId('editMenu_cancel').click();
  await page.getByTestId('customAlert_cancel').click();
  // Dismissing the question about leaving must not move the form away from the description.
  await waitUntilSeen(description);

  await name.fill('Soup');
  await page.getByTestId('editMenu_onlinePrice').fill('50');
  await name.scrollIntoViewIfNeeded();
  await save();
  await waitUntilSeen(page.getByText('At least one group must be selected'));
  expect(errors).toEqual([]);
});
