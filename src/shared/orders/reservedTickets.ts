import {knownOrder, note, type OwedTicket, type Ticket} from './knownOrders';

// A print job reserves its ticket, so that no other job prints it at the same time.

/** True if both are the first ticket of an order, or both the second one. */
const isSameTicket = (one: Ticket, other: Ticket) =>
  Boolean(one.isRestaurantConfirmedGovernmentOrder) === Boolean(other.isRestaurantConfirmedGovernmentOrder);

const getOtherTickets = (ticket: Ticket) =>
  knownOrder(ticket.orderId).tickets?.filter(other => !isSameTicket(ticket, other)) ?? [];

/** Reserves a ticket for one print job. Returns undefined if another job has the ticket already. */
export function reserveTicket(ticket: Ticket): OwedTicket | undefined {
  const owed = knownOrder(ticket.orderId).tickets?.find(other => isSameTicket(ticket, other));
  if (owed?.isUnderWay) return undefined;
  const reserved = {...ticket, missingAs: owed?.missingAs, isUnderWay: true};
  note(ticket, {tickets: [...getOtherTickets(ticket), reserved]});
  return reserved;
}

/** Ends the print job of a ticket. `isStillOwed`: the ticket is not printed, and a later job has to print it. */
export function releaseTicket(ticket: OwedTicket, isStillOwed = false) {
  const others = getOtherTickets(ticket);
  note(ticket, {tickets: isStillOwed ? [...others, {...ticket, isUnderWay: false}] : others});
}

/** Tells print jobs that the order is cancelled. A job that can't load the order would print its ticket otherwise. */
export function cancelTickets(orderId: number) {
  for (const ticket of knownOrder(orderId).tickets ?? []) ticket.isCancelled = true;
}
