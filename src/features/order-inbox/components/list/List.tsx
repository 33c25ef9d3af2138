/*
 * Chooses what the order tab shows: the error with its retry first, then the list in sections,
 * else the flat list.
 */
import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {OrderError} from '@/features/order-detail/OrderError';
import {useAppSelector} from '@/store/hooks';

import {useSelectedBusiness} from '../../useSelectedBusiness';
import {FlatOrderList} from './FlatOrderList';
import {SectionOrderList} from './SectionOrderList';

type Props = {refresh: () => void; hasFailed: boolean};

export function List({refresh, hasFailed}: Props) {
  const business = useSelectedBusiness();
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const tab = useAppSelector(state => state.statusOrderList.status);
  const filter = useAppSelector(state => state.statusDeliveryFilter.status);
  const hasUnpaid = useAppSelector(state => state.orders.waitingPayment.items.length > 0);

  // Comes after all the hooks, since React needs the same hooks in each render.
  if (hasFailed) return <OrderError onRetry={refresh} />;
  // One order that waits for payment is enough, even while the business is unknown or has no
  // delivery of its own.
  const canBeUnpaid = hasUnpaid || business?.businessInformation.selfDelivery?.enabled;
  if (!isCloudKitchen && tab === 'CREATED' && canBeUnpaid) return <SectionOrderList refresh={refresh} />;
  // Each list starts at its top.
  return <FlatOrderList key={tab + filter} refresh={refresh} />;
}
