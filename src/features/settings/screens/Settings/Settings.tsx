/*
 * Puts the sections together into one scrolling page, with the logout button and the developer
 * menu at the end. The sections read the store themselves; the page passes down only the functions
 * for the language dialog and the logout. On opening for a shop, it also requests the reward card,
 * whose result reaches the row through the store.
 */
import {useEffect, useEffectEvent, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {drawDeveloperMenu} from '@/base/developerMenu';
import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {onLogoutPress} from '@/shared/account/onLogoutPress';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {useRestaurantPublicId, useUserId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {type LanguageSelectHandle, LanguageSelectModal} from '@/ui/LanguageSelectModal';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {About} from './About';
import {Account} from './Account';
import {PrinterSetting} from './PrinterSetting';
import {RestaurantSetting} from './RestaurantSetting';
import {Separator} from './SettingList';

/** Loads the reward card. Until then, shops with a point-of-sale system don't see the row "Reward Card". */
function useLoadRewardCard(isNeeded: boolean) {
  // The ids come from the store, so the hook can run before they are known; `load` checks them.
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const restaurantId = useRestaurantPublicId();
  // An effect event sees the values of the latest render without being a dependency of the effect.
  const load = useEffectEvent(() => {
    if (isNeeded && userId && restaurantId) {
      fireAndForget(dispatch(actionsCRM.getCRMSetting({userId, restaurantId})));
    }
  });
  // The empty list makes this run on mount only. The request is therefore sent only if both ids
  // are present by then; a later change of shop doesn't send another.
  useEffect(() => load(), []);
}

/** The list of all settings. With `mainSetting`, only those that need no shop. */
const Settings: Screen<{mainSetting?: boolean} | undefined> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  // The dialog opens through its handle rather than through state, so opening it doesn't render
  // the whole page again.
  const languageDialog = useRef<LanguageSelectHandle>(null);
  // Missing params count as a page with a shop.
  const hasBusiness = !params?.mainSetting;
  // Called in any case, with the condition as an argument, because a hook must not be called
  // conditionally.
  useLoadRewardCard(hasBusiness);

  return (
    <CustomSafeAreaView style={styles.screen}>
      <LanguageSelectModal ref={languageDialog} />
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false} testID="settings_scrollview">
        {hasBusiness && <RestaurantSetting />}
        <Account />
        <PrinterSetting />
        <About openLanguageDialog={() => languageDialog.current?.openModal()} />
        <Logout onLogout={() => dispatch(onLogoutPress())} />
        <View style={styles.developer}>{drawDeveloperMenu({disableEndpointChange: true})}</View>
      </ScrollView>
    </CustomSafeAreaView>
  );
};

export default Settings;

const Logout = ({onLogout}: {onLogout: () => void}) => (
  <View>
    <TouchableOpacity onPress={onLogout} style={styles.logout} testID="settings_logout">
      <AppText fontSize="S18" fontWeight="Bold" color={Orange[600]}>
        {t('settings.logout')}
      </AppText>
    </TouchableOpacity>
    <Separator />
  </View>
);

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray[25]},
  page: {...Column.Form, paddingBottom: 60},
  logout: {alignItems: 'center', justifyContent: 'center', height: 50, backgroundColor: Gray.white},
  developer: {marginTop: Space.S12},
});
