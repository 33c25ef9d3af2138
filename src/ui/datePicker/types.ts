export type PickerMode = 'date' | 'time';

/** The steps that the pickers of Android and iOS support. */
export type MinuteInterval = 1 | 2 | 3 | 4 | 5 | 6 | 10 | 12 | 15 | 20 | 30;

export type WheelProps = {
  date: Date;
  setDate: (date: Date) => void;
  mode: PickerMode;
  minDate: Date;
  maxDate: Date;
  /** A `date` between the steps, such as 23:59, stays until another one is picked. */
  minuteInterval: MinuteInterval;
  /** Only for iOS. By default as wide as the window. */
  width?: number;
  /** Only for iOS. */
  height?: number;
  /** For screen readers, if there are several wheels. */
  accessibilityLabel?: string;
  testID?: string;
};
