/*
 * Checks that the first link is handled once per start of the app, by mounting the hook several
 * times.
 */
import {act, renderHook} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {incoming} from '@/device/links/index.memory';

import {handleDeepLink} from './intake';
import {forgetFirstLink, useIncomingLinks} from './useIncomingLinks';

jest.mock('./intake', () => ({handleDeepLink: jest.fn(async () => {})}));

const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>;

/**
 * Returns the pages of all calls so far, not just of this mount. So a second ['share'] means that
 * no call was added.
 */
async function draw() {
  const {unmount} = renderHook(useIncomingLinks, {wrapper});
  // Lets the promises of the first link and of the lazily loaded intake settle before the unmount.
  await act(async () => {});
  unmount();
  return jest.mocked(handleDeepLink).mock.calls.map(([page]) => page);
}

it('the link that started the app opens once, even if the app is mounted again after a crash', async () => {
  incoming.initial = 'dpq://share';
  expect(await draw()).toEqual(['share']);
  expect(await draw()).toEqual(['share']);

  forgetFirstLink();
  incoming.initial = 'dpq://order';
  expect(await draw()).toEqual(['share', 'order']);
});
