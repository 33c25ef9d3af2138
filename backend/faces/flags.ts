import {createHash} from 'node:crypto';
import {isRecord} from '../server/body';
import {type Call, Reply} from '../server/call';

/** `true`, or the value that comes with the flag: a text (the lowest allowed app version) or a record of settings. */
export type FlagValue = true | string | Record<string, unknown>;

/** Stands in for the feature-flag server. The app polls it for the flags that are on. */
export class Flags {
  private readonly values = new Map<string, FlagValue>();

  /** Switches a flag on or off. A version flag that is `true` allows every app version. */
  set(name: string, value: FlagValue | false) {
    if (value === false) {
      this.values.delete(name);
    } else {
      this.values.set(name, value === true && name.endsWith('.allowed-version') ? '0.0.1' : value);
    }
  }

  all(): Record<string, FlagValue> {
    return Object.fromEntries(this.values);
  }

  clear() {
    this.values.clear();
  }

  routes = {
    'GET proxy': ({request}: Call) => this.toggles(request.headers['if-none-match']),
    'POST proxy': ({request}: Call) => this.toggles(request.headers['if-none-match']),
    'POST proxy/client/register': () => new Reply(202, ''),
    'POST proxy/client/metrics': () => new Reply(202, ''),
  };

  private toggles(known: string | undefined) {
    const toggles = [...this.values].map(([name, value]) => ({
      name,
      enabled: true,
      impressionData: false,
      variant: variant(value),
    }));
    const body = JSON.stringify({toggles});
    const tag = `"${createHash('sha1').update(body).digest('hex')}"`;
    return known === tag
      ? new Reply(304, '', {ETag: tag})
      : new Reply(200, body, {'Content-Type': 'application/json', ETag: tag});
  }
}

function variant(value: FlagValue) {
  // The flag is on, but has no value.
  if (value === true) {
    return {name: 'disabled', enabled: false, feature_enabled: true};
  }
  const payload = isRecord(value) ? {type: 'json', value: JSON.stringify(value)} : {type: 'string', value};
  return {name: 'on', enabled: true, feature_enabled: true, payload};
}
