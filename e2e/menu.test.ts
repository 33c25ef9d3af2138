import {openApp, signIn} from './browser';

test('finds a dish among a thousand, and switches it off and on in its group', async () => {
  const {page, backend, errors} = await openApp({language: 'th', situation: 'large-menu'});
  await page.addLocatorHandler(page.getByTestId('tutorial'), tutorial => tutorial.click());
  await page.addLocatorHandler(page.getByTestId('fetchoIntroduction_understood'), button => button.click());
  await page.addLocatorHandler(page.getByTestId('popularPicks_closeIntroduction'), button => button.click());
  const dish = backend.world.menus.get(1001)?.items.find(({name}) => name.primary === 'ผัดไทยหมูสับ');
  const group = backend.world.menus.get(1001)?.groups.find(({itemIds}) => itemIds.includes(dish?.id ?? ''));
  const dishSwitch = page.getByTestId(`menuItem_switch${dish?.id}`);
  const stands = (checked: boolean) => page.getByRole('switch', {name: 'ผัดไทยหมูสับ', exact: true, checked}).waitFor();
  await signIn(page);
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId('manageMenu_search').click();
  await page.getByTestId('searchMenu_updateSearch').fill('ผัดไทยหมูสับ');
  await dishSwitch.click();
  await page.getByTestId('searchMenu_soldOut').click();
  await stands(false);
  expect(dish?.menuStatus).toBe('SOLD_OUT_TODAY');

  await page.goBack();
  await page.getByTestId(`menuGroup_${group?.id}`).click();
  await dishSwitch.click();
  await stands(true);
  expect([dish?.menuStatus, errors]).toEqual(['AVAILABLE', []]);
});
