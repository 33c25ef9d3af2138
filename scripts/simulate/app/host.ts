import type {OrderClosing} from '../device';
import type {Line} from '../line';
import type {Plan} from '../places';

type Host = {
  plan: Plan;
  line: Line;
  /** Milliseconds from the app's start until its printer is found. */
  printerAfter: number;
  /** True if the storage is full. */
  isFull(): boolean;
  disk: {storage: Map<string, string>; keychain: Map<string, string>};
  /** Counts a step that other devices can notice, or that outlives the app. See `killAfter` in `disturbances.ts`. */
  act(): void;
  say(kind: string, text: string): void;
  printed(text: string): void;
  closed(closing: OrderClosing): void;
};

declare const host: Host;

/** The simulated device on which this app runs. `device.ts` passes it to the app as a global variable. */
const own = host;

export {own as host};

/** Logs a failure of work for which the screen doesn't wait. */
export function quiet(work: unknown) {
  Promise.resolve(work).catch(error => own.say('failed', String(error?.message ?? error).slice(0, 120)));
}
