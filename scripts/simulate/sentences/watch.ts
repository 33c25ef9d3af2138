import {clock} from '../clock';

export const SECOND = 1000;

/** What it is about, as far as it is about one. */
type About = {order?: number; device?: string; business?: number};

export type Broken = About & {sentence: string; at: number; text: string};

let round = 0;

/** All that must hold is about to be looked at. */
export const beginRound = () => {
  round++;
};

/** How long things have been so without a pause. What isn't asked for in a round has had one. */
export class Durations {
  private readonly known = new Map<string, {since: number; round: number}>();

  of(what: string, isSo: boolean): number {
    const known = this.known.get(what);
    const isOn = isSo && known && known.round >= round - 1;
    const since = isOn ? known.since : clock.now;
    if (isSo) this.known.set(what, {since, round});
    else this.known.delete(what);
    return clock.now - since;
  }
}

/** Notes each sentence once for all that it is about. */
export class Watch {
  readonly broken: Broken[] = [];
  private readonly durations = new Durations();
  private readonly told = new Set<string>();

  /** `patience`: for so many milliseconds it may be wrong. */
  check(sentence: string, isWrong: boolean, patience: number, {text, ...about}: About & {text: () => string}) {
    const key = JSON.stringify([sentence, about]);
    if (this.durations.of(key, isWrong) < patience || !isWrong || this.told.has(key)) return;
    this.told.add(key);
    this.broken.push({sentence, at: clock.now, ...about, text: text()});
  }
}
