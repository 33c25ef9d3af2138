/*
 * Draws the controls for one question and keeps no state of its own. Each input builds a new
 * `Question` with the user's choice or text in it and hands it to `onChange`. The controls show
 * the change only once the parent passes that question back in. Choices are marked with `active`,
 * the text beside a choice goes to its `otherText`, and the text of a text question goes to
 * `comment`.
 */
import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

import {type Choice, type Question, QuestionType} from './questions';

type BodyProps = {question: Question; onChange: (question: Question) => void};

/**
 * The order matters, since `faceOf` uses a choice's `seq` as the position, counted from 1.
 */
const faces = ['VeryUnsatisfied', 'Unsatisfied', 'Neutral', 'Satisfied', 'VerySatisfied'];

const faceOf = ({seq, active}: Choice) => {
  // A `seq` of 5 gives index 4, `VerySatisfied`. A missing `seq` counts as 1. A `seq` of 6 finds
  // no face, and the choice then shows its name without an icon.
  const face = faces[(seq ?? 1) - 1];
  return face && (active ? `${face}Active` : face);
};

/**
 * Sets `active` on all choices, so the earlier one is cleared. Its `otherText` stays and shows
 * again if the user returns to it, but isn't sent meanwhile.
 */
const chooseOnly = (question: Question, {choiceId}: Choice): Question => ({
  ...question,
  choices: question.choices.map(choice => ({...choice, active: choice.choiceId === choiceId})),
});

/**
 * Leaves the other choices as they are, so several can be active. Choices are matched by
 * `choiceId`, which must be unique within the question.
 */
const replaceChoice = (question: Question, changed: Choice): Question => ({
  ...question,
  choices: question.choices.map(choice => (choice.choiceId === changed.choiceId ? changed : choice)),
});

/** The controls to answer a question. Each `…Survey` is for one kind of question. */
export function QuestionBody(props: BodyProps) {
  switch (props.question.questionType) {
    case QuestionType.RATING:
      return <RatingSurvey {...props} />;
    case QuestionType.RADIO:
      return <RadioSurvey {...props} />;
    case QuestionType.CHECKBOX:
      return <CheckBoxSurvey {...props} />;
    // Also catches unknown kinds, so the caller checks `canBeAnswered` first.
    default:
      return <TextFieldSurvey {...props} />;
  }
}

const RatingSurvey = ({question, onChange}: BodyProps) => (
  <View role="radiogroup" style={styles.faces}>
    {question.choices.map(choice => {
      const face = faceOf(choice);
      return (
        <TouchableOpacity
          key={choice.choiceId}
          accessibilityRole="radio"
          aria-checked={Boolean(choice.active)}
          onPress={() => onChange(chooseOnly(question, choice))}
          style={styles.face}
          testID={`cSatSurvey_choice_${choice.choiceId}`}
        >
          {face && <Icon name={face} />}
          <AppText fontSize="S12" textAlign="center">
            {choice.name}
          </AppText>
        </TouchableOpacity>
      );
    })}
  </View>
);

/**
 * Text changes go through `replaceChoice`, since `chooseOnly` rebuilds the choices from `question`
 * and would lose the new text.
 */
const RadioSurvey = ({question, onChange}: BodyProps) => (
  <>
    {question.choices.map(choice => (
      <View key={choice.choiceId} style={styles.choice}>
        <AppButton
          alignLeft
          mode={choice.active ? 'secondary' : 'flat'}
          numberOfLines={0}
          onPress={() => onChange(chooseOnly(question, choice))}
          text={choice.name ?? ''}
          testID={`cSatSurvey_choice_${choice.choiceId}`}
        />
        <OtherText choice={choice} onChange={changed => onChange(replaceChoice(question, changed))} />
      </View>
    ))}
  </>
);

/**
 * A choice from the server has no `active` yet, and negating `undefined` gives true, so the first
 * press selects it.
 */
const CheckBoxSurvey = ({question, onChange}: BodyProps) => (
  <>
    {question.choices.map(choice => (
      <View key={choice.choiceId} style={styles.choice}>
        <CheckBox
          active={choice.active}
          onActive={() => onChange(replaceChoice(question, {...choice, active: !choice.active}))}
          text={choice.name ?? ''}
          testID={`cSatSurvey_choice_${choice.choiceId}`}
        />
        <OtherText choice={choice} onChange={changed => onChange(replaceChoice(question, changed))} />
      </View>
    ))}
  </>
);

/**
 * Shows a field only while the choice is selected and has a text box. `||` makes an empty
 * placeholder fall back to the choice's name for screen readers.
 */
const OtherText = ({choice, onChange}: {choice: Choice; onChange: (choice: Choice) => void}) =>
  choice.active &&
  choice.hasTextBox && (
    <FormTextField
      $hideLabel
      $label={choice.placeholderTextBox ?? ''}
      accessibilityLabel={choice.placeholderTextBox || choice.name || undefined}
      onChangeText={otherText => onChange({...choice, otherText})}
      value={choice.otherText}
      testID={`cSatSurvey_other_${choice.choiceId}`}
    />
  );

/**
 * A text question has its placeholder on its first choice, but the text is kept on the question
 * itself. `valuesOf` joins the two again.
 */
const TextFieldSurvey = ({question, onChange}: BodyProps) => (
  <FormTextField
    $hideLabel
    $label={question.choices[0]?.placeholderTextBox ?? ''}
    accessibilityLabel={question.name}
    onChangeText={comment => onChange({...question, comment})}
    value={question.comment}
    testID="cSatSurvey_comment"
  />
);

const styles = StyleSheet.create({
  faces: {flexDirection: 'row', justifyContent: 'space-evenly'},
  face: {flex: 1, alignItems: 'center', gap: Space.S4},
  choice: {gap: Space.S8},
});
