import {navigationRef} from '@/base/navigate';

/** For tests that render no screens: `base/navigate` treats these as open, the last one in front. */
export function pretendOpen(...names: string[]) {
  const routes = names.map(name => ({key: name, name}));
  const state = {
    type: 'stack',
    key: 'main',
    index: routes.length - 1,
    routeNames: names,
    routes,
    stale: false,
  } as const;
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue(state);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(routes.at(-1));
}
