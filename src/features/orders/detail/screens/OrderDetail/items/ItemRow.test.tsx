/*
 * Checks that `ItemRow` strikes out a full price for a real discount, but not for a floating-point
 * error.
 */
import {render, screen} from '@testing-library/react-native';

import {ItemRow} from './ItemRow';

it.each([
  [48.3, ['48.30']],
  [45, ['45.00', '48.30']],
])('A row with three dishes at 16.10 and the total %d shows the prices %j', (totalPrice, prices) => {
  render(<ItemRow item={{name: 'Soup', quantity: 3, originalPrice: 16.1, totalPrice}} />);
  expect(screen.getAllByText(/\.\d\d$/).map(({props}) => props.children)).toEqual(prices);
});
