/*
 * Maps a delivery promotion to the props of `PromotionRow`. Prices and period come from the
 * helpers in `deliveryPromotion`, and the switch turns its boolean into one of two statuses. The
 * row doesn't change the status itself: it reports the wanted one and shows whatever the next
 * `item` contains.
 */
import {t} from '@/i18n/i18n';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import {DiscountType, SelfPromotionCreator} from '@/shared/promotions/kinds';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';
import {Badge} from '@/ui/Badge';
import {Gray, Green} from '@/ui/tokens';

import {OutOfStockSwitch} from '../components/OutOfStockSwitch';
import {Prices} from '../components/Prices';
import {deliveryPromotionPeriod, deliveryPromotionPrices} from '../deliveryPromotion';
import {PromotionRow} from './PromotionRow';

type Props = {
  item: RoamlyPromotion;
  /**
   * Passed on to the switch only. The rest of the row looks the same during an update.
   */
  loading: boolean;
  visibleOutOfStock: boolean;
  onPress: () => void;
  /**
   * Gets the status to set, not a request to toggle, so the caller needn't know the present one.
   */
  onStatusChange: (id: string, status: TGenRoamlyPromotionStatus) => void;
};

/** The row of a delivery promotion. */
export function RoamlyPromotionItem({item, loading, visibleOutOfStock, onPress, onStatusChange}: Props) {
  // The fields are read directly, without the check that REST records go through in
  // `readPromotionFields`. Only `photo` may be missing, and then the picture gets no URL.
  const {id, title, photo, promotionType, createdBy, status} = item;
  // The switch is on for `Available` alone, so any other status shows as off. Switching on asks
  // for `Available`, switching off for `OutOfStock`.
  const {Available, OutOfStock} = TGenRoamlyPromotionStatus;
  return (
    <PromotionRow
      id={id}
      look={{url: photo?.smallUrl, promotionType, discountType: DiscountType.Amount}}
      name={title}
      discount={<Prices {...deliveryPromotionPrices(item)} />}
      period={deliveryPromotionPeriod(item)}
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
