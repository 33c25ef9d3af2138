import type {IncomingMessage} from 'node:http';
import type {Duplex} from 'node:stream';
import type Aedes from 'aedes';
import type {AuthenticateError, Client} from 'aedes';

const NOT_AUTHORIZED = 5;

/** The broker of the order channel. The app only listens; its access token travels in the user name. */
export class Broker {
  /** Made for the first client: most tests have none, and loading it takes longer than the rest of the backend. */
  private aedes: Promise<Aedes> | undefined;
  private outages = 0;
  private readonly listeners = new Map<string, Client>();
  private readonly connections = new Set<Duplex>();

  constructor(
    private readonly isValid: (accessToken: string) => boolean,
    private readonly log: (line: string) => void,
  ) {}

  async accept(stream: Duplex, request?: IncomingMessage) {
    if (this.outages === 0) {
      this.aedes ??= this.create();
    }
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

  /** Whether anybody hears what is published. Clients subscribe a moment after they have connected. */
  hasListeners = () => this.listeners.size > 0;

  /** Drops every connection and session; for `downFor` milliseconds new connections are refused. */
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
    // It loses sight of a client that comes back while its earlier connection still ends.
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
    // A client that breaks the protocol is dropped; the others go on.
    const report = (client: Client, error: Error) =>
      this.log(`MQTT client ${client?.id || 'without a name'}: ${error.message}`);
    broker.on('clientError', report);
    broker.on('connectionError', report);
    broker.on('client', ({id}) => this.listeners.delete(id));
    broker.on('subscribe', (_filters, client) => this.listeners.set(client.id, client));
    broker.on('clientDisconnect', client => {
      if (this.listeners.get(client.id) === client) this.listeners.delete(client.id);
    });
    return broker;
  }
}

/** From "omx?token=…". */
const tokenIn = (username: string | undefined) =>
  new URLSearchParams(username?.replace(/^omx\?/, '')).get('token') ?? '';
