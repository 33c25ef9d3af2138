import {type Order, shortCode} from '../../../backend/world/orders';
import type {Device, Paper} from '../device';

// Reads what is on the papers of the printers.

/** Returns the papers that the device has printed for this order. */
export function papersOf({papers}: Device, order: Order): Paper[] {
  const code = shortCode(order);
  return papers.filter(({at, text}) => at >= order.placedTime && text.includes(code));
}

/** True if the paper says that the order has changed. */
export const tellsChange = ({text}: Paper) => text.includes('เปลี่ยนแปลง');

/**
 * True if staff have pressed "Print" for this paper. Such papers have a line "+-----+" instead of "-------". Papers
 * that tell a change always have this line, so they all count as automatic.
 */
export const isByHand = (paper: Paper) => paper.text.includes('+-----') && !tellsChange(paper);

/** True if the app has printed the paper without a press by staff. */
export const isTicket = (paper: Paper) => !isByHand(paper);

/** Returns the lines about the order, without the print time and the note that the order has changed. */
export const contentOf = (paper?: Paper) =>
  paper?.text
    .split('\n')
    .filter(line => !/เปลี่ยนแปลง|เวลาพิมพ์|^[ +=-]*$/.test(line))
    .join('\n');

/** Returns the price of the food. Undefined for tickets: only receipts show it. */
export function readFoodPrice({text}: Paper): number | undefined {
  const [, price] = /ราคาอาหาร:\s+([\d.,]+)/.exec(text) ?? [];
  return price === undefined ? undefined : Number(price.replace(',', ''));
}
