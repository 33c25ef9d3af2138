import {act, screen} from '@testing-library/react-native';

import {backend, runBackend} from '@/testing/backend';
import {renderNavigation} from '@/testing/navigation';
import {loadShopsAt} from '@/testing/session';

import {TodaySales} from './TodaySales';

runBackend();

it('names no sales before the server has', async () => {
  backend.reset('quiet-morning');
  await loadShopsAt(backend);
  const answer = backend.hold({operation: 'getSalesByPaymentMethod'});
  renderNavigation({manageBranch: TodaySales});
  await act(async () => {});
  expect(screen.queryByText('฿0.00')).toBeNull();
  answer();
  await screen.findByText('฿0.00');
});
