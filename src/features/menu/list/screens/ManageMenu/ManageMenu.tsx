import {useFocusEffect, useIsFocused} from '@react-navigation/native';
import {useCallback, useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {isE2E} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useInterval} from '@/base/useInterval';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {eventMenu} from '@/shared/menu/state/menu';
import {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
import {useBranchManagementEnabled} from '@/shared/shop/useBranchManagementEnabled';
import {getBranchName} from '@/store/branchOfBusiness';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsPopup} from '@/store/operations/popup';
import {PopupName} from '@/store/state/popup';
import {useRestaurant, useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray, Space} from '@/ui/tokens';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {useVisitKey} from '@/ui/useVisitKey';

import {OptionList} from '../../../options/OptionList';
import {trackMenuTab} from '../../menuTracker';
import {refreshOpenGroups, visitMenu} from '../../operations/visitMenu';
import {useCanManageMenu} from '../../useCanManageMenu';
import {FetchoIntroductionBottomSheet} from './FetchoIntroductionBottomSheet';
import {HeaderRight} from './HeaderRight';
import {MenuList} from './MenuList';
import {MenuTips} from './MenuTips';
import {PromoteBanner} from './PromoteBanner';
import {SearchBar} from './SearchBar';
import {TopBar} from './TopBar';

const MENU = 0;
const OPTIONS = 1;

const REFRESH_MS = 300_000;

/** With fewer items than this, the screen recommends a longer menu. */
const MIN_ITEMS = 5;

/** Empties the stored menu at the start, and loads it at each visit. */
function useLoadMenu() {
  const dispatch = useAppDispatch();
  const businessId = useRestaurant()?.id;
  const userId = useUserId();
  useEffect(() => void dispatch(eventMenu.resetMenuState()), [dispatch]);
  const isFocused = useIsFocused();
  const visitKey = useVisitKey();
  const [reload, hasFailed] = useLoad(async () => {
    if (isFocused && businessId && userId) await dispatch(visitMenu(businessId));
  }, [visitKey, businessId, userId]);
  useEffect(() => {
    if (businessId && userId) fireAndForget(dispatch(actionsPartnerPromotion.getPartnerPromotionConfig()));
  }, [dispatch, businessId, userId]);
  return {reload, hasFailed};
}

/** Updates the tab in front every five minutes: a tablet may show it all day, while colleagues mark items as sold out. */
function useRefresh(tabIndex: number) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurant()?.id;
  const refresh = () => {
    if (!businessId) return;
    if (tabIndex === MENU) dispatch(refreshOpenGroups(businessId));
    else fireAndForget(dispatch(actionsMenuOption.refreshChoices(businessId)));
  };
  useInterval(refresh, useIsScreenVisible() ? REFRESH_MS : null);
}

/** Opens popups and the tutorial while the menu has the focus. */
function usePopups() {
  const dispatch = useAppDispatch();
  const isMenuManagedOnPos = useRestaurant()?.mxEnabled === true;
  const isTutorialSeen = useAppSelector(({storage}) => storage.visibleTutorialMenu);
  const isTutorialDue = !useMightHaveNewOrder() && !isTutorialSeen && !isE2E();
  const canManage = useCanManageMenu();
  useFocusEffect(
    useCallback(() => {
      fireAndForget(dispatch(actionsInsightAlert.showInsightAlert(getCurrentRoute())));
      return () => dispatch(actionsInsightAlert.resetInsight());
    }, [dispatch]),
  );
  useFocusEffect(
    useCallback(() => {
      if (isMenuManagedOnPos) dispatch(actionsPopup.showPopupFromAction(PopupName.manageMenuOnPosManagerModal));
    }, [dispatch, isMenuManagedOnPos]),
  );
  useFocusEffect(
    useCallback(() => {
      if (isTutorialDue && canManage) navigate('tutorialMenu');
    }, [isTutorialDue, canManage]),
  );
}

/** Names the shop if the user has several, since a notice may have opened the menu of another one. */
function BranchName() {
  const business = useRestaurant();
  const hasOtherShops = useBranchManagementEnabled();
  if (!business || !hasOtherShops) return null;
  return (
    <AppText fontWeight="Bold" fontSize="S16" style={styles.branch} testID="manageMenu_branch">
      {getBranchName({business})}
    </AppText>
  );
}

const headerRight = () => <HeaderRight />;

/** The menu tab: the items of the shop, and its options. */
const ManageMenu: Screen = ({navigation, route: {params}}) => {
  const isMart = useIsMart();
  const restaurantId = useRestaurantId();
  const itemCount = useAppSelector(({menuStatistics}) => menuStatistics.value?.numberOfMenuItems ?? 0);
  const [chosenTab, setChosenTab] = useState(MENU);
  // Other screens open this one with new route params. Then show the items. The tab bar passes no params.
  const [latestParams, setLatestParams] = useState(params);
  if (params && params !== latestParams) {
    setLatestParams(params);
    setChosenTab(MENU);
  }
  // Grocery shops have no options. Staff may come from a restaurant whose options are open.
  const tabIndex = isMart ? MENU : chosenTab;
  const [visibleSearchButton, setVisibleSearchButton] = useState(true);
  // Only decided when the screen opens: the tip doesn't appear later, when the number of items changes.
  const [isTipShown, setIsTipShown] = useState(itemCount > 0 && itemCount < MIN_ITEMS);
  const [highlightedOptionIds, setHighlightedOptionIds] = useState<string[]>([]);
  const {reload, hasFailed} = useLoadMenu();
  useRefresh(tabIndex);
  usePopups();
  const title = t(isMart ? 'tabBar.menu' : 'menu.title');
  useLayoutEffect(
    () => navigation.setOptions({headerRight, headerRightContainerStyle: styles.action, title}),
    [navigation, title],
  );

  const selectTopBar = (index: number) => {
    trackMenuTab(index === MENU ? 'tabMenu' : 'tabOption');
    setChosenTab(index);
    setVisibleSearchButton(true);
  };
  const showOptions = (ids: string[]) => {
    setHighlightedOptionIds(ids);
    selectTopBar(OPTIONS);
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="manageMenu_page">
      <BranchName />
      <PromoteBanner />
      <TopBar topBarIndex={tabIndex} onSetTopBar={selectTopBar} />
      {visibleSearchButton && (
        <SearchBar onSearchItem={() => navigate(tabIndex === MENU ? 'searchMenu' : 'searchOption')} />
      )}
      <View style={styles.list}>
        {tabIndex === MENU ? (
          <MenuList showOptions={showOptions} reload={reload} hasFailed={hasFailed} />
        ) : (
          <OptionList
            highlightedIds={highlightedOptionIds}
            setHighlightedIds={setHighlightedOptionIds}
            setVisibleSearchButton={setVisibleSearchButton}
          />
        )}
      </View>
      {isTipShown && <MenuTips onShowMenuTips={setIsTipShown} minimumMenu={MIN_ITEMS} />}
      <FetchoIntroductionBottomSheet key={restaurantId} />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[50]},
  branch: {paddingHorizontal: Space.S16, paddingVertical: Space.S8, backgroundColor: Gray.white},
  list: {flex: 1},
  // Lets the button shrink, so that there is room for the title.
  action: {flexBasis: 'auto', flexShrink: 1},
});

export default ManageMenu;
