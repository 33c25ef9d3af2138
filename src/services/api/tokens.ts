import {z} from 'zod';

/** What the gateway answers to a sign-in and to a refresh. */
const tokenAnswer = z.object({
  accessToken: z.string().min(1),
  refreshToken: z.string().min(1),
  /** Life of the access token in seconds. */
  expiresIn: z.coerce.number().nullish(),
  userId: z.coerce.number().nullish(),
});

export type TokenAnswer = z.infer<typeof tokenAnswer>;

/** Fails for anything else, such as the sign-in page of a public network: that must not replace the session. */
export const readTokenAnswer = (answer: unknown): TokenAnswer => tokenAnswer.parse(answer);

export const DEFAULT_LIFE = 1200;
const SHORTEST_PERIOD = 60;

/** Seconds between two refreshes by the timer. */
export function refreshPeriod({expiresIn}: TokenAnswer): number {
  return typeof expiresIn === 'number' ? Math.max(expiresIn - 60, SHORTEST_PERIOD) : DEFAULT_LIFE;
}

let latest = {time: 0, uptime: 0};

/** The device's clock in seconds. It never goes back: a token got while the date was wrong would live for ever. */
function now() {
  const uptime = performance.now();
  latest = {time: Math.max(Date.now(), latest.time + uptime - latest.uptime), uptime};
  return latest.time / 1000;
}

/** Whole seconds that the access token still lives. */
export const secondsLeft = (expiresAt: number) => Math.trunc(expiresAt - now());

export const expiryOf = ({expiresIn}: TokenAnswer) => Math.floor(now() + (expiresIn ?? DEFAULT_LIFE));
