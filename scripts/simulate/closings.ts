// Staff cancel an order and close the shop, and one of the requests for that gets lost or hangs. These scenarios
// combine this with each choice of staff, each change by a colleague, and a server that ignores a new closing before
// the old one has ended.

const HOUR = 3600;

const requests = ['getBusiness', 'businessUpdate', 'removeDeliveryStatus'];
const troubles = [
  (request: string) => `dropNext ${request}`,
  (request: string) => `loseNext ${request}`,
  (request: string) => `hangs ${request} for 20 s`,
];
/** A change by a colleague, or none. The device signs in again at second 15, so it knows of a change at 13. */
const colleagues = [
  '',
  `13 colleagueCloses 1001 for ${HOUR / 2} s`,
  `30 colleagueCloses 1001 for ${HOUR / 2} s`,
  `30 colleagueCloses 1001 for ${20 * HOUR} s`,
];
/** How long staff close the shop, in seconds. 0: until the next opening hours. */
const choices = [0, HOUR, 30 * HOUR];
/** A step for the server, or none. */
const servers = ['', '12.5 holdsClosings'];

const story = (server: string, colleague: string, trouble: string, choice: number) => {
  const isKnown = colleague.startsWith('13');
  const lines = [
    'seed 1 STAFF one',
    server,
    isKnown && colleague,
    '14 T signOut for 1 s',
    '20 order o1 DELIVERY CASH',
    '25 T row o1',
    !isKnown && colleague,
    `39 T ${trouble}`,
    `40 T cancelAndClose ${choice}`,
  ];
  return lines.filter(Boolean).join('\n');
};

/** The scenarios for each failing request. */
export const closings = requests.map((request): [name: string, stories: string[]] => [
  request,
  servers.flatMap(server =>
    colleagues.flatMap(colleague =>
      troubles.flatMap(trouble => choices.map(choice => story(server, colleague, trouble(request), choice))),
    ),
  ),
]);
