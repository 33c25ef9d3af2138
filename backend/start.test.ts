/*
 * Runs one real backend for all tests here and talks to it over HTTP, mostly through `send` and
 * `ask`. The tests also use the backend object directly, to sign in, to read login codes and to
 * plant faults. The reset before each test restores the world and removes faults, but tokens and
 * login codes outlive it, so a test must not assume that there are none.
 */
import {type Backend, startBackend} from './start';

let backend: Backend;

beforeAll(async () => {
  backend = await startBackend();
});
beforeEach(() => backend.reset());
afterAll(() => backend.stop());

/**
 * Sends a string body as it is, which lets a test send broken JSON, and serializes other values.
 * An empty response stays an empty string, because `JSON.parse` would throw on it. Paths have no
 * leading slash, since `backend.url` ends in one.
 */
async function send(method: string, path: string, body?: unknown, headers: Record<string, string> = {}) {
  const response = await fetch(backend.url + path, {
    method,
    headers: {'Content-Type': 'application/json', ...headers},
    body: typeof body === 'string' || body === undefined ? body : JSON.stringify(body),
  });
  const text = await response.text();
  return {status: response.status, headers: response.headers, body: text && JSON.parse(text)};
}

/**
 * A function, because `backend` is not set until `beforeAll` has run. Each call opens a new
 * session for the world's first user.
 */
const signedIn = () => ({authorization: `Bearer ${backend.signIn().accessToken}`});

/**
 * Passing `headers` replaces the default sign-in instead of adding to it. `body` is spread last,
 * so it can override the operation name in the body, but not the one in the address.
 */
const ask = (body: Record<string, unknown>, headers: Record<string, string> = signedIn()) =>
  send('POST', 'graphql?operationName=settings', {operationName: 'settings', ...body}, headers);

const SETTINGS = 'query settings($userId: Int!) { my(userId: $userId) { userSettings { id email } } }';

describe('sign-in', () => {
  test('works by e-mail and by phone, but not with a wrong password or code', async () => {
    const [person] = backend.world.users;
    // The upper-case address shows that the login ignores case. Without a password,
    // `JSON.stringify` drops the field, so the second attempt below sends none at all.
    const login = (password?: string) => send('POST', 'auth/login', {email: person?.email.toUpperCase(), password});
    expect((await login('wrong')).status).toBe(401);
    expect((await login()).status).toBe(401);
    expect(await login(person?.password)).toMatchObject({status: 200, body: {userId: person?.id, expiresIn: 3600}});

    const byPhone = (otp?: string) => send('POST', 'auth/login-by-phone', {phoneNumber: person?.phoneNumber, otp});
    expect((await byPhone()).status).toBe(401);
    await send('POST', 'auth/request-login-otp', {phoneNumber: person?.phoneNumber});
    // The map keeps its insertion order and outlives `reset`, so the first value is this person's
    // code only while no older code of somebody else is left.
    const code = [...backend.codes.values()][0];
    expect((await byPhone('000000')).body).toMatchObject({status: 401});
    // The right code still works after a wrong attempt, but not a second time.
    expect((await byPhone(code)).body.userId).toBe(person?.id);
    expect((await byPhone(code)).status).toBe(401);
    expect((await send('POST', 'auth/request-login-otp', {phoneNumber: '0800000000'})).body.message).toBe(
      'Bad Request',
    );
  });

  test('gives an access token that expires, can be refreshed, and ends with the logout', async () => {
    const first = backend.signIn();
    // Drops the access tokens at once instead of waiting 3600 seconds. Refresh tokens are in a map
    // of their own and stay valid.
    backend.sessions.expireAccessTokens();
    expect((await ask({query: SETTINGS}, {authorization: `Bearer ${first.accessToken}`})).status).toBe(401);

    const refresh = () => send('POST', 'auth/refresh-token', {refreshToken: first.refreshToken});
    const second = await refresh();
    const answer = await ask(
      {query: SETTINGS, variables: {userId: 1}},
      {authorization: `Bearer ${second.body.accessToken}`},
    );
    expect(answer.status).toBe(200);

    // The first refresh token is still valid although it has been used, so it can name the sign-in
    // that ends here.
    await send('POST', 'auth/logout', {refreshToken: first.refreshToken});
    expect((await refresh()).status).toBe(401);
  });
});

describe('GraphQL', () => {
  const extensions = {persistedQuery: {version: 1, sha256Hash: 'not the hash of the text'}};

  test('requests the text of an unknown document once, and does not check its hash', async () => {
    const variables = {userId: 1};
    // Without `query` the backend has only the hash to go by, and its error code asks the client
    // to send the text as well.
    const unknown = await ask({variables, extensions});
    expect(unknown.body.errors[0].extensions.code).toBe('PERSISTED_QUERY_NOT_FOUND');
    const answer = await ask({query: SETTINGS, variables, extensions});
    expect(answer.body.data.my.userSettings.email).toBeTruthy();
    // The hash alone is now enough: the text was stored under the hash that the client sent,
    // though it doesn't match.
    expect((await ask({variables, extensions})).body).toEqual(answer.body);
  });

  test('accepts milliseconds in Int variables', async () => {
    // GraphQL's Int ends at 2,147,483,647, so a standard check would refuse 1,790,000,000,000.
    const answer = await ask({
      query: `query settings($start: Int!) { my(userId: 1) {
        getSalesByPaymentMethod(startTime: $start, endTime: $start, filter: {}) { __typename }
      } }`,
      variables: {start: 1_790_000_000_000},
    });
    expect(answer.body.errors).toBeUndefined();
  });

  test('stores files from a multipart request, which can then be loaded', async () => {
    const form = new FormData();
    const query = 'mutation up($in: UploadPhotoInput) { uploadPhoto(in: $in) { id largeUrl } }';
    // `operations` has null in the place of the file, and `map` says that the form part "0"
    // belongs at `variables.in.file`. The usual order is operations, map, then files.
    form.append('operations', JSON.stringify({query, variables: {in: {file: null, type: 'menu'}}}));
    form.append('map', JSON.stringify({0: ['variables.in.file']}));
    form.append('0', new Blob(['pixels'], {type: 'image/jpeg'}), 'image.jpg');
    // Not sent with `send`, whose JSON content type would hide the boundary that `fetch` generates
    // for the form.
    const response = await fetch(`${backend.url}graphql?operationName=up`, {
      method: 'POST',
      headers: signedIn(),
      body: form,
    });
    const {uploadPhoto} = (await response.json()).data;
    const file = await fetch(uploadPhoto.largeUrl);
    expect([file.headers.get('content-type'), await file.text()]).toEqual(['image/jpeg', 'pixels']);
  });

  test('refuses a form that ends in the middle of a file, and keeps working', async () => {
    // The body lacks the closing `--x--`, so the file part never ends.
    const response = await fetch(`${backend.url}photos`, {
      method: 'POST',
      headers: {...signedIn(), 'Content-Type': 'multipart/form-data; boundary=x'},
      body: '--x\r\nContent-Disposition: form-data; name="file"; filename="a.jpg"\r\n\r\npix',
    });
    expect([response.status, (await response.json()).message]).toEqual([
      400,
      expect.stringContaining("form can't be read"),
    ]);
    expect((await send('GET', 'omx/config')).status).toBe(200);
  });

  test.each([
    ['no JSON', '{"query"', /not JSON/],
    ['no document', {}, /names no document/],
    ['a broken document', {query: 'query {'}, /^400 Syntax Error/],
    ['an unknown field', {query: '{ my(userId: 1) { nonsense } }'}, /^400 Cannot query field/],
  ])('refuses %s, and keeps working', async (_, body, message) => {
    const refused = await send('POST', 'graphql', body, signedIn());
    expect(refused.status).toBe(400);
    expect(refused.body.errors[0].message).toMatch(message);
    expect((await send('GET', 'omx/config')).status).toBe(200);
  });
});

describe('faults', () => {
  test('change the status, delay or error of the next `times` requests, or drop their connection', async () => {
    const config = () => send('GET', 'omx/config');
    backend.fail({path: 'omx/*', status: 503, times: 2});
    expect([(await config()).status, (await config()).status, (await config()).status]).toEqual([503, 503, 200]);

    backend.fail({path: 'omx/config', drop: true});
    // The connection closes without a response, which Node's `fetch` reports only as "fetch
    // failed".
    await expect(config()).rejects.toThrow('fetch failed');

    backend.fail({path: 'omx/config', delay: 80});
    const start = performance.now();
    expect((await config()).status).toBe(200);
    // Leaves 10 ms of room for a timer that fires slightly early by this clock.
    expect(performance.now() - start).toBeGreaterThan(70);

    backend.fail({operation: 'settings', message: '403 Not yours'});
    // No variables are sent, although the query requires `$userId`: the planted error takes the
    // place of the whole answer.
    expect((await ask({query: SETTINGS})).body).toEqual({errors: [{message: '403 Not yours'}]});
  });
});

test("a browser may send the app's headers and read the request and trace ids", async () => {
  const asked = 'authorization,client-request-id,gql-operation';
  const preflight = await fetch(`${backend.url}graphql`, {
    method: 'OPTIONS',
    headers: {Origin: 'http://localhost:8081', 'Access-Control-Request-Headers': asked},
  });
  // The browser sends the real request only if the preflight allows its headers. The backend
  // returns the requested list unchanged.
  expect(preflight.headers.get('access-control-allow-headers')).toBe(asked);
  const {headers} = await send('GET', 'omx/config', undefined, {'client-request-id': 'abc'});
  expect(headers.get('access-control-expose-headers')).toContain('x-b3-traceid');
  expect(headers.get('client-request-id')).toBe('abc');
});
