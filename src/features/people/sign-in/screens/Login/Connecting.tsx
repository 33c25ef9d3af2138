/*
 * Fills the login route while a stored session has no access token yet, and offers two ways out:
 * try the refresh again or sign out. A press on the first button dispatches the thunk, which asks
 * for a new token. Nothing here navigates: once the store no longer awaits a token, the parent
 * swaps this page for the form or the app moves on.
 */
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {selectIsAwaitingAccessToken} from '@/services/api/state/apiToken';
import {onLogoutPress} from '@/shared/account/onLogoutPress';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Space} from '@/ui/tokens';

import {BusyButton} from '../../components/BusyButton';
import {FormPage} from '../../components/FormPage';

/**
 * Restores the session at once, without waiting for the next automatic retry. Shows no error if the server has ended
 * the session: the login form, which replaces this screen, says so.
 */
const reconnect = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // execPromise hands the failure back as the second value instead of throwing, so the store can
  // be looked at before deciding what to do with it.
  const [, failure] = await execPromise(dispatch(actionsApiToken.getAndCheckUpdateRefreshToken()));
  // The state is read after the request, because the request itself can change it. A 500 leaves
  // the session waiting, so the failure goes on to the caller and the user sees an error.
  if (failure && selectIsAwaitingAccessToken(getState())) throw failure;
};

/** Replaces the login form while the app restores the stored session. */
export function Connecting() {
  const dispatch = useAppDispatch();
  // isTrying drives the busy state of the button while a try runs.
  const [tryAgain, isTrying] = useOneAtATime(() => dispatch(reconnect()));
  return (
    <FormPage
      hasHeader={false}
      width={400}
      footer={
        <View style={styles.buttons}>
          <BusyButton isBusy={isTrying} onPress={tryAgain} testID="connecting_tryAgain" text={t('common.try_again')} />
          <AppButton
            mode="flat"
            onPress={() => dispatch(onLogoutPress())}
            testID="connecting_logout"
            text={t('settings.logout')}
          />
        </View>
      }
    >
      <ActivityIndicator color={Orange[600]} size="large" style={styles.spinner} />
      <AppText aria-live="polite" role="heading" fontSize="S18" fontWeight="Bold" textAlign="center">
        {t('login.connecting.title')}
      </AppText>
      <AppText color={Gray[650]} textAlign="center" style={styles.description}>
        {t('login.connecting.description')}
      </AppText>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  buttons: {gap: Space.S8},
  spinner: {marginTop: 'auto', marginBottom: Space.S24},
  description: {marginTop: Space.S8, marginBottom: 'auto'},
});
