/*
 * Checks which fields `omitEmptyDeep` drops, first without and then with an earlier record to
 * compare with.
 */
import {omitEmptyDeep} from './omitEmptyDeep';

test('omitEmptyDeep removes empty fields at any depth, but no elements of lists', () => {
  const day = new Date(0);
  // `contact` goes completely: `address` loses its only field, which leaves `contact` empty too. 0
  // and false are values and stay.
  const input = {
    id: 5,
    name: '',
    contact: {email: null, address: {zipcode: undefined}},
    tags: ['', 'spicy', null, {note: '', seq: 0}, {note: ''}, ['', null]],
    vat: 0,
    wifi: false,
    day,
  };
  const before = structuredClone(input);
  expect(omitEmptyDeep(input)).toEqual({
    id: 5,
    tags: ['', 'spicy', null, {seq: 0}, {}, ['', null]],
    vat: 0,
    wifi: false,
    day,
  });
  expect(input).toEqual(before);
  expect(omitEmptyDeep({name: ''})).toEqual({});
});

test('omitEmptyDeep keeps "" if the field had a text before', () => {
  const before = {name: 'Somchai', contact: {email: 'a@example.com', homepage: null}};
  // Only `name` and `contact.email` had a text before. `homepage` was null and `instagram` was
  // missing, so their "" goes.
  const input = {name: '', contact: {email: '', homepage: '', instagram: ''}, tags: [{name: ''}]};
  expect(omitEmptyDeep(input, before)).toEqual({name: '', contact: {email: ''}, tags: [{}]});
});
