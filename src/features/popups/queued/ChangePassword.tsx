/*
 * Shows a popup that counts down the days to a date from the remote config and offers three ways
 * on: change the password, ask support or do it later. All three close the popup through the
 * store; the first two then open a page or the chat. The date and the window's height are read
 * through hooks, but the shop for support is looked up at the moment of the press.
 */
import {ScrollView, StyleSheet, useWindowDimensions} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

import {PasswordPicture} from './pictures';

/**
 * Returns a shop for the chat with support: the managed one, else the first one. It doesn't become the managed shop,
 * since that would close this popup.
 */
function getShopForSupport() {
  // Reads the store directly, so the popup doesn't render again when the shop lists change. The
  // result is undefined if no shop is managed and both lists are empty.
  const state = getStore().getState();
  const {businessList, allBusinessList} = businessSelectors;
  return state.restaurant.value ?? businessList(state)[0] ?? allBusinessList(state)[0];
}

/** Reminds the user to change the password before it expires. */
export default function ChangePassword() {
  const dispatch = useAppDispatch();
  const lastDay = useRemoteConfigValue('changePasswordDate');
  const {height} = useWindowDimensions();

  // Counts calendar days and never shows less than 1. If the last day is the 10th, the 7th gives
  // 3; the 10th gives 0, which is raised to 1, as are the negative values after it.
  const daysLeft = Math.max(dateLib(lastDay).startOf('day').diff(dateLib().startOf('day'), 'day'), 1);
  const close = () => dispatch(actionsPopup.close());
  const openChangePassword = () => {
    close();
    navigate('changePassword');
  };
  const askSupport = () => {
    // Otherwise the popup would cover the chat.
    close();
    startSalesforceChat({restaurant: getShopForSupport()});
  };
  // The popup takes up to 80% of the window's height, for example 675 of 844. On small screens the
  // texts scroll, while the two buttons stay in view below them.
  return (
    <AppModal isVisible scrollsInside containerStyle={{maxHeight: 0.8 * height}}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <PasswordPicture width="100%" height={128} />
        <AppText fontWeight="Bold" fontSize="S18" textAlign="center" role="heading">
          {t('change_password.popup.title', {value: daysLeft})}
        </AppText>
        <AppText>{t('change_password.popup.description', {value: daysLeft}).trim()}</AppText>
        <AppText>
          {t('change_password.popup.contact')}
          <AppText role="link" onPress={askSupport} style={styles.link} testID="changePasswordPopup_support">
            {t('change_password.popup.supportTeam')}
          </AppText>
        </AppText>
      </ScrollView>
      <AppButton
        text={t('change_password.popup.button.changePassword')}
        onPress={openChangePassword}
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

/**
 * The scroll area may shrink to fit the popup's maximum height, but doesn't grow, so short texts
 * leave no gap above the buttons.
 */
const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {gap: Space.S16, padding: Space.S8, paddingBottom: Space.S16},
  link: {textDecorationLine: 'underline'},
  later: {marginTop: Space.S8},
});
