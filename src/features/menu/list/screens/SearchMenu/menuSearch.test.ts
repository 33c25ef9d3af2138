/*
 * Checks which of five dishes comes first for a typed text, in Thai or English, with words out of
 * order, typing errors or extra spaces.
 */
import type {FoundMenuItem} from '@/shared/menu/state/searchMenuItems';

import {createMenuSearch} from './menuSearch';

const dishes = [
  ['ข้าวผัดกุ้ง', 'Fried rice with shrimps'],
  ['ข้าวผัดหมูกรอบ', 'Fried rice with crispy pork'],
  ['ผัดไทยกุ้ง', 'Pad thai with shrimps'],
  ['ต้มยำกุ้ง', 'Tom yum with shrimps'],
  ['ชาเย็น', 'Thai iced tea'],
].map(([thai, english], index) => ({id: String(index), name: {primary: thai, thai, english}}) as FoundMenuItem);

it.each([
  ['ข้าวผัดกุ้ง', 'ข้าวผัดกุ้ง'],
  ['หมูกรอบ ข้าวผัด', 'ข้าวผัดหมูกรอบ'],
  ['ผัดไทกุง', 'ผัดไทยกุ้ง'],
  ['shrimp fried rice', 'ข้าวผัดกุ้ง'],
  ['tom yam', 'ต้มยำกุ้ง'],
  [' ICED  tea ', 'ชาเย็น'],
  ['pizza', undefined],
  ['', undefined],
])('%j finds %s first', (text, first) => {
  // Without a match the result is empty, so `[0]?.` gives undefined, as the last two rows expect.
  // An empty text has no words and finds nothing.
  expect(createMenuSearch(dishes, 0.4)(text)[0]?.name.primary).toBe(first);
});
