import {createContext, use} from 'react';

import type {RequiredOptions} from './operations/menuSwitch';

type MenuListContext = {
  /** Opens the popup that explains which options keep an item from being ordered. */
  explainOptions: (options: RequiredOptions) => void;
  /** Opens the introduction of the popular items. */
  openBottomSheet: () => void;
  /** Opens or closes the popup about items without a group. */
  toggleShowModalUncat: () => void;
};

const doNothing = () => {};

export const MenuListContext = createContext<MenuListContext>({
  explainOptions: doNothing,
  openBottomSheet: doNothing,
  toggleShowModalUncat: doNothing,
});

/** Returns functions that open popups above the menu list. */
export const useWarningPopup = () => use(MenuListContext);
