import type {OrderClosing} from '../device';
import type {Line} from '../line';
import type {Plan} from '../places';

type Host = {
  plan: Plan;
  line: Line;
  /** Milliseconds from the app's start until its printer is found. */
  printerAfter: number;
  /** Nothing can be stored. */
  isFull(): boolean;
  disk: {storage: Map<string, string>; keychain: Map<string, string>};
  /** Something that others can see, or that outlives the app. */
  act(): void;
  say(kind: string, text: string): void;
  printed(text: string): void;
  closed(closing: OrderClosing): void;
};

declare const host: Host;

/** What `device.ts` gives the app: the device that it runs on. */
const own = host;

export {own as host};

/** For what a screen starts and doesn't wait for. */
export function quiet(work: unknown) {
  Promise.resolve(work).catch(error => own.say('failed', String(error?.message ?? error).slice(0, 120)));
}
