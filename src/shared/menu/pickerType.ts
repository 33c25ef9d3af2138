/** Whether a picker takes exactly one item, or any number of them. */
export const PickerType = {Radio: 0, Checkbox: 1} as const;
export type PickerType = (typeof PickerType)[keyof typeof PickerType];
