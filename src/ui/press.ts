// The counterpart of press.web.ts. Phones handle most presses correctly by themselves, so little is left to do.

/** The role of pressables without a role of their own. */
export const defaultRole = 'button';

/** Always false: on phones a press on a text field doesn't reach the views around it. */
export const isTextField = (_target: unknown) => false;

// Only browsers need the rest. On phones, roles, press areas, focus and swipes work without help.
export const addRoleAndKeys = (_pressable: unknown) => {};
export const addKeysToText = (_text: unknown) => {};
export const enlargePressArea = (_pressable: unknown) => {};
export const preventFocusOnPress = (_pressable: unknown) => {};
export const focusFieldOnPress = (_box: unknown) => {};
export const ignoreNextClick = () => {};
export const addMouseSwipe = (_view: unknown, _turn: (by: 1 | -1) => unknown) => {};
export const removeFromTabOrder = (_view: unknown) => {};
export const stopClickPropagation = {};
