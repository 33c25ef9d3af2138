import type {ReactNode} from 'react';

let draw: () => ReactNode = () => null;

/** The developer tools hand in their menu; only sandbox builds have them. */
export function registerDeveloperMenu(drawMenu: () => ReactNode) {
  draw = drawMenu;
}

export const drawDeveloperMenu = () => draw();
