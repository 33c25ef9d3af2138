/*
 * Renders the closing sheet of an open shop at two frozen times and checks the hint that names its
 * next opening.
 */
import {render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {DAYS} from '@/base/constants/dates';
import type {Business} from '@/store/business';

import {DeliverySwitchBottomSheet} from './DeliverySwitchBottomSheet';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
// Gives the real clock back even after a failed case, so the frozen time can't leak into the next
// one.
afterEach(() => void jest.useRealTimers());

// At 12:00 the first shift is running, so the next opening is 17:00 on the same day. At 18:00 the
// last one is running, so it's 10:00 on the 31st.
it.each([
  ['12:00', / 30 .* 17:00$/],
  ['18:00', / 31 .* 10:00$/],
])('at %s, "until next working hours" shows when the shop opens again', (now, opensAt) => {
  jest.useFakeTimers({now: new Date(`2026-12-30T${now}`)});
  const deliveryHours = DAYS.flatMap(day => [
    {day, from: '10:00', to: '14:00'},
    {day, from: '17:00', to: '21:00'},
  ]);
  render(
    <Provider store={store}>
      <DeliverySwitchBottomSheet
        allowedToPlaceOrder
        visible
        business={{id: 1, businessInformation: {deliveryHours}} as Business}
        onClose={() => {}}
      />
    </Provider>,
  );
  expect(screen.getByText(opensAt)).toBeTruthy();
});
