/*
 * Shows the text for a list without orders and, below certain conditions, a link to the ads
 * manager. The link needs a loaded shop that isn't shown as a mart, the user's permission for the
 * ads manager, and a remote switch that doesn't turn advertising off. A press tracks the click and
 * then opens the ads manager for that shop.
 */
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {usePermissions} from '@/store/currentReaders';
import {isMartWithFlag} from '@/store/mart';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {EmptyList} from '@/ui/EmptyList';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

/**
 * Passed along as route parameters, so that visits which start from the empty list can be told
 * apart from others.
 */
const CAMPAIGN = {utm_source: 'omx', utm_medium: 'order-history', utm_campaign: 'empty-stage'};

function openAdsManager({businessInformation}: Business) {
  customTrackEvent({ec: 'adsManagerButton', ea: EVENT_ACTION.click, el: 'emptyState'});
  navigate('adsManager', {...CAMPAIGN, restaurantPublicId: businessInformation.publicId});
}

/** Says that there are no orders. Users with the permission can open the ads manager. */
export function EmptyOrderList() {
  const shop = useRestaurant();
  // The switch is a negative one: true hides the link, while a missing value leaves the decision
  // to the other conditions.
  const isAdvertisingOff = useRemoteConfigValue('manageBranchAdvertisementDisable');
  const {currentData: permissions} = usePermissions();
  const isShownAsMart = isMartWithFlag(shop?.businessInformation.uiMode);
  const canAdvertise = permissions.includes('AD_MANAGER') && !isShownAsMart;
  return (
    <EmptyList text={t('order_history.no_order')}>
      {shop && !isAdvertisingOff && canAdvertise && (
        <TouchableOpacity
          hitSlop={12}
          onPress={() => openAdsManager(shop)}
          style={styles.link}
          testID="orderHistory_adsManager"
        >
          <AppText color={Orange[600]} style={styles.text}>
            {t('order_history.adsMangerButton')}
          </AppText>
          <Icon name="RightArrowCircleFilled" width={20} height={20} color={Orange[600]} />
        </TouchableOpacity>
      )}
    </EmptyList>
  );
}

const styles = StyleSheet.create({
  link: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});
