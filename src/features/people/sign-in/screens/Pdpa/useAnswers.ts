import {useMemo, useRef, useState} from 'react';

import {useAppSelector} from '@/store/hooks';
import {type Answer, choose, getStoredAnswers, shownAgreements} from './answers';

/**
 * Returns the consents to show, and the user's answers: the choices on this screen, else the stored answers.
 * `hasChosen` is a ref, so that work which waits for the server can see choices that the user has made meanwhile.
 */
export function useAnswers(isFirstTime: boolean) {
  const {consents, status} = useAppSelector(state => state.pdpa);
  const agreements = useMemo(() => shownAgreements(consents, status), [consents, status]);
  const storedAnswers = useMemo(
    () => getStoredAnswers(agreements, status, isFirstTime),
    [agreements, status, isFirstTime],
  );
  // The choices on this screen. `storedAnswers` may change while the screen is open.
  const [chosen, setChosen] = useState<{[key: string]: Answer}>({});
  const hasChosen = useRef(false);
  const answers = storedAnswers.map(answer => ({...answer, accepted: (chosen[answer.key] ?? answer).accepted}));
  const chooseAnswer = (id: number, accepted: boolean) => {
    const answer = answers.find(each => each.id === id);
    if (answer) setChosen({...chosen, [answer.key]: choose(answer, accepted)});
    hasChosen.current = true;
  };
  return {agreements, answers, chooseAnswer, hasChosen};
}
