/*
 * Runs `ActivityLog` and `startActivityLog` with files in memory and a test backend. The shared
 * state is the map `written`: tests put day files into it before they create a log, since the
 * constructor already queues the clean-up of the folder. The date is pinned to 5 March 2026, which
 * decides which day files are kept. File work runs in a queue that `record` doesn't wait for, so a
 * test awaits `settled` or the upload before it looks at the files.
 */
import {userLog} from '@/base/userLog';
import {moveTo} from '@/device/appState/index.memory';
import {files, written} from '@/device/files/index.memory';
import {eventApiToken} from '@/services/api/state/apiToken';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {store} from '../store';
import {ActivityLog, startActivityLog} from './activityLog';

const folder = 'file:///documents/log/';
/**
 * Returns undefined if the day has no file, which tests use to show that nothing was written yet.
 */
const file = (day: string) => written.get(`${folder}${day}.log`);
/**
 * Gives the queue of file tasks 5 ms of real time to finish. This works because `setTimeout` is
 * left out of the fake timers below.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 5));

/**
 * Takes a day and time in March 2026, such as "06T00:00:01". Without a zone the text is read as
 * local time, so the entries show the same clock time on any machine. The expected patterns leave
 * just the offset open.
 */
const at = (time: string) => jest.setSystemTime(new Date(`2026-03-${time}`));

runBackend();
beforeAll(() => updateGraphqlEndpoint({domain: backend.url}));

beforeEach(() => {
  // In effect this fakes the date alone. Timers and microtasks stay real, or else `settled`, the
  // file queue and the requests to the backend would hang.
  jest.useFakeTimers({
    doNotFake: [
      'setTimeout',
      'clearTimeout',
      'setInterval',
      'clearInterval',
      'setImmediate',
      'nextTick',
      'performance',
      'queueMicrotask',
    ],
  });
  // Set the time before a test creates its log: `ActivityLog` takes its current day from the clock
  // when it is constructed.
  at('05T23:59:00');
  written.clear();
  backend.reset();
  const {accessToken, refreshToken} = backend.signIn();
  store.dispatch(eventApiToken.setToken({accessToken, refreshToken, expiresAt: 4e9}));
});

afterEach(() => jest.useRealTimers());

it('the log is written in batches. A new day gets its own file, and the oldest file is deleted', async () => {
  // On 5 March the seven kept days reach back to 27 February, so this file survives the clean-up
  // of the constructor. On 6 March they begin with 28 February, and the file has to go.
  written.set(`${folder}20260227.log`, '"a week ago",');
  const log = new ActivityLog(folder, 2);
  log.record('API', 'GET a,b');
  await settled();
  // One entry is half a batch of two, so it is still in memory.
  expect(file('20260305')).toBeUndefined();
  expect(file('20260227')).toBeDefined();
  log.record('API', 'second');
  // Starts a new batch, which is not full when the day changes.
  log.record('API', 'third');
  at('06T00:00:01');
  // The new date makes `record` flush "third" into the file of 5 March before it switches to the
  // new day. The argument `true` then writes "menu" at once, although its batch is not full.
  log.record('ROUTE', 'menu', true);
  await settled();
  // The comma in "a,b" has become "__", since a comma separates the columns. The comma after each
  // closing quote is the one that lets the next batch be appended.
  expect(file('20260305')).toMatch(/^"23:59:00 .\d\d:\d\d, API,  GET a__b","[^"]+second","[^"]+third",$/);
  expect(file('20260306')).toMatch(/^"00:00:01 .\d\d:\d\d, ROUTE,  menu",$/);
  expect(file('20260227')).toBeUndefined();
});

// Pairs of a text and what the log may show of it. "081-234 5678" is hidden as a phone number: a
// zero, a digit and eight more digits, where seven to thirteen are allowed. "0BX-1" stays, since
// no digit follows its zero, and "merchantName" stays, since its key has none of the words for
// people. The last case collects numbers that must survive: 1066812345 begins with 1, and in the
// long id another digit or a hyphen follows wherever a match could end.
it.each([
  ['{"email":"somchai.k+shop@mail.example.com","useCase":"X"}', '{"email":"***","useCase":"X"}'],
  ['GET https://help.example/?email=a%40b.example&token=secret#x', 'GET https://help.example/?email=***&token=***#x'],
  ['react@19.2 of the app', 'react@19.2 of the app'],
  [
    '{"merchantName":"Baan" "orderId":"0BX-1" "userName":"Som \\"K\\" Jai" "userPhone":"081-234 5678" "driverName":"" "itemPrice":120}',
    '{"merchantName":"Baan" "orderId":"0BX-1" "userName":"***" "userPhone":"***" "driverName":"***" "itemPrice":120}',
  ],
  [
    String.raw`{"data":{"rider":"{\"riderFullName__c\":\"ประยุทธ์\" \"tel\":\"+66812345678\"}"},"name":"a thing"}`,
    String.raw`{"data":{"rider":"{\"riderFullName__c\":\"***\" \"tel\":\"***\"}"},"name":"a thing"}`,
  ],
  ['GET members?phone=%2B66812345678&at=2026-03-05T09:30:15', 'GET members?phone=***&at=2026-03-05T09:30:15'],
  [
    'order=1066812345 in 0.0123456789 s, 01234567-8901-4234-8901-012345678901, 0x1F, +07:00, 07:30 - 08:45',
    'order=1066812345 in 0.0123456789 s, 01234567-8901-4234-8901-012345678901, 0x1F, +07:00, 07:30 - 08:45',
  ],
])('the log hides personal data and tokens: %s', async (value, written) => {
  // With a batch of one, each entry is written at once. The parameter `written` hides the imported
  // map of the same name here, but `file` still reads the map.
  const log = new ActivityLog(folder, 1);
  log.record('CHAT', value);
  await settled();
  // The file is a list of JSON strings with a comma after each. Without the last comma and inside
  // brackets it parses as an array, as in `decode`.
  expect(JSON.parse(`[${file('20260305')?.slice(0, -1)}]`)[0]).toContain(`CHAT,  ${written.replaceAll(',', '__')}`);
});

// The files cover the cases of the clean-up and of `decode`. The file of 26 February is a day too
// old, and the CSV file isn't among the kept names, so `prepare` deletes both. The damaged day
// reads as no entries, so it isn't sent, but its file stays. The other two are complete JSON
// arrays. `prepare` rewrites today's array as entries with commas, so that "e" can be appended.
it('an upload sends all days with entries, also in older file formats, and deletes its temporary files', async () => {
  written.set(`${folder}20260226.log`, '"too old",');
  written.set(`${folder}20260302.csv`, 'left over');
  written.set(`${folder}20260303.log`, '"damaged');
  written.set(`${folder}20260304.log`, '["a",\n "b"]');
  written.set(`${folder}20260305.log`, '[\n "c",\n "d"\n]');
  const log = new ActivityLog(folder, 50);
  log.record('API', 'e');

  // Entry "e" is still in memory, and `upload` flushes it first. The second call gets the promise
  // of the first, so the backend receives each day once.
  const [sent] = await Promise.all([log.upload(), log.upload()]);
  expect(sent).toEqual({status: 'SUCCESS'});
  // Today comes first, since `lastDays` counts backwards.
  expect(backend.received.activityLogs).toEqual([
    {
      logDate: '2026-03-05',
      filename: '20260305.csv',
      text: expect.stringMatching(/^Time, Method, Value\nc\r\nd\r\n[^,]+, API,  e\r\n$/),
    },
    {logDate: '2026-03-04', filename: '20260304.csv', text: 'Time, Method, Value\na\r\nb\r\n'},
  ]);
  expect([...written.keys()].map(path => path.slice(folder.length)).sort()).toEqual([
    '20260303.log',
    '20260304.log',
    '20260305.log',
  ]);
});

it('an upload fails if a day can not be sent, but sends the other days', async () => {
  written.set(`${folder}20260304.log`, '"a",');
  written.set(`${folder}20260303.log`, '"b",');
  // No entry was recorded and today has no file, so the first call of `files.write` is the one for
  // the CSV file of 4 March. It fails once, and the write for 3 March works again.
  const write = jest.spyOn(files, 'write').mockRejectedValueOnce(new Error('The disk is full'));
  // The error arrives after the loop over the days has ended, so the backend already has the other
  // day.
  await expect(new ActivityLog(folder, 50).upload()).rejects.toThrow('The disk is full');
  expect(backend.received.activityLogs.map(({logDate}) => logDate)).toEqual(['2026-03-03']);
  write.mockRestore();
});

it('the log starts when the app is ready, and is saved when the app goes to the background', async () => {
  const saved = () => written.get('file:///external/log/20260305.log');
  // `startActivityLog` gets a function instead of a value, and calls it after the app is ready. So
  // the change to true below still counts, and the log goes to the external folder.
  let hasBuiltInPrinter = false;
  startActivityLog({hasBuiltInPrinter: () => hasBuiltInPrinter});
  await settled();
  // Sunmi terminals report their printer by an event, after the app's start.
  hasBuiltInPrinter = true;
  userLog.record('API', 'too early');
  store.dispatch(eventAppReady.setIsAppReady(true));
  await settled();
  userLog.record('API', 'first');
  moveTo('inactive');
  await settled();
  // In this test "inactive" is not the last state before the app may end, so it is recorded like
  // any other entry and waits in memory.
  expect(saved()).toBeUndefined();
  moveTo('background');
  await settled();
  // "background" writes the three collected entries together. "too early" is missing, since the
  // log wasn't registered yet when it was recorded.
  expect(saved()).toMatch(/^"[^"]+first","[^"]+inactive","[^"]+APP STATE,  background",$/);
});
