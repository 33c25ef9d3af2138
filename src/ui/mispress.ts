// The counterpart of mispress.web.ts.

/** Returns the present time, by `performance.now()`. Call this as soon as a press begins. */
export const getPressTime = (_event: object) => performance.now();

/** Returns false: phones can't pass presses on to the view behind. */
export const letPressesThrough = (_pressable: unknown, _time: number) => false;

/** Does nothing: phones only guard the buttons themselves. */
export const blockPresses = (_time: number, _reach: number, _by?: object) => {};
