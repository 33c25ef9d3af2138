import {choose, givenAnswers, isComplete, storedAnswers} from './answers';

const agreements = [
  {key: 'behavior', id: 1},
  {key: 'promotion', id: 2},
];

it('a second press removes a choice, and the answers are complete once each consent has a choice', () => {
  const unanswered = storedAnswers(agreements, [], true);
  const both = choose(choose(unanswered, 1, false), 2, true);
  expect(both.map(({accepted}) => accepted)).toEqual([false, true]);
  expect([unanswered, both, choose(both, 2, true)].map(isComplete)).toEqual([false, true, false]);
  expect(givenAnswers(choose(both, 2, true))).toEqual([{key: 'behavior', id: 1, accepted: false}]);
});

it('the settings only offer consents that the server has a record of, or all if it has none', () => {
  const status = [{key: 'promotion', id: 2, accepted: null}];
  expect(storedAnswers(agreements, status, false)).toEqual([{key: 'promotion', id: 2, accepted: undefined}]);
  expect(storedAnswers(agreements, status, true)).toHaveLength(2);
  expect(storedAnswers(agreements, [], false)).toHaveLength(2);
});
