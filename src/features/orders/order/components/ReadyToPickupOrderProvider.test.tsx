import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {actionsOrder} from '../operations/order';

import {ReadyToPickupOrderProvider, useReadyToPickupOrder} from './ReadyToPickupOrderProvider';

test('a slow answer for one order leaves the question about the next one open', async () => {
  let answer = () => {};
  const change = new Promise<null>(resolve => (answer = () => resolve(null)));
  jest.spyOn(actionsOrder, 'updateStatus').mockReturnValue(() => change);
  let {markOrderAsReadyToPickup: markReady} = {} as ReturnType<typeof useReadyToPickupOrder>;
  function List() {
    markReady = useReadyToPickupOrder().markOrderAsReadyToPickup;
    return null;
  }
  render(
    <Provider store={store}>
      <ReadyToPickupOrderProvider>
        <List />
      </ReadyToPickupOrderProvider>
    </Provider>,
  );
  const ask = (id: number) =>
    act(async () => void markReady({id, customerType: 'DELIVERY', orderPlacedTime: Date.now() - 5000}));
  const press = (button: string) => act(async () => fireEvent.press(screen.getByTestId(`readyToPickup_${button}`)));

  await ask(1);
  await press('ready');
  await press('notYet');
  await ask(2);
  await act(async () => answer());
  expect(screen.getByTestId('readyToPickup_ready')).toBeTruthy();
});
