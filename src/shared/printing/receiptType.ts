import {RECEIPT_TYPE} from '@/base/constants/orders';
import {getStore} from '@/store/current';
import {actionsStorage} from '@/store/operations/storage';
import {storageState} from '@/store/storageState';

import type {ReceiptType} from './printByReceiptType';

/**
 * What the merchant wants printed. Start-up reads the settings late, also after somebody signed out; an order that comes
 * before is printed all the same, with the merchant's logo and footer.
 */
export async function chosenReceiptType(): Promise<ReceiptType> {
  const {dispatch, getState} = getStore();
  if (!getState().storage.receiptType) await dispatch(actionsStorage.getStorageValues());
  const {receiptType} = getState().storage;
  return Object.values(RECEIPT_TYPE).find(type => type === receiptType) ?? storageState.receiptType;
}
