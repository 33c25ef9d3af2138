/*
 * Shows a draggable bubble that opens the advertisement report in a web view, with a button that
 * closes it for the day. The shop, its credit and the report's address come from the store, and
 * the credit is requested again whenever the screen gets focus. The bubble appears only if the
 * shop and the user's permission allow advertising.
 */
import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {StyleSheet} from 'react-native';

import {isE2E} from '@/base/build';
import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {buildUrlWithParams} from '@/base/url';
import {currentLocale, t} from '@/i18n/i18n';
import {actionsAdsCredit} from '@/shared/finance/operations/adsCredit';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {isMartWithFlag} from '@/store/mart';
import {useShopIfManaged} from '@/store/OneShop';
import {paysFees} from '@/store/paysFees';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray} from '@/ui/tokens';

import {AdsPicture} from './bubblePictures';
import {FloatingView, useBubbleClosedToday} from './FloatingView';

const CAMPAIGN = {utm_source: 'omx', utm_medium: 'today-order-page', utm_campaign: 'floating-button'};

/**
 * Opens the report of the shop's advertisements. Only for the managed shop, since the store has no other shop's credit.
 */
export function FloatingAds() {
  const dispatch = useAppDispatch();
  const [isClosed, close] = useBubbleClosedToday('ads');
  const business = useShopIfManaged();
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const credit = useAppSelector(state => state.adsCredit.value);
  const reportUrl = useAppSelector(({config}) => config.value?.omxConfig?.advertisementReportUrl);

  // A boolean, so that the effect below doesn't run again each time the shop's object is replaced.
  const isManagedShop = business !== undefined;
  // The effect runs on focus and also when its callback changes, so useCallback is needed: without
  // it, each render would request the credit again. It stands above the early returns, so a hidden
  // bubble still updates its credit and can appear later.
  useFocusEffect(
    useCallback(() => {
      if (isManagedShop) fireAndForget(dispatch(actionsAdsCredit.update()));
    }, [dispatch, isManagedShop]),
  );

  // Only a credit of exactly 0 hides the bubble. A missing credit doesn't.
  if (isE2E() || isClosed || credit === 0) return null;
  // Starts with the business itself, so after the next check TypeScript knows that it is defined,
  // in openReport too.
  const canAdvertise = business && paysFees(business) && !isCloudKitchen && !isMartWithFlag();
  if (!canAdvertise || !checkPermission('AD_MANAGER')) return null;

  const openReport = () => {
    customTrackEvent({ec: 'adsManagerButton', ea: EVENT_ACTION.click, el: 'floatingButton'});
    // The public id is appended directly to the configured address, with no separator added here.
    const url = buildUrlWithParams(
      `${reportUrl ?? ''}${business.businessInformation.publicId}`,
      CAMPAIGN,
      currentLocale(),
    );
    navigate('omxWebview', {url, headerRightShown: false});
  };
  return (
    <FloatingView testID="orderList_floatingAds">
      <TouchableOpacity
        accessibilityLabel={t('adManager.highlightEntryPoint.banner.title')}
        onPress={openReport}
        testID="orderList_adsReport"
      >
        <AdsPicture />
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityLabel={t('common.close')}
        hitSlop={10}
        onPress={close}
        style={styles.close}
        testID="orderList_adsClose"
      >
        <Icon name="CloseCircle" width={24} height={24} color={Gray[700]} />
      </TouchableOpacity>
    </FloatingView>
  );
}

/**
 * Measured from the left edge of the bubble, and raised 8 points above its top. The button comes
 * after the picture, so it lies on top of it.
 */
const styles = StyleSheet.create({close: {position: 'absolute', top: -8, left: 130}});
