import {openApp} from './browser';
import {loadedScript} from './site';

/** How many kilobytes of script a browser may load before the first press. What a new area needs comes when it opens. */
const LIMIT = 1700;

test('the start stays small', async () => {
  const {page} = await openApp({language: 'th'});
  await page.getByTestId('login_change_language').click();
  await page.getByTestId('language_dialog_view').waitFor();
  expect((await loadedScript(page)) / 1000).toBeLessThan(LIMIT);
});
