/*
 * Two variants of the customer's name, each cut to one line; the larger one grows from S16 to S20
 * if `useIsWide` returns true.
 */
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

import {useIsWide} from '@/ui/useIsWide';

type Props = {item: ListedOrder};

export const CustomerName = ({item}: Props) => (
  <AppText fontSize="S14" color={Gray[550]} numberOfLines={1}>
    {item.customer?.name}
  </AppText>
);

export const LargeCustomerName = ({item}: Props) => (
  <AppText fontSize={useIsWide() ? 'S20' : 'S16'} color={Gray[700]} numberOfLines={1}>
    {item.customer?.name}
  </AppText>
);
