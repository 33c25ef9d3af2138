/*
 * Shows an order's price as `formatOrderPrice` returns it, such as "฿1,234.50", in small grey
 * text.
 */
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

import {formatOrderPrice} from './orderTexts';

export const OrderPrice = ({item}: {item: ListedOrder}) => (
  <AppText fontSize="S14" color={Gray[550]}>
    {formatOrderPrice(item)}
  </AppText>
);
