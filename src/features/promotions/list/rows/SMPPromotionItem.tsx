/*
 * Maps a discount on a menu item or a bundle to the props of `PromotionRow`. The REST record is
 * read through `readPromotionFields` first, so an invalid field arrives as undefined.
 * `menuDiscountPrices` then reshapes the delivery and pickup prices for `Prices`, and the switch
 * reports the wanted status to the caller.
 */
import {PromotionDetailStatus} from '@/shared/promotions/kinds';
import type {RestPromotion} from '@/shared/promotions/state/promotion';

import {OutOfStockSwitch} from '../components/OutOfStockSwitch';
import {Prices} from '../components/Prices';
import {type PromotionFields, readPromotionFields} from '../records';
import {PromotionRow} from './PromotionRow';

/**
 * Has the same shape as the props of `RoamlyPromotionItem`, but with the ids and statuses of REST
 * records.
 */
type Props = {
  item: RestPromotion;
  loading: boolean;
  visibleOutOfStock: boolean;
  onPress: () => void;
  /**
   * The type of the id is taken from the record, so it follows any change there.
   */
  onStatusChange: (id: RestPromotion['id'], status: PromotionDetailStatus) => void;
};

/** Returns the props of `Prices` for a discount on a menu item. */
export const menuDiscountPrices = ({delivery, selfPickup}: PromotionFields) => ({
  deliveryDiscountAmount: delivery?.discountPrice,
  deliveryOriginalPrice: delivery?.originalPrice,
  selfPickup: {
    fullPrice: selfPickup?.originalPrice,
    discountPrice: selfPickup?.discountPrice,
    salesChannelAvailable: true,
  },
});

/** The row of a discount on a menu item or a bundle. */
export function SMPPromotionItem({item, loading, visibleOutOfStock, onPress, onStatusChange}: Props) {
  // `id`, `promotionType` and `new` aren't among these fields and are read from `item` itself.
  // `new` is compared with true, so other truthy values show no badge.
  const fields = readPromotionFields(item);
  const {name, photo, discountType, status} = fields;
  // Only `Available` turns the switch on. A status that was missing or invalid is undefined here
  // and shows as off.
  const {Available, OutOfStock} = PromotionDetailStatus;
  return (
    <PromotionRow
      id={item.id}
      look={{url: photo?.smallUrl, promotionType: item.promotionType, discountType}}
      name={name}
      isNew={item.new === true}
      discount={<Prices {...menuDiscountPrices(fields)} />}
      period={fields}
      onPress={onPress}
      control={
        <OutOfStockSwitch
          visible={visibleOutOfStock}
          isActive={status === Available}
          loading={loading}
          onSwitchChange={isAvailable => onStatusChange(item.id, isAvailable ? Available : OutOfStock)}
          testID={`promotionItem_switch${item.id}`}
        />
      }
    />
  );
}
