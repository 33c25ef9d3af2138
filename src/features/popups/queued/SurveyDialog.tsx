/*
 * Shows a question with two answers, and a close button that gives none. The texts come from
 * `useInsightAlert`, while the advice, the tracking and the closing come from `useInsightPopup`.
 * An answer is recorded just as a tracked click, and both lead to the same page.
 */
import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {FontSize, Gray, Space} from '@/ui/tokens';
import {useButtonRow} from '@/ui/useButtonRow';
import {openAdvicePage} from '../cards/advice';
import {LikeOutline, UnLikeOutline} from '../cards/thumbs';
import {useInsightAlert} from '../cards/useInsightAlert';

import {useInsightPopup} from './useInsightPopup';

/** Asks whether the platform's last advice was useful. Both answers open the page of the advice. */
export default function SurveyDialog() {
  const {advice, trackClick, close} = useInsightPopup('usefulPopup');
  // The new names carry the meaning of the two answers: the primary text belongs to "useful" and
  // the secondary to "not useful". `hasThumbs` decides whether the buttons show a thumb next to
  // the text.
  const {
    surveyTitle,
    surveyDescription,
    surveyPrimary: usefulText,
    surveySecondary: notUsefulText,
    surveyIcon: hasThumbs,
  } = useInsightAlert();
  const {row, button} = useButtonRow();
  // Besides drawing nothing, this assures `answer` below that there is advice to open.
  if (!advice) return null;

  // `advice` is the value of this render, so it can still be opened after `close` has removed the
  // popup. Closing first keeps the dialog from lying over the page.
  const answer = (trackingName: string) => {
    trackClick(trackingName);
    close();
    openAdvicePage(advice);
  };
  // Tracked under a name of its own, so a dismissal can be told from an answer. It doesn't open
  // the page of the advice.
  const dismiss = () => {
    trackClick('usefulPopupCloseButton');
    close();
  };
  return (
    <AppModal animationType="none" isVisible onCloseButtonPress={dismiss} title={surveyTitle}>
      <AppText color={Gray[700]} style={styles.text} textAlign="center">
        {surveyDescription}
      </AppText>
      <View style={[row, styles.buttons]}>
        <AppButton
          mode="secondary"
          onPress={() => answer('usefulPopupNotUsefulButton')}
          startIcon={hasThumbs && <UnLikeOutline />}
          style={[button, styles.button]}
          testID="insightSurvey_notUseful"
          text={notUsefulText}
          textStyle={FontSize.S14}
        />
        <AppButton
          mode="secondary"
          onPress={() => answer('usefulPopupUsefulButton')}
          startIcon={hasThumbs && <LikeOutline />}
          style={[button, styles.button]}
          testID="insightSurvey_useful"
          text={usefulText}
          textStyle={FontSize.S14}
        />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  text: {paddingHorizontal: Space.S8, paddingVertical: Space.S16},
  buttons: {paddingBottom: Space.S8},
  button: {paddingHorizontal: Space.S4},
});
