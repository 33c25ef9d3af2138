// Browsers need help with presses: press.web.ts has it. Phones do most of that by themselves, so little happens here.

/** The role that screen readers announce for a pressable without a role of its own. */
export const defaultRole = 'button';

export const addRoleAndKeys = (_pressable: unknown) => {};

export const addKeysToText = (_text: unknown) => {};

/** Phones enlarge the area themselves, by `hitSlop`. */
export const enlargePressArea = (_pressable: unknown) => {};

/** Lets a button be pressed without taking the focus from the text field that it belongs to. */
export const preventFocusOnPress = (_pressable: unknown) => {};

export const focusFieldOnPress = (_box: unknown) => {};

/** Always false: on phones a press on a text field doesn't reach the views around the field. */
export const isTextField = (_target: unknown) => false;

/** Ignores the click that follows a drag. Phones send none. */
export const dropPress = () => {};

export const addMouseSwipe = (_view: unknown, _turn: (by: 1 | -1) => unknown) => {};

/** Where and when a finger or mouse button came down, and on which button. */
export type Press = {x: number; y: number; at: number; testID?: string; meaning?: unknown};

/** Returns when the press began, on the clock of `performance.now()`. */
export const getPressTime = (_event: object) => performance.now();

/** Returns false, since phones can't pass presses on to the view behind: the button itself has to drop early presses. */
export const letPressesThrough = (_pressable: unknown, _time: number) => false;

export const blockPresses = (_time: number, _reach: number, _by?: Press) => {};

export const removeFromTabOrder = (_view: unknown) => {};

/** Spread over the view around a switch: in browsers a press on the switch would also press the row around it. */
export const stopClickPropagation = {};
