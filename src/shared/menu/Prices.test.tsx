import {render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import type {ListedMenuItem} from './menuRecords';
import {MenuItemDisplayOptionContext, Prices} from './Prices';

const dish = {deliveryAvailable: true, selfPickupAvailable: true, selfPickupPrice: {exact: 45}} as ListedMenuItem;

it.each([
  ['an order that is fetched, whose shop may be another than the managed one', false, 1],
  ['a menu of a shop without self-pickup', true, 0],
])('shows the pick-up price for %s', (_, showDeliveryPrice, count) => {
  render(
    <Provider store={store}>
      <MenuItemDisplayOptionContext value={{showDeliveryPrice, showPickupPrice: true, showOfflinePrice: false}}>
        <Prices data={dish} />
      </MenuItemDisplayOptionContext>
    </Provider>,
  );
  expect(screen.queryAllByText(/45/)).toHaveLength(count);
});
