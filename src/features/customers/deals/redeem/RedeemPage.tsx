/*
 * Joins the scan of a coupon with the list of today's redemptions. `useRedemption` runs the scan
 * and decides when the dialog and the banner are visible, while the coupon they show comes from
 * the store. The list reads the stored deal history, so a coupon that `confirmRedeemDeal` adds
 * there appears without a reload.
 */
import {StyleSheet, View} from 'react-native';

import {dealState} from '@/base/constants/promotions';
import {useLoad} from '@/base/useLoad';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Icon} from '@/ui/Icon';
import {LoadingScreen} from '@/ui/LoadingScreen';
import {NoRows} from '@/ui/NoRows';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {useVisitKey} from '@/ui/useVisitKey';

import {DealItem} from '../components/DealItem';
import {NoResults} from '../components/NoResults';
import {actionsDeal} from '../operations/deal';
import {RedeemDialog} from './RedeemDialog';
import {RedeemedBanner} from './RedeemedBanner';
import {useRedemption} from './useRedemption';

/** Scans the coupons of customers, and lists the coupons redeemed today. */
export function RedeemPage({businessId}: {businessId?: number}) {
  // The dialog and the banner share this record. A redemption replaces it with the redeemed
  // coupon, or with an empty record if it fails.
  const coupon = useAppSelector(state => state.deal.redemptionDetail.value);
  const canRedeem = useHasPermission('DEAL_REDEEM');
  const isScanEnabled = useRemoteConfigValue('isVisibleDealQRCode');
  const {scan, isBusy, isDialogVisible, redeem, cancel, isBannerVisible} = useRedemption(businessId);
  // The scan button needs both the permission and the remote switch; the list below appears
  // without either. While `isBusy` is set, the button is dimmed and takes no press, so it can't
  // start a second scan.
  return (
    <>
      <RedeemedBanner coupon={coupon} isVisible={isBannerVisible} />
      <RedeemDialog coupon={coupon} isVisible={isDialogVisible} onClose={cancel} onConfirm={redeem} />
      {canRedeem && isScanEnabled && (
        <View style={styles.scanBar}>
          <TouchableOpacity
            disabled={isBusy}
            onPress={scan}
            style={[styles.scan, isBusy && styles.busy]}
            testID="redeem_scan"
          >
            <Icon color={Gray[700]} height={32} name="QrCodeScanner" width={32} />
            <AppText textAlign="center">{t('deal.redeem.scanQR')}</AppText>
          </TouchableOpacity>
        </View>
      )}
      <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.heading}>
        {t('deal.redeem.recent')}
      </AppText>
      <RedeemedToday businessId={businessId} />
    </>
  );
}

function RedeemedToday({businessId}: {businessId?: number}) {
  const dispatch = useAppDispatch();
  // `confirmRedeemDeal` puts the redeemed coupon first and drops any copy with the same id: three
  // coupons become four, or stay three if a reload had already brought it.
  const {items} = useAppSelector(state => state.deal.dealHistory.value);
  const [load, hasFailed, isLoading] = useLoad(async () => {
    // Without a shop the load ends quietly: no request is sent, and it doesn't count as a failure.
    if (!businessId) return;
    // Taken anew at each load, so a refresh after midnight asks for the new day. Both ends get the
    // same value, since the query takes days without a time.
    const today = new Date();
    await dispatch(actionsDeal.getDealHistory(dealState.REDEMPTION, [businessId], today, today));
  }, [useVisitKey()]);
  // Does nothing when the store holds no request for a next page, so reaching the end of the last
  // page is harmless.
  const nextPageProps = useNextPageProps(items, () => dispatch(actionsDeal.loadMoreDealHistory()));

  // The loading and failure views are for an empty list only. Once there are coupons, a failed
  // reload leaves them on screen, because `getDealHistory` stores a list only when the pages have
  // arrived.
  if (items.length === 0) {
    return (
      <LoadingScreen isFetching={isLoading} onRefresh={load}>
        <NoRows hasFailed={hasFailed} retry={load}>
          <NoResults />
        </NoRows>
      </LoadingScreen>
    );
  }
  return (
    <FlatList
      data={items}
      keyExtractor={(_, index) => String(index)}
      refreshControl={<FocusAwareRefreshControl onRefresh={load} />}
      renderItem={({item}) => <DealItem displayState item={item} />}
      {...nextPageProps}
    />
  );
}

const styles = StyleSheet.create({
  scanBar: {padding: Space.S16, borderBottomWidth: 8, borderBottomColor: Gray[25]},
  scan: {...Frame, alignItems: 'center', gap: Space.S4, width: '50%', padding: Space.S12, backgroundColor: Gray[25]},
  busy: {opacity: 0.5},
  heading: {padding: Space.S16},
});
