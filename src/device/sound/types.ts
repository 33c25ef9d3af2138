/** Files in assets/sounds: three for new orders, the alarm for a closed shop, and one for cancelled orders. */
export type SoundFile = 'order' | 'order_2' | 'order_3' | 'manualopen' | 'cancel';

export type Sound = {
  /** Plays from the beginning: once, or repeatedly until `stop`. */
  play: (isRepeating: boolean) => void;
  stop: () => void;
};

/** Tells whether the browser blocks sounds until the user touches the page. Phones never do. */
export type SoundBlock = {
  current: () => boolean;
  subscribe: (onChange: () => void) => () => void;
};

/** Loads one of the app's sounds. It plays together with the sounds of other apps, and on silent phones, too. */
export type LoadSound = (file: SoundFile, onLoadEnd: (error?: Error) => void) => Sound;
