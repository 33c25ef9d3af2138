import type {ComponentType} from 'react';

import {lazyComponent} from '@/ui/lazyComponent';
import {WaitingPage} from '@/ui/WaitingPage';
import type {screens} from './screens';

type Code<Props> = () => Promise<{default: ComponentType<Props>}>;
type Screens = typeof screens;
type PropsOf<Name extends keyof Screens> = Screens[Name] extends Code<infer Props extends object> ? Props : never;

/** Returns a screen whose code loads when it first opens. */
export const lazyScreen = <Props extends object>(load: Code<Props>) => lazyComponent(load, WaitingPage);

/** Like `lazyScreen`, for a screen in `screens.ts`. That table itself loads with the first screen. */
export const screen = <Name extends keyof Screens>(name: Name) =>
  lazyScreen(async () => {
    const {screens} = await import('./screens');
    const load = screens[name] as Code<PropsOf<Name>>;
    return load();
  });
