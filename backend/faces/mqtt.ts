import type {IncomingMessage} from 'node:http';
import type {Duplex} from 'node:stream';
import type Aedes from 'aedes';
import type {AuthenticateError, Client} from 'aedes';

const NOT_AUTHORIZED = 5;

/** The MQTT broker of the order channel. The app can't publish, and sends its access token in the user name. */
export class Broker {
  /**
   * Created for the first client: loading the package takes longer than the rest of the backend, and most tests have no
   * client.
   */
  private aedes: Promise<Aedes> | undefined;
  private outages = 0;
  private readonly subscribers = new Map<string, Client>();
  private readonly connections = new Set<Duplex>();

  constructor(
    private readonly isValid: (accessToken: string) => boolean,
    private readonly log: (line: string) => void,
  ) {}

  async accept(stream: Duplex, request?: IncomingMessage) {
    if (this.outages === 0) {
      this.aedes ??= this.create();
    }
    // During an outage, there is no broker, or only a closed one.
    const broker = await this.aedes;
    if (broker && !broker.closed) {
      this.connections.add(stream);
      stream.once('close', () => this.connections.delete(stream));
      broker.handle(stream, request);
    } else {
      stream.destroy();
    }
  }

  async publish(topic: string, payload: unknown) {
    const broker = await this.aedes;
    if (broker) {
      const packet = {
        topic,
        payload: JSON.stringify(payload),
        cmd: 'publish',
        qos: 0,
        retain: false,
        dup: false,
      } as const;
      await new Promise<void>((resolve, reject) =>
        broker.publish(packet, error => (error ? reject(error) : resolve())),
      );
    }
  }

  /** True if a client has subscribed. Clients subscribe a moment after they have connected. */
  hasListeners = () => this.subscribers.size > 0;

  /** Drops all connections and sessions, and refuses new connections for `downFor` milliseconds. */
  async restart(downFor = 0) {
    this.outages++;
    await this.close();
    await new Promise(resolve => setTimeout(resolve, downFor));
    this.outages--;
  }

  stop() {
    this.outages++;
    return this.close();
  }

  private async close() {
    const broker = await this.aedes;
    this.aedes = undefined;
    await new Promise<void>(resolve => (broker ? broker.close(resolve) : resolve()));
    // Close the connections here, too: Aedes misses clients that have reconnected before their earlier connection
    // ended.
    for (const connection of this.connections) connection.destroy();
  }

  private async create() {
    const {default: Aedes} = await import('aedes');
    const broker = new Aedes({
      authenticate: (_client, username, _password, done) => {
        if (this.isValid(tokenIn(username))) {
          done(null, true);
        } else {
          const refusal: AuthenticateError = Object.assign(new Error('The access token is not valid'), {
            returnCode: NOT_AUTHORIZED,
          });
          done(refusal, false);
        }
      },
      authorizePublish: (_client, _packet, done) => done(new Error('Only the platform publishes here')),
    });
    // Only log these errors: Aedes disconnects the client that has caused the error, and goes on with all others.
    const report = (client: Client, error: Error) =>
      this.log(`MQTT client ${client?.id || 'without a name'}: ${error.message}`);
    broker.on('clientError', report);
    broker.on('connectionError', report);
    // A client that connects again hasn't subscribed yet.
    broker.on('client', ({id}) => this.subscribers.delete(id));
    broker.on('subscribe', (_filters, client) => this.subscribers.set(client.id, client));
    broker.on('clientDisconnect', client => {
      if (this.subscribers.get(client.id) === client) this.subscribers.delete(client.id);
    });
    return broker;
  }
}

/** From a user name like "omx?token=…". */
const tokenIn = (username: string | undefined) =>
  new URLSearchParams(username?.replace(/^omx\?/, '')).get('token') ?? '';
