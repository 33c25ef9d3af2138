import {type ComponentType, createElement} from 'react';

type Props = {
  /** Shows the gateway in use without a way to change it. */
  disableEndpointChange?: boolean;
  /** A press has opened a screen. */
  onLeave?: () => void;
};

export type DeveloperMenu = ComponentType<Props>;

let Menu: DeveloperMenu | undefined;

/** The app hands in the menu of the developer tools; only sandbox builds have it. */
export function registerDeveloperMenu(menu: DeveloperMenu) {
  Menu = menu;
}

export const drawDeveloperMenu = (props?: Props) => Menu && createElement(Menu, props);
