import {fireAndForget} from '@/base/fireAndForget';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {SettingKey, Settings} from '@/store/state/storage';

import {PrinterFactory} from './printers/PrinterFactory';

/** What the merchant wants on paper. */
export function useReceiptSettings() {
  const dispatch = useAppDispatch();
  const settings = useAppSelector(({storage}) => storage);
  const save = <Key extends SettingKey>(key: Key, value: Settings[Key]) =>
    fireAndForget(dispatch(actionsStorage.set(key, value)));
  return {...settings, save};
}

/** Whether the terminal has a printer of its own; those on USB don't count. */
export const useHasBuiltInPrinter = () => useAppSelector(() => PrinterFactory.hasPrinter());
