// An order is accepted, and the app ends: in the first scenario after its first act, in the next one after the second,
// and so on. An act is a request, a response, a stored value or a paper. Each time there has to be a ticket, or staff
// read that the ticket is missing.

const acts = Array.from({length: 45}, (_, before) => before + 1);

/** The scenarios in which nobody presses "Accept". */
const byItself = (where: string) =>
  acts.map(count => `seed 3 ${where}\n  20 T killAfter ${count} for 5 s\n  20 order o1 DELIVERY CASH`);

/** The scenarios for each way of accepting an order. */
export const endings: [name: string, stories: string[]][] = [
  [
    'staff',
    acts.map(
      count =>
        `seed 3 STAFF one\n  20 order o1 DELIVERY CASH\n  25 T row o1\n  30 T killAfter ${count} for 5 s\n  30 T accept`,
    ),
  ],
  ['the device', byItself('CLIENT one')],
  ['one of two terminals', byItself('CLIENT two')],
  ['the server', byItself('SERVER one')],
];
