/*
 * Turns an order's status and the two confirmation times of its campaign into a small coloured
 * badge, with a logo for the campaigns that have one. Orders without a campaign type get no badge
 * at all. For the others, `badgeOf` returns the text and both colours together, so that they can't
 * get out of step.
 */
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';

import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {isCooking} from '@/shared/orders/orderEnd';
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {Blue, Gray, Radius, Red, Space, Yellow} from '@/ui/tokens';

/**
 * The bundler resolves the `require` of an image, so each path has to be a literal. A campaign
 * type without an entry still gets its badge, just without a logo.
 */
const logos = new Map<string, ImageSourcePropType>([
  ['KLK', require('../../../../../../assets/printing/KLK_LOGO.png')],
  ['YCYD', require('../../../../../../assets/printing/YCYD_LOGO.png')],
]);

type Props = Pick<ListedOrder, 'governmentCampaign' | 'orderStatus'>;

/**
 * The order of the checks matters: a new order gets the blue badge whatever its confirmation times
 * are, and the restaurant's confirmation outweighs the customer's. A cooking order without either
 * time waits for payment, with just the customer's it is to be confirmed, and with both it is
 * complete.
 */
function badgeOf({governmentCampaign, orderStatus}: Props) {
  const badge = 'order.governmentCampaign.badge';
  const complete = {text: t(`${badge}.complete`), ground: Gray[50], color: Gray[700]};
  if (orderStatus === ORDER_STATUS.CREATED) return {text: t(`${badge}.gov`), ground: Blue[600], color: Gray.white};
  if (!isCooking(orderStatus) || governmentCampaign?.restaurantConfirmTime) return complete;
  return governmentCampaign?.customerConfirmTime
    ? {text: t(`${badge}.confirmOrder`), ground: Red[600], color: Gray.white}
    : {text: t(`${badge}.waitPayment`), ground: Yellow[600], color: Gray.white};
}

/** Says what the payment of a government campaign's order waits for. */
export function GovStatusBadge({governmentCampaign, orderStatus}: Props) {
  const type = governmentCampaign?.campaignType;
  if (!type) return null;
  const {text, ground, color} = badgeOf({governmentCampaign, orderStatus});
  const logo = logos.get(type);
  return (
    <View style={[styles.badge, {backgroundColor: ground}]}>
      <AppText fontSize="S10" fontWeight="Bold" color={color} numberOfLines={1} style={styles.text}>
        {text}
      </AppText>
      {logo && <Image source={logo} style={styles.logo} accessibilityIgnoresInvertColors />}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S6,
    paddingVertical: Space.S2,
    borderRadius: Radius.R8,
  },
  text: {maxWidth: 100},
  logo: {width: 15, height: 15, borderRadius: 3, backgroundColor: Gray.white},
});
