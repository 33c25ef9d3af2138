import type {OrderClosing} from '../device';
import type {Line} from '../line';
import type {Plan} from '../places';

type Host = {
  plan: Plan;
  line: Line;
  /** Milliseconds from the app's start until its printer is found. */
  printerAfter: number;
  isFull(): boolean;
  disk: {storage: Map<string, string>; keychain: Map<string, string>};
  /** Call this for each stored value. A scenario can end the app after a number of such acts (`killAfter`). */
  act(): void;
  /** Adds a line to the log. */
  say(kind: string, text: string): void;
  /** Call this when a paper has come out of the printer. */
  printed(text: string): void;
  /** Call this after staff have cancelled an order and tried to close its shop. */
  closed(closing: OrderClosing): void;
};

declare const host: Host;

/** The simulated device on which this copy of the app runs. As a global variable, it needs another name here. */
const own = host;

export {own as host};

/** Logs a failure of work for which the screen doesn't wait. */
export function quiet(work: unknown) {
  Promise.resolve(work).catch(error => own.say('failed', String(error?.message ?? error).slice(0, 120)));
}
