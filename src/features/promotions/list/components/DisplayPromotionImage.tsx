import {Image, StyleSheet, View} from 'react-native';

import {PROMOTION_COLORS} from '@/base/constants/promotions';
import {findDiscountRule} from '@/shared/promotions/discountRules';
import {DisplayIcon, type PromotionIconFields} from '@/shared/promotions/image/DisplayIcon';
import {isCRMPromotion} from '@/shared/promotions/kinds';
import {Radius} from '@/ui/tokens';

export type PromotionLook = PromotionIconFields & {
  url?: string | null;
  /** Hexadecimal, with opacity and without "#", such as "787F83ff". */
  color?: string | null;
};

/** Returns the server's colour with a "#", or a default colour. */
export const convertRGBToHex = (color: unknown) =>
  typeof color === 'string' && color ? `#${color}` : PROMOTION_COLORS[0];

/** The photo of a promotion, or an icon on its colour. `isCover`: large, at the top of a page. */
export function DisplayPromotionImage({isCover = false, ...look}: PromotionLook & {isCover?: boolean}) {
  const frame = isCover ? styles.cover : styles.thumbnail;
  if (look.url) return <Image source={{uri: look.url}} style={frame} />;
  // Unknown types of discount have no icon.
  const hasIcon = isCRMPromotion(look) || findDiscountRule(look.discountType) !== undefined;
  return (
    <View style={[frame, styles.drawn, {backgroundColor: convertRGBToHex(look.color)}]}>
      {hasIcon && <DisplayIcon {...look} size={isCover ? 200 : 45} />}
    </View>
  );
}

const styles = StyleSheet.create({
  thumbnail: {width: 90, height: 90, borderRadius: Radius.R8},
  cover: {width: '100%', height: 300},
  drawn: {alignItems: 'center', justifyContent: 'center'},
});
