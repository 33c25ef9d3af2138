import {type IMutableContext, InMemoryStorageProvider, UnleashClient as ProxyClient} from 'unleash-proxy-client';

import {defaultUrl} from '@/base/build';
import {settings} from '@/base/settings';
import {isRecord} from '@/base/shape';
import {storage} from '@/device/storage';

import type {FlagName} from './flagNames';

type FlagEnvironment = 'prod' | 'beta' | 'dev';

/** The flag server follows the gateway in use, which testers can change in the developer tools. */
export async function getUnleashEnvironment(): Promise<FlagEnvironment> {
  const gateway = (await storage.getItem('endpoint')) || defaultUrl;
  const isInDomain = (domain: string) => domain !== '' && gateway.includes(`${domain}/`);
  if (isInDomain(settings.domain.production)) return 'prod';
  const isBeta = isInDomain(settings.domain.development) && gateway.startsWith('https://beta');
  return isBeta ? 'beta' : 'dev';
}

/** Removes list entries that are no flags from the response: the library reads `name` of each entry, and would crash. */
async function fetchFlags(...request: Parameters<typeof fetch>) {
  const response = await fetch(...request);
  const readBody = response.json.bind(response);
  const readFlags = async () => {
    const {toggles}: {toggles?: unknown} = (await readBody()) ?? {};
    return {toggles: Array.isArray(toggles) ? toggles.filter(isRecord) : []};
  };
  return Object.assign(response, {json: readFlags});
}

/** The app's one flag client. It polls for the life of the process, from the first configuration that brings a key. */
export class UnleashClient {
  isClientStarted = false;

  private clientKey = settings.flags.clientKey.beta;
  private restart = Promise.resolve();

  private client = new ProxyClient({
    ...this.getConfig('beta'),
    // The library refuses an empty key. Without a real one the client is never started.
    clientKey: this.clientKey || 'unset',
    appName: 'OMX-App',
    fetch: fetchFlags,
    refreshInterval: 900,
    metricsInterval: 900,
    // Nothing is kept between runs: flags read off until they are fetched, on every platform.
    storageProvider: new InMemoryStorageProvider(),
    // A delayed first report would outlive `stop` and report on for good.
    metricsIntervalInitial: 0,
  });

  get Context() {
    return this.client;
  }

  getConfig(environment: FlagEnvironment) {
    return {
      url: settings.flags.proxy[environment],
      clientKey: settings.flags.clientKey[environment],
      environment: environment === 'prod' ? 'prod' : 'dev',
    };
  }

  // The library takes its address, key and environment only when it is made, but the app learns them later.
  setEnvironment(environment: FlagEnvironment) {
    const config = this.getConfig(environment);
    const url = new URL(config.url);
    this.client['url'] = url;
    this.client['metrics']['url'] = url;
    this.client['context'] = {...this.client['context'], environment: config.environment};
    this.setClientKey(config.clientKey);
  }

  setClientKey(key: string) {
    this.clientKey = key;
    this.client['clientKey'] = key;
    this.client['metrics']['clientKey'] = key;
  }

  /** The configuration's key belongs to the flag server of the gateway that sent it. */
  async changeUnleashKey(key: string) {
    await this.initEnvironment();
    this.setClientKey(key);
    await this.reloadConfig();
  }

  async initEnvironment() {
    this.setEnvironment(await getUnleashEnvironment());
  }

  async start() {
    if (this.isClientStarted || !this.clientKey) return;
    await this.client.start();
    this.isClientStarted = true;
  }

  stop() {
    this.client.stop();
    this.isClientStarted = false;
  }

  /** Restarts wait for each other: a client stopped in the middle of its start would poll on beside the next one. */
  reloadConfig(): Promise<void> {
    this.restart = this.restart.then(() => {
      this.stop();
      return this.start();
    });
    return this.restart;
  }
}

export const unleashClient = new UnleashClient();

export const getUnleashToggle = (flag: FlagName): boolean => unleashClient.Context.isEnabled(flag);

export type Payload = {type: string; value: string};

export function getVariantPayload(flag: FlagName): Payload | undefined {
  const variant = unleashClient.Context.getVariant(flag);
  return variant.enabled ? variant.payload : undefined;
}

/** A record that doesn't parse gives nothing, like a missing one. */
export function parsePayload(payload: Payload | undefined): unknown {
  if (payload?.type !== 'json') return payload?.value;
  try {
    return JSON.parse(payload.value);
  } catch {
    return undefined;
  }
}

/** What the flag's variant carries, if it has one. It comes from outside: check it before use. */
export const getUnleashVariant = (flag: FlagName): unknown => parsePayload(getVariantPayload(flag));

/** Names the restaurant being managed (`userId`), by which flags are aimed. */
export async function setUnleashContext(fields: Pick<IMutableContext, 'userId'>) {
  const client = unleashClient.Context;
  if (client.getContext().userId === fields.userId) return;
  const update = client.updateContext(fields);
  // Before the first fetch every flag is off anyway, and the wait might never end.
  if (client.isReady()) await update;
}
