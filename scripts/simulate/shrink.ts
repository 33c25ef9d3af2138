import {isDisturbance} from './disturbances';
import type {People} from './people';
import {MINUTE, type Played, play} from './play';
import type {Broken} from './sentences/watch';
import type {Step} from './steps';

type Small = {played: Played; broken: Broken};

const withoutNumbers = (text: string) => text.replace(/\d+(\.\d+)?/g, '').slice(0, 24);

/** Only what has to do with an order, and what goes wrong for all. */
function stepsAbout(name: string, steps: Step[]) {
  const open = new Map<string, string | undefined>();
  return steps.filter(({do: what, device = '', order}) => {
    if (what === 'row' || what === 'notice') open.set(device, order);
    const isForAll = !device || isDisturbance(what) || what === 'mode';
    return order ? order === name : isForAll || (open.get(device) === name && !/alert|tab/.test(what));
  });
}

/** Leaves steps out by halves, as long as the same sentence breaks for the same order. Nothing where it breaks by chance. */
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
  for (let size = Math.ceil(left.length / 2); size > 0; size = size > 1 ? Math.ceil(size / 2) : 0) {
    for (let from = 0; from < left.length; ) {
      const rest = left.toSpliced(from, size);
      if (await breaks(rest)) left = rest;
      else from += size;
    }
  }
  return small;
}
