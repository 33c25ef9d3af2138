/*
 * Offers two lenders as cards and opens the page of the chosen one: the bank's description, or the
 * form of the platform's lender. The title, the bubbles and the notes come from the remote config,
 * while the small tag on the second card is a translation. Both cards are drawn without a look at
 * the shop's offers, so that decision belongs to whatever opens this page. The cards and the back
 * arrow track their click before they navigate.
 */
import {type ReactNode, useEffect, useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {goBack, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {BackArrow} from '@/ui/BackArrow';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';

import {eventLabel} from '../../partners';
import {BankLogo, PlatformLoan} from '../../pictures';
import {trackPartnerSelectionScreen} from '../../trackers';

/**
 * `picture` and `bubble` are nodes because the cards differ there: one bubble is plain text and
 * the other has an icon, and one picture carries a tag above it.
 */
type CardProps = {
  picture: ReactNode;
  heading: string;
  /** Names the company that takes the application. */
  bubble: ReactNode;
  subTitle: string;
  onPress: () => void;
  testID: string;
};

/**
 * Handles the layout only, with the whole card as one button. Tracking and navigation stay in the
 * `onPress` that the page passes in.
 */
const LenderCard = ({picture, heading, bubble, subTitle, onPress, testID}: CardProps) => (
  <TouchableOpacity onPress={onPress} style={styles.card} testID={testID}>
    <View style={styles.picture}>{picture}</View>
    <View style={styles.texts}>
      <AppText color={Gray[700]} fontSize="S16" fontWeight="Medium">
        {heading}
      </AppText>
      {bubble}
      <AppText color={Gray[550]}>{subTitle}</AppText>
    </View>
  </TouchableOpacity>
);

/** Lets the user choose a lender, if both have an offer. */
const ColendingPartnerSelection: Screen = ({navigation}) => {
  const {corviBk, qt} = useRemoteConfigValue('loan').data;
  // The page's title is part of the `qt` config, so it changes along with the texts of that card.
  const pageTitle = qt.title;

  useEffect(() => trackPartnerSelectionScreen.impress(), []);
  // Puts the page's own arrow in the header, so that going back is tracked. A layout effect sets
  // it before the screen is painted, which avoids a visible change of buttons.
  useLayoutEffect(() => {
    const back = () => {
      trackPartnerSelectionScreen.click(eventLabel.backButton);
      goBack();
    };
    // Created once for each run of the effect, so the header gets the same element back whenever
    // it calls `headerLeft`.
    const backButton = <BackArrow onPress={back} />;
    navigation.setOptions({headerLeft: () => backButton});
  }, [navigation]);

  // Tracks before navigating, as `choosePlatform` does. The label has to match the card, since it
  // is what tells the two choices apart in the tracking.
  const chooseBank = () => {
    trackPartnerSelectionScreen.click(eventLabel.providerCORVIBKButton);
    navigate('colendingDescription');
  };
  const choosePlatform = () => {
    trackPartnerSelectionScreen.click(eventLabel.providerQTButton);
    navigate('colendingQTOnboarding');
  };

  // The short note stands below the bank's card, not inside it: the wrapper's smaller gap shows
  // that they belong together, but a press on the note does nothing.
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <AppText color={Gray[700]} fontSize="S20" fontWeight="Bold" role="heading">
          {pageTitle}
        </AppText>
        <View style={styles.cardWithNote}>
          <LenderCard
            bubble={
              <View style={[styles.bubble, styles.grayBubble]}>
                <AppText color={Gray[700]}>{corviBk.bubble}</AppText>
              </View>
            }
            heading={corviBk.heading}
            onPress={chooseBank}
            picture={<BankLogo size={80} />}
            subTitle={corviBk.subTitle}
            testID="lender_corviBk"
          />
          <AppText color={Gray[550]} fontSize="S12">
            {corviBk.shortNote}
          </AppText>
        </View>
        <LenderCard
          bubble={
            <View style={[styles.bubble, styles.orangeBubble]}>
              <Icon name="Thunder" color={Orange[600]} height={18} width={18} />
              <AppText color={Orange[600]} style={styles.shrinks}>
                {qt.bubble}
              </AppText>
            </View>
          }
          heading={qt.heading}
          onPress={choosePlatform}
          picture={
            <>
              <AppText color={Gray.white} fontSize="S12" style={styles.tag}>
                {t('coLending.onboarding.partnerSelection.card.qt.new')}
              </AppText>
              <PlatformLoan size={120} />
            </>
          }
          subTitle={qt.subTitle}
          testID="lender_qt"
        />
      </ScrollView>
    </CustomSafeAreaView>
  );
};

export default ColendingPartnerSelection;

/**
 * The picture column is 120 wide in both cards, although the bank's logo is only 80, so the texts
 * start at the same edge. `shrinks` lets a long bubble text wrap beside its icon instead of
 * running out of the card.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S24, padding: Space.S16},
  cardWithNote: {gap: Space.S8},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
  },
  picture: {alignItems: 'center', width: 120},
  texts: {flex: 1, gap: Space.S4},
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    borderRadius: Radius.R16,
  },
  grayBubble: {backgroundColor: Gray[50]},
  orangeBubble: {backgroundColor: Orange[10]},
  shrinks: {flexShrink: 1},
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: Space.S8,
    borderRadius: Radius.R4,
    backgroundColor: Orange[600],
  },
});
