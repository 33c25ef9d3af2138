import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect} from 'react';
import {ScrollView, StatusBar, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {getCurrentRoute} from '@/base/navigate';
import {useFeatureFlagEnabled} from '@/config/flags';
import {TestBar} from '@/features/orders/inbox/components/TestBar';
import {actionsOMXService} from '@/features/settings/operations/omxService';
import {loadTranslations} from '@/i18n/loadTranslations';
import {useShowPermissionErrorToast} from '@/shared/namespaces/useShowPermissionErrorToast';
import {useBranchManagementEnabled} from '@/shared/shop/useBranchManagementEnabled';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {useRestaurantId} from '@/store/useRestaurant';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Spinner} from '@/ui/Spinner';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {BranchHeader} from '../../header/BranchHeader';
import {MetricsOverview} from '../../metrics/MetricsOverview';
import {actionsHome} from '../../operations/home';
import {Street} from './Street';
import {swipeBack} from './swipeBack';
import {useHomeVisit} from './useHomeVisit';
import {useIsLoading} from './useIsLoading';
import {useNewContract} from './useNewContract';

/** What lasts as long as the home is in front. */
function useHomeInFront() {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      void execPromise(dispatch(actionsInsightAlert.showInsightAlert(getCurrentRoute())));
      StatusBar.setBarStyle('light-content');
      return () => {
        dispatch(actionsInsightAlert.resetInsight());
        StatusBar.setBarStyle('dark-content');
      };
    }, [dispatch]),
  );
}

function useServiceInformation() {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  useEffect(() => {
    if (businessId) void execPromise(dispatch(actionsOMXService.getOMXService(businessId)));
  }, [dispatch, businessId]);
}

/** People with several shops have got the newest texts in their list of them. */
function useFreshTexts() {
  const hasOtherShops = useBranchManagementEnabled();
  const isOn = useFeatureFlagEnabled('dpq.omx-app.improve-load-translation.allowed-version');
  useEffect(() => {
    if (isOn && !hasOtherShops) void execPromise(loadTranslations());
  }, [isOn, hasOtherShops]);
}

/** The home of one shop, where its staff come back to between orders. */
export default function ManageBranch() {
  const dispatch = useAppDispatch();
  const refresh = useHomeVisit();
  const isLoading = useIsLoading();
  const isRefreshing = useAppSelector(({restaurant, chain}) => restaurant.isFetching || chain.isFetching);
  useHomeInFront();
  useNewContract();
  useServiceInformation();
  useFreshTexts();
  useShowPermissionErrorToast();

  const onRefresh = () => {
    refresh();
    void execPromise(dispatch(actionsUserSettings.getUserSettings()));
    void dispatch(actionsHome.openNewContract());
  };
  return (
    <View style={styles.screen} {...swipeBack}>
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
          <TestBar />
          <MetricsOverview />
          <Street />
        </View>
      </ScrollView>
      <Spinner visible={isLoading} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Gray.white},
  page: {flexGrow: 1},
  // Over the foot of the header.
  sections: {
    flexGrow: 1,
    gap: Space.S16,
    marginTop: -Space.S16,
    padding: Space.S16,
    borderTopLeftRadius: Radius.R16,
    borderTopRightRadius: Radius.R16,
    backgroundColor: Gray.white,
  },
});
