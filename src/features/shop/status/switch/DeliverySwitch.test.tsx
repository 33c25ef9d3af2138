import {render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {DAYS} from '@/base/constants/dates';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {DeliverySwitch} from './DeliverySwitch';

runBackend();
afterEach(() => void jest.useRealTimers());

async function show(followsHours: boolean, isOpen: boolean) {
  await startOverAt(backend);
  const shop = store.getState().restaurant.value;
  if (!shop?.businessSetting) throw new Error('The shop was not loaded');
  const businessSetting = {...shop.businessSetting, autoOpenCloseDelivery: followsHours};
  const deliveryStatus = {...shop.deliveryStatus, allowedToPlaceOrder: isOpen};
  const deliveryHours = DAYS.map(day => ({day, from: '10:00', to: '21:00'}));
  const businessInformation = {...shop.businessInformation, deliveryHours};
  store.dispatch(eventRestaurant.setRestaurant({...shop, businessInformation, businessSetting, deliveryStatus}));
  render(
    <Provider store={store}>
      <DeliverySwitch />
    </Provider>,
  );
}

it.each([
  [true, true],
  [true, false],
  [false, true],
  [false, false],
])('says until when only where the shop follows its hours (%s), open or not (%s)', async (followsHours, isOpen) => {
  await show(followsHours, isOpen);
  expect(screen.queryAllByTestId('manageBranch_deliveryStatusUntil').length > 0).toBe(followsHours);
});

it.each([
  ['10:02', false, /^\D+10:00\)$/],
  ['21:02', true, /^\D+21:00\)$/],
])('at %s it names no other day while the app has not heard of the change yet', async (now, isOpen, read) => {
  jest.useFakeTimers({now: new Date(`2026-12-30T${now}`), advanceTimers: true});
  await show(true, isOpen);
  expect(screen.getByTestId('manageBranch_deliveryStatusUntil')).toHaveTextContent(read);
});
