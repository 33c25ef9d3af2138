/*
 * Sends a code to the user's phone as soon as it appears, and requests the deletion with the code
 * that the user enters. A countdown blocks the resend link for a while after each request. The
 * outcome of a submit goes one of three ways: a general failure message, an error at the input, or
 * the return after an accepted request.
 */
import {useCallback, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {showFailure} from '@/base/showFailure';
import {OTPInput} from '@/features/people/staff/components/OTPInput';
import {t} from '@/i18n/i18n';
import {isServerUnavailable} from '@/services/graphql/errors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';
import {useCountdown} from '@/ui/useCountdown';
import {ResendLink} from '../../components/ResendLink';
import {type DeletionParams, returnAfterDeletionRequest} from '../../deletion';
import {actionsUserDeletion} from '../../operations/userDeletion';
import {toLocalPhoneNumber} from '../../toLocalPhoneNumber';

/** Requests the account's deletion with a one-time code, which the server sends to the user's phone. */
export function VerifyOTP({reason, description}: DeletionParams) {
  const dispatch = useAppDispatch();
  const phone = useAppSelector(state => state.userSettings.value?.phoneNumber?.number);
  const [isWrong, setIsWrong] = useState(false);
  const {secondsLeft, restart} = useCountdown(30);
  /** The server gets a number with each request for a code, beginning with 1. */
  const nextRequestNumber = useRef(1);

  // The number is read before it is raised: the first request sends 1, the first resend sends 2.
  // The callback must stay the same between renders, because the effect below runs again whenever
  // it changes, and each run requests another code.
  const requestCode = useCallback(() => {
    fireAndForget(dispatch(actionsUserDeletion.requestDeletionOTP({retryCount: nextRequestNumber.current++})));
  }, [dispatch]);
  useEffect(requestCode, [requestCode]);

  // The error belongs to a code entered earlier, so it goes when a new one is requested. The
  // restart disables the link again.
  const resend = () => {
    requestCode();
    setIsWrong(false);
    restart();
  };

  const submit = async (code: string) => {
    // Clears the last verdict, so the input shows no error while the new code is being checked.
    setIsWrong(false);
    const [, failure] = await execPromise(dispatch(actionsUserDeletion.deleteUserByOTP({code, reason, description})));
    // An unavailable server says nothing about the code, so this case comes first. Other failures
    // count as a wrong code.
    if (isServerUnavailable(failure)) showFailure(failure);
    else if (failure) setIsWrong(true);
    else dispatch(returnAfterDeletionRequest());
  };

  return (
    <View style={styles.view}>
      <Message
        title={t('account.deleteUser.otp.title')}
        text={t('account.deleteUser.otp.description', {
          // With a word joiner after each "-", the number doesn't break across lines.
          number: formatPhoneNumberDisplay(toLocalPhoneNumber(phone ?? '-')).replaceAll('-', '-\u2060'),
        })}
      />
      <OTPInput
        error={isWrong}
        label={t('login.otp')}
        onSubmit={code => void submit(code)}
        testID="deleteUserVerify_code"
      />
      <ResendLink
        disabled={secondsLeft > 0}
        onPress={resend}
        testID="deleteUserVerify_resend"
        text={`${t('account.deleteUser.otp.resend')} ${secondsLeft > 0 ? `(${secondsLeft})` : ''}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({view: {gap: Space.S12}});
