import {RECEIPT_TYPE} from '@/base/constants/orders';
import {getStore} from '@/store/current';
import {actionsStorage} from '@/store/operations/storage';
import {areSettingsRead} from '@/store/state/storage';
import {storageState as defaultSettings} from '@/store/storageState';

import type {ReceiptType} from './printByReceiptType';

/** Loads the settings first if necessary. The printout then also takes its logo and footer from them. */
export async function getChosenReceiptType(): Promise<ReceiptType> {
  const {dispatch, getState} = getStore();
  if (!areSettingsRead(getState())) await dispatch(actionsStorage.getStorageValues());
  const {receiptType} = getState().storage;
  return Object.values(RECEIPT_TYPE).find(type => type === receiptType) ?? defaultSettings.receiptType;
}
