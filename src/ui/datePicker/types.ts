export type PickerMode = 'date' | 'time';

/** The steps that the platforms' pickers know. */
export type MinuteInterval = 1 | 2 | 3 | 4 | 5 | 6 | 10 | 12 | 15 | 20 | 30;

export type WheelProps = {
  date: Date;
  setDate: (date: Date) => void;
  mode: PickerMode;
  minDate: Date;
  maxDate: Date;
  /** A time between them, as 23:59, stays until another one is chosen. */
  minuteInterval: MinuteInterval;
  /** The window's, when left out. Only iOS asks. */
  width?: number;
  /** The system's, when left out. Only iOS asks. */
  height?: number;
  /** Where several stand together. */
  accessibilityLabel?: string;
  testID?: string;
};
