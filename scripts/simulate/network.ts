import {EventEmitter} from 'node:events';
import type {Backend} from '../../backend/start';
import {clock, world} from './clock';
import type {Line} from './line';
import {type Answer, ask, type Sent} from './server';

/** A device's connection to the order channel. `line.bring` runs a callback after the network's delay. */
export class Channel extends EventEmitter {
  readonly filters = new Set<string>();
  connected = false;
  isEnded = false;

  constructor(
    readonly line: Line,
    private readonly network: Network,
  ) {
    super();
    this.on('error', () => {});
  }

  open() {
    this.connected = true;
    this.network.channels.add(this);
    this.line.onRequest('channel', 'open');
    this.emit('connect');
  }

  refuse() {
    this.emit('error', new Error('no'));
    this.emit('close');
  }

  /** Subscribes after a delay. Events before that are missed. */
  subscribe = (filters: string[], _: object, done = (_error: null) => {}) =>
    this.line.bring('subscribe', () => {
      for (const filter of filters) this.filters.add(filter);
      this.line.onRequest('channel', 'subscribed');
      this.line.bring('subscribed', () => done(null));
    });

  unsubscribe = (filters: string[]) => {
    for (const filter of filters) this.filters.delete(filter);
  };

  end = () => {
    this.isEnded = true;
    this.connected = false;
    this.network.channels.delete(this);
  };
}

/**
 * True if the MQTT filter includes the topic. In a filter, "+" stands for one level of the topic, and "#" for all
 * further levels.
 */
const fits = (filter: string, topic: string) =>
  new RegExp(`^${filter.replace(/\+/g, '[^/]+').replace(/\/?#$/, '(/.*)?')}$`).test(topic);

const withQueryText = (sent: Sent, query: string): Sent =>
  sent.body && query ? {...sent, body: JSON.stringify({...JSON.parse(sent.body), query})} : sent;

/** A request of a device. `isDone`: the server has carried it out. `isAnswered`: the app has got the response. */
type Request = {device: string; isDone: boolean; isAnswered: boolean};

/** The gateway and the order channel, as all devices reach them. */
export class Network {
  readonly channels = new Set<Channel>();
  isBrokerAway = false;
  /**
   * Milliseconds after which the server carries out changes of orders. If not 0, the server first responds that the
   * change will show later.
   */
  showsLaterBy = 0;
  /** Ids of all orders for which the server has responded that a change will show later. */
  readonly changedLater = new Set<number>();
  private readonly requests = new Map<string, Request[]>();
  /** Returns the order's name in the scenario, such as "o1", for delays that stay the same when ids change. */
  nameOf = (id: string) => id;

  constructor(
    private readonly backend: Backend,
    readonly seed: number,
  ) {
    backend.broker.publish = this.publish;
  }

  /** Returns the requests with this operation and order id, such as "orderStatusMarkInProgress 1066812345". */
  requestsFor = (what: string) => this.requests.get(what) ?? [];

  /** Records a request. The caller updates the returned record. */
  note(what: string, device: string): Request {
    const request = {device, isDone: false, isAnswered: false};
    this.requests.set(what, [...this.requestsFor(what), request]);
    return request;
  }

  isValid = (token: string) => this.backend.sessions.userOf(token) !== undefined;

  /**
   * Sends an event to all devices that have subscribed to its topic. Replaces `publish` of the backend's MQTT broker.
   */
  private publish = async (topic: string, payload: unknown) => {
    const text = Buffer.from(JSON.stringify(payload));
    for (const channel of this.channels) {
      if (![...channel.filters].some(filter => fits(filter, topic))) continue;
      channel.line.bring(`event ${topic}`, () => {
        if (channel.connected) channel.emit('message', topic, text);
      });
    }
  };

  /**
   * Sends a request to the backend. `query`: text of the operation. The app only sends the text's hash. If the backend
   * doesn't know the hash yet, sends the text, too.
   */
  async answer(operation: string, query: string, sent: Sent): Promise<Answer | undefined> {
    const {server} = this.backend;
    // The app only expects this response to operations that end in "V2".
    const isChangedLater = this.showsLaterBy > 0 && operation.endsWith('V2');
    if (isChangedLater) return this.changeLater(operation, withQueryText(sent, query));
    const answer = await ask(server, sent);
    const isHashUnknown = answer?.text.includes('PERSISTED_QUERY_NOT_FOUND');
    return isHashUnknown ? ask(server, withQueryText(sent, query)) : answer;
  }

  /** Responds that the change will show later, and carries it out after `showsLaterBy`. */
  private changeLater(operation: string, sent: Sent): Answer {
    this.changedLater.add(Number(JSON.parse(sent.body ?? '{}').variables?.in?.id));
    clock.add(world, () => void ask(this.backend.server, sent), this.showsLaterBy);
    const answer = {__typename: 'OrderUpdatedPartialSuccessResponse', message: 'The order will change later'};
    const text = JSON.stringify({data: {[operation]: answer}});
    return {status: 200, headers: {'content-type': 'application/json'}, text};
  }

  /** Closes the channels of one device, or of all devices. */
  closeAll(line?: Line) {
    for (const channel of this.channels) {
      if (line && channel.line !== line) continue;
      this.channels.delete(channel);
      channel.connected = false;
      channel.line.onRequest('channel', 'closed');
      clock.add(channel.line.program, () => channel.isEnded || channel.emit('close'), 1);
    }
  }

  /** Removes the channels of an app that has ended. Emits no "close" event, since the app doesn't run any more. */
  forget(line: Line) {
    for (const channel of this.channels) if (channel.line === line) this.channels.delete(channel);
  }
}
