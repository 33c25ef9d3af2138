/*
 * Shows the consent text for ID card data and takes the user's answer. Title, description and
 * artwork come from the remote config, while the document's link and the consent id come from the
 * store. Accepting sends the consent id, and refusing stores a flag for the user. Both then run
 * `leave`, as do skipping and `useLeaveWhenOver`, so every exit puts the question off and moves on
 * along the consent chain. Saving is never awaited, so a slow or failing request doesn't hold the
 * user on the screen.
 */
import {useEffect, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {selectUserId} from '@/store/selectUserId';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {Icon} from '@/ui/Icon';
import {FontSize, Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';
import {usePreventLeaving} from '@/ui/usePreventLeaving';

import {ConsentButton} from '../../components/ConsentButton';
import {FormPage} from '../../components/FormPage';
import {Header} from '../../components/Header';
import {PictureBand} from '../../components/PictureBand';
import {PrivacyPicture} from '../../components/pictures';
import {goToNextConsent} from '../../consentChain';
import {actionsSensitiveInformation} from '../../operations/sensitiveInformation';
import {useHideInsightToast} from '../../useHideInsightToast';

const openLink = (url: string) => navigate('omxWebview', {url, headerRightShown: false});

/**
 * Reads the consent id from the store at the moment of the call, not from a render. If no consent
 * has been loaded, the event is still sent, with an undefined id.
 */
function track(name: string, action: string) {
  const idCardConsentId = getStore().getState().sensitiveInformation.value?.latestConsent?.id;
  customTrackEvent({ec: name, ea: action, c: {idCardConsentId}});
}

/** Asks users who may sign contracts for the consent to collect the data on their ID card. */
const SensitiveInformation: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const {content, closeButton} = useRemoteConfigValue('sensitiveInformation');
  const consent = useAppSelector(state => state.sensitiveInformation.value?.latestConsent);
  const userId = useAppSelector(selectUserId);
  // Refusals by user id, so that one user's refusal doesn't count for the next user who signs in.
  const dismissed = useAppSelector(state => state.storage.sensitiveInfoDismiss);
  // Turns true when the document reports that it is shown, and never turns back while the screen
  // is mounted. `ConsentButton` gets it together with `leave` as the way to skip.
  const [isTextShown, setIsTextShown] = useState(false);
  const allowLeaving = usePreventLeaving();
  useHideInsightToast();

  const consentId = consent?.id;
  // The empty dependency list sends the impression once per mount, even if another consent arrives
  // in the store later.
  useEffect(() => track('idConsent', EVENT_ACTION.impress), []);

  const leave = () => {
    // Don't ask again before the next start of the app, even if no answer reaches the server.
    dispatch(actionsSensitiveInformation.putOff());
    // Has to come before the navigation in the next line, because `usePreventLeaving` guards this
    // screen against being left.
    allowLeaving();
    goToNextConsent('sensitiveInformation', navigation);
  };
  useLeaveWhenOver(() => dispatch(actionsSensitiveInformation.isAccepted()), leave);

  const accept = () => {
    // Without a loaded consent there is no id to send. The screen closes all the same, and the
    // question is only put off.
    if (consentId) fireAndForget(dispatch(actionsSensitiveInformation.set(consentId)));
    track('idConsentButton', EVENT_ACTION.click);
    leave();
  };

  const refuse = () => {
    // After a refusal, ignores further presses while the screen closes.
    if (!userId || dismissed?.[userId] === true) return;
    // Copies the earlier refusals, since `set` gets the whole map: {7: true} becomes {7: true, 9:
    // true} when user 9 refuses. Spreading an undefined map adds nothing, so the first refusal
    // works too. `shouldShowSensitiveInfo` reads this flag.
    fireAndForget(dispatch(actionsStorage.set('sensitiveInfoDismiss', {...dismissed, [userId]: true})));
    track('doNotConsent', EVENT_ACTION.click);
    leave();
  };

  return (
    <FormPage
      banner={
        <PictureBand>
          <PrivacyPicture height={172} width={258} />
          {/* Covers the drawing once it is loaded. */}
          <Image resizeMode="cover" source={{uri: content.artwork}} style={StyleSheet.absoluteFill} />
        </PictureBand>
      }
      footer={
        <View style={styles.buttons}>
          {closeButton.enabled && (
            <AppButton
              {...labelProps}
              mode="flat"
              onPress={refuse}
              style={styles.button}
              testID="sensitiveInformation_refuse"
              text={t('sensitiveInformation.doNotConsent')}
            />
          )}
          <ConsentButton
            isTextShown={isTextShown}
            onPress={accept}
            onSkip={leave}
            style={styles.button}
            testID="sensitiveInformation_accept"
            text={t('sensitiveInformation.accept')}
          />
        </View>
      }
      hasHeader={false}
      top={<Header title={content.title[currentLocale()]} />}
      width={500}
    >
      <AppText>{content.description[currentLocale()]}</AppText>
      <AppText role="heading" fontSize="S16" fontWeight="Bold" style={styles.heading}>
        {t('sensitiveInformation.purpose.title')}
      </AppText>
      <Purpose icon="Contract" text={t('sensitiveInformation.purpose.contract')} />
      <Purpose icon="Profile" text={t('sensitiveInformation.purpose.identity')} />
      <HtmlDocument onOpenLink={openLink} onShown={() => setIsTextShown(true)} source={{uri: consent?.link ?? ''}} />
    </FormPage>
  );
};

export default SensitiveInformation;

/**
 * Used above its declaration, which works because the screen is first drawn after the whole module
 * has run.
 */
const Purpose = ({icon, text}: {icon: string; text: string}) => (
  <View style={styles.purpose}>
    <Icon name={icon} width={24} height={24} color={Orange[600]} />
    <AppText color={Gray[700]}>{text}</AppText>
  </View>
);

/**
 * `as const` keeps 'center' a literal type, which `textAlign` needs; a plain string wouldn't fit.
 */
const labelProps = {
  maxFontSizeMultiplier: 1.6,
  numberOfLines: 2,
  textStyle: {...FontSize.S16, textAlign: 'center'},
} as const;

/**
 * With `flex: 1`, the two buttons share the row equally, and the accept button fills it when the
 * refuse button is switched off.
 */
const styles = StyleSheet.create({
  heading: {marginTop: Space.S16, marginBottom: Space.S8},
  purpose: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, marginBottom: Space.S8},
  buttons: {flexDirection: 'row', gap: Space.S12},
  button: {flex: 1, paddingHorizontal: Space.S8},
});
