import {ActionSheetIOS, Platform, type TurboModule, TurboModuleRegistry} from 'react-native';

import type {Choose} from './types';

/** Android's dialogs can show a list, but React Native's `Alert` has no option for it. */
interface DialogManager extends TurboModule {
  showAlert: (
    dialog: {title: string; items: readonly string[]; buttonNegative: string; cancelable: boolean},
    onError: (error: string) => void,
    onAction: (action: string, index?: number) => void,
  ) => void;
}

const chooseOnAndroid: Choose = ({title, options, cancel}) =>
  new Promise(resolve => {
    const dialogs = TurboModuleRegistry.getEnforcing<DialogManager>('DialogManagerAndroid');
    dialogs.showAlert(
      {title, items: options, buttonNegative: cancel, cancelable: true},
      () => resolve(undefined),
      // A button has a negative index, and a closed dialog has no index.
      (_action, index = -1) => resolve(index >= 0 ? index : undefined),
    );
  });

const chooseOnApple: Choose = ({options, cancel}) =>
  new Promise(resolve => {
    ActionSheetIOS.showActionSheetWithOptions({options: [cancel, ...options], cancelButtonIndex: 0}, index =>
      resolve(index > 0 ? index - 1 : undefined),
    );
  });

export const choose = Platform.OS === 'ios' ? chooseOnApple : chooseOnAndroid;
