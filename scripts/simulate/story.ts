import {MINUTE, play} from './play';
import {describeBroken} from './report';
import type {Mode} from './shop';
import {read} from './steps';

// A story is a scenario: the text of its steps, as in the files of `stories/`. (`Shop.story` is the log of a run.)

/** How long to go on after the last step: each invariant reports a failure within this time. */
const AFTERWARDS = 4 * MINUTE;

/** Plays a scenario until an invariant breaks. The line "seed 1 STAFF one" gives seed, mode and place. */
export async function playStory(text: string) {
  const [, seed, mode, place = ''] = /^seed (\d+) (\w+) (\w+)/m.exec(text) ?? [];
  const steps = read(text);
  // The closing of a shop can last for days. Don't wait for its end.
  const ends = steps.map(({at, do: what, for: long = 0}) => at + (what === 'colleagueCloses' ? 0 : long));
  const minutes = (Math.max(...ends) + AFTERWARDS) / MINUTE;
  const played = await play({seed: Number(seed), mode: mode as Mode, place, minutes}, steps, () => true);
  const [broken] = played.broken;
  return {played, broken: broken && describeBroken(played, broken)};
}

/** Returns the texts of the scenarios that break an invariant, each below its failure. */
export async function findBroken(stories: string[]): Promise<string[]> {
  const found: string[] = [];
  for (const story of stories) {
    const {broken} = await playStory(story);
    if (broken) found.push(`# ${broken}\n${story}`);
  }
  return found;
}
