/*
 * Defines a question with the user's input and works out three things from it: whether it is
 * answered, what to send, and which question follows. The functions are pure. They depend on the
 * `active`, `otherText` and `comment` fields that the controls fill in, and a text question takes
 * another path than the kinds with choices.
 */
import type {SurveyAnswerInput} from '@/services/graphql/types.generated';

import type {CSatSurvey} from '../state/cSatSurvey';

export const QuestionType = {
  RATING: 'QUESTION_TYPE_RATING',
  RADIO: 'QUESTION_TYPE_RADIO',
  CHECKBOX: 'QUESTION_TYPE_CHECKBOX',
  TEXTBOX: 'QUESTION_TYPE_TEXTBOX',
} as const;

type ServerQuestion = CSatSurvey['questions'][number];
type ServerChoice = ServerQuestion['choices'][number];

/** As sent by the server, with the user's input. */
export type Choice = ServerChoice & {active?: boolean; otherText?: string};
export type Question = Omit<ServerQuestion, 'choices'> & {choices: Choice[]; comment?: string};

/** True if the app has controls for this kind of question. */
export const canBeAnswered = ({questionType}: Question) => Object.values<string>(QuestionType).includes(questionType);

const chosenChoices = ({choices}: Question) => choices.filter(({active}) => active);

/**
 * A comment of spaces alone counts as an answer, an empty one doesn't.
 */
export const isAnswered = (question: Question) =>
  question.questionType === QuestionType.TEXTBOX ? Boolean(question.comment) : chosenChoices(question).length > 0;

/**
 * Expects an answered question: a rating without a choice would give empty strings. A chosen
 * rating with a `seq` of 2 sends '2' as `additional`.
 */
function valuesOf(question: Question): SurveyAnswerInput['values'] {
  const [first] = chosenChoices(question);
  switch (question.questionType) {
    case QuestionType.RATING:
      return [{choiceId: first?.choiceId ?? '', answer: first?.name ?? '', additional: first?.seq?.toString()}];
    case QuestionType.TEXTBOX:
      return [{choiceId: question.choices[0]?.choiceId ?? '', answer: question.comment ?? ''}];
    default:
      // One value for each chosen choice, in the question's order. An empty `otherText` becomes
      // `undefined`.
      return chosenChoices(question).map(({choiceId, name, otherText}) => ({
        choiceId,
        answer: name ?? '',
        additional: otherText || undefined,
      }));
  }
}

export const answerOf = (question: Question): SurveyAnswerInput => ({
  questionId: question.questionId,
  values: valuesOf(question),
});

/** Returns the question that follows from the answer, or `undefined` after the last question. */
export function findNextQuestion(question: Question, questions: Question[]): Question | undefined {
  // If several choices are active, the first in the question's order decides, whichever was
  // pressed first. A text question follows its first choice, though that is never active.
  const [decidingChoice] = question.questionType === QuestionType.TEXTBOX ? question.choices : chosenChoices(question);
  return decidingChoice && questions.find(({questionId}) => questionId === decidingChoice.nextQuestion);
}
