/*
 * Collects the answers to the consents and sends them, in two modes that depend on the route. The
 * first time, leaving is blocked, and the footer starts with two quick buttons; one of them
 * reveals the cards, which bring the save button with them. From the settings, the cards show at
 * once and the user may go back freely. `useAnswers` holds the choices, `save` picks what to send,
 * and `leave` closes the screen, either after a press or when the answers turn out to exist
 * already.
 */
import {useRef, useState} from 'react';
import {type LayoutChangeEvent, type ScrollView, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {setTrackingEnabled} from '@/shared/consents/trackingEnabled';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {behaviorConsentKey} from '@/store/state/pdpa';
import {AppButton} from '@/ui/AppButton';
import {FontSize, Space} from '@/ui/tokens';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';
import {usePreventLeaving} from '@/ui/usePreventLeaving';
import {WaitingPage} from '@/ui/WaitingPage';
import {FormPage} from '../../components/FormPage';
import {Header} from '../../components/Header';
import {BAND_HEIGHT, PictureBand} from '../../components/PictureBand';
import {PrivacyPicture} from '../../components/pictures';
import {goToNextConsent} from '../../consentChain';
import {AgreementCard} from './AgreementCard';
import {allAccepted, givenAnswers, isComplete} from './answers';
import {LinkMoreDetail} from './LinkMoreDetail';
import {ListHeader} from './ListHeader';
import {useAnswers} from './useAnswers';

/**
 * Asks for the consents to the use of personal data after a sign-in. Also opens from the settings, to change the
 * answers.
 */
const Pdpa: Screen = ({navigation, route}) => {
  const isFirstTime = route.name === 'pdpaAgreement';
  const dispatch = useAppDispatch();
  const consents = useAppSelector(state => state.pdpa.consents);
  // Also tells `save` which button was pressed: while the cards are hidden, it can only be the
  // quick one.
  const [showsCards, setShowsCards] = useState(!isFirstTime);
  const scrollRef = useRef<ScrollView>(null);
  const hasScrolledToCards = useRef(false);
  const allowLeaving = usePreventLeaving(isFirstTime);

  // The consents are loaded at the sign-in, but this may have failed.
  const areConsentsMissing = !isFirstTime && consents.length === 0;
  // Does nothing the first time, or when the consents are already in the store.
  const [load, , isLoading] = useLoad(async () => {
    if (areConsentsMissing) await dispatch(actionsPdpa.updateStatus());
  });

  const {agreements, answers, chooseAnswer, hasChosen} = useAnswers(isFirstTime);

  // On small screens, the cards appear out of sight.
  const scrollToCards = ({nativeEvent}: LayoutChangeEvent) => {
    // A layout event also comes when a card grows, for example after a refusal. Without this
    // check, the page would jump back to the first card each time. `layout.y` is relative to the
    // parent, so the height of the band is added.
    if (!hasScrolledToCards.current)
      scrollRef.current?.scrollTo({y: BAND_HEIGHT + nativeEvent.layout.y, animated: true});
    hasScrolledToCards.current = true;
  };

  const leave = () => {
    // Lift the block first, or the navigation below would be held back by it.
    allowLeaving();
    if (isFirstTime) goToNextConsent('pdpaAgreement', navigation);
    else navigation.goBack();
  };
  // Read `hasChosen.current` last: a choice made while the server is being asked then still keeps
  // the screen open.
  const isAnsweredElsewhere = async () =>
    isFirstTime && (await dispatch(actionsPdpa.checkIfAnswered())) && !hasChosen.current;
  const isStillNeeded = useLeaveWhenOver(isAnsweredElsewhere, leave);
  const save = async () => {
    const isQuickAccept = !showsCards;
    // `allAccepted` overrides stored refusals as well: an answer with `accepted: false` is sent as
    // true. `givenAnswers` sends the choices as they are.
    const answersToSend = isQuickAccept ? allAccepted(answers) : givenAnswers(answers);
    // Don't replace single answers that the user has given on another device. The screen has closed by the time of the
    // response, so `isStillNeeded` doesn't close it again.
    if (isQuickAccept && !(await isStillNeeded())) return;
    // Tracking is on only if the behavior consent is among the sent answers and accepted. A
    // refusal turns it off, and so does its absence from the list.
    const allowsTracking = answersToSend.some(({key, accepted}) => key === behaviorConsentKey && accepted);
    void setTrackingEnabled(allowsTracking);
    await dispatch(actionsPdpa.setStatus(answersToSend));
  };
  /** Closes the screen without waiting for the server: staff have orders to attend to. */
  const handleAccept = () => {
    // `save` keeps the answers and `showsCards` of the render in which the button was pressed, so
    // it can finish after the screen has closed.
    fireAndForget(save());
    leave();
  };

  const saveButton = (
    <AppButton
      disabled={!isComplete(answers)}
      onPress={handleAccept}
      testID="pdpa_save"
      text={t(isFirstTime ? 'pdpa.accept' : 'pdpa.save')}
    />
  );

  const quickButtons = (
    <View style={styles.buttons}>
      <AppButton
        mode="flat"
        onPress={() => setShowsCards(true)}
        style={styles.button}
        testID="pdpa_moreDetail"
        text={t('pdpa.more_detail')}
        textStyle={styles.label}
      />
      <AppButton
        numberOfLines={2}
        onPress={handleAccept}
        style={styles.button}
        testID="pdpa_quickAccept"
        text={t('pdpa.quick_accept')}
        textStyle={styles.label}
      />
    </View>
  );

  // Consents that are missing while no load is running count as a failure, and the page offers a
  // retry. This return has to stay below the hooks, which must run in the same order on each
  // render.
  if (areConsentsMissing) return <WaitingPage hasFailed={!isLoading} retry={load} />;
  return (
    <FormPage
      banner={
        <PictureBand>
          <PrivacyPicture height={172} width={258} />
        </PictureBand>
      }
      footer={isFirstTime && (showsCards ? saveButton : quickButtons)}
      hasHeader={!isFirstTime}
      scrollRef={scrollRef}
      top={isFirstTime && <Header title={t('pdpa.title')} />}
    >
      <ListHeader agreements={agreements} />
      {showsCards && (
        <View onLayout={isFirstTime ? scrollToCards : undefined}>
          {agreements.map(item => (
            <AgreementCard
              key={item.id}
              answer={answers.find(({id}) => id === item.id)}
              item={item}
              onActive={chooseAnswer}
            />
          ))}
          <LinkMoreDetail />
        </View>
      )}
      {!isFirstTime && saveButton}
    </FormPage>
  );
};

export default Pdpa;

const styles = StyleSheet.create({
  buttons: {flexDirection: 'row', gap: Space.S12},
  button: {flex: 1, paddingHorizontal: Space.S8},
  label: {...FontSize.S16, textAlign: 'center'},
});
