/*
 * Tests the form against a simulated backend, from the shop's profile to the saved record. `open`
 * prepares the shop, loads it into the store and goes to the form. The helpers then press, toggle
 * and type by test ID, and the tests compare `posSetting` in the backend before and after a save.
 * The last test checks `toPercent` alone.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {VatServiceCharge} from '@/features/shop/profile/components/VatServiceCharge';
import {i18n, t} from '@/i18n/i18n';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import {toPercent} from './settingForm';
import VatAndServiceCharge from './VatAndServiceCharge';

runBackend();
// The tests look for English texts. `void` keeps the callback from returning the assigned string.
beforeAll(() => void (i18n.locale = 'en'));

/**
 * Reads the backend again at each call, so an assertion sees the record as it is after a save or a
 * reset.
 */
const shop = () => {
  const [business] = backend.world.businesses;
  if (!business) throw new Error('The backend has no shop');
  return business;
};
const settle = () => act(() => settled(backend, 50));
/**
 * `getAllByTestId` throws if there is no match. The second query is there for the type checker,
 * which counts `[0]` as possibly undefined.
 */
const press = async (testID: string) => {
  fireEvent.press(screen.getAllByTestId(testID)[0] ?? screen.getByTestId(testID));
  await settle();
};
/**
 * Sends no new value. That is enough because the handlers of both switches ignore the argument and
 * invert the form's own value.
 */
const toggle = (testID: string) => fireEvent(screen.getByTestId(testID), 'valueChange');
const enterRate = (text: string) => fireEvent.changeText(screen.getByTestId('vatAndServiceCharge_rate'), text);
/**
 * The charge of 12 is above the limit of 10, so the first test can press save at once and see the
 * form refuse it.
 */
const setting = {vat: 7, vatType: 'EXCLUSIVE', serviceCharge: 12, roundingType: 'NO_ROUNDING'};

/**
 * Returns the rows of the profile as they were before the form opened. The setting must be in the
 * backend before `loadShopsAt`, which brings it into the app.
 */
async function open(email?: string) {
  backend.reset();
  shop().posEnabled = true;
  Object.assign(shop().posSetting, setting);
  await loadShopsAt(backend, email);
  renderNavigation({myRestaurant: VatServiceCharge, vatAndServiceCharge: VatAndServiceCharge});
  await settle();
  const rows = screen.getAllByText(/^(VAT|Service Charge|Rounding): /).map(({props}) => props.children);
  await act(async () => navigate('vatAndServiceCharge'));
  return rows;
}

it("VAT, service charge and rounding are saved, and the shop's profile shows them", async () => {
  expect(await open()).toEqual(['VAT: 7 %', 'Service Charge: 12 %', 'Rounding: No rounding']);
  await press('vatAndServiceCharge_save');
  expect(screen.getByText('The service charge must not exceed 10%')).toBeTruthy();
  enterRate('');
  await press('vatAndServiceCharge_save');
  // Neither attempt, with 12 or with an empty rate, may reach the backend.
  expect([shop().posSetting, screen.queryByText(t('common.required'))]).toEqual([setting, expect.anything()]);
  enterRate('7.5');
  // The field must refuse a third decimal: the test later expects 7.5 to be saved, not a rounded
  // 7.555.
  enterRate('7.555');
  // VAT goes off, and its type swaps from EXCLUSIVE to INCLUSIVE. That is why the saved setting
  // below has both `vat: 0` and INCLUSIVE.
  toggle('vatAndServiceCharge_vat');
  await press('vatAndServiceCharge_rounding');
  await press('vatAndServiceCharge_ROUND_UP');
  await press('vatAndServiceCharge_roundingOk');

  // The failed save must leave the form open with its input, so that the next press can save the
  // same values.
  backend.fail({operation: 'restaurantSettingUpdate', message: '500 Busy'});
  await press('vatAndServiceCharge_save');
  expect(shop().posSetting).toEqual(setting);
  await press('vatAndServiceCharge_save');
  expect(shop().posSetting).toEqual({vat: 0, vatType: 'INCLUSIVE', serviceCharge: 7.5, roundingType: 'ROUND_UP'});
  expect(openScreens()).toBe('main myRestaurant');
  for (const row of ['VAT: No', 'Service Charge: 7.50 %', 'Rounding: Rounding up']) screen.getByText(row);
});

it('turning a switch off and on again restores its VAT type or rate', async () => {
  await open();
  enterRate('7.5');
  // Two toggles must cancel out. The VAT type goes from EXCLUSIVE to INCLUSIVE and back, and the
  // rate of 7.5 outlasts its hidden field.
  for (const name of ['vat', 'serviceCharge']) {
    toggle(`vatAndServiceCharge_${name}`);
    toggle(`vatAndServiceCharge_${name}`);
  }
  await press('vatAndServiceCharge_save');
  expect(shop().posSetting).toEqual({...setting, serviceCharge: 7.5});
});

it('a shop without a saved setting also asks before unsaved input is lost', async () => {
  await open();
  await act(async () => goBack());
  const {value} = store.getState().restaurant;
  // Takes the setting out of the store only. The form then has to compare its input with
  // `emptyPage`.
  act(() => void store.dispatch(eventRestaurant.setRestaurant(value && {...value, restaurantSetting: null})));
  await act(async () => navigate('vatAndServiceCharge'));
  toggle('vatAndServiceCharge_vat');
  await act(async () => goBack());
  expect(openScreens()).toContain('vatAndServiceCharge');
  // Brings VAT back to 0, so the form equals the empty one again and leaving needs no
  // confirmation.
  toggle('vatAndServiceCharge_vat');
  await act(async () => goBack());
  expect(openScreens()).not.toContain('vatAndServiceCharge');
});

it("staff without the permission can't save", async () => {
  await open('cashier@example.com');
  toggle('vatAndServiceCharge_vat');
  await press('vatAndServiceCharge_save');
  expect(shop().posSetting).toEqual(setting);
});

// 0.075 checks that decimals survive: rounding to whole per cents would give 8.
it.each([
  [0.07, 7],
  [0.1, 10],
  [0.075, 7.5],
])('the ratio %d becomes a percentage without a rounding error', (ratio, percent) =>
  expect(toPercent(ratio)).toBe(percent),
);
