/*
 * Checks the action creator and the reducer together, both made for the name 'NEXT', with 5 as the
 * initial value.
 */
import {createSetAction, createSetReducer} from './setAction';

const setNext = createSetAction<unknown>('NEXT');
const reducer = createSetReducer<unknown>('NEXT', 5);

test('An action carries an error as `error`, and any other value as `payload`', () => {
  const error = new Error('no page');
  expect(setNext(error)).toEqual({type: 'SET_NEXT', error});
  expect(setNext(null)).toEqual({type: 'SET_NEXT', payload: null});
});

test('An error keeps the old value, or sets the initial value if the old one is empty', () => {
  expect(reducer(undefined, {type: 'SET_OTHER'})).toBe(5);
  expect(reducer(7, setNext(new Error('no page')))).toBe(7);
  // 0 is falsy, so the reducer's `||` takes it for empty and gives 5, while 7 stays above.
  expect(reducer(0, setNext(new Error('no page')))).toBe(5);
});

test('A stored record is read-only', () => {
  expect(Object.isFrozen(reducer(7, setNext({token: 'a'})))).toBe(true);
});
