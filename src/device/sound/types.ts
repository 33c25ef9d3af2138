/** The files in assets/sounds. */
export type SoundFile = 'order' | 'order_2' | 'order_3' | 'manualopen' | 'cancel';

export type Sound = {
  /** Plays from the start: once, or again and again until it is stopped. */
  play: (isRepeating: boolean) => void;
  stop: () => void;
};

/** Whether sounds are kept back until somebody touches the page, as browsers do. */
export type KeptBack = {
  current: () => boolean;
  /** Returns what ends it. */
  subscribe: (onChange: () => void) => () => void;
};

/** The app's own sounds. They mix with what other apps play, and sound on a phone that is set to silent. */
export type LoadSound = (file: SoundFile, onLoaded: (error?: Error) => void) => Sound;
