/** What a screen reader calls a pressable that names no role. */
export const defaultRole = 'button';

export const completeRole = (_pressable: unknown) => {};

export const completeText = (_text: unknown) => {};

/** Phones do as `hitSlop` says. */
export const takeNearPresses = (_pressable: unknown) => {};

/** Lets a button be pressed without taking the focus from the field that it belongs to. */
export const preventFocusOnPress = (_pressable: unknown) => {};

export const focusFieldOnPress = (_box: unknown) => {};

/** Phones' text fields take their presses by themselves. */
export const isTextField = (_target: unknown) => false;

/** A finger that has dragged something presses nothing. */
export const dropPress = () => {};

/** Fingers swipe by themselves. */
export const swipesByMouse = (_view: unknown, _turn: (by: 1 | -1) => unknown) => {};

/** When and where a finger came down, and on what. */
export type Press = {x: number; y: number; at: number; testID?: string; meaning?: unknown};

export const beganAt = (_event: object) => performance.now();

/** Phones can't: there a button has to drop what wasn't meant for it. */
export const letPressesThrough = (_pressable: unknown, _time: number) => false;

export const holdPresses = (_time: number, _reach: number, _by?: Press) => {};

/** Without a Tab key there is nothing to skip. */
export const skipsFocus = (_view: unknown) => {};

/** Spread over what lies around a switch: its presses aren't meant for the row that it may stand in. */
export const keepsPresses = {};
