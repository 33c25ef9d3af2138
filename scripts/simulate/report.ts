import type {Played} from './play';
import type {Broken} from './sentences/watch';
import type {Said} from './shop';

/** Log lines that concern all orders: steps, starts and ends of the app, exceptions, and alerts that staff read. */
const ALWAYS = new Set(['STEP', 'starts', 'ends', 'EXCEPTION', 'reads']);

const line = ({at, device, kind, text}: Said) => {
  const said = kind === 'paper' ? 'PAPER' : `${kind} ${text.slice(0, 230).replaceAll('\n', ' | ')}`;
  return `${(at / 1000).toFixed(2).padStart(8)} ${device.padEnd(1)} ${said}`;
};

/** Returns the log up to the broken invariant, only with lines about its order. By default, about the last order. */
export function tell({shop, people}: Played, broken?: Broken): string[] {
  const order = broken?.order ?? [...people.orders.values()].at(-1)?.id;
  const end = broken ? broken.at - shop.begunAt : Number.POSITIVE_INFINITY;
  const isAbout = ({kind, text}: Said) =>
    ALWAYS.has(kind) || text.startsWith('channel') || (order !== undefined && text.includes(String(order)));
  return shop.story.filter(said => said.at <= end && isAbout(said)).map(line);
}

export function describeBroken({shop}: Played, {sentence, at, device, order, business, text}: Broken) {
  const words = [`at ${((at - shop.begunAt) / 1000).toFixed(1)} s: "${sentence}"`, device, order ?? business, text];
  return words.filter(word => word !== undefined).join(' ');
}
