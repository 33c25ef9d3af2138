import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useInterval} from '@/base/useInterval';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {actionsConfig} from '@/config/operations/config';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {isUnanswered, mapErrorToAlert, THandleErrorResponse} from '@/services/graphql/errors';
import {businessSelectors} from '@/store/businessSelectors';
import {selectFirstRoutes} from '@/store/firstRoutes';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk, RootState} from '@/store/types';
import {AppIcon} from '@/ui/AppIcon';
import {Icon} from '@/ui/Icon';
import {LoadingScreen} from '@/ui/LoadingScreen';
import {Gray, Green, Space} from '@/ui/tokens';
import {useBackLeavesApp} from '@/ui/useBackLeavesApp';

import {SettingIcon} from '../../icons';
import {loadUserAndShops} from '../../loadUserAndShops';

const RETRY_MS = 60_000;

/** Reloads the configuration and the shops. */
const onRefreshInitState = (): AppThunk<Promise<void>> => async dispatch => {
  // If this fails, the app goes on with the configuration of the last start.
  await execPromise(dispatch(actionsConfig.getConfig()));
  await dispatch(loadUserAndShops());
};

const onSendLog = (): AppThunk => (dispatch, getState) => {
  const error = getState().appReady.mainMenuError;
  if (!error) return;
  const record = error instanceof THandleErrorResponse ? mapErrorToAlert(error) : {messageError: String(error)};
  const thanks = <Icon name="CheckCircle" width={22} height={22} color={Green[500]} />;
  void dispatch(actionsErrorPopup.reportError(record, thanks));
};

/** True if the platform or an owner has given the user a shop while this page was open. */
function selectHasUnopenedShop(state: RootState) {
  const hasShops = businessSelectors.allBusinessList(state).length > 0;
  const isNoneOpen = selectFirstRoutes(state)[0] === 'mainMenu';
  return state.appReady.mainMenuTried && hasShops && isNoneOpen;
}

type ReloadState = {isError: boolean; isFetching: boolean; hasUnopenedShop: boolean};

/**
 * Loads the shops again without a press, since an unattended terminal gets no orders until its shop is open:
 * - every minute, and when the network is back, while the page shows an error
 * - at once if there is an unopened shop
 */
function useReloads({isError, isFetching, hasUnopenedShop}: ReloadState) {
  const dispatch = useAppDispatch();
  const hasFailed = isError && !isFetching;
  useInterval(() => void dispatch(onRefreshInitState()), hasFailed ? RETRY_MS : null);
  useRetryOnReconnect(() => void dispatch(onRefreshInitState()), hasFailed);

  const openShop = useEffectEvent(() => {
    if (!isFetching) void dispatch(loadUserAndShops());
  });
  useEffect(() => {
    if (hasUnopenedShop) openShop();
  }, [hasUnopenedShop]);
}

/**
 * Shown after the sign-in while the user's shops load. The page stays if the load fails, or if the user has no shop.
 */
export default function MainMenu() {
  const dispatch = useAppDispatch();
  const isFetching = useAppSelector(state => state.appReady.mainMenuFetching);
  const hasUnopenedShop = useAppSelector(selectHasUnopenedShop);
  const hasNoShopList = useAppSelector(({appReady, chain}) => Boolean(appReady.mainMenuError) || !chain.value);
  // In both cases, the text "no shops" would be wrong.
  const isError = hasNoShopList || hasUnopenedShop;
  const hasNoResponse = useAppSelector(({appReady}) => isUnanswered(appReady.mainMenuError));
  const {top} = useSafeAreaInsets();
  useBackLeavesApp();
  useReloads({isError, isFetching, hasUnopenedShop});

  const onTryAgain = () => {
    customTrackEvent({ec: 'tryAgainButton', ea: EVENT_ACTION.click, el: 'mainMenu'});
    void dispatch(onRefreshInitState());
  };

  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <CustomNavBar />
      <LoadingScreen
        explanation={hasNoResponse ? t('error.timeout') : undefined}
        isError={isError}
        isFetching={isFetching}
        onRefresh={onTryAgain}
        onSendLog={() => dispatch(onSendLog())}
      />
    </View>
  );
}

/** Only has the button to the settings. */
const CustomNavBar = () => (
  <AppIcon
    accessibilityLabel={t('settings.title')}
    icon={<SettingIcon width={36} height={36} />}
    onPress={() => navigate('settings', {mainSetting: true})}
    style={styles.settings}
    testID="settingButton"
  />
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Gray.white},
  settings: {
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    marginRight: Space.S8,
  },
});
