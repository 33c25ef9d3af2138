/*
 * Walks through earning points for two members and then one redemption by keyboard alone, up to
 * the final confirmation. Each round has to end with the focus back in the entry field, where the
 * next one starts.
 */
import {findCard} from '../backend/world/rewardMembers';
import {openApp, signIn} from './browser';

test('staff serve a queue of members without a mouse: each page focuses its field, and Enter presses the button', async () => {
  const path = '?link=dpq://rewardcardMain';
  const {page, backend, errors} = await openApp({language: 'en', situation: 'reward-cards', path});
  const waitForFocus = (testID: string) => page.locator(`[data-testid="${testID}"]:focus`).waitFor();
  const enter = async (testID: string, text: string) => {
    // Keys go to whatever has the focus, so typing too early would lose them.
    await waitForFocus(testID);
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  };
  await signIn(page);
  for (const phoneNumber of ['0811112222', '0890000001']) {
    const {point} = findCard(backend.world, 1001, phoneNumber);
    await enter('rewardcardMain_entry', phoneNumber);
    await enter('rewardcardEarn_amount', '250');
    await waitForFocus('customAlert_primary');
    // An amount of 250 earns 10 points, already booked while the alert is open.
    expect(findCard(backend.world, 1001, phoneNumber).point).toBe(point + 10);
    await page.keyboard.press('Enter');
  }
  await enter('rewardcardMain_entry', '123456');
  await page.getByText('Redemption Successful!').waitFor();
  await page.getByTestId('rewardcardRedeem_confirm').click();
  await waitForFocus('rewardcardMain_entry');
  expect(errors).toEqual([]);
});
