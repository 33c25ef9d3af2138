import {fireAndForget} from '@/base/fireAndForget';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {SettingKey, Settings} from '@/store/state/storage';

import {PrinterFactory} from './printers/PrinterFactory';

/** Returns the merchant's settings for printouts, and `save`, which changes one of them. */
export function useReceiptSettings() {
  const dispatch = useAppDispatch();
  const settings = useAppSelector(({storage}) => storage);
  const save = <Key extends SettingKey>(key: Key, value: Settings[Key]) =>
    fireAndForget(dispatch(actionsStorage.set(key, value)));
  return {...settings, save};
}

/** A printer on USB doesn't count. `hasPrinter` reads the store itself: the selector only follows its changes. */
export const useHasBuiltInPrinter = () => useAppSelector(() => PrinterFactory.hasPrinter());
