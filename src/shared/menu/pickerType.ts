/** `Radio`: the user picks exactly one item. `Checkbox`: any number of items. */
export const PickerType = {Radio: 0, Checkbox: 1} as const;
export type PickerType = (typeof PickerType)[keyof typeof PickerType];
