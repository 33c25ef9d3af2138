import {render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {dateLib, formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';

import {DeliverySwitchBottomSheet} from './DeliverySwitchBottomSheet';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

it('dates the end of a night behind midnight', () => {
  const tomorrow = dateLib().add(1, 'day');
  render(
    <Provider store={store}>
      <DeliverySwitchBottomSheet
        allowedToPlaceOrder
        visible
        business={{id: 1} as Business}
        nextStateChange={{day: tomorrow.format('dddd'), time: '02:00'}}
        onClose={() => {}}
      />
    </Provider>,
  );
  expect(screen.getByText(new RegExp(`${formatDate(tomorrow, 'D MMM')} 02:00$`))).toBeTruthy();
});
