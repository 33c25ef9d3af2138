import {MINUTE, play} from './play';
import {describeBroken} from './report';
import type {Mode} from './shop';
import {read} from './steps';

/** Within that time each sentence notices what is wrong. */
const AFTERWARDS = 4 * MINUTE;

/** Its first lines say what should be, and where it plays: "seed 1 STAFF one". It ends with the first broken sentence. */
export async function playStory(text: string) {
  const [, seed, mode, place = ''] = /^seed (\d+) (\w+) (\w+)/m.exec(text) ?? [];
  const steps = read(text);
  // What a closed shop is to do later is known at once.
  const ends = steps.map(({at, do: what, for: long = 0}) => at + (what === 'colleagueCloses' ? 0 : long));
  const minutes = (Math.max(...ends) + AFTERWARDS) / MINUTE;
  const played = await play({seed: Number(seed), mode: mode as Mode, place, minutes}, steps, () => true);
  const [broken] = played.broken;
  return {played, broken: broken && describeBroken(played, broken)};
}

/** Those of many that break, with what breaks. */
export async function findBroken(stories: string[]): Promise<string[]> {
  const found: string[] = [];
  for (const story of stories) {
    const {broken} = await playStory(story);
    if (broken) found.push(`# ${broken}\n${story}`);
  }
  return found;
}
