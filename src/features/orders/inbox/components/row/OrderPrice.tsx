import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

import {priceText} from './orderTexts';

export const OrderPrice = ({item}: {item: ListedOrder}) => (
  <AppText fontSize="S14" color={Gray[550]}>
    {priceText(item)}
  </AppText>
);
