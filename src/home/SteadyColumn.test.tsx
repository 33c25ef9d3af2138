/*
 * Renders a home with a hint, two sections that load late and one that is there at once, and
 * checks their order, the space kept for them and the heights stored. No real layout happens in a
 * test, so the tests report heights themselves. They share one store, and each uses another shop
 * id so that it doesn't meet the heights of the others.
 */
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

/** By section: ends its load. */
const finishLoad: Record<string, () => void> = {};

/** A section that is empty while it loads. */
function LateSection({name}: {name: string}) {
  const [isLoaded, setIsLoaded] = useState(false);
  // Each mount replaces the entry, so `finishLoad` acts on the home rendered last.
  useEffect(() => {
    finishLoad[name] = () => setIsLoaded(true);
  }, [name]);
  return isLoaded && <Text>{name}</Text>;
}

const Hint: ComponentType<{isPassing: true}> = () => <Text>hint</Text>;

const Home = () => (
  <SteadyColumn>
    <Hint key="hint" isPassing />
    <LateSection key="notices" name="notices" />
    <LateSection key="offers" name="offers" />
    <Text key="pins">pins</Text>
  </SteadyColumn>
);

/**
 * Leaves out the hint, since only the order of the lasting sections is compared.
 */
const texts = () => screen.getAllByText(/./).flatMap(({props}) => (props.children === 'hint' ? [] : props.children));

/** Reports the heights of all sections, 20 for each text. */
const layOut = () => {
  for (const view of screen.UNSAFE_getAllByType(View).filter(({props}) => props.onLayout)) {
    // A section that still loads has no text and so reports 0, which is how `SteadyColumn` knows
    // that it is empty.
    const height = view.findAllByType(Text).length * 20;
    fireEvent(view, 'layout', {nativeEvent: {layout: {height}}});
  }
};

// The user id is the first part of the key for stored heights: user 5 and shop 7 give "5@7".
beforeAll(
  () => void store.dispatch(eventApiToken.setToken({accessToken: '', refreshToken: '', userId: 5, expiresAt: 0})),
);

it('A section of the last visit keeps its place, and a new section comes last', async () => {
  const shop = {id: 7, businessInformation: {id: 7}} as Business;
  store.dispatch(eventRestaurant.setRestaurant(shop));
  // `Children.toArray` puts ".$" before each key, so the stored names have it too. The 0 for the
  // offers means that they were empty at the last visit.
  await store.dispatch(actionsStorage.set('homeHeights', {'5@7': {'.$notices': 80, '.$offers': 0, '.$pins': 200}}));
  renderNavigation({manageBranch: Home});
  const reservedHeights = () => screen.UNSAFE_getAllByType(View).flatMap(({props}) => props.style?.minHeight ?? []);
  // The offers count as new and move behind the pins, hence 80, 200, 0. The hint has no reserved
  // height and is missing here.
  expect(reservedHeights()).toEqual([80, 200, 0]);

  act(() => Object.values(finishLoad).forEach(finish => finish()));
  expect(texts()).toEqual(['notices', 'pins', 'offers']);
  // A loaded section may shrink: staff may have closed the notice.
  fireEvent(screen.getByText('notices'), 'layout', {nativeEvent: {layout: {height: 80}}});
  // The notices have been 80 high again, so their space is released. The pins haven't reported a
  // height in this test and keep their 200.
  expect(reservedHeights()).toEqual([0, 200, 0]);
});

it('At the first visit, sections that load late come last, in the order in which they load', async () => {
  store.dispatch(eventRestaurant.setRestaurant({id: 8, businessInformation: {id: 8}} as Business));
  renderNavigation({manageBranch: Home});
  layOut();
  await act(() => new Promise(resolve => setTimeout(resolve, 400)));
  // The layout is reported after each load, because new sections are ranked by when they first had
  // a height. With one report for both, the notices would come first, as in `Home`.
  for (const name of ['offers', 'notices']) {
    act(() => finishLoad[name]?.());
    layOut();
  }
  expect(texts()).toEqual(['pins', 'offers', 'notices']);
});

it('The heights of the sections are stored while the home is open, without those of hints', async () => {
  store.dispatch(eventRestaurant.setRestaurant({id: 9, businessInformation: {id: 9}} as Business));
  // Must come before the render, so that timers started by the home are fake ones as well.
  jest.useFakeTimers();
  renderNavigation({manageBranch: Home});
  act(() => finishLoad.offers?.());
  layOut();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  jest.useRealTimers();
  // The notices never loaded and are stored as 0. The home is still mounted, so the heights don't
  // depend on leaving it.
  expect(store.getState().storage.homeHeights['5@9']).toEqual({'.$notices': 0, '.$offers': 20, '.$pins': 20});
});
