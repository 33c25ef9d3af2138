/*
 * Holds a form in a bottom sheet: the ticked answers and a free text live in local state, and
 * sending them reports one event, closes the sheet and calls `onSent`. The parent decides about
 * visibility and about what follows. The state belongs to this component and not to the sheet's
 * content, so closing and reopening the sheet keeps what the user has entered, as long as the
 * parent stays mounted.
 */
import {useEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {CheckBox} from '@/ui/CheckBox';
import {FormTextField} from '@/ui/FormTextField';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {ScrollView} from '@/ui/ScrollView';
import {SheetTitle} from '@/ui/SheetTitle';
import {Space} from '@/ui/tokens';

import {
  trackClickCloseSurvey,
  trackClickSubmitSurvey,
  trackImpressRestaurantInformationLayer,
} from './suggestionTracker';

/**
 * The order here is the order on the screen and in the tracking event. Each entry is also the end
 * of a translation key and of a test ID, so a new one needs a text under
 * `restaurantPhotoSuggestion.popup`.
 */
const answers = [
  'answerOne',
  'answerTwo',
  'answerThree',
  'answerFour',
  'answerFive',
  'answerSix',
  'answerSeven',
] as const;
type Answer = (typeof answers)[number];

/** The answer "other", for which the user types a text. */
const OTHER = 'answerSeven';

const textOf = (answer: Answer) => t(`restaurantPhotoSuggestion.popup.${answer}`);

type Props = {isVisible: boolean; close: () => void; onSent: () => void};

/** Asks why the user wants none of the suggested photos. The answers are only sent as a tracking event. */
export function PhotoSuggestionSurvey({isVisible, close, onSent}: Props) {
  const [checked, setChecked] = useState<Answer[]>([]);
  const [reason, setReason] = useState('');
  const scroll = useRef<ScrollView>(null);
  // "Other" counts only with a text, while one of the remaining answers is enough by itself. With
  // only `OTHER` ticked and an empty field, this is false; with `answerOne` ticked as well, it is
  // true.
  const isAnswered = checked.some(answer => answer !== OTHER || reason !== '');

  // Runs again whenever `isVisible` changes, so each opening is reported, not just the first.
  useEffect(() => {
    if (isVisible) trackImpressRestaurantInformationLayer();
  }, [isVisible]);

  const toggle = (answer: Answer) =>
    setChecked(before => {
      // Unticking "other" hides its field but keeps `reason`, so the text is back if the user
      // ticks it again.
      if (before.includes(answer)) return before.filter(each => each !== answer);
      // In the order of the list.
      const after = [...before, answer];
      // If `answerFour` is ticked and then `answerOne`, `after` is [four, one] and the result is
      // [one, four].
      return answers.filter(each => after.includes(each));
    });
  const send = () => {
    // Sends the texts in the user's current language, not the keys. `reason` goes along whether or
    // not "other" is still ticked.
    trackClickSubmitSurvey(checked.map(textOf), reason);
    close();
    onSent();
  };

  return (
    <ModalBottomSheet scrollsInside visible={isVisible} disableOnDismiss>
      <SheetTitle
        onClose={() => {
          // Tracked here and not in `close`, because `send` calls `close` too and isn't a
          // dismissal.
          trackClickCloseSurvey();
          close();
        }}
        testID="photoSurvey"
        text={t('restaurantPhotoSuggestion.popup.whyNotInterested')}
      />
      <ScrollView
        ref={scroll}
        contentContainerStyle={styles.answers}
        keyboardShouldPersistTaps="handled"
        // The keyboard makes the list smaller. Scroll to the text field at its end.
        onLayout={() => checked.includes(OTHER) && scroll.current?.scrollToEnd()}
      >
        {answers.map(answer => (
          <CheckBox
            key={answer}
            active={checked.includes(answer)}
            onActive={() => toggle(answer)}
            text={textOf(answer)}
            testID={`photoSurvey_${answer}`}
          />
        ))}
        {checked.includes(OTHER) && (
          <FormTextField
            // On small screens, the field would be out of sight without the focus.
            autoFocus
            $label={t('restaurantPhotoSuggestion.popup.pleaseSpecific')}
            $hideLabel
            $maxLength={100}
            value={reason}
            onChangeText={setReason}
            testID="photoSurvey_reason"
          />
        )}
      </ScrollView>
      <AppButton
        text={t('restaurantPhotoSuggestion.popup.send')}
        disabled={!isAnswered}
        onPress={send}
        testID="photoSurvey_send"
      />
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({answers: {gap: Space.S16, paddingVertical: Space.S12}});
