/*
 * Draws a thin band with a title, an optional icon and an optional button that opens an article.
 * Its content comes from `useOrderHeaderInProgressConfig`, and the band is absent if that turns it
 * off or another tab is open.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRevisedOrderItemEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

import {useOrderListTracker} from '../../orderListTracker';
import {useCurrentOrderTab} from '../../useCurrentOrderTab';
import {useOrderHeaderInProgressConfig} from '../../useOrderHeaderInProgressConfig';

/** The banner above the orders in progress. */
export function ListHeaderComponent() {
  const {enabled, showIcon, title, articleUrl} = useOrderHeaderInProgressConfig();
  const [tab] = useCurrentOrderTab();
  const hasCards = useRevisedOrderItemEnabled();
  const {trackBannerInfoClick} = useOrderListTracker();
  // Comes after the hooks, which have to run in the same order even when nothing is drawn.
  if (!enabled || tab !== 'IN_PROGRESS') return null;

  const openArticle = () => {
    trackBannerInfoClick();
    navigate('omxWebview', {url: articleUrl});
  };
  // An empty title falls back to the translated one. Without an article there is no button, so
  // `openArticle` needs no check of the address.
  return (
    <View style={[styles.band, {backgroundColor: hasCards ? Gray[75] : Gray[25]}]} testID="orderList_banner">
      {showIcon && <Icon name="BikeCheckedColored" width={24} height={24} />}
      <AppText color={Gray[700]} style={styles.title}>
        {title || t('order.inProgressBannerTitle')}
      </AppText>
      {articleUrl ? (
        <AppIcon
          accessibilityLabel={t('order.inProgressBannerTitle')}
          icon={<Icon name="InfoCircle" width={14} height={14} color={Gray[550]} />}
          onPress={openArticle}
          style={styles.info}
          testID="orderList_bannerInfo"
        />
      ) : null}
    </View>
  );
}

/**
 * With its padding, the icon takes 44 points (14 + 2 × 15). The negative margin takes part of that
 * back, so the band stays lower.
 */
const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    paddingVertical: Space.S4,
  },
  title: {flexShrink: 1},
  info: {padding: 15, margin: -Space.S8},
});
