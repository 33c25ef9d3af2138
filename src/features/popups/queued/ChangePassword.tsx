import {useEffect} from 'react';
import {ScrollView, StyleSheet, useWindowDimensions} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

import {PasswordPicture} from './pictures';

/** Support asks for a shop. Where none is being managed, the first one stands in while the popup is open. */
function useAnyShop() {
  useEffect(() => {
    const {dispatch, getState} = getStore();
    const managed = () => getState().restaurant.value;
    const {businessList, allBusinessList} = businessSelectors;
    const first = businessList(getState())[0] ?? allBusinessList(getState())[0];
    if (managed() || !first) return undefined;

    let isOpen = true;
    const isOutdated = () => !isOpen || managed() !== undefined;
    fireAndForget(dispatch(actionsRestaurant.set(first, isOutdated)));
    return () => {
      isOpen = false;
      // Whatever opened meanwhile has put its own record there, of another shop or a newer one of this.
      if (managed() === first) dispatch(actionsRestaurant.reset());
    };
  }, []);
}

/** Reminds of the last day of the old password. */
export default function ChangePassword() {
  const dispatch = useAppDispatch();
  const lastDay = useRemoteConfigValue('changePasswordDate');
  const {height} = useWindowDimensions();
  useAnyShop();

  const value = Math.max(dateLib(lastDay).startOf('day').diff(dateLib().startOf('day'), 'day'), 1);
  const close = () => dispatch(actionsPopup.close());
  const change = () => {
    close();
    navigate('changePassword');
  };
  const askSupport = () => {
    const restaurant = getStore().getState().restaurant.value;
    // The chat would open under the popup.
    close();
    startSalesforceChat({restaurant});
  };
  return (
    <AppModal isVisible scrollsInside containerStyle={{maxHeight: 0.8 * height}}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <PasswordPicture width="100%" height={128} />
        <AppText fontWeight="Bold" fontSize="S18" textAlign="center" role="heading">
          {t('change_password.popup.title', {value})}
        </AppText>
        <AppText>{t('change_password.popup.description', {value}).trim()}</AppText>
        <AppText>
          {t('change_password.popup.contact')}
          <AppText role="link" onPress={askSupport} style={styles.link} testID="changePasswordPopup_support">
            {t('change_password.popup.supportTeam')}
          </AppText>
        </AppText>
      </ScrollView>
      <AppButton
        text={t('change_password.popup.button.changePassword')}
        onPress={change}
        testID="changePasswordPopup_change"
      />
      <AppButton
        mode="flat"
        text={t('change_password.popup.button.cancel')}
        onPress={close}
        style={styles.later}
        testID="changePasswordPopup_later"
      />
    </AppModal>
  );
}

const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {gap: Space.S16, padding: Space.S8, paddingBottom: Space.S16},
  link: {textDecorationLine: 'underline'},
  later: {marginTop: Space.S8},
});
