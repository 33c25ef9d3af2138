/*
 * Shows the screen that follows a sent mail: it opens the mail app and can have the mail sent
 * again. The caller supplies the texts and the sending itself, while the toasts and the countdown
 * are handled here. A press on the link restarts the countdown, awaits `resend`, and shows the
 * toast again only on true.
 */
import {type ReactElement, useCallback, useEffect} from 'react';
import {type RefreshControlProps, StyleSheet, View} from 'react-native';
import Svg, {Path, Rect} from 'react-native-svg';

import {useOneAtATime} from '@/base/useOneAtATime';
import {openMailApp} from '@/device/mailbox';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {Message} from '@/ui/Message';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';
import {useCountdown} from '@/ui/useCountdown';
import {FormPage} from './FormPage';
import {UnreadMailPicture} from './pictures';
import {ResendLink} from './ResendLink';

const MailCheck = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none">
    <Rect x={3} y={5} width={18} height={14} rx={2} stroke={Gray.white} strokeWidth={1.6} />
    <Path d="m8 12 3 3 5-6" stroke={Gray.white} strokeWidth={1.8} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

type Props = {
  title: string;
  description: string;
  /** A toast after each mail. */
  sentText: string;
  inboxText: string;
  /**
   * Gets the remaining seconds in brackets, such as "(42s)", while the link is disabled.
   */
  resendText: (countdown: string) => string;
  /** Resolves with true if the mail is sent. */
  resend: () => Promise<boolean>;
  refreshControl?: ReactElement<RefreshControlProps>;
};

/** Asks the user to open the link in a mail, and can send the mail again. */
export function MailSent({title, description, sentText, inboxText, resendText, resend, refreshControl}: Props) {
  const dispatch = useAppDispatch();
  const {secondsLeft, restart} = useCountdown(60);

  // Keeps its identity while `sentText` stays the same. The effect below depends on it, so a new
  // function at each render would show the toast again with each second of the countdown.
  const showSentToast = useCallback(() => {
    dispatch(actionsToast.show(sentText, <MailCheck />));
  }, [dispatch, sentText]);
  // The previous screen has sent the first mail.
  useEffect(showSentToast, [showSentToast]);

  const [sendAgain, isBusy] = useOneAtATime(async () => {
    // Restarts before the request, so the link is already disabled while the mail is being sent. A
    // failed attempt also has to wait for the countdown.
    restart();
    if (await resend()) showSentToast();
  });

  return (
    <FormPage refreshControl={refreshControl}>
      <View style={styles.texts}>
        <UnreadMailPicture width={150} height={100} />
        <Message title={title} text={description} />
      </View>
      <AppButton onPress={() => alertIfDeviceFails(openMailApp())} testID="mailSent_inbox" text={inboxText} />
      <ResendLink
        disabled={secondsLeft > 0}
        onPress={() => sendAgain()}
        testID="mailSent_resend"
        text={resendText(secondsLeft > 0 ? `(${secondsLeft}s)` : '')}
      />
      <Saving isSending visible={isBusy} />
    </FormPage>
  );
}

const styles = StyleSheet.create({texts: {alignItems: 'center', gap: Space.S8, marginBottom: Space.S24}});
