/*
 * Covers a change of the app state that falls between the first render of a page and its
 * subscription.
 */
import {act, screen} from '@testing-library/react-native';
import {useLayoutEffect} from 'react';

import {moveTo} from '@/device/appState/index.memory';
import {renderNavigation} from '@/testing/navigation';

import {AppText} from './AppText';
import {useIsScreenVisible} from './useIsScreenVisible';

it('a page is visible if the app becomes active while the page is drawn for the first time', async () => {
  function Page() {
    // Layout effects run after the render has read `background`, but before `useSyncExternalStore`
    // subscribes. No listener hears this change; React finds it by reading the state again.
    useLayoutEffect(() => moveTo('active'), []);
    return <AppText>{useIsScreenVisible() ? 'In front' : 'Behind'}</AppText>;
  }
  moveTo('background');
  renderNavigation({manageBranch: Page});
  await act(async () => {});
  expect(screen.queryByText('In front')).not.toBeNull();
});
