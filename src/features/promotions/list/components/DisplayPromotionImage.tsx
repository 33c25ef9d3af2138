import {Image, StyleSheet, View} from 'react-native';

import {PROMOTION_COLORS} from '@/base/constants/promotions';
import {DiscountType, PromotionType, Type} from '@/shared/promotions/kinds';
import {Icon} from '@/ui/Icon';
import {Gray, Radius} from '@/ui/tokens';

export type PromotionLook = {
  url?: string | null;
  promotionType?: string | null;
  discountType?: string | null;
  type?: string | null;
  /** Eight hexadecimal digits. */
  color?: string | null;
};

const marks = new Map<string | null | undefined, string>([
  [DiscountType.Amount, 'Baht'],
  [DiscountType.Percentage, 'Percentage'],
  [DiscountType.Replace, 'DiscountTag'],
]);

function Drawing({promotionType, discountType, type, size}: PromotionLook & {size: number}) {
  if (promotionType === PromotionType.CRM) return <Icon name="Reward" color={Gray.white} width={size} height={size} />;
  const mark = marks.get(discountType);
  if (!mark) return null;
  if (type !== Type.BillDiscount || discountType === DiscountType.Replace) {
    return <Icon name={mark} color={Gray.white} width={size} height={size} />;
  }
  return (
    <View style={styles.bill}>
      <Icon name="Receipt" color={Gray.white} width={size} height={size} />
      <Icon name={mark} color={Gray.white} width={size / 2} height={size / 2} />
    </View>
  );
}

/** The colour as the server keeps it, to draw with. */
export const convertRGBToHex = (color: unknown) =>
  typeof color === 'string' && color ? `#${color}` : PROMOTION_COLORS[0];

/** The photo of a promotion, or what it is about on its colour: small in a row, or across the top of a screen. */
export function DisplayPromotionImage({isCover = false, ...look}: PromotionLook & {isCover?: boolean}) {
  const place = isCover ? styles.cover : styles.thumbnail;
  if (look.url) return <Image source={{uri: look.url}} style={place} />;
  return (
    <View style={[place, styles.drawn, {backgroundColor: convertRGBToHex(look.color)}]}>
      <Drawing {...look} size={isCover ? 200 : 45} />
    </View>
  );
}

const styles = StyleSheet.create({
  thumbnail: {width: 90, height: 90, borderRadius: Radius.R8},
  cover: {width: '100%', height: 300},
  drawn: {alignItems: 'center', justifyContent: 'center'},
  bill: {flexDirection: 'row', alignItems: 'flex-end'},
});
