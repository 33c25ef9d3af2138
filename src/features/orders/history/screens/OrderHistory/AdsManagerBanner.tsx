/*
 * Shows a shop's advertising credit on the order history page and links to its advertisement
 * report. `useAdvertiser` decides whether the shop qualifies; if it does, the credit is requested
 * again whenever the screen gains focus. The answer arrives through the store, and the banner
 * stays hidden until the credit there is high enough.
 */
import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {buildUrlWithParams} from '@/base/url';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, t} from '@/i18n/i18n';
import {appendBaht} from '@/i18n/numbers';
import {actionsAdsCredit} from '@/shared/finance/operations/adsCredit';
import type {Business} from '@/store/business';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useShopIfManaged} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {FontWeight, Gray, Orange, Radius, Space} from '@/ui/tokens';

/**
 * Added to the report's URL as query parameters.
 */
const CAMPAIGN = {utm_source: 'omx', utm_medium: 'order-history', utm_campaign: 'free-credit-banner'};

/**
 * Returns the page's shop if it can advertise. Undefined while staff have another shop open in the app, since the store
 * only has the credit of the shop that is open.
 */
function useAdvertiser(): Business | undefined {
  const shop = useShopIfManaged();
  const {currentData: permissions} = usePermissions();
  const isMartMode = useRemoteConfigValue('isShowMartMode');
  // `useIsMart` is a hook, so it has to stay on the left of `&&`. On the right it would be skipped
  // while the flag is off, and React needs the same hooks on every render.
  const isShownAsMart = useIsMart() && isMartMode;
  return permissions.includes('AD_MANAGER') && !isShownAsMart ? shop : undefined;
}

/** The shop's credit for advertisements, with a link to the report about them. */
export function AdsManagerBanner() {
  const dispatch = useAppDispatch();
  const advertiser = useAdvertiser();
  const isEnabled = useRemoteConfigValue('orderHistoryAdsBannerEnabled');
  const minimum = useRemoteConfigValue('minimumFreeAdCreditShow');
  const credit = useAppSelector(state => state.adsCredit.value);
  const reportUrl = useAppSelector(({config}) => config.value?.omxConfig?.advertisementReportUrl) ?? '';

  // The effect depends on this boolean instead of the shop object, so a new object for the shop
  // doesn't request the credit again. A change from false to true while the screen has focus does.
  const canAdvertise = advertiser !== undefined;
  useFocusEffect(
    useCallback(() => {
      if (canAdvertise) fireAndForget(dispatch(actionsAdsCredit.update()));
    }, [canAdvertise, dispatch]),
  );
  // Has to come after the hooks above, since an early return must not skip any. The test for zero
  // matters when the minimum is 0: a credit of 0 isn't below it, but still hides the banner. With
  // a minimum of 100, a credit of 99 hides it and 100 shows it.
  if (!isEnabled || !advertiser || credit <= 0 || credit < minimum) return null;

  // The public ID is joined to `reportUrl` as it is, so the configured URL has to end with
  // whatever separates the two, such as a slash.
  const openReport = () => {
    customTrackEvent({ec: 'adsFreeCredit', ea: EVENT_ACTION.click, el: 'banner'});
    const url = buildUrlWithParams(reportUrl + advertiser.businessInformation.publicId, CAMPAIGN, currentLocale());
    navigate('omxWebview', {url, headerRightShown: false});
  };
  const amount = appendBaht(credit);
  return (
    <View style={styles.ads} testID="orderHistory_adsCredit">
      <Icon name="AdManagerIcon" width={36} height={36} />
      <View style={styles.text}>
        <TextMultipleStyle
          baseStyle={{color: Gray[550]}}
          stylePositions={[undefined, {...FontWeight.Bold, color: Orange[600]}]}
        >
          {t('order_history.adManagerBanner.title', {amount})}
        </TextMultipleStyle>
        <AppText color={Orange[600]} onPress={openReport} testID="orderHistory_adsReport">
          {t('order_history.adManagerBanner.link')}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ads: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.12)',
  },
  text: {flex: 1},
});
