/*
 * Keeps in the store where parts of the screens are, so that tutorials can point at them. Each
 * action sets one field and leaves the other positions alone, so screens can report in any order.
 */
import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '../fieldSetters';

type Point = {x: number; y: number};
export type Rectangle = Point & {width: number; height: number};

/** Where the tutorials point. The screens measure these positions. */
type State = {
  headerPosition?: Rectangle;
  settingsPosition?: Rectangle;
  tabBarPosition?: Rectangle;
  manageMenuButtonPosition?: Rectangle;
  /** The open order. The following positions are inside it. */
  orderDetailPosition?: Rectangle;
  /** The items of the order. */
  orderListPosition?: Rectangle;
  /**
   * Set by `setCutleryCondimentPosition`, the one action here whose name differs from its field.
   */
  condimentPosition?: Rectangle;
  orderDetailScrollOffset?: Point;
};

/**
 * Empty until the screens have measured: whoever reads a position has to cope with `undefined`.
 */
const initialState: State = {};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'tutorial',
  initialState,
  reducers: {
    setHeaderPosition: set('headerPosition'),
    setSettingsPosition: set('settingsPosition'),
    setTabBarPosition: set('tabBarPosition'),
    setManageMenuButtonPosition: set('manageMenuButtonPosition'),
    setOrderDetailPosition: set('orderDetailPosition'),
    setOrderListPosition: set('orderListPosition'),
    setCutleryCondimentPosition: set('condimentPosition'),
    setOrderDetailScrollOffset: set('orderDetailScrollOffset'),
  },
});

export const eventTutorial = slice.actions;
export default slice.reducer;
