/*
 * Shows the entry for the account deletion, if the remote config enables it. The request time in
 * the user settings decides what a press does: without one it opens the confirmation, and with one
 * it only repeats the toast, so a second request can't be started from here. The date and the
 * period then stand below the link.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Red, Space} from '@/ui/tokens';

import {selectDeletionPeriod, showDeletionRequestedToast} from '../../deletionRequestedToast';

/** The link to delete the account. After a request for the deletion, also its date. */
export function DeleteUser() {
  const dispatch = useAppDispatch();
  const isEnabled = useRemoteConfigValue('deleteUserEnable');
  const requestTime = useAppSelector(state => state.userSettings.value?.deletionRequestTime);
  const days = useAppSelector(selectDeletionPeriod);
  // Has to stay below the hooks, which must run at each render even if nothing is shown.
  if (!isEnabled) return null;
  // `Boolean` keeps a request time of 0 from being rendered as a bare number, which React Native
  // doesn't allow outside a text.
  return (
    <View style={styles.section}>
      <TouchableOpacity
        hitSlop={Space.S8}
        onPress={() => (requestTime ? dispatch(showDeletionRequestedToast()) : navigate('deleteUserConfirm'))}
        style={styles.entry}
        testID="account_delete"
      >
        <AppText color={Red[600]} fontSize="S16" fontWeight="Bold">
          {t('account.deleteUser.delete')}
        </AppText>
      </TouchableOpacity>
      {Boolean(requestTime) && (
        <>
          <AppText color={Gray[550]} fontSize="S12">
            {`${t('account.deleteUser.requestSent', {value: formatDate(requestTime, 'DD/MM/YY')})} `}
          </AppText>
          <AppText color={Gray[550]} fontSize="S12">
            {`${t('account.deleteUser.deletionPeriod', {value: days})} `}
          </AppText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({section: {marginTop: Space.S32}, entry: {alignSelf: 'flex-start'}});
