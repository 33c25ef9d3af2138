import {type IMutableContext, InMemoryStorageProvider, UnleashClient as ProxyClient} from 'unleash-proxy-client';

import {defaultUrl} from '@/base/build';
import {settings} from '@/base/settings';
import {isRecord} from '@/base/shape';
import {storage} from '@/device/storage';

import type {FlagName} from './flagNames';

type FlagEnvironment = 'prod' | 'beta' | 'dev';

/** Returns the environment of the current gateway. Testers can switch gateways in the developer tools. */
export async function getUnleashEnvironment(): Promise<FlagEnvironment> {
  const gateway = (await storage.getItem('endpoint')) || defaultUrl;
  const isInDomain = (domain: string) => domain !== '' && gateway.includes(`${domain}/`);
  if (isInDomain(settings.domain.production)) return 'prod';
  const isBeta = isInDomain(settings.domain.development) && gateway.startsWith('https://beta');
  return isBeta ? 'beta' : 'dev';
}

/** Removes invalid flags, at which the library would crash. */
async function fetchFlags(...request: Parameters<typeof fetch>) {
  const response = await fetch(...request);
  const readBody = response.json.bind(response);
  const readFlags = async () => {
    const {toggles}: {toggles?: unknown} = (await readBody()) ?? {};
    return {toggles: Array.isArray(toggles) ? toggles.filter(isRecord) : []};
  };
  return Object.assign(response, {json: readFlags});
}

/** Loads the feature flags every 15 minutes, once `changeUnleashKey` has given it a key. */
export class UnleashClient {
  isClientStarted = false;

  private clientKey = settings.flags.clientKey.beta;
  private lastRestart = Promise.resolve();

  private client = new ProxyClient({
    ...this.getConfig('beta'),
    // The library refuses an empty key. Without a real one the client is never started.
    clientKey: this.clientKey || 'unset',
    appName: 'OMX-App',
    fetch: fetchFlags,
    refreshInterval: 900,
    metricsInterval: 900,
    // Don't store flags on the device: after a start, all are off until they are loaded.
    storageProvider: new InMemoryStorageProvider(),
    // With a delay, the timer for reports about the use of flags would survive `stop`.
    metricsIntervalInitial: 0,
  });

  /** The client of the library. */
  get Context() {
    return this.client;
  }

  /** Switches to the current gateway's environment and to this key, and loads the flags again. */
  async changeUnleashKey(key: string) {
    await this.initEnvironment();
    // Replaces the built-in key of the environment.
    this.setClientKey(key);
    await this.reloadConfig();
  }

  /**
   * Restarts the client, which loads the flags again. Waits for an earlier restart: `stop` only works once the client
   * has started. A start never fails, even if the flags don't load.
   */
  reloadConfig(): Promise<void> {
    this.lastRestart = this.lastRestart.then(() => {
      this.stop();
      return this.start();
    });
    return this.lastRestart;
  }

  stop() {
    this.client.stop();
    this.isClientStarted = false;
  }

  private async start() {
    if (this.isClientStarted || !this.clientKey) return;
    await this.client.start();
    this.isClientStarted = true;
  }

  private getConfig(environment: FlagEnvironment) {
    return {
      url: settings.flags.proxy[environment],
      clientKey: settings.flags.clientKey[environment],
      environment: environment === 'prod' ? 'prod' : 'dev',
    };
  }

  private async initEnvironment() {
    this.setEnvironment(await getUnleashEnvironment());
  }

  // The library accepts address, key and environment only in its constructor, but they change later. So this sets
  // private fields of the client.
  private setEnvironment(environment: FlagEnvironment) {
    const config = this.getConfig(environment);
    const url = new URL(config.url);
    this.client['url'] = url;
    this.client['metrics']['url'] = url;
    this.client['context'] = {...this.client['context'], environment: config.environment};
    this.setClientKey(config.clientKey);
  }

  private setClientKey(key: string) {
    this.clientKey = key;
    this.client['clientKey'] = key;
    this.client['metrics']['clientKey'] = key;
  }
}

export const unleashClient = new UnleashClient();

export const getUnleashToggle = (flag: FlagName): boolean => unleashClient.Context.isEnabled(flag);

export type Payload = {type: string; value: string};

export function getVariantPayload(flag: FlagName): Payload | undefined {
  const variant = unleashClient.Context.getVariant(flag);
  return variant.enabled ? variant.payload : undefined;
}

export function parsePayload(payload: Payload | undefined): unknown {
  if (payload?.type !== 'json') return payload?.value;
  try {
    return JSON.parse(payload.value);
  } catch {
    return undefined;
  }
}

/** The value comes from the platform: check its type. */
export const getUnleashVariant = (flag: FlagName): unknown => parsePayload(getVariantPayload(flag));

/** Sets the managed shop, since the platform can turn flags on for single shops. `userId`: the shop's id. */
export async function setUnleashContext(fields: Pick<IMutableContext, 'userId'>) {
  const client = unleashClient.Context;
  if (client.getContext().userId === fields.userId) return;
  const update = client.updateContext(fields);
  // Until the flags have loaded once, the update waits for them, maybe for minutes. All flags are off until then
  // anyway.
  if (client.isReady()) await update;
}
