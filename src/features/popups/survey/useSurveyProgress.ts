import {useEffect, useEffectEvent, useState} from 'react';

import type {SurveyAnswerInput} from '@/services/graphql/types.generated';
import {useAppSelector} from '@/store/hooks';

import {answerOf, canBeAnswered, findNextQuestion, isAnswered, type Question} from './questions';

/**
 * Returns the current question, and `submit`, which goes on to the next question or, after the last one, sends all
 * answers. `setQuestion` changes the answer to the current question.
 */
export function useSurveyProgress(sendAnswers: (answers: SurveyAnswerInput[]) => void) {
  // Keeps the first survey, since a newer one would remove the answers.
  const survey = useAppSelector(({cSatSurvey}) => cSatSurvey.value);
  const [{questions, totalQuestion}] = useState(survey ?? {questions: [], totalQuestion: 1});
  const [question, setQuestion] = useState<Question | undefined>(() => questions.find(({isFirst}) => isFirst));
  const [answers, setAnswers] = useState<SurveyAnswerInput[]>([]);

  const endEmptySurvey = useEffectEvent(() => {
    // A survey without questions is complete at once. Sending it closes the popup.
    if (totalQuestion === 0) sendAnswers([]);
  });
  useEffect(() => endEmptySurvey(), []);

  const position = answers.length + 1;
  const next = question && findNextQuestion(question, questions);
  const canSubmit = !question?.isRequired || isAnswered(question);
  // After a question with choices, the next one depends on the answer. If the user skips the question, the survey ends.
  const endsHere = Boolean(question && canSubmit && !next);
  const isLast = position >= totalQuestion || endsHere;

  const submit = () => {
    if (!question || !canBeAnswered(question)) return;
    const allAnswers = [...answers, answerOf(question)];
    if (next && !isLast) {
      setAnswers(allAnswers);
      setQuestion(next);
    } else {
      // The last question stays open. If sending fails, the user can change its answer and send all answers again.
      sendAnswers(allAnswers);
    }
  };

  return {question, setQuestion, progress: `(${position}/${totalQuestion})`, isLast, canSubmit, submit};
}
