import {t} from '@/i18n/i18n';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import {DiscountType, SelfPromotionCreator} from '@/shared/promotions/kinds';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';
import {Badge} from '@/ui/Badge';
import {Gray, Green} from '@/ui/tokens';

import {OutOfStockSwitch} from '../components/OutOfStockSwitch';
import {Prices} from '../components/Prices';
import {PromotionRow} from './PromotionRow';

type Props = {
  item: RoamlyPromotion;
  loading: boolean;
  visibleOutOfStock: boolean;
  onPress: () => void;
  onStatusChange: (id: string, status: TGenRoamlyPromotionStatus) => void;
};

/** Returns the props of `Prices` for a promotion of the kind `ROAMLY`. */
export const deliveryPromotionPrices = ({delivery, selfPickup}: RoamlyPromotion) => ({
  deliveryDiscountAmount: delivery?.unitPrice,
  deliveryOriginalPrice: delivery?.fullPrice,
  selfPickup: {...selfPickup, discountPrice: selfPickup?.unitPrice},
});

/** Returns the period in milliseconds. The record has seconds. */
export const periodOf = ({startDate, endDate}: RoamlyPromotion) => ({
  startDate: startDate && startDate * 1000,
  endDate: endDate && endDate * 1000,
});

/** The row of a promotion of the kind `ROAMLY`. */
export function RoamlyPromotionItem({item, loading, visibleOutOfStock, onPress, onStatusChange}: Props) {
  const {id, title, photo, promotionType, createdBy, status} = item;
  const {Available, OutOfStock} = TGenRoamlyPromotionStatus;
  return (
    <PromotionRow
      id={id}
      look={{url: photo?.smallUrl, promotionType, discountType: DiscountType.Amount}}
      name={title}
      discount={<Prices {...deliveryPromotionPrices(item)} />}
      period={periodOf(item)}
      onPress={onPress}
      badge={
        createdBy === SelfPromotionCreator.ROAMLY && (
          <Badge
            look="flagged"
            text={t('promotion.create_by_roamly')}
            backgroundColor={Green[600]}
            textColor={Gray.white}
          />
        )
      }
      control={
        <OutOfStockSwitch
          visible={visibleOutOfStock}
          isActive={status === Available}
          loading={loading}
          onSwitchChange={isAvailable => onStatusChange(id, isAvailable ? Available : OutOfStock)}
          testID={`promotionItem_switch${id}`}
        />
      }
    />
  );
}
