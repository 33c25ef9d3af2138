import type {MqttClient} from 'mqtt';
import {clock, hash, type Program, world} from './clock';
import {Channel, type Network} from './network';
import type {Answer, Sent} from './server';

/**
 * How requests to the gateway fail:
 * - "down": they don't reach the server.
 * - "lose": the server handles them, but the responses get lost.
 * - "stall": they neither succeed nor fail until the trouble ends.
 * - "refuse": they get status 503.
 */
export type Trouble = 'down' | 'lose' | 'stall' | 'refuse';

const nameOfRequest = (url: string) =>
  /operationName=(\w+)/.exec(url)?.[1] ?? url.replace(/^https?:\/\/[^/]+/, '').replace(/\?.*/, '');

/** `what`: the name of the request in the log, from its operation and the id of its order. */
function describeRequest({url, body = ''}: Sent) {
  const name = nameOfRequest(url);
  // Scenarios name an operation without its version.
  const operation = name.replace(/V2$/, '');
  const id = /"(?:orderId|id)":(\d+)/.exec(body)?.[1];
  return {name, operation, what: id ? `${operation} ${id}` : operation};
}

type Options = {method?: string; headers?: Record<string, string>; body?: string; signal?: AbortSignal};

/** The network connection of one device, for one run of the app. */
export class Line {
  private http?: Trouble;
  /** True without any network: the order channel and push messages fail, too. */
  isCut = false;
  /** True if only the order channel is blocked. */
  isBlocked = false;
  /**
   * A fault for the next request of this operation:
   * - "drop": the request gets lost.
   * - "lose": the response gets lost.
   * - "first", "second": the request is sent twice, and the app gets the first or the second response.
   */
  next?: {operation: string; how: 'drop' | 'lose' | 'first' | 'second'};
  /** The next request of this operation that contains the text `about` takes `by` milliseconds in each direction. */
  slow?: {operation: string; about: string; by: number};
  /** Operations whose requests hang until this time. All other requests work. */
  readonly hanging = new Map<string, {until: number; isOver: Promise<void>}>();
  onRequest = (_what: string, _outcome: string) => {};
  /** Called when a request is sent, and when a response arrives. */
  onAct = () => {};
  /** Returns the text of a GraphQL operation, for which the app only sends a hash. */
  textOf = (_operation: string) => '';
  /** Requests and responses that wait for the end of a "stall". */
  private held: (() => void)[] = [];
  /** How often each request was sent. */
  private readonly counts = new Map<string, number>();
  /** Arrival time of the latest message that `bring` has sent. */
  private lastEvent = 0;

  constructor(
    private readonly network: Network,
    readonly program: Program,
  ) {}

  /** Begins or ends a trouble. */
  set({http, isCut = false}: {http?: Trouble; isCut?: boolean}) {
    this.http = http;
    this.isCut = isCut;
    if (isCut) this.network.closeAll(this);
    if (http !== 'stall') for (const run of this.held.splice(0)) run();
  }

  /**
   * Returns the milliseconds that a request or a response takes. They depend on the request and on how often it was
   * sent, not on the time or the order's id. So the delays stay the same if `shrink` leaves out other steps.
   */
  private delay(what: string, {url = '', body = ''}: Partial<Sent> = {}) {
    const count = (this.counts.get(what) ?? 0) + 1;
    this.counts.set(what, count);
    const {slow, network, program} = this;
    if (slow && what.split(' ')[0] === slow.operation && `${url} ${body}`.includes(slow.about)) {
      this.slow = undefined;
      return slow.by;
    }
    const chance = hash(`${network.seed} ${program.name} ${what.replace(/\d{4,}$/, network.nameOf)} ${count}`);
    return chance > 0.98 ? 800 + (chance - 0.98) * 100_000 : 15 + chance * 150;
  }

  /** Delivers a message of the order channel after a delay, but never before an earlier one. */
  bring(what: string, run: () => void) {
    this.lastEvent = Math.max(clock.now + this.delay(what), this.lastEvent);
    clock.add(this.program, run, this.lastEvent - clock.now);
  }

  /** Waits while a request or response is on its way. */
  private passes = (milliseconds: number) =>
    new Promise<void>(resolve => {
      const arrive = () => (this.http === 'stall' ? this.held.push(resolve) : resolve());
      clock.add(world, arrive, milliseconds);
    });

  /**
   * True if responses get lost now. Check this after the wait for the response, since the trouble may have begun
   * meanwhile.
   */
  private isLost = () => this.http === 'down' || this.http === 'lose';

  /** Sends a request with all faults of this line. Returns undefined if it or its response gets lost. */
  private async send(sent: Sent, signal?: AbortSignal): Promise<Answer | undefined> {
    const {name, operation, what} = describeRequest(sent);
    const wait = this.delay(what, sent);
    const request = this.network.note(what, this.program.name);
    const end = (outcome: string, answer?: Answer) => {
      this.onRequest(what, outcome);
      return answer;
    };

    this.onAct();
    await this.passes(wait);
    await this.hanging.get(operation)?.isOver;
    // The fault that a step has set for this request alone.
    const own = this.next?.operation === operation ? this.next.how : undefined;
    if (own) this.next = undefined;
    if (this.http === 'down' || own === 'drop') return end('no line');
    if (this.http === 'refuse') return end('503', {status: 503, headers: {}, text: '{"message":"away"}'});
    const query = sent.url.includes('operationName') ? this.textOf(name) : '';
    const first = await this.network.answer(name, query, sent);
    request.isDone = first !== undefined && !first.text.includes('"errors"');
    const isSentTwice = own === 'first' || own === 'second';
    const second = isSentTwice ? await this.network.answer(name, query, sent) : undefined;
    const answer = own === 'second' ? second : first;
    await this.passes(wait);
    if (!answer || own === 'lose' || this.isLost()) return end('answer lost');
    this.onAct();
    // The request only counts as answered if the app gets the server's first response to it.
    request.isAnswered = answer === first && !signal?.aborted && !this.program.isDead;
    return end(answer.text.includes('"errors"') ? `refused: ${answer.text.slice(0, 160)}` : `${answer.status}`, answer);
  }

  /** Replaces `fetch` of the app. */
  fetch = (url: string | URL, {method = 'GET', headers = {}, body, signal}: Options = {}) =>
    new Promise<object>((resolve, reject) => {
      // After the app has ended, its new requests reach nobody, and no response reaches the app.
      if (this.program.isDead) return;
      signal?.addEventListener('abort', () => reject(new Error('aborted')), {once: true});
      void this.send({method, url: String(url), headers, body}, signal).then(answer => {
        if (this.program.isDead) return;
        if (!answer) return reject(new TypeError('fetch failed'));
        const {status, headers, text} = answer;
        const [asText, asJson] = [async () => text, async () => JSON.parse(text)];
        resolve({ok: status < 300, status, headers: new Headers(headers), text: asText, json: asJson});
      });
    });

  /** Replaces `openMqtt` of the app. */
  openChannel(username = '') {
    const {network} = this;
    const channel = new Channel(this, network);
    const token = new URLSearchParams(username.replace(/^omx\?/, '')).get('token') ?? '';
    this.bring('connect', () => {
      if (channel.isEnded) return;
      const isCut = this.isCut || this.isBlocked || this.http === 'stall' || network.isBrokerAway;
      if (!isCut && network.isValid(token)) channel.open();
      else channel.refuse();
    });
    return channel as unknown as MqttClient;
  }
}
