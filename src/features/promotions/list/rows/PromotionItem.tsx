/*
 * Picks the row component that fits the kind of a promotion and connects it to the status updates.
 * Order discounts, store-front promotions and rewards only get a press handler. The other two
 * kinds also get the props of the sold-out switch, each with the update function for its own
 * statuses.
 */
import {isCRMPromotion, isOfflinePromotion, isSMPPromotion} from '@/shared/promotions/kinds';
import {memo} from '@/ui/memo';

import {isOrderDiscount, isRoamlyPromotion, type ListedPromotion} from '../records';
import {useUpdatePromotionStatus} from '../useUpdatePromotionStatus';
import {BillDiscountItem} from './BillDiscountItem';
import {CRMPromotionItem, OfflinePromotionItem} from './counterRows';
import {RoamlyPromotionItem} from './RoamlyPromotionItem';
import {SMPPromotionItem} from './SMPPromotionItem';

type Props = {
  item: ListedPromotion;
  index: number;
  /** True if staff can mark the promotion as sold out. */
  visibleOutOfStock: boolean;
  /**
   * Receives the item, while the rows call their own `onPress` without arguments.
   */
  onPress: (item: ListedPromotion) => void;
};

export const PromotionItem = memo(function PromotionItem({item, index, visibleOutOfStock, onPress}: Props) {
  const {updatingIds, updateSmpPromotionStatus, updateRoamlyPromotionStatus} = useUpdatePromotionStatus();
  const press = () => onPress(item);
  // The switch shows as loading while any update in `updatingIds` runs, not only one for this
  // item.
  const switchProps = {loading: updatingIds.length > 0, visibleOutOfStock, onPress: press};

  // The first two checks narrow the type, so that the rows below get a `RestPromotion`.
  if (isOrderDiscount(item)) return <BillDiscountItem item={item} index={index} onPress={press} />;
  if (isRoamlyPromotion(item)) {
    return <RoamlyPromotionItem {...switchProps} item={item} onStatusChange={updateRoamlyPromotionStatus} />;
  }
  if (isSMPPromotion(item))
    return <SMPPromotionItem {...switchProps} item={item} onStatusChange={updateSmpPromotionStatus} />;
  if (isOfflinePromotion(item)) return <OfflinePromotionItem item={item} onPress={press} />;
  if (isCRMPromotion(item)) return <CRMPromotionItem item={item} onPress={press} />;
  // A promotion of an unknown kind takes no row instead of breaking the list.
  return null;
});
