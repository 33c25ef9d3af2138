/*
 * Checks that one invalid field doesn't cost a record its valid ones.
 */
import {readPromotionFields} from './records';

test('readPromotionFields leaves out fields that are missing or invalid', () => {
  // `image` has to be a record, so the text is dropped, while `point` may be a text. `toEqual`
  // ignores keys that are undefined.
  expect(readPromotionFields({id: 1, name: 'Free tea', point: '5', image: 'tea.png'})).toEqual({
    name: 'Free tea',
    point: '5',
  });
});
