/*
 * These tests check that the remembered tickets in memory and those in the device's storage stay
 * in step, across a restart and a failed write. The module's memory outlasts a test, so each test
 * has order ids of its own.
 */
import {storage} from '@/device/storage';
import {stored} from '@/device/storage/index.memory';
import {fillMissingLists} from '@/shared/orders/fillMissingLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {
  forgetOldTickets,
  getChangesSinceTicket,
  hasRememberedTicket,
  isPrintedTicketCurrent,
  rememberTicket,
} from './lastTickets';

const order = (id: number, quantity = 1) =>
  fillMissingLists({id, orderStatus: 'IN_PROGRESS', totalPrice: 90, items: [{menuItemId: 1, quantity}]} as OrderDetail);
const kept = () => [...stored.keys()];

it('a restart recalls the last tickets of orders in the kitchen, but not over newer tickets', async () => {
  const paper = JSON.stringify({dishes: 'before', status: 'IN_PROGRESS', price: 90, unprinted: []});
  for (const id of [1, 2, 3]) stored.set(`lastPapers/${id}`, paper);
  const read = jest.spyOn(storage, 'getItem').mockImplementation(async key => {
    // Order 3 gets its next ticket during this read.
    if (key === 'lastPapers/3') rememberTicket(order(3));
    return paper;
  });
  // Order 2 has left the shop, so its entry goes. Order 3 stays because its ticket was replaced
  // during the read.
  await forgetOldTickets(id => id !== 2);
  read.mockRestore();
  expect([1, 2, 3].map(hasRememberedTicket)).toEqual([true, false, true]);
  expect(kept()).toEqual(['lastPapers/1', 'lastPapers/3']);
  expect(isPrintedTicketCurrent(order(3))).toBe(true);
  // Older versions of the app have stored no names.
  expect(getChangesSinceTicket(order(1))).toEqual([]);
});

it('a full storage keeps no outdated ticket', async () => {
  rememberTicket(order(4));
  expect(kept()).toContain('lastPapers/4');
  // The write for quantity 2 fails. Memory keeps the new ticket, while the stored one for quantity
  // 1 must go.
  const write = jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('The device is full'));
  rememberTicket(order(4, 2));
  // `rememberTicket` returns before its write has ended, so let the failure and the removal run
  // first.
  await new Promise(resolve => setTimeout(resolve));
  expect([hasRememberedTicket(4), kept().includes('lastPapers/4')]).toEqual([true, false]);
  write.mockRestore();
});
