/*
 * Renders a row that can be pressed for orders flagged as coming from an ad, and nothing for other
 * orders. The flag comes from the open order, but the id for the ads manager comes from the
 * order's restaurant, so the row also shows while that id is missing.
 */
import {StyleSheet, View} from 'react-native';
import {navigate} from '@/base/navigate';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Icon} from '@/ui/Icon';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/** Says that the customer came through an advertisement. Opens the shop's ads manager. */
export function AdsOrderBadge() {
  const {isAdOrder} = useOpenOrder();
  // Read before the early return, because hooks have to run in the same order on each render.
  const restaurantPublicId = useOrderRestaurant()?.businessInformation.publicId;
  if (!isAdOrder) return null;
  // Without a public id, the ads manager opens with no params at all.
  return (
    <View style={styles.row} testID="adsOrderBadge">
      <TouchableOpacity
        onPress={() => navigate('adsManager', restaurantPublicId ? {restaurantPublicId} : undefined)}
        style={styles.link}
      >
        <View>
          <Badge
            backgroundColor={Orange[600]}
            look="flagged"
            size="small"
            startIcon={<Icon name="CampaignIcon" width={14} height={14} color={Gray.white} />}
            text={t('adsBadge.ad')}
            textColor={Gray.white}
          />
        </View>
        <AppText fontSize="S16" style={styles.text}>
          {t('adsBadge.customerOrder')}
        </AppText>
        <RightArrow color={Gray[850]} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * In `link`, `alignSelf` keeps the pressable area as wide as its content.
 */
const styles = StyleSheet.create({
  row: {paddingHorizontal: Space.S16, borderTopWidth: 1, borderTopColor: Gray[100], backgroundColor: Gray[25]},
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: Space.S8,
    minHeight: 48,
    paddingVertical: Space.S8,
  },
  text: {flexShrink: 1},
});
