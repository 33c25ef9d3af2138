/*
 * Lets the user enter the one-time code sent to a phone number. There is no submit button: the
 * sixth digit starts the login by itself. A refusal is described below the field, and success
 * closes the screen if it is still in front. A countdown holds back the link that requests another
 * code.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {OverApp} from '@/ui/OverApp';
import {Gray, Red, Space} from '@/ui/tokens';
import {useCountdown} from '@/ui/useCountdown';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {FormPage} from '../../components/FormPage';
import {ResendLink} from '../../components/ResendLink';
import {refusalOf} from '../../refusal';

/**
 * Both the longest input the field takes and the length at which the code is sent.
 */
const CODE_LENGTH = 6;

/**
 * A 401 gets the app's own text for a wrong code, whatever the server says. Other refusals show
 * the server's message, or the general system error if it is missing or empty.
 */
function describeRefusal(failure: unknown) {
  const {status, message} = refusalOf(failure);
  return status === 401 ? t('login.otp_error') : message || t('error.system');
}

const OTP: Screen<{phoneNumber?: string} | undefined> = ({navigation, route}) => {
  const phoneNumber = route.params?.phoneNumber ?? '';
  const dispatch = useAppDispatch();
  const [code, setCode] = useState('');
  // Kept when the field is cleared, until another refusal replaces it. It also decides whether the
  // clear icon is shown.
  const [error, setError] = useState('');
  const {secondsLeft, restart} = useCountdown(30);
  // The route can be opened without parameters. The number is then empty, and the screen has
  // nothing to log in with.
  useLeaveUnless(phoneNumber !== '');

  // Takes the code as an argument, because the state set in the same event isn't visible to this
  // render's closures yet.
  const [login, isLoading] = useOneAtATime(async (otp: string) => {
    const [, failure] = await execPromise(dispatch(actionsApiToken.loginWithOTP(phoneNumber, otp)));
    if (failure) setError(describeRefusal(failure));
    // This leads into the app, whose first screen has already replaced the login screen below.
    else if (navigation.isFocused()) navigation.goBack();
  });

  const onChangeCode = (text: string) => {
    setCode(text);
    // The comparison keeps a repeated change event with the same six digits from sending them
    // twice. After the field is cleared, the same code can be sent again, since the stored one is
    // then empty.
    if (text !== code && text.length === CODE_LENGTH) login(text);
  };

  // The countdown restarts without waiting for the answer, so the link is disabled again right
  // after the press. A failed request is shown separately.
  const resendOTP = () => {
    dispatch(actionsApiToken.loginWithPhone(phoneNumber)).catch(showFailure);
    restart();
  };

  return (
    <FormPage width={400}>
      <AppText role="heading" fontSize="S24" fontWeight="Bold" textAlign="center">
        {t('login.otp')}
      </AppText>
      <AppText color={Gray[650]} fontSize="S16" textAlign="center" style={styles.description}>
        {`${t('login.otp_description_1')}\n${t('login.otp_description_2', {number: phoneNumber})}`}
      </AppText>

      <FormTextField
        $hideLabel
        $label={t('login.otp_placeholder')}
        $endIcon={
          error !== '' && <Icon name="CloseCircleOutlined" width={24} height={24} color={Red[600]} testID="otp_clear" />
        }
        $endIconLabel={t('common.delete')}
        $onPressEndIcon={() => setCode('')}
        $inputStyle={[styles.code, Boolean(error) && styles.besideIcon]}
        autoComplete="one-time-code"
        autoFocus
        inputMode="numeric"
        maxLength={CODE_LENGTH}
        onChangeText={onChangeCode}
        testID="OTP_field"
        textContentType="oneTimeCode"
        value={code}
      />
      <View style={styles.error}>
        <ErrorText textAlign="center" testID="otp_error">
          {error}
        </ErrorText>
      </View>
      <ResendLink
        disabled={secondsLeft > 0}
        onPress={resendOTP}
        testID="otp_resend"
        text={`${t('login.otp_resend')} ${secondsLeft > 0 ? `(${secondsLeft})` : ''}`}
      />

      <OverApp visible={isLoading}>
        <View style={styles.loading}>
          <AppText color={Gray.white} fontSize="S16">
            Loading....
          </AppText>
        </View>
      </OverApp>
    </FormPage>
  );
};

export default OTP;

/**
 * The error row keeps its height when empty, so a one-line error doesn't push the resend link
 * down.
 */
const styles = StyleSheet.create({
  description: {marginTop: Space.S8, marginBottom: Space.S24},
  code: {textAlign: 'center', fontVariant: ['tabular-nums']},
  // As wide as the icon on the right, so that the code stays in the middle.
  besideIcon: {paddingLeft: 24 + Space.S12},
  error: {minHeight: 24, marginBottom: Space.S8},
  loading: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)'},
});
