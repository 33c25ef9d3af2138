import {readPromotionFields} from './records';

test('a promotion shows the fields that it has, without those that are missing or wrong', () => {
  expect(readPromotionFields({id: 1, name: 'Free tea', point: '5', image: 'tea.png'})).toEqual({
    name: 'Free tea',
    point: '5',
  });
});
