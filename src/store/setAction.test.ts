import {createSetAction, createSetReducer} from './setAction';

const setNext = createSetAction<unknown>('NEXT');
const reducer = createSetReducer<unknown>('NEXT', 5);

test('an error travels as error, any other value as payload', () => {
  const error = new Error('no page');
  expect(setNext(error)).toEqual({type: 'SET_NEXT', error});
  expect(setNext(null)).toEqual({type: 'SET_NEXT', payload: null});
});

test('an error keeps a held value and replaces an empty one; other actions change nothing', () => {
  expect(reducer(undefined, {type: 'SET_OTHER'})).toBe(5);
  expect(reducer(7, setNext(new Error('no page')))).toBe(7);
  expect(reducer(0, setNext(new Error('no page')))).toBe(5);
});

test('a held record is read-only', () => {
  expect(Object.isFrozen(reducer(7, setNext({token: 'a'})))).toBe(true);
});
