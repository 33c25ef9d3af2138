import {store} from '@/app/store';
import {hear, neighbour, told} from '@/device/otherWindows/index.memory';
import {backend, runBackend} from '@/testing/backend';
import {api} from './client';
import {actionsApiToken, stopPeriodicRefresh} from './operations/apiToken';
import {followOtherWindows} from './sharedSession';
import {eventApiToken} from './state/apiToken';

const {dispatch, getState} = store;
const signOut = jest.fn();

runBackend();
beforeAll(() => {
  api.endpoint = backend.url;
  followOtherWindows({
    getSession: () => getState().apiToken,
    takeOver: tokens => void dispatch(actionsApiToken.keepSession(tokens)),
    signOut,
  });
});
beforeEach(() => {
  backend.reset();
  backend.requests.length = 0;
  told.length = 0;
  signOut.mockClear();
});
afterEach(() => {
  delete neighbour.answer;
  stopPeriodicRefresh();
});

const setSession = (refreshToken: string) =>
  dispatch(eventApiToken.setToken({accessToken: 'old', refreshToken, expiresAt: 0, userId: 7}));
const renewed = {accessToken: 'new', refreshToken: 'next', expiresIn: 3600, userId: 7};
const getAccessToken = () => getState().apiToken.accessToken;

test('A window takes over the tokens that another window has renewed, without a request to the server', async () => {
  setSession('copied');
  neighbour.answer = message => 'wanted' in Object(message) && {renewed: 'copied', tokens: renewed};
  const session = await dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
  expect([session.accessToken, getAccessToken(), backend.requests]).toEqual(['new', 'new', []]);
});

test('A window with an old token renews the newest token, and sends the result to the other windows', async () => {
  const {refreshToken} = backend.signIn();
  setSession('put away');
  const soonOver = {...renewed, refreshToken, expiresIn: 40};
  neighbour.answer = message =>
    'wanted' in Object(message) && Object(message).wanted === 'put away' && {renewed: 'put away', tokens: soonOver};
  await dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
  expect(backend.requests.map(({body}) => body)).toEqual([{refreshToken}]);
  const newest = getState().apiToken.refreshToken;
  expect(newest).not.toBe(refreshToken);
  expect(told.at(-1)).toEqual({renewed: refreshToken, tokens: expect.objectContaining({refreshToken: newest})});
});

test('A window sends renewed tokens to the others, also if they ask later', async () => {
  const {refreshToken} = backend.signIn();
  setSession(refreshToken);
  await dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
  hear({wanted: refreshToken});
  const tokens = expect.objectContaining({
    accessToken: getAccessToken(),
    refreshToken: getState().apiToken.refreshToken,
  });
  expect(told).toEqual([
    {renewed: refreshToken, tokens},
    {renewed: refreshToken, tokens},
  ]);
});

test.each([
  [{renewed: 'own', tokens: renewed}, 'new', 0],
  [{renewed: 'of another session', tokens: renewed}, 'old', 0],
  [{signedOut: {userId: 7}}, 'old', 1],
  [{signedOut: {refreshToken: 'own'}}, 'old', 1],
  [{signedOut: {userId: 8, refreshToken: 'other'}}, 'old', 0],
  // Nobody was signed in in the other window.
  [{signedOut: {}}, 'old', 0],
  ['nonsense', 'old', 0],
])('A window handles the message %j', (message, token, signOuts) => {
  setSession('own');
  hear(message);
  expect([getAccessToken(), signOut.mock.calls.length]).toEqual([token, signOuts]);
});
