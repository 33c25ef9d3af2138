// Staff cancel an order for which the shop closes, and one of the requests of that gets lost or hangs: all ways in which it
// meets what they choose, what a colleague has done, and a server that holds on to a closing until that is ended.

const HOUR = 3600;

const requests = ['getBusiness', 'businessUpdate', 'removeDeliveryStatus'];
const troubles = [
  (request: string) => `dropNext ${request}`,
  (request: string) => `loseNext ${request}`,
  (request: string) => `hangs ${request} for 20 s`,
];
/** The device knows of what was done before somebody signs in there. */
const colleagues = [
  '',
  `13 colleagueCloses 1001 for ${HOUR / 2} s`,
  `30 colleagueCloses 1001 for ${HOUR / 2} s`,
  `30 colleagueCloses 1001 for ${20 * HOUR} s`,
];
/** Seconds; 0: until the next hours. */
const choices = [0, HOUR, 30 * HOUR];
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

/** Stories by the request that goes wrong. */
export const closings = requests.map((request): [name: string, stories: string[]] => [
  request,
  servers.flatMap(server =>
    colleagues.flatMap(colleague =>
      troubles.flatMap(trouble => choices.map(choice => story(server, colleague, trouble(request), choice))),
    ),
  ),
]);
