import type {ComponentType} from 'react';

import {lazyComponent} from '@/ui/lazyComponent';
import {WaitingPage} from '@/ui/WaitingPage';
import type {screens} from './screens';

type Code<Props> = () => Promise<{default: ComponentType<Props>}>;
type Screens = typeof screens;
type PropsOf<Name extends keyof Screens> = Screens[Name] extends Code<infer Props extends object> ? Props : never;

/** A screen whose code loads when it is first shown. */
export const lazyScreen = <Props extends object>(load: Code<Props>) => lazyComponent(load, WaitingPage);

/** The same for one of the table, which itself comes with the first of them. */
export const screen = <Name extends keyof Screens>(name: Name) =>
  lazyScreen(async () => {
    const {screens} = await import('./screens');
    const load = screens[name] as Code<PropsOf<Name>>;
    return load();
  });
