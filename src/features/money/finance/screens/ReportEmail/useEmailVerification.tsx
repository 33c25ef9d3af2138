/*
 * Keeps one state for the sheet on display, so the request to verify and the wait for the mail
 * can't both be open. Sending a mail also sets a flag in the store, which the page reads when the
 * app returns to the foreground. The page then calls `closeSentSheet` if the address is verified.
 */
import {useState} from 'react';

import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {openMailApp} from '@/device/mailbox';
import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {useCountdown} from '@/ui/useCountdown';
import {EmailSentBottomSheet} from '../../reportMail/EmailSentBottomSheet';
import {VerifyEmailBottomSheet} from '../../reportMail/VerifyEmailBottomSheet';

const {setVerifyReportEmail} = eventVerifyEmail;

/**
 * Reads the store without subscribing, because it runs in a state initializer and not as a hook.
 */
const isEmailVerified = () => Boolean(getStore().getState().userSettings.value?.emailVerifiedTime);

/** True if the page opens with the request to verify the email address. From `reportVerifyTime` on, it doesn't. */
const shouldAskToVerify = () =>
  !isEmailVerified() && Date.now() < (getStore().getState().config.value?.dpqConfig?.reportVerifyTime ?? 0);

/** The sheets in which the user verifies the email address: one that sends a mail, and one that waits for it. */
export function useEmailVerification() {
  const dispatch = useAppDispatch();
  const email = useAppSelector(state => state.userSettings.value?.email) ?? '';
  const isFetching = useAppSelector(state => state.userSettings.isFetching);
  // The function runs on the first render only, so later changes in the store don't open a sheet.
  // Without a `reportVerifyTime` the limit is 0, the current time isn't below it, and no sheet
  // opens.
  const [sheet, setSheet] = useState<'verify' | 'sent' | undefined>(() => (shouldAskToVerify() ? 'verify' : undefined));
  const {secondsLeft, restart: restartCountdown, stop: stopCountdown} = useCountdown(60, {startsLater: true});

  // The user gives up, so the flag is cleared and a return to the app no longer requests the
  // settings.
  const closeSheet = () => {
    setSheet(undefined);
    stopCountdown();
    dispatch(setVerifyReportEmail(false));
  };
  const backToVerifySheet = () => {
    stopCountdown();
    // A failure can arrive after the user has closed the sheet. It must not open one again.
    setSheet(shown => (shown === 'sent' ? 'verify' : shown));
  };
  const openAccount = () => {
    setSheet(undefined);
    navigate('account');
  };
  const sendMail = () => dispatch(actionsUserSettings.changeEmail(email));
  const [verify] = useOneAtATime(async () => {
    // Shows the next sheet before the mail is sent, so a failure has to take this step back.
    if (!email) return;
    restartCountdown();
    setSheet('sent');
    dispatch(setVerifyReportEmail(true));
    try {
      await sendMail();
    } catch (failure) {
      backToVerifySheet();
      throw failure;
    }
  });
  const [resend] = useOneAtATime(async () => {
    if (!email) return;
    await sendMail();
    // Reached only if the mail went out: a failed resend doesn't start a new wait.
    restartCountdown();
  });
  // Unlike `closeSheet`, this keeps the flag set, so the return from the mail app still checks the
  // address.
  const openMailbox = () => {
    setSheet(undefined);
    void alertIfDeviceFails(openMailApp());
  };

  const closeSentSheet = () => {
    setSheet(shown => (shown === 'sent' ? undefined : shown));
    stopCountdown();
  };
  const sheets = (
    <>
      <VerifyEmailBottomSheet
        email={email}
        onButtonPress={() => verify()}
        onDismiss={closeSheet}
        onEditPress={openAccount}
        visible={sheet === 'verify'}
      />
      <EmailSentBottomSheet
        email={email}
        loading={isFetching}
        onBack={backToVerifySheet}
        onButtonPress={openMailbox}
        onDismiss={closeSheet}
        onResendEmail={() => resend()}
        timeout={secondsLeft}
        visible={sheet === 'sent'}
      />
    </>
  );
  return {askToVerify: () => setSheet('verify'), closeSentSheet, sheets};
}
