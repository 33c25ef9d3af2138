import {RECEIPT_TYPE} from '@/base/constants/orders';
import {getStore} from '@/store/current';
import {actionsStorage} from '@/store/operations/storage';
import {areSettingsRead} from '@/store/state/storage';
import {storageState} from '@/store/storageState';

import type {ReceiptType} from './printByReceiptType';

/** What the merchant wants printed. An order that comes before the settings are read gets the logo and footer all the same. */
export async function chosenReceiptType(): Promise<ReceiptType> {
  const {dispatch, getState} = getStore();
  if (!areSettingsRead(getState())) await dispatch(actionsStorage.getStorageValues());
  const {receiptType} = getState().storage;
  return Object.values(RECEIPT_TYPE).find(type => type === receiptType) ?? storageState.receiptType;
}
