/*
 * Decides once, when the page opens, whether to offer regular reports, and then leads the user
 * through the sheets. One state names the sheet on display: the offer leads to the request to
 * verify, and a sent mail to the sheet that waits. Since signing up ends outside this page, flags
 * in the `verifyEmail` state remember what is under way. When the screen gets the focus or the app
 * comes to the foreground, the flags decide what is requested again, and the result shows in the
 * offer.
 */
import {useEffect, useEffectEvent, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {openMailApp} from '@/device/mailbox';
import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {actionsUserConnection} from '@/shared/account/operations/userConnection';
import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsStorage} from '@/store/operations/storage';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {useCountdown} from '@/ui/useCountdown';
import {useOnAppForeground} from '@/ui/useOnAppForeground';
import {EmailSentBottomSheet} from '../../reportMail/EmailSentBottomSheet';
import {openDailyReportChat} from '../../reportMail/openDailyReportChat';
import {VerifyEmailBottomSheet} from '../../reportMail/VerifyEmailBottomSheet';
import {ReportRegisterModal} from './ReportRegisterModal';

const {setVerifyReportEmail, setVerifyReportEmailSuccess} = eventVerifyEmail;

/**
 * Compared as text with the stored date, so the format and locale are fixed and don't follow the
 * app's language.
 */
const today = () => formatDate(new Date(), 'YYYY-MM-DD', Locale.EN);

/**
 * Returns true if the page should offer reports by messenger and email, for one of these reasons:
 * - The user has just verified the email address. The next call no longer counts this.
 * - The user hasn't set up both ways yet, and hasn't closed the offer today or for good. If the messenger connection
 *   doesn't load, the messenger counts as not set up.
 */
const checkIfOfferIsDue = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const [connection] = await execPromise(dispatch(actionsUserConnection.getUserConnection()));
  // Must come after the request: the state may have changed while it ran.
  const {storage, userSettings, verifyEmail} = getState();
  const wasEmailJustVerified = verifyEmail.registerReport.success;
  // Comes before the other conditions, so a user who has just verified sees the offer even after
  // closing it for good.
  if (wasEmailJustVerified) {
    dispatch(setVerifyReportEmail(false));
    dispatch(setVerifyReportEmailSuccess(false));
    return true;
  }
  // One missing way is enough to keep the offer due: a verified email without the messenger gives
  // false here.
  const hasAllReports = Boolean(userSettings.value?.emailVerifiedTime && connection?.zelConnect);
  const isUnwanted = storage.registerEmailReportPopup;
  // Without a stored date this is false, so a user who has never closed the offer can see it.
  const wasClosedToday = storage.registerEmailReportPopupDate === today();
  return !hasAllReports && !isUnwanted && !wasClosedToday;
};

/**
 * Returns the sheets that offer to send sales reports regularly, by messenger and email. `onEmailVerified`: called if
 * the user returns after verifying the email address.
 */
export function useReportOffer(navigation: ScreenProps['navigation'], onEmailVerified: () => void) {
  const dispatch = useAppDispatch();
  const email = useAppSelector(state => state.userSettings.value?.email) ?? '';
  const isVerified = useAppSelector(state => Boolean(state.userSettings.value?.emailVerifiedTime));
  const isConnected = useAppSelector(state => Boolean(state.userConnection.value.zelConnect));
  const isFetching = useAppSelector(state => state.userSettings.isFetching);
  const [sheet, setSheet] = useState<'offer' | 'verify' | 'sent'>();
  // Only hides the offer. The sheet's state stays 'offer', so it appears once this turns false.
  const mightHaveNewOrder = useMightHaveNewOrder();
  const {secondsLeft, restart: restartCountdown, stop: stopCountdown} = useCountdown(60, {startsLater: true});

  useEffect(() => {
    // The check waits for a request. A sheet that was opened in the meantime stays.
    void dispatch(checkIfOfferIsDue()).then(isDue => isDue && setSheet(shown => shown ?? 'offer'));
  }, [dispatch]);

  // The user signs up outside the app. These functions check the result on return, and show it in the offer.
  const checkChatSignUp = () => {
    const {userConnection, verifyEmail} = getStore().getState();
    const isSigningUp = verifyEmail.registerZEL.inProgress && !userConnection.value.zelConnect;
    if (!isSigningUp) return;
    // Not awaited: the offer opens at once, and its button changes when the connection reaches the
    // store.
    fireAndForget(dispatch(actionsUserConnection.getUserConnection()));
    setSheet(shown => shown ?? 'offer');
  };
  const checkEmailSignUp = async () => {
    const {userSettings, verifyEmail} = getStore().getState();
    const isSigningUp = verifyEmail.registerReport.inProgress && !userSettings.value?.emailVerifiedTime;
    if (!isSigningUp) return;
    const [settings] = await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    // A failed request counts as not verified. The flag stays set, so the next return checks
    // again.
    if (!settings?.emailVerifiedTime) return;
    onEmailVerified();
    dispatch(setVerifyReportEmail(false));
    // Replaces whatever is shown, unlike the messenger's check, because the sheet that waits for
    // the mail is now out of date.
    setSheet('offer');
  };
  const checkSignUps = () => {
    checkChatSignUp();
    void checkEmailSignUp();
  };
  // Lets the listener run the functions of the latest render without subscribing again, though
  // `onEmailVerified` may be new on each render.
  const checkOnFocus = useEffectEvent(checkSignUps);
  // The effect returns what `addListener` returns, which removes the listener on unmount.
  useEffect(() => navigation.addListener('focus', () => checkOnFocus()), [navigation]);
  useOnAppForeground(() => {
    // The page stays mounted below other screens. Without this condition it would check, and open
    // sheets, while another screen is in front. Coming back to it later is covered by the focus
    // listener.
    if (navigation.isFocused()) checkSignUps();
  });

  // The sheet closes before anything is stored, so the user doesn't wait for the writes. Closing
  // without the tick stores false and today's date, which puts the offer off only until the next
  // day.
  const closeOffer = async (isUnwanted: boolean) => {
    setSheet(undefined);
    await execPromise(dispatch(actionsStorage.set('registerEmailReportPopup', isUnwanted)));
    await execPromise(dispatch(actionsStorage.set('registerEmailReportPopupDate', today())));
  };
  const openAccount = () => {
    setSheet(undefined);
    navigate('account');
    // Coming back from the account screen brings the focus, and this flag makes the listener check
    // whether the address was verified there.
    dispatch(setVerifyReportEmail(true));
  };
  const [sendMail] = useOneAtATime(async () => {
    restartCountdown();
    if (!email) return;
    await dispatch(actionsUserSettings.changeEmail(email));
    // Serves both sheets. From 'verify' a sent mail leads to 'sent', a resend stays at 'sent', and
    // a sheet closed during the request stays closed. If the request fails, this line isn't
    // reached and the sheet doesn't change.
    setSheet(shown => (shown === 'verify' ? 'sent' : shown));
  });
  // The sheet stays open behind the mail app. The flag makes the return check the address, and
  // success replaces the sheet by the offer.
  const openMailbox = () => {
    void alertIfDeviceFails(openMailApp());
    dispatch(setVerifyReportEmail(true));
  };
  const closeSentSheet = () => {
    setSheet(undefined);
    stopCountdown();
  };
  const backToVerifySheet = () => {
    setSheet('verify');
    stopCountdown();
  };

  return (
    <>
      <ReportRegisterModal
        isEmailVerifiedEmail={isVerified}
        isZELConnected={isConnected}
        onDismiss={isUnwanted => void closeOffer(isUnwanted)}
        onPressCorvi={() => dispatch(openDailyReportChat())}
        onPressEmail={() => setSheet('verify')}
        visible={sheet === 'offer' && !mightHaveNewOrder}
      />
      <VerifyEmailBottomSheet
        email={email}
        onButtonPress={() => sendMail()}
        onDismiss={() => setSheet(undefined)}
        onEditPress={openAccount}
        visible={sheet === 'verify'}
      />
      <EmailSentBottomSheet
        email={email}
        loading={isFetching}
        onBack={backToVerifySheet}
        onButtonPress={openMailbox}
        onDismiss={closeSentSheet}
        onResendEmail={() => sendMail()}
        timeout={secondsLeft}
        visible={sheet === 'sent'}
      />
    </>
  );
}
