import {type ComponentType, createElement} from 'react';

type Props = {
  /** Shows the current gateway, but not the buttons that change it. */
  disableEndpointChange?: boolean;
  /** Called when a press has opened another screen. */
  onLeave?: () => void;
};

export type DeveloperMenu = ComponentType<Props>;

let Menu: DeveloperMenu | undefined;

/** Called at the start of the app, in sandbox builds only. */
export function registerDeveloperMenu(menu: DeveloperMenu) {
  Menu = menu;
}

/** Returns undefined in builds without the menu. */
export const drawDeveloperMenu = (props?: Props) => Menu && createElement(Menu, props);
