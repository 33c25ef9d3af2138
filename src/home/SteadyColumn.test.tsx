import {act, fireEvent, screen} from '@testing-library/react-native';
import {type ComponentType, useEffect, useState} from 'react';
import {Text, View} from 'react-native';
import {store} from '@/app/store';
import {eventApiToken} from '@/services/api/state/apiToken';
import type {Business} from '@/store/business';
import {actionsStorage} from '@/store/operations/storage';
import {eventRestaurant} from '@/store/state/restaurant';
import {renderNavigation} from '@/testing/navigation';

import {SteadyColumn} from './SteadyColumn';

const answers: Record<string, () => void> = {};

/** A section that shows nothing until its answer has come. */
function Late({name}: {name: string}) {
  const [isHere, setIsHere] = useState(false);
  useEffect(() => {
    answers[name] = () => setIsHere(true);
  }, [name]);
  return isHere && <Text>{name}</Text>;
}

const Once: ComponentType<{isPassing: true}> = () => <Text>hint</Text>;

const Home = () => (
  <SteadyColumn>
    <Once key="hint" isPassing />
    <Late key="notices" name="notices" />
    <Late key="offers" name="offers" />
    <Text key="pins">pins</Text>
  </SteadyColumn>
);

const texts = () => screen.getAllByText(/./).flatMap(({props}) => (props.children === 'hint' ? [] : props.children));

const layOut = () => {
  for (const view of screen.UNSAFE_getAllByType(View).filter(({props}) => props.onLayout)) {
    const height = view.findAllByType(Text).length * 20;
    fireEvent(view, 'layout', {nativeEvent: {layout: {height}}});
  }
};

beforeAll(
  () => void store.dispatch(eventApiToken.setToken({accessToken: '', refreshToken: '', userId: 5, expiresAt: 0})),
);

it('keeps the place of what was there at the last visit, and puts what is new below', async () => {
  const shop = {id: 7, businessInformation: {id: 7}} as Business;
  store.dispatch(eventRestaurant.setRestaurant(shop));
  await store.dispatch(actionsStorage.set('homeHeights', {'5@7': {'.$notices': 80, '.$offers': 0, '.$pins': 200}}));
  renderNavigation({manageBranch: Home});
  const places = () => screen.UNSAFE_getAllByType(View).flatMap(({props}) => props.style?.minHeight ?? []);
  expect(places()).toEqual([80, 200, 0]);

  act(() => Object.values(answers).forEach(come => come()));
  expect(texts()).toEqual(['notices', 'pins', 'offers']);
  // From then on the place follows its content: staff may have closed the notice.
  const height = (element: ReturnType<typeof screen.getByText>, high: number) =>
    fireEvent(element, 'layout', {nativeEvent: {layout: {height: high}}});
  height(screen.getByText('notices'), 80);
  expect(places()).toEqual([0, 200, 0]);
});

it('puts what comes late below, in the order in which it comes, where nobody knows of a last visit', async () => {
  store.dispatch(eventRestaurant.setRestaurant({id: 8, businessInformation: {id: 8}} as Business));
  renderNavigation({manageBranch: Home});
  layOut();
  await act(() => new Promise(resolve => setTimeout(resolve, 400)));
  for (const name of ['offers', 'notices']) {
    act(() => answers[name]?.());
    layOut();
  }
  expect(texts()).toEqual(['pins', 'offers', 'notices']);
});

it('remembers what stands there, but no hint, before anybody leaves', async () => {
  store.dispatch(eventRestaurant.setRestaurant({id: 9, businessInformation: {id: 9}} as Business));
  jest.useFakeTimers();
  renderNavigation({manageBranch: Home});
  act(() => answers.offers?.());
  layOut();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  jest.useRealTimers();
  expect(store.getState().storage.homeHeights['5@9']).toEqual({'.$notices': 0, '.$offers': 20, '.$pins': 20});
});
