/*
 * Covers the app with a message and closes itself through the popup store: on the button, on a
 * close request from the page, or when the app goes to the background.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {appState} from '@/device/appState';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {AppButton} from '@/ui/AppButton';
import {Message} from '@/ui/Message';
import {PageOverApp} from '@/ui/PageOverApp';
import {Space} from '@/ui/tokens';

import {CancelLoan} from '../pictures';

/** Tells the user that there is no loan offer for the shop. */
export default function CannotApplyLoan() {
  const dispatch = useAppDispatch();
  const close = () => dispatch(actionsPopup.close());
  // React calls what `subscribe` returns when the popup unmounts, which ends the subscription;
  // otherwise a later switch to the background could close another popup. The effect dispatches
  // directly because `close` is a new function on each render and would cause a new subscription
  // each time.
  useEffect(
    () =>
      appState.subscribe(state => {
        if (state === 'background') dispatch(actionsPopup.close());
      }),
    [dispatch],
  );
  return (
    <PageOverApp onRequestClose={close}>
      <View style={styles.page}>
        <CancelLoan />
        <Message
          title={t('coLending.onboarding.cancelPopup.title')}
          text={t('coLending.onboarding.cancelPopup.description')}
        />
        <AppButton
          onPress={close}
          style={styles.button}
          testID="cannotApplyLoan_agree"
          text={t('coLending.onboarding.cancelPopup.agree')}
        />
      </View>
    </PageOverApp>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S12,
    padding: Space.S16,
  },
  button: {width: '90%', maxWidth: 608, marginTop: Space.S12},
});
