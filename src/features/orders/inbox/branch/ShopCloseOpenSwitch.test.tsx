/*
 * Checks that the switch shows its saving sign while a request to close the branch is under way,
 * and drops it after the answer. The test holds the backend's reply, so that it can render and
 * look at the button in the middle of the request.
 */
import {act, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';

import {store} from '@/app/store';
import {t} from '@/i18n/i18n';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import {branchOfBusiness} from '@/store/branchOfBusiness';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsBranch} from '@/store/operations/branch';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {ShopCloseOpenSwitch} from './ShopCloseOpenSwitch';

const {dispatch, getState} = store;

runBackend();

test('The button shows that its branch is being closed, even if staff no longer manage that shop', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  const [shop] = businessSelectors.allBusinessList(getState());
  if (!shop) throw new Error('The chain has no shops');
  await dispatch(actionsRestaurant.set(shop));
  // Has to come before the dispatch, or the request could finish before the button is rendered.
  const answer = backend.hold({operation: 'businessUpdate'});
  // Not awaited here, since the held request can't finish until answer() is called.
  const closing = dispatch(actionsDeliverySwitch.close(shop.id, 60_000));

  // Clears the managed shop but keeps the same shop as the chosen branch. The sign must depend on
  // the branch's id alone.
  dispatch(actionsRestaurant.reset());
  dispatch(actionsBranch.update(branchOfBusiness(shop)));
  render(
    <Provider store={store}>
      <ShopCloseOpenSwitch isChain onPress={jest.fn()} />
    </Provider>,
  );
  const hasSign = () => screen.queryByLabelText(t('common.saving.text')) !== null;
  expect(hasSign()).toBe(true);
  answer();
  await act(() => closing);
  expect(hasSign()).toBe(false);
});
