import type {SoundFile} from './types';

/** The bundler's reference to each file: a number on phones. In browsers, it is an address, despite the type. */
export const soundFiles: Record<SoundFile, number> = {
  order: require('../../../assets/sounds/order.mp3'),
  order_2: require('../../../assets/sounds/order_2.mp3'),
  order_3: require('../../../assets/sounds/order_3.mp3'),
  manualopen: require('../../../assets/sounds/manualopen.mp3'),
  cancel: require('../../../assets/sounds/cancel.mp3'),
};
