import type {Server} from 'node:http';
import {type Context, type GraphqlAnswers, Refusal, type RestAnswers} from './answers/types';
import {authRoutes, bearer, type SentCodes, signedIn} from './faces/auth';
import {configFor, type ServerConfig, serverConfig, webPicture, worldPicture} from './faces/config';
import {controlRoutes} from './faces/control';
import {Events} from './faces/events';
import {Flags} from './faces/flags';
import {Graphql} from './faces/graphql';
import {Broker} from './faces/mqtt';
import {placeRoutes} from './faces/places';
import {Push} from './faces/push';
import {gradedPhoto, keptPhoto, Received} from './faces/received';
import {RemoteConfig} from './faces/remoteConfig';
import {bridge, sitePage} from './faces/sites';
import type {Call, Handler} from './server/call';
import {type Fault, Faults} from './server/faults';
import {KeptFiles} from './server/files';
import {findAnswers} from './server/findAnswers';
import {createGateway, type SeenRequest} from './server/gateway';
import {listen} from './server/listen';
import {Router} from './server/router';
import {Sessions, type TokenResponse} from './server/sessions';
import {listenForSockets} from './server/sockets';
import {listenWithTls} from './server/tls';
import {createWorld, findSituation, type World} from './world/world';

// Puts the backend together: the world (its data), the answers to the app's requests, and the faces. A face is a side
// that the backend shows to others, such as the login, the order channel, or the page for developers.

export interface BackendOptions {
  /** A free port by default. With "none", requests only come from `server.emit('request', …)`. */
  port?: number | 'none';
  /** By default only this machine can connect. "0.0.0.0" lets all devices of the network in, also to `/control`. */
  host?: string;
  /** Host name in the addresses that the backend gives to the app. */
  publicHost?: string;
  situation?: string;
  /** Seconds until an access token expires. */
  tokenLife?: number;
  /** If given, the MQTT broker also listens with TLS on this port. 0 takes a free port. */
  tlsPort?: number;
  /** Gets a text with the reason when an MQTT client was refused or disconnected. */
  log?: (line: string) => void;
}

export interface Backend {
  /** Ends in "/", as the app's endpoint does. */
  url: string;
  port: number;
  /** The MQTT broker over a web socket. */
  mqttUrl: string;
  /** Empty without `tlsPort`. */
  mqttTlsUrl: string;
  world: World;
  /** Response to "omx/config". Tests can change it while the app runs. */
  config: ServerConfig;
  flags: Flags;
  remoteConfig: RemoteConfig;
  /** Translation files by language, as `{th: {common: {…}}}`. */
  translations: Record<string, unknown>;
  sessions: Sessions;
  /** Signs a user in without a login request, by default the world's first user. */
  signIn(email?: string): TokenResponse;
  codes: SentCodes;
  /**
   * Makes the next matching request fail: `fail({path: 'omx/config', status: 500})`. Returns a function that removes
   * the fault.
   */
  fail(fault: Fault): () => void;
  /** Holds the next matching request until the returned function is called. */
  hold(fault: Fault): () => void;
  broker: Broker;
  events: Events;
  push: Push;
  server: Server;
  /** True if no request is in flight. */
  isIdle(): boolean;
  /** The latest requests of the app, the newest last. */
  requests: SeenRequest[];
  received: Received;
  /**
   * Starts the world, flags and remote values again from a situation, and removes all faults and received reports.
   * Tokens stay valid, and `config`, `translations`, `codes` and `requests` stay as they are.
   */
  reset(situation?: string): void;
  stop(): Promise<void>;
}

const MQTT_BASE_TOPIC = 'omx-local';

/** Returns a feature's REST answers as handlers for the router. */
const restHandlers = (answers: RestAnswers, context: (call: Call) => Context): Record<string, Handler> =>
  Object.fromEntries(
    Object.entries(answers).map(([pattern, answer]) => [
      pattern,
      (call: Call) =>
        answer({
          ...context(call),
          params: call.params,
          query: Object.fromEntries(call.searchParams),
          searchParams: call.searchParams,
          body: call.body,
          files: call.files,
        }),
    ]),
  );

export async function startBackend(options: BackendOptions = {}): Promise<Backend> {
  const {
    port = 0,
    host = '127.0.0.1',
    publicHost = host,
    situation,
    tokenLife = 3600,
    tlsPort,
    log = () => {},
  } = options;

  const world = createWorld(situation);
  const sessions = new Sessions(tokenLife);
  const isValid = (accessToken: string) => sessions.userOf(accessToken) !== undefined;
  const broker = new Broker(isValid, log);
  const push = new Push();
  const events = new Events(broker, push, MQTT_BASE_TOPIC);
  const stopListening = world.listen(events.tell);
  const flags = new Flags();
  const remoteConfig = new RemoteConfig();
  // Sets the flags and remote values of the situation.
  const applySituationFlags = () => {
    const {flags: on = [], remoteValues = {}} = findSituation(world.situation);
    for (const name of on) flags.set(name, true);
    for (const [key, value] of Object.entries(remoteValues)) remoteConfig.set(key, value);
  };
  applySituationFlags();
  const received = new Received();
  const faults = new Faults();
  const requests: SeenRequest[] = [];
  const codes: SentCodes = new Map();
  const translations: Record<string, unknown> = {};
  // `backend` is created at the end, but before these functions run.
  const files = new KeptFiles(() => backend.url);

  const context = ({request, searchParams}: Call): Context => ({
    world,
    user: signedIn(world, sessions, bearer(request.headers.authorization)),
    locale: searchParams.get('locale') ?? String(request.headers.locale ?? 'th'),
    keepFile: files.keep,
    pageUrl: page => `${backend.url}web/${page}`,
    codes,
  });

  const graphql = new Graphql(
    () => [push.answers, received.answers, ...findAnswers<GraphqlAnswers>('graphql.ts')],
    context,
  );

  const router = new Router<Handler>();
  const add = (routes: Record<string, Handler>) => {
    for (const [pattern, handler] of Object.entries(routes)) {
      router.add(pattern, handler);
    }
  };
  add(authRoutes(world, sessions, codes, token => push.forget(token)));
  add(flags.routes);
  add(remoteConfig.routes);
  add(push.routes);
  add(received.routes);
  add(placeRoutes);
  const webPage = (call: Call) => sitePage(backend.url)(call);
  add({
    'POST graphql': graphql.answer,
    'GET omx/config': call => configFor(backend.config, call, backend.mqttUrl),
    'GET translations/:file': ({params}) => translations[params.file?.replace(/\.json$/, '') ?? ''] ?? {},
    'GET files/:id': files.answer,
    'GET bridge.js': bridge,
    'GET web/*': webPage,
    'GET web/images/:name': webPicture,
    'GET pictures/:name': worldPicture,
    'GET bff-proxy/faq': webPage,
    'GET bff-proxy/package': webPage,
    'POST photos': call => gradedPhoto(call, context(call).keepFile),
    'POST bff-proxy/photo': call => keptPhoto(call.files.file, context(call).keepFile),
  });
  for (const answers of findAnswers<RestAnswers>('rest.ts')) {
    add(restHandlers(answers, context));
  }

  const server = createGateway(router, faults, requests);
  // Don't close idle connections: a test that was busy for long would send its next request into a closing connection.
  server.keepAliveTimeout = 0;
  let unanswered = 0;
  server.on('request', (_request, response) => {
    unanswered++;
    response.once('close', () => unanswered--);
  });
  const sockets = listenForSockets(server, {
    mqtt: (stream, request) => broker.accept(stream, request),
    push: (token, socket) => push.connect(token, socket),
  });
  // With "none", the port is only a part of addresses.
  const openPort = port === 'none' ? 80 : await listen(server, port, host);
  const tls = tlsPort === undefined ? undefined : await listenWithTls(tlsPort, host, publicHost, broker, log);

  const url = `http://${publicHost}:${openPort}/`;
  const mqttUrl = `ws://${publicHost}:${openPort}/mqtt`;
  const mqttTlsUrl = tls ? `mqtts://${publicHost}:${tls.port}` : '';

  const backend: Backend = {
    url,
    port: openPort,
    mqttUrl,
    mqttTlsUrl,
    world,
    config: serverConfig({url, mqttServer: mqttTlsUrl || mqttUrl, mqttBaseTopic: MQTT_BASE_TOPIC}),
    flags,
    remoteConfig,
    translations,
    sessions,
    signIn(email) {
      const user = world.users.find(candidate => email === undefined || candidate.email === email);
      if (!user) {
        throw new Refusal(404, `Nobody called ${email} here`);
      }
      return sessions.open(user.id);
    },
    codes,
    fail: fault => faults.add(fault),
    hold(fault) {
      let release = () => {};
      const until = new Promise<void>(resolve => (release = resolve));
      faults.add({...fault, until});
      return release;
    },
    broker,
    events,
    push,
    server,
    isIdle: () => unanswered === 0,
    requests,
    received,
    reset(name) {
      world.reset(name);
      faults.clear();
      // Cancels planned duplicates and swaps of events.
      events.behave({isNewWorld: true});
      flags.clear();
      remoteConfig.clear();
      applySituationFlags();
      received.clear();
    },
    async stop() {
      stopListening();
      sockets.close();
      await broker.stop();
      await tls?.stop();
      server.closeAllConnections();
      await new Promise(resolve => server.close(resolve));
    },
  };
  add(controlRoutes(backend, faults));
  return backend;
}
