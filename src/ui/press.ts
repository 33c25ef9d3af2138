// The counterpart of press.web.ts. Phones handle most presses correctly by themselves, so little is left to do.

/** The role of pressables without a role of their own. */
export const defaultRole = 'button';

/** A press on a button. `at`: when the press began, by `performance.now()`. `meaning`: what the button did then. */
export type Press = {x: number; y: number; at: number; testID?: string; meaning?: unknown};

/** Returns the present time, by `performance.now()`. Call this as soon as a press begins. */
export const getPressTime = (_event: object) => performance.now();

/** Always false: on phones a press on a text field doesn't reach the views around it. */
export const isTextField = (_target: unknown) => false;

/** Returns false: phones can't pass presses on to the view behind. */
export const passPressesBehind = (_pressable: unknown, _time: number) => false;

// Only browsers need the rest. On phones, roles, press areas, focus and swipes work without help.
export const addRoleAndKeys = (_pressable: unknown) => {};
export const addKeysToText = (_text: unknown) => {};
export const enlargePressArea = (_pressable: unknown) => {};
export const preventFocusOnPress = (_pressable: unknown) => {};
export const focusFieldOnPress = (_box: unknown) => {};
export const ignoreNextClick = () => {};
export const addMouseSwipe = (_view: unknown, _turn: (by: 1 | -1) => unknown) => {};
export const blockPresses = (_time: number, _reach: number, _by?: Press) => {};
export const removeFromTabOrder = (_view: unknown) => {};
export const stopClickPropagation = {};
