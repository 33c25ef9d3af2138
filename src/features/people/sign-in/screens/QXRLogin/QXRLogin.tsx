/*
 * Takes a code from the route, asks the user to confirm, and sends the code to the server. The
 * state picks one of three views: the confirmation, the success or the failure. From the failure,
 * the user can open the scanner, whose result navigates back here with new parameters, and so the
 * confirmation shows again. The outcome is stored together with the parameters that it belongs to,
 * which ties each result to its own code.
 */
import {type ComponentType, useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {isAppLink, readLink} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {links} from '@/device/links';
import {t} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {accepted} from '@/store/serverAnswer';
import {useNoPopups} from '@/store/useNoPopups';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {AppPermission, requestPermissionWithAlert} from '@/ui/appPermission';
import {CloseButton} from '@/ui/CloseButton';
import {Saving} from '@/ui/Saving';
import type {SvgProps} from '@/ui/svgProps';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {FormPage} from '../../components/FormPage';
import {AcceptedQrCodePicture, QrCodePicture, ScreenWithWarningPicture} from '../../components/pictures';

export const LOGIN_STATE = {INIT: 'INIT', SUCCESS: 'SUCCESS', FAIL: 'FAIL'} as const;
/**
 * The union 'INIT' | 'SUCCESS' | 'FAIL', derived from the object above, so a new state only has to
 * be added there.
 */
type LoginState = (typeof LOGIN_STATE)[keyof typeof LOGIN_STATE];

/** Signs the user in on another device. The code comes from the QR code that the other device shows. */
const QXRLogin: Screen<{code?: string | number | boolean} | undefined> = ({navigation, route}) => {
  // The failure view below reports a refused code, so a popup would say it twice.
  useNoPopups();
  const {params} = route;
  // A link with a new code may arrive while the result for the last code shows.
  const [outcome, setOutcome] = useState<{params: typeof params; loginState: LoginState}>();
  // Compares the objects, not the codes. After a failure for `{code: 'expired'}`, a link with
  // `{code: 42}` brings another object, so the old outcome no longer counts and the state is INIT,
  // without any reset.
  const loginState = outcome && outcome.params === params ? outcome.loginState : LOGIN_STATE.INIT;
  const close = () => navigation.goBack();

  const [verify, isVerifying] = useOneAtATime(async () => {
    // The link parser returns a code such as "123" as a number.
    const code = String(params?.code ?? '');
    const request = getGraphqlSdk().verifyUserCode({code});
    // A failed request and an answer that `accepted` rejects both end up in `failure`, and lead to
    // the same view.
    const [, failure] = await execPromise(request.then(response => accepted(response.userCodeVerification)));
    // `params` are those from the start of the request. If a new link has arrived meanwhile, this
    // outcome doesn't match the current parameters and stays hidden.
    setOutcome({params, loginState: failure ? LOGIN_STATE.FAIL : LOGIN_STATE.SUCCESS});
  });

  // Handed to the scanner screen, which calls it with the text of the QR code. It only navigates:
  // the new code isn't sent before the user confirms it. A text that passes neither check is
  // ignored.
  const onBarCodeRead = async (text: string) => {
    const [canOpen] = await execPromise(links.canOpen(text));
    // In browsers, `canOpen` is false for links to this app, so also check `isAppLink`. If a foreign link has no
    // `code`, the login fails, and the user can scan again.
    if (canOpen || isAppLink(text)) navigation.navigate('qxrLogin', readLink(text).query);
  };

  const scan = async () => {
    // Without the camera permission, the failure view stays, and the user can press the button
    // again.
    if (await requestPermissionWithAlert(AppPermission.Camera)) navigation.navigate('scanQRCode', {onBarCodeRead});
  };

  // While a request runs, the state is still INIT, so `Saving` appears together with the
  // confirmation view.
  return (
    <FormPage hasHeader={false} top={<CloseButton onPress={close} testID="qxrLogin_close" />}>
      {loginState === LOGIN_STATE.INIT && <QXRLoginInit onCancel={close} onLogin={() => verify()} />}
      {loginState === LOGIN_STATE.SUCCESS && <QXRLoginSuccess onClose={close} />}
      {loginState === LOGIN_STATE.FAIL && <QXRLoginFail onScan={() => void scan()} />}
      <Saving isSending visible={isVerifying} />
    </FormPage>
  );
};

export default QXRLogin;

/**
 * The code can come from a link that the user has merely opened, so nothing is sent until
 * `onLogin` is pressed. Cancelling goes back without a request.
 */
const QXRLoginInit = ({onLogin, onCancel}: {onLogin: () => void; onCancel: () => void}) => (
  <View style={styles.view}>
    <Explanation
      Picture={QrCodePicture}
      title={t('qxr.login.loginAnotherDevice')}
      description={t('qxr.login.loginDescription')}
    />
    <HalfButton onPress={onLogin} testID="qxrLogin_login" text={t('qxr.login.loginButton')} />
    <TouchableOpacity hitSlop={Space.S8} onPress={onCancel} testID="qxrLogin_cancel">
      <AppText color={Gray[650]} fontSize="S16">
        {t('common.cancel')}
      </AppText>
    </TouchableOpacity>
  </View>
);

const QXRLoginSuccess = ({onClose}: {onClose: () => void}) => (
  <View style={styles.view}>
    <Explanation
      Picture={AcceptedQrCodePicture}
      title={t('qxr.loginSuccess.loginSuccess')}
      description={t('qxr.loginSuccess.successDescription')}
    />
    <HalfButton mode="secondary" onPress={onClose} testID="qxrLogin_done" text={t('qxr.loginSuccess.close')} />
  </View>
);

/**
 * Offers a new scan rather than another try with the same code. To give up, the user has the close
 * button at the top of the page.
 */
const QXRLoginFail = ({onScan}: {onScan: () => void}) => (
  <View style={styles.view}>
    <Explanation
      Picture={ScreenWithWarningPicture}
      title={t('qxr.loginFail.loginFail')}
      description={t('qxr.loginFail.failDescription')}
    />
    <HalfButton mode="secondary" onPress={onScan} testID="qxrLogin_scan" text={t('qxr.loginFail.scanQRCode')} />
  </View>
);

/**
 * `Picture` is the component itself, not an element, so that `Explanation` can give the pictures
 * of all three views the same size.
 */
type ExplanationProps = {Picture: ComponentType<SvgProps>; title: string; description: string};

const Explanation = ({Picture, title, description}: ExplanationProps) => (
  <>
    <Picture width={240} height={160} />
    <AppText role="heading" fontSize="S20" fontWeight="Bold" textAlign="center">
      {title}
    </AppText>
    <AppText color={Gray[650]} fontSize="S16" textAlign="center">
      {description}
    </AppText>
  </>
);

/**
 * Half as wide as the window, but at most 300: a window of 360 gives 180, while one of 800 would
 * give 400 and is held at 300. `useWindowDimensions` updates the width when the window changes,
 * such as after a rotation.
 */
function HalfButton(props: {text: string; onPress: () => void; testID: string; mode?: 'secondary'}) {
  const {width} = useWindowDimensions();
  return <AppButton {...props} style={styles.button} width={width / 2} />;
}

/**
 * `flexGrow` lets a short view fill the page, so that its content is centered vertically.
 */
const styles = StyleSheet.create({
  view: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S12, paddingBottom: Space.S64},
  button: {maxWidth: 300, marginTop: Space.S12},
});
