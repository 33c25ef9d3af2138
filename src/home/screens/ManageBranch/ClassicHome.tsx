/*
 * Shows the home of the open shop: a header, a scrollable column of sections, and the street below
 * them. `useHomeVisit` gives the function that reloads the visit's data, and pull to refresh
 * combines it with the reload of the sections and of the user's settings. Small hooks handle what
 * happens around the page, such as alerts, a new contract, texts and popups. Two flags from the
 * store drive the signs of work: `chain.isFetching` the refresh control, and
 * `restaurant.isFetching` the cover that shows while a change is saved.
 */
import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {useFeatureFlagEnabled, useHomeBannerEnabled} from '@/config/flags';
import {TestBar} from '@/features/orders/order/components/TestBar';
import {CarouselBanner} from '@/features/support/announcements/components/CarouselBanner';
import {loadTranslations} from '@/i18n/loadTranslations';
import {useShowPermissionErrorToast} from '@/shared/namespaces/useShowPermissionErrorToast';
import {useBranchManagementEnabled} from '@/shared/shop/useBranchManagementEnabled';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {useRestaurantId} from '@/store/useRestaurant';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Saving, SavingArea} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Spinner} from '@/ui/Spinner';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {DigitalWalletBanner} from '../../banners/DigitalWalletBanner';
import {GovernmentCampaignBanner} from '../../banners/GovernmentCampaignBanner';
import {GpContractStatus} from '../../contract/GpContractStatus';
import {HighlightedEntryPoint} from '../../entryPoints/HighlightedEntryPoint';
import {BranchHeader} from '../../header/BranchHeader';
import {MetricsOverview} from '../../metrics/MetricsOverview';
import {PenaltyWarning} from '../../metrics/PenaltyWarning';
import {VisibilityDeboostPenaltyStatus} from '../../metrics/VisibilityDeboostPenaltyStatus';
import {AlertNoticeList} from '../../notices/AlertNoticeList';
import {OpenDelivery} from '../../openDelivery/OpenDelivery';
import {actionsHome} from '../../operations/home';
import {useHomePinRows} from '../../pins/useHomePinRows';
import {SteadyColumn} from '../../SteadyColumn';
import {useGetAllNoticePopup} from '../../useGetAllNoticePopup';
import {reloadSections} from '../../useRefetchOnFocus';
import {Street} from './Street';
import {swipeBack} from './swipeBack';
import {useHomeVisit} from './useHomeVisit';
import {useMayPageOpen} from './useMayPageOpen';
import {useNewContract} from './useNewContract';

/** While the home is in front, shows the server's advice (insight alerts), and a light status bar. */
function useHomeInFront() {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  // The effect depends on focus and on the shop. If the shop changes from 2001 to 2003 while the
  // home is in front, the cleanup for 2001 runs first and clears its alert, then the alert for
  // 2003 is requested. `useCallback` is needed, since a new function at each render would repeat
  // all this.
  useFocusEffect(
    useCallback(() => {
      // Each shop has its own alerts. A link may change the shop while the home is in front.
      if (businessId) fireAndForget(dispatch(actionsInsightAlert.showInsightAlert(getCurrentRoute())));
      // Set on each focus and not just on mount, because the cleanup switches to dark content for
      // the page that comes in front.
      StatusBar.setBarStyle('light-content');
      return () => {
        dispatch(actionsInsightAlert.resetInsight());
        StatusBar.setBarStyle('dark-content');
      };
    }, [dispatch, businessId]),
  );
}

/** Loads the newest texts. For users with several shops, the list of branches does this. */
function useTranslationLoad() {
  const hasOtherShops = useBranchManagementEnabled();
  const isOn = useFeatureFlagEnabled('dpq.omx-app.improve-load-translation.allowed-version');
  // Runs again if the flag or the number of shops becomes known after the first render, so a late
  // flag still loads the texts.
  useEffect(() => {
    if (isOn && !hasOtherShops) fireAndForget(loadTranslations());
  }, [isOn, hasOtherShops]);
}

/**
 * `askedAt` comes from the route's parameters. A new value makes an open home check at once
 * whether to ask if the shop opens, without a new mount.
 */
export function ClassicHome({askedAt}: {askedAt?: number}) {
  const dispatch = useAppDispatch();
  const refresh = useHomeVisit(askedAt);
  const mightOpenPage = useMayPageOpen();
  const hasBanners = useHomeBannerEnabled();
  const isMart = useIsMart();
  // The hook returns rows and not a component, so they become direct children of `SteadyColumn`
  // beside the other sections. The sections have fixed keys because their heights are stored under
  // these keys between visits. A renamed key would no longer match its stored height.
  const pinRows = useHomePinRows();
  const isRefreshing = useAppSelector(({chain}) => chain.isFetching);
  const isSaving = useAppSelector(({restaurant}) => restaurant.isFetching);
  useHomeInFront();
  useNewContract();
  useGetAllNoticePopup();
  useTranslationLoad();
  useShowPermissionErrorToast();

  // The control gets one promise for the three reloads, which run at the same time. It fulfils
  // when the slowest is done, and rejects as soon as one of them rejects.
  const onRefresh = () => {
    // Not part of the returned promise, so the check for a contract doesn't hold up the end of the
    // refresh.
    void dispatch(actionsHome.openNewContract());
    return Promise.all([refresh(), reloadSections(), dispatch(actionsUserSettings.getUserSettings())]);
  };
  // `Saving` is beside the scroll view and not in it, so the cover stays in place when the
  // sections scroll. The spinner is outside `SavingArea`, as it depends on pages that might open
  // and not on saving.
  return (
    <View style={styles.screen} {...swipeBack}>
      <SavingArea>
        <ScrollView
          contentContainerStyle={styles.page}
          refreshControl={
            <FocusAwareRefreshControl refreshing={isRefreshing} onRefresh={onRefresh} tintColor={Orange[600]} />
          }
          showsVerticalScrollIndicator={false}
          testID="manageBranch_scrollview"
        >
          <BranchHeader />
          <View style={styles.sections}>
            <SteadyColumn>
              <AlertNoticeList key="notices" />
              {/* `isPassing`: leaves no gap when the bar is gone. */}
              <TestBar key="testMode" isPassing style={styles.testBar} />
              <OpenDelivery key="openDelivery" />
              <GpContractStatus key="contract" />
              {!isMart && <VisibilityDeboostPenaltyStatus key="penalty" />}
              <MetricsOverview key="metrics" />
              {/* With a feature flag, the warning is in `MetricsOverview` instead. */}
              {!isMart && <PenaltyWarning key="penaltyWarning" />}
              <GovernmentCampaignBanner key="government" />
              <DigitalWalletBanner key="wallet" />
              <HighlightedEntryPoint key="entryPoints" />
              {pinRows}
              {hasBanners && <CarouselBanner key="banners" />}
            </SteadyColumn>
            <Street />
          </View>
        </ScrollView>
        <Saving visible={isSaving} />
      </SavingArea>
      <Spinner visible={mightOpenPage} />
    </View>
  );
}

/**
 * `flexGrow` on both the page and the sections stretches the white area down to the bottom of the
 * screen when there is little to show.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Gray.white},
  page: {flexGrow: 1},
  // Overlaps the bottom of the header.
  sections: {
    flexGrow: 1,
    marginTop: -Space.S16,
    padding: Space.S16,
    borderTopLeftRadius: Radius.R16,
    borderTopRightRadius: Radius.R16,
    backgroundColor: Gray.white,
  },
  // The same margins as the other sections.
  testBar: {margin: 0, marginBottom: Space.S16},
});
