import {backgroundTimer} from '@/device/backgroundTimer';

/**
 * Those who ask the same at the same moment share one answer. Who asks with the next event or later is answered anew:
 * something may have changed.
 */
export function sharedAnswer<Question extends unknown[], Answer>(ask: (...question: Question) => Promise<Answer>) {
  const answers = new Map<string, Promise<Answer>>();
  return (...question: Question): Promise<Answer> => {
    const key = JSON.stringify(question);
    const asked = answers.get(key);
    if (asked) return asked;
    const answer = ask(...question);
    answers.set(key, answer);
    const forget = () => {
      if (answers.get(key) === answer) answers.delete(key);
    };
    backgroundTimer.setTimeout(forget, 0);
    // On a busy device the answer comes before the next event.
    answer.then(forget, forget);
    return answer;
  };
}
