import {readFileSync} from 'node:fs';
import {basename} from 'node:path';
import {closings} from './closings';
import {endings} from './endings';
import {places} from './places';
import {type Played, play, type Setting} from './play';
import {describeBroken, tell} from './report';
import type {Broken} from './sentences/watch';
import type {Mode} from './shop';
import {shrink} from './shrink';
import {write} from './steps';
import {findBroken, playStory} from './story';

// The commands of `npm run simulate`. They fail if an invariant, here called a sentence, is broken.
//   SEED COUNT OPTION=VALUE …  plays random scenarios
//   story FILE …               plays these scenarios
//   endings, closings          plays the scenarios of `endings.ts` or `closings.ts`

async function playFiles(files: string[]) {
  let isRight = true;
  for (const file of files) {
    const {played, broken} = await playStory(readFileSync(file, 'utf8'));
    if (files.length === 1) console.log(tell(played, played.broken[0]).join('\n'));
    console.log(`${basename(file)}: ${broken ? `BROKEN ${broken}` : 'all sentences hold'}`);
    isRight &&= !broken;
  }
  return isRight;
}

/**
 * Plays all scenarios of `endings` or `closings`. In `endings`, the app ends while an order is accepted. In `closings`,
 * staff close the shop, and a request for the closing fails.
 */
async function playInFull(scenarios: typeof endings) {
  const broken = await findBroken(scenarios.flatMap(([, stories]) => stories));
  console.log(broken.join('\n\n') || 'All sentences hold');
  return broken.length === 0;
}

type Options = {
  minutes?: string;
  pace?: string;
  mode?: string;
  /** Names from `places.ts`, separated by commas. A place is a shop or chain with its devices. Each seed uses one. */
  place?: string;
  /** Rare events that may happen: names from `unusual.ts`, separated by commas. "no": no rare events. */
  unusual?: string;
  /** "no": don't reduce a failure to the steps that cause it. */
  shrink?: string;
  /** How many lines of the log to print after a failure. */
  tell?: string;
};

const modes: Mode[] = ['STAFF', 'CLIENT', 'SERVER'];
const placeNames = Object.keys(places);

const oneOf = (names: string[], seed: number) => names[seed % names.length] ?? '';

const settingOf = (seed: number, {minutes = '30', pace = '1', mode, place, unusual}: Options): Setting => ({
  seed,
  minutes: Number(minutes),
  pace: Number(pace),
  unusual: unusual === 'no' ? [] : unusual?.split(','),
  mode: (mode as Mode) ?? modes[seed % modes.length],
  place: oneOf(place?.split(',') ?? placeNames, Math.floor(seed / modes.length)),
});

/** Prints a broken invariant, with the few steps that cause it. */
async function reportFailure(played: Played, broken: Broken, {shrink: isShrunk, tell: lines}: Options) {
  const {seed, mode, place} = played.setting;
  console.log(`\n# ${describeBroken(played, broken)}\nseed ${seed} ${mode} ${place}`);
  const small = isShrunk === 'no' ? undefined : await shrink(played, broken);
  if (small) console.log(small.played.steps.map(write).join('\n'));
  const log = small ? tell(small.played, small.broken) : tell(played, broken);
  if (lines) console.log(log.slice(-Number(lines)).join('\n'));
}

/** Plays random scenarios. Prints details only for the first failure of each kind. */
async function playByChance(from: number, count: number, options: Options) {
  // Counts the failures of each kind: of the same mode and invariant, with texts that begin alike, apart from numbers.
  const kinds = new Map<string, number>();
  let [minutes, orders] = [0, 0];
  for (let seed = from; seed < from + count; seed++) {
    const played = await play(settingOf(seed, options));
    minutes += played.setting.minutes;
    orders += played.people.orders.size;
    for (const broken of played.broken) {
      const text = broken.text.replace(/\d+(\.\d+)?/g, '#').slice(0, 70);
      const kind = `${played.setting.mode} ${broken.sentence}: ${text}`;
      const times = kinds.get(kind) ?? 0;
      kinds.set(kind, times + 1);
      if (times === 0) await reportFailure(played, broken, options);
    }
    const done = seed - from + 1;
    // On stderr, so that stdout only has the results.
    if (done % 5 === 0 && done < count) console.error(`${done} of ${count} scenarios`);
  }
  console.log(`\n${(minutes / 60).toFixed(1)} shop hours, ${orders} orders`);
  for (const [kind, times] of kinds) console.log(`${String(times).padStart(4)} ${kind}`);
  return kinds.size === 0;
}

function main([command = '1', ...rest]: string[]): Promise<boolean> {
  if (command === 'story') return playFiles(rest);
  if (command === 'endings') return playInFull(endings);
  if (command === 'closings') return playInFull(closings);
  const [count = '1', ...options] = rest;
  return playByChance(Number(command), Number(count), Object.fromEntries(options.map(text => text.split('='))));
}

main(process.argv.slice(2)).then(
  isRight => process.exit(isRight ? 0 : 1),
  error => {
    console.error(error);
    process.exit(1);
  },
);
