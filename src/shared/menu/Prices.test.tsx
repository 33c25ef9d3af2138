/*
 * Renders `Prices` with different display options and counts how often the pick-up price appears.
 */
import {render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import type {ListedMenuItem} from './menuRecords';
import {MenuItemDisplayOptionContext, Prices} from './Prices';

/**
 * 45 is the only price of the dish, so a match can come only from the self-pickup entry. The
 * delivery entry has no amount to draw.
 */
const dish = {deliveryAvailable: true, selfPickupAvailable: true, selfPickupPrice: {exact: 45}} as ListedMenuItem;

it.each([
  ['shows the pick-up price in a self-pickup order, whose shop may not be the managed one', false, 1],
  ['hides the pick-up price in the menu of a shop without self-pickup', true, 0],
])('%s', (_, showDeliveryPrice, count) => {
  render(
    <Provider store={store}>
      <MenuItemDisplayOptionContext value={{showDeliveryPrice, showPickupPrice: true, showOfflinePrice: false}}>
        <Prices data={dish} />
      </MenuItemDisplayOptionContext>
    </Provider>,
  );
  expect(screen.queryAllByText(/45/)).toHaveLength(count);
});
