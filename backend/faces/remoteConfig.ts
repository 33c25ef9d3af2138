import {eventStream} from '../server/call';

/** Settings that the platform changes without a release. At first none is set, and the app uses its defaults. */
export class RemoteConfig {
  private values: Record<string, string> = {};
  private readonly listeners = new Set<(keys: unknown) => void>();

  /** Sets a value. Values other than texts are stored as JSON. `undefined` removes the setting. */
  set(key: string, value: unknown) {
    const {[key]: _, ...others} = this.values;
    this.values =
      value === undefined ? others : {...others, [key]: typeof value === 'string' ? value : JSON.stringify(value)};
    this.tell([key]);
  }

  all(): Record<string, string> {
    return this.values;
  }

  clear() {
    const keys = Object.keys(this.values);
    this.values = {};
    if (keys.length > 0) {
      this.tell(keys);
    }
  }

  routes = {
    'GET remote-config': () => this.values,
    /** Each event is the list of keys that changed. */
    'GET remote-config/updates': () =>
      eventStream(send => {
        this.listeners.add(send);
        return () => this.listeners.delete(send);
      }),
  };

  private tell(keys: string[]) {
    for (const send of this.listeners) {
      send(keys);
    }
  }
}
