import {createContext, use} from 'react';

import type {RequiredOptions} from './operations/menuSwitch';

type MenuListContext = {
  /** Tells why an item can't be ordered, and leads to the options that it lacks. */
  explainOptions: (options: RequiredOptions) => void;
  /** Opens the introduction of the popular dishes. */
  openBottomSheet: () => void;
  /** Opens or closes what explains items without a group. */
  toggleShowModalUncat: () => void;
};

const doNothing = () => {};

/** What the rows of the menu can open over it. */
export const MenuListContext = createContext<MenuListContext>({
  explainOptions: doNothing,
  openBottomSheet: doNothing,
  toggleShowModalUncat: doNothing,
});

export const useWarningPopup = () => use(MenuListContext);
