import {RECEIPT_TYPE} from '@/base/constants/orders';
import {getStore} from '@/store/current';
import {getStorage} from '@/store/deviceStorage';
import {storageState} from '@/store/storageState';

import type {ReceiptType} from './printByReceiptType';

/**
 * What the merchant wants printed. The store forgets its settings when somebody signs out and reads them again later;
 * an order that comes in between is printed all the same.
 */
export async function chosenReceiptType(): Promise<ReceiptType> {
  const {receiptType = await getStorage('receiptType')} = getStore().getState().storage;
  return Object.values(RECEIPT_TYPE).find(type => type === receiptType) ?? storageState.receiptType;
}
