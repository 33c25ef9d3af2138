/*
 * Shows the login route: the connecting screen while a stored session is being restored, otherwise
 * a form for an email address or phone number. What the user types decides whether a password
 * field appears. A press on the login button first checks the address, then opens the captcha if
 * one is mounted, and finally calls onLogin from useLogin, which does the requests and the
 * navigation. If the captcha fails, an alert offers to run the same steps again.
 */
import {useEffect, useRef, useState} from 'react';
import {Image, LayoutAnimation, StyleSheet, type TextInput, View} from 'react-native';
import {isSandbox} from '@/base/build';
import {errorReports} from '@/base/errorReports';
import type {Screen} from '@/base/screen';
import {isEmailValid} from '@/base/validators';
import {useFeatureFlagEnabled, useLoginSecureEnabled} from '@/config/flags';
import type {CaptchaHandle} from '@/device/captcha/types';
import {t} from '@/i18n/i18n';
import {hasServerEndedSession} from '@/services/api/sessionEnd';
import {selectIsAwaitingAccessToken} from '@/services/api/state/apiToken';
import {useSignup} from '@/shared/shop/useSignup';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {type LanguageSelectHandle, LanguageSelectModal} from '@/ui/LanguageSelectModal';
import {lazyWithoutPlaceholder} from '@/ui/lazyComponent';
import {appLogo} from '@/ui/pictures/logo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {useSecureScreen} from '@/ui/useSecureScreen';
import {BusyButton} from '../../components/BusyButton';
import {DebugModal} from '../../components/DebugModal';
import {FormPage} from '../../components/FormPage';
import {PasswordField} from '../../components/PasswordField';
import {hasAtSign, isPhoneLike} from '../../identifier';
import {loginTracker} from '../../loginTracker';
import {Connecting} from './Connecting';
import {useLogin} from './useLogin';

/**
 * Imports the captcha module only when the component is first rendered, which happens only if the
 * configuration turns it on.
 */
const Captcha = lazyWithoutPlaceholder(async () => ({default: (await import('@/device/captcha')).Captcha}));

const LoginForm: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const validatesEmail = useFeatureFlagEnabled('dpq.omx-app.revise-email-validation.allowed-version');
  const config = useAppSelector(state => state.config.value);
  const [identifier, setIdentifier] = useState('');
  const [password, setPassword] = useState('');
  // Becomes true when the field loses focus, if the flag is on, or when a login is refused for a
  // bad address. It never goes back to false, so from then on the message follows the text as it
  // is typed.
  const [isTouched, setIsTouched] = useState(false);
  const identifierField = useRef<TextInput>(null);
  const passwordField = useRef<TextInput>(null);
  // Stays null as long as no captcha is mounted, and onLoginAndVerify reads that as "no captcha to
  // solve".
  const captcha = useRef<CaptchaHandle>(null);
  const language = useRef<LanguageSelectHandle>(null);
  // Gets the identifier and password of the current render, so onLogin needs no arguments except
  // the captcha token.
  const {isBusy, onLogin, openForgetPassword} = useLogin({navigation, identifier, password});
  const {onSignup} = useSignup(loginTracker.clickRegister);
  useSecureScreen(useLoginSecureEnabled());
  // Counts one impression per mount of the form. The connecting screen doesn't count, because the
  // form isn't mounted then.
  useEffect(() => loginTracker.impressLogin(), []);

  // With the flag, all that can't be a phone number has to be a valid email address.
  const needsPassword = validatesEmail ? !isPhoneLike(identifier) : hasAtSign(identifier);
  // With the flag, "abc" needs a password and is no valid address, so it is refused here. "02"
  // looks like a phone number, passes here and is refused later by the check in onLogin. Without
  // the flag this is false for all input, and "a@b" too is left to onLogin.
  const isInvalidEmail = validatesEmail && needsPassword && !isEmailValid(identifier);

  /** Opens the captcha, if there is one, and then logs in. */
  const onLoginAndVerify = () => {
    // A bad address is stopped before the captcha, so the user doesn't solve one for nothing.
    // Marking the field as touched makes the message visible even if the field never lost focus.
    if (isInvalidEmail) {
      setIsTouched(true);
      identifierField.current?.focus();
    } else if (captcha.current) {
      // The login goes on in onVerify, which passes the captcha's token to onLogin.
      captcha.current.open();
    } else {
      onLogin();
    }
  };

  // Reports the error and asks the user what to do. Trying again goes through onLoginAndVerify, so
  // the address is checked once more and the captcha opens anew. The login tests pick the retry
  // button by its position, second after the close button.
  const showCaptchaFailure = (error: unknown) => {
    errorReports.recordError(new Error(`recaptcha verification has error: ${error}`));
    dispatch(
      actionsAlert.setCustomAlert(t('login.captcha.title'), t('login.captcha.text'), [
        {text: t('common.close')},
        {text: t('common.try_again'), onPress: onLoginAndVerify},
      ]),
    );
  };

  // hasServerEndedSession is a plain call and no store selector, so the notice reflects its value
  // at the latest render. It matters most when the form replaces the connecting screen after a
  // refused refresh.
  return (
    <FormPage
      hasHeader={false}
      width={400}
      top={<LanguageButton onPress={() => language.current?.openModal()} />}
      bottom={<Brand />}
    >
      <View role="form" style={styles.form}>
        <Image source={appLogo} style={styles.logo} accessibilityIgnoresInvertColors />
        {hasServerEndedSession() && (
          <AppText role="alert" color={Red[600]} textAlign="center" style={styles.ended} testID="login_signedOut">
            {t('login.signedOut')}
          </AppText>
        )}
        <AppText role="heading" fontSize="S18" fontWeight="Medium" textAlign="center" style={styles.title}>
          {t('login.information')}
        </AppText>

        <FormTextField
          ref={identifierField}
          $hideLabel
          $label={t('login.username')}
          $errorMessage={isTouched && isInvalidEmail ? t('common.validationMessage.email') : undefined}
          $errorTextStyle={styles.message}
          // Reserves the space for an error message.
          $hintMessage=" "
          autoCapitalize="none"
          autoComplete="username"
          autoCorrect={false}
          enterKeyHint={needsPassword ? 'next' : 'go'}
          inputMode="email"
          onBlur={() => setIsTouched(isTouched || validatesEmail)}
          onChangeText={text => {
            // Has to come before the state update: it animates the next layout change, which is
            // the password field appearing or going away when the text starts or stops needing
            // one.
            LayoutAnimation.configureNext(LayoutAnimation.Presets.linear);
            setIdentifier(text);
          }}
          onSubmitEditing={() => (needsPassword ? passwordField.current?.focus() : onLoginAndVerify())}
          submitBehavior="submit"
          testID="login_email"
          textContentType="username"
          value={identifier}
        />
        {needsPassword && (
          <PasswordField
            ref={passwordField}
            $hideLabel
            $label={t('login.password')}
            enterKeyHint="go"
            onChangeText={setPassword}
            onSubmitEditing={onLoginAndVerify}
            showTestID="login_showPassword"
            submitBehavior="submit"
            testID="login_password"
            value={password}
          />
        )}
        <TouchableOpacity
          hitSlop={Space.S8}
          onPress={() => {
            // While a login runs, a press does nothing and isn't tracked, so the user can't
            // navigate away in the middle of it. The sign-up link below has the same guard.
            if (isBusy) return;
            loginTracker.clickForgetPassword();
            openForgetPassword();
          }}
          style={styles.forgot}
          testID="login_forgotPassword"
        >
          <AppText color={Gray[650]}>{t('login.forgot_password')}</AppText>
        </TouchableOpacity>

        <BusyButton isBusy={isBusy} onPress={onLoginAndVerify} testID="login_login" text={t('login.login')} />
        <TouchableOpacity
          hitSlop={Space.S8}
          onPress={() => !isBusy && void onSignup()}
          style={styles.signup}
          testID="signup"
        >
          <AppText color={Orange[700]} fontSize="S16" fontWeight="Medium">
            {t('login.signup')}
          </AppText>
        </TouchableOpacity>
      </View>

      {config?.dpqConfig.omxCaptchaEnabled === 'true' && (
        <Captcha
          ref={captcha}
          baseUrl={config.omxConfig.captchaBaseUrl ?? 'default'}
          onError={showCaptchaFailure}
          onVerify={onLogin}
          siteKey={config.omxConfig.captchaSiteKeyWeb ?? 'default'}
        />
      )}
      <LanguageSelectModal ref={language} />
    </FormPage>
  );
};

/**
 * The choice is made outside the form, so the form's state and effects exist only while it is
 * shown. If the connecting screen takes over, typed text is dropped and the form later starts
 * empty.
 */
const Login: Screen = props =>
  useAppSelector(selectIsAwaitingAccessToken) ? <Connecting /> : <LoginForm {...props} />;

export default Login;

const LanguageButton = ({onPress}: {onPress: () => void}) => (
  <TouchableOpacity hitSlop={Space.S8} onPress={onPress} style={styles.language} testID="login_change_language">
    <Icon name="Language" width={20} height={20} color={Gray[550]} />
    <AppText color={Gray[550]} fontWeight="Bold">
      EN/ไทย
    </AppText>
  </TouchableOpacity>
);

/** The brand below the form. In sandbox builds, a press opens the developer menu. */
function Brand() {
  // Only ever set in sandbox builds: elsewhere the brand can't be pressed or focused, and the
  // modal isn't rendered.
  const [isDebugVisible, setIsDebugVisible] = useState(false);
  return (
    <View style={styles.brand}>
      <TouchableOpacity
        accessible={isSandbox}
        disabled={!isSandbox}
        focusable={isSandbox}
        onPress={isSandbox ? () => setIsDebugVisible(true) : undefined}
      >
        <AppText color={Gray[400]} fontWeight="Bold" fontSize="S16">
          Kelvra
        </AppText>
      </TouchableOpacity>
      <View style={styles.rule} />
      {isSandbox && <DebugModal isVisible={isDebugVisible} onClose={() => setIsDebugVisible(false)} />}
    </View>
  );
}

/**
 * The automatic vertical margins centre the form in the space between the language button and the
 * brand.
 */
const styles = StyleSheet.create({
  language: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: Space.S6,
    padding: Space.S12,
  },
  // High enough for the password field, so that nothing moves when the field appears.
  form: {marginVertical: 'auto', minHeight: 430},
  logo: {alignSelf: 'center', width: 72, height: 72, borderRadius: Radius.R16},
  ended: {marginTop: Space.S16},
  title: {marginTop: Space.S16, marginBottom: Space.S24},
  message: {fontSize: 12},
  forgot: {alignSelf: 'flex-end', marginBottom: Space.S24},
  signup: {alignSelf: 'center', marginTop: Space.S24},
  brand: {alignItems: 'center', gap: Space.S8, padding: Space.S16},
  rule: {width: 48, height: 1, backgroundColor: Gray[150]},
});
