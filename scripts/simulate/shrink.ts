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

  const isSame = (other: Broken, now: People) =>
    other.sentence === sentence &&
    withoutNumbers(other.text) === withoutNumbers(text) &&
    (other.order && now.nameOf(other.order)) === name;
  /** Plays these steps. Returns the run if the invariant breaks again. */
  const playAgain = async (candidate: Step[]): Promise<Small | undefined> => {
    const played = await play(short, candidate, isSame);
    const found = played.broken.find(other => isSame(other, played.people));
    return found && {played, broken: found};
  };

  let left = steps.filter(step => step.at < time);
  let smallest = await playAgain(left);
  if (!smallest) return undefined;
  /** Keeps only these steps if they still break the invariant. */
  const keepOnly = async (candidate: Step[]) => {
    const run = await playAgain(candidate);
    if (run) [left, smallest] = [candidate, run];
    return run !== undefined;
  };

  const aboutOrder = name ? stepsAbout(name, left) : left;
  if (aboutOrder.length < left.length) await keepOnly(aboutOrder);
  // Leave out one half of the steps, then the other, then smaller and smaller parts.
  let size = left.length;
  do {
    size = Math.ceil(size / 2);
    let from = 0;
    while (from < left.length) {
      if (!(await keepOnly(left.toSpliced(from, size)))) from += size;
    }
  } while (size > 1);
  return smallest;
}
