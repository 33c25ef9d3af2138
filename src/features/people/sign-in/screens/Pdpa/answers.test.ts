/*
 * Covers the pure functions behind the consent screen, without rendering anything: how presses
 * change answers, and which consents get an answer at all.
 */
import {type Answer, choose, getStoredAnswers, givenAnswers, isComplete} from './answers';

const agreements = [
  {key: 'behavior', id: 1},
  {key: 'promotion', id: 2},
];

const press = (answers: Answer[], id: number, accepted: boolean) =>
  answers.map(answer => (answer.id === id ? choose(answer, accepted) : answer));

it('a second press removes a choice, and the answers are complete once each consent has a choice', () => {
  const unanswered = getStoredAnswers(agreements, [], true);
  const both = press(press(unanswered, 1, false), 2, true);
  expect(both.map(({accepted}) => accepted)).toEqual([false, true]);
  // The second press on "accept" for consent 2 takes its answer from true back to undefined, so
  // the list is incomplete again.
  expect([unanswered, both, press(both, 2, true)].map(isComplete)).toEqual([false, true, false]);
  expect(givenAnswers(press(both, 2, true))).toEqual([{key: 'behavior', id: 1, accepted: false}]);
});

it('the settings only offer consents that the server has a record of, or all if it has none', () => {
  // A record with `accepted: null` still counts as a record, so consent 2 stays, with its answer
  // undefined. Consent 1 has no record and drops out in the settings.
  const status = [{key: 'promotion', id: 2, accepted: null}];
  expect(getStoredAnswers(agreements, status, false)).toEqual([{key: 'promotion', id: 2, accepted: undefined}]);
  expect(getStoredAnswers(agreements, status, true)).toHaveLength(2);
  expect(getStoredAnswers(agreements, [], false)).toHaveLength(2);
});
