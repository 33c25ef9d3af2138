import {render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {DeliverySwitch} from './DeliverySwitch';

runBackend();

it.each([
  [true, true],
  [true, false],
  [false, true],
  [false, false],
])('says until when only where the shop follows its hours (%s), open or not (%s)', async (followsHours, isOpen) => {
  await startOverAt(backend);
  const shop = store.getState().restaurant.value;
  if (!shop?.businessSetting) throw new Error('The shop was not loaded');
  const businessSetting = {...shop.businessSetting, autoOpenCloseDelivery: followsHours};
  const deliveryStatus = {...shop.deliveryStatus, allowedToPlaceOrder: isOpen};
  store.dispatch(eventRestaurant.setRestaurant({...shop, businessSetting, deliveryStatus}));
  render(
    <Provider store={store}>
      <DeliverySwitch />
    </Provider>,
  );
  expect(screen.queryAllByTestId('manageBranch_deliveryStatusUntil').length > 0).toBe(followsHours);
});
