/*
 * Shows the options as buttons of an alert: each resolves with its own index, and cancel with
 * undefined.
 */
import {showSystemAlert} from '../systemAlert';
import type {Choose} from './types';

export const choose: Choose = ({title, options, cancel}) =>
  new Promise(resolve =>
    showSystemAlert(title, '', [
      ...options.map((text, index) => ({text, onPress: () => resolve(index)})),
      {text: cancel, onPress: () => resolve(undefined), style: 'cancel'},
    ]),
  );
