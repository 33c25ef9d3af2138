import type {IncomingMessage} from 'node:http';
import type {Duplex} from 'node:stream';
import Aedes, {type AuthenticateError, type Client} from 'aedes';

const NOT_AUTHORIZED = 5;

/** The broker of the order channel. The app only listens; its access token travels in the user name. */
export class Broker {
  private aedes: Aedes | undefined;
  private isStopped = false;

  constructor(
    private readonly isValid: (accessToken: string) => boolean,
    private readonly log: (line: string) => void,
  ) {
    this.aedes = this.create();
  }

  accept(stream: Duplex, request?: IncomingMessage) {
    if (this.aedes) {
      this.aedes.handle(stream, request);
    } else {
      stream.destroy();
    }
  }

  publish(topic: string, payload: unknown) {
    const broker = this.aedes;
    return new Promise<void>((resolve, reject) => {
      if (!broker) {
        resolve();
        return;
      }
      broker.publish(
        {cmd: 'publish', topic, payload: JSON.stringify(payload), qos: 0, retain: false, dup: false},
        error => (error ? reject(error) : resolve()),
      );
    });
  }

  /** Drops every connection and session; for `downFor` milliseconds new connections are refused. */
  async restart(downFor = 0) {
    await this.close();
    await new Promise(resolve => setTimeout(resolve, downFor));
    if (!this.isStopped) {
      this.aedes = this.create();
    }
  }

  stop() {
    this.isStopped = true;
    return this.close();
  }

  private close() {
    const broker = this.aedes;
    this.aedes = undefined;
    return new Promise<void>(resolve => (broker ? broker.close(resolve) : resolve()));
  }

  private create() {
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
    const report = (client: Client, error: Error) => this.log(`MQTT client ${client?.id ?? ''}: ${error.message}`);
    broker.on('clientError', report);
    broker.on('connectionError', report);
    return broker;
  }
}

/** From "omx?token=…". */
const tokenIn = (username: string | undefined) =>
  new URLSearchParams(username?.replace(/^omx\?/, '')).get('token') ?? '';
