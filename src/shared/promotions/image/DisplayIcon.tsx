import {StyleSheet, View} from 'react-native';

import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

import {DiscountType, isCRMPromotion, Type} from '../kinds';

/** What decides the drawing of a promotion without a photo. */
export type PromotionKind = {
  promotionType?: string | null;
  discountType?: string | null;
  /** Whether a store-front promotion is for the bill or for items. */
  type?: string | null;
};

function markOf(discountType: PromotionKind['discountType']) {
  if (discountType === DiscountType.Amount) return 'Baht';
  return discountType === DiscountType.Replace ? 'DiscountTag' : 'Percentage';
}

/** What a promotion gives, in white on its colour. */
export function DisplayIcon({size = 45, ...kind}: PromotionKind & {size?: number}) {
  const whole = {color: Gray.white, width: size, height: size};
  if (isCRMPromotion(kind)) return <Icon name="Reward" {...whole} />;
  const mark = markOf(kind.discountType);
  if (kind.type !== Type.BillDiscount || kind.discountType === DiscountType.Replace) {
    return <Icon name={mark} {...whole} />;
  }
  return (
    <View style={styles.bill}>
      <Icon name="Receipt" {...whole} />
      <Icon name={mark} color={Gray.white} width={size / 2} height={size / 2} />
    </View>
  );
}

const styles = StyleSheet.create({bill: {flexDirection: 'row', alignItems: 'flex-end'}});
