import {StyleSheet, View} from 'react-native';

import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

import {ruleOf} from '../discountRules';
import {DiscountTarget, DiscountType, isCRMPromotion} from '../kinds';

/** What decides the drawing of a promotion without a photo. */
export type PromotionDrawing = {
  promotionType?: string | null;
  discountType?: string | null;
  /** Whether a store-front promotion is for the bill or for items. */
  type?: string | null;
};

/** What a promotion gives, in white on its colour. */
export function DisplayIcon({size = 45, ...kind}: PromotionDrawing & {size?: number}) {
  const iconProps = {color: Gray.white, width: size, height: size};
  if (isCRMPromotion(kind)) return <Icon name="Reward" {...iconProps} />;
  const discountIcon = ruleOf(kind.discountType)?.icon ?? 'Percentage';
  const isForBill = kind.type === DiscountTarget.Bill && kind.discountType !== DiscountType.Replace;
  if (!isForBill) {
    return <Icon name={discountIcon} {...iconProps} />;
  }
  return (
    <View style={styles.bill}>
      <Icon name="Receipt" {...iconProps} />
      <Icon name={discountIcon} color={Gray.white} width={size / 2} height={size / 2} />
    </View>
  );
}

const styles = StyleSheet.create({bill: {flexDirection: 'row', alignItems: 'flex-end'}});
