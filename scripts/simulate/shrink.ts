import {isDisturbance} from './disturbances';
import type {People} from './people';
import {MINUTE, type Played, play} from './play';
import type {Broken} from './sentences/watch';
import type {Step} from './steps';

/** A shorter run in which the invariant breaks, too. */
type Small = {played: Played; broken: Broken};

/**
 * Returns the beginning of a failure's text, to compare failures. Without numbers, since ids, prices and times change
 * if steps are left out.
 */
const withoutNumbers = (text: string) => text.replace(/\d+(\.\d+)?/g, '').slice(0, 24);

/** Returns the steps that concern this order, and the faults that concern all orders. */
function stepsAbout(name: string, steps: Step[]) {
  // By device, the order whose page is open.
  const open = new Map<string, string | undefined>();
  return steps.filter(({do: what, device = '', order}) => {
    if (what === 'row' || what === 'notice') open.set(device, order);
    const isForAll = !device || isDisturbance(what) || what === 'mode';
    return order ? order === name : isForAll || (open.get(device) === name && !/alert|tab/.test(what));
  });
}

/**
 * Searches for the few steps that break the invariant, by leaving out more and more of the others. Returns undefined if
 * the same steps don't break it again.
 */
export async function shrink({setting, steps, people, shop}: Played, broken: Broken): Promise<Small | undefined> {
  const {sentence, order, text, at} = broken;
  const name = order && people.nameOf(order);
  const time = at - shop.begunAt;
  const short = {...setting, minutes: Math.min(setting.minutes, time / MINUTE + 1.5)};
  let small: Small | undefined;

  const isSame = (other: Broken, now: People) =>
    other.sentence === sentence &&
    withoutNumbers(other.text) === withoutNumbers(text) &&
    (other.order && now.nameOf(other.order)) === name;
  /** Plays these steps, and keeps the run if the invariant breaks again. */
  const breaks = async (some: Step[]) => {
    const played = await play(short, some, isSame);
    const found = played.broken.find(other => isSame(other, played.people));
    if (found) small = {played, broken: found};
    return found !== undefined;
  };

  let left = steps.filter(step => step.at < time);
  if (!(await breaks(left))) return undefined;
  const about = name ? stepsAbout(name, left) : left;
  if (about.length < left.length && (await breaks(about))) left = about;
  // Leave out one half of the steps, then the other, then smaller and smaller parts.
  for (let size = Math.ceil(left.length / 2); size > 0; size = size > 1 ? Math.ceil(size / 2) : 0) {
    for (let from = 0; from < left.length; ) {
      const rest = left.toSpliced(from, size);
      if (await breaks(rest)) left = rest;
      else from += size;
    }
  }
  return small;
}
