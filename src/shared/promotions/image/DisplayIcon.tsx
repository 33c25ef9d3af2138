import {StyleSheet, View} from 'react-native';

import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

import {findDiscountRule} from '../discountRules';
import {DiscountTarget, DiscountType, isCRMPromotion} from '../kinds';

/** The fields that decide the icon of a promotion without a photo. */
export type PromotionIconFields = {
  promotionType?: string | null;
  discountType?: string | null;
  /** A `DiscountTarget`: whether a store-front promotion reduces the bill or single items. */
  type?: string | null;
};

/** Shows the kind of the promotion's discount, or a reward. */
export function DisplayIcon({size = 45, ...kind}: PromotionIconFields & {size?: number}) {
  const iconProps = {color: Gray.white, width: size, height: size};
  if (isCRMPromotion(kind)) return <Icon name="Reward" {...iconProps} />;
  const discountIcon = findDiscountRule(kind.discountType)?.icon ?? 'Percentage';
  // Only items can have a new price.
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
