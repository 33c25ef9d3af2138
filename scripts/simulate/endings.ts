// The app ends after each of its acts in turn, from the moment when an order comes or staff accept it: a request, an answer,
// a write to the device, a paper. After each there is a ticket, or staff read that there is none.

const acts = Array.from({length: 45}, (_, before) => before + 1);

const byItself = (where: string) =>
  acts.map(count => `seed 3 ${where}\n  20 T killAfter ${count} for 5 s\n  20 order o1 DELIVERY CASH`);

/** Stories by who accepts the order. */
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
