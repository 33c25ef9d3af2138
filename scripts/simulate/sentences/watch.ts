import {clock} from '../clock';

export const SECOND = 1000;

// An invariant is a rule that must always hold, such as "No ticket comes twice". The code calls it a sentence.

/** The order, device or shop with the problem. */
type About = {order?: number; device?: string; business?: number};

/** `sentence`: the broken invariant. `text`: the details. */
export type Broken = About & {sentence: string; at: number; text: string};

let round = 0;

/** Call this each time before all invariants are checked. */
export const beginRound = () => {
  round++;
};

/**
 * Measures how long conditions have been true. Call `of` in every round: after a round without a call, the duration
 * begins anew.
 */
export class Durations {
  /** By condition: since when it is true, and the last round in which it was. */
  private readonly known = new Map<string, {since: number; round: number}>();

  /** Returns milliseconds, or 0 if the condition is false. `what`: any text that no other condition has. */
  of(what: string, isSo: boolean): number {
    const known = this.known.get(what);
    const isOn = isSo && known && known.round >= round - 1;
    const since = isOn ? known.since : clock.now;
    if (isSo) this.known.set(what, {since, round});
    else this.known.delete(what);
    return clock.now - since;
  }
}

/** Collects the broken invariants, each one once for the same order, device and shop. */
export class Watch {
  readonly broken: Broken[] = [];
  private readonly durations = new Durations();
  /** The problems that are in `broken` already. */
  private readonly told = new Set<string>();

  /** `sentence`: the invariant. `patience`: how many milliseconds it may be broken before it is reported. */
  check(sentence: string, isWrong: boolean, patience: number, {text, ...about}: About & {text: () => string}) {
    const key = JSON.stringify([sentence, about]);
    if (this.durations.of(key, isWrong) < patience || !isWrong || this.told.has(key)) return;
    this.told.add(key);
    this.broken.push({sentence, at: clock.now, ...about, text: text()});
  }
}
