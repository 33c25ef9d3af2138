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

/** Measures how long conditions have been true. */
export class Durations {
  /** By condition: since when it is true, and the last round in which it was. */
  private readonly known = new Map<string, {since: number; round: number}>();

  /**
   * Returns for how many milliseconds the condition has been true, or 0 if it is false. Call this in every round: after
   * a round without a call, the duration begins anew. `condition`: any text that no other condition has.
   */
  measure(condition: string, isTrue: boolean): number {
    if (!isTrue) {
      this.known.delete(condition);
      return 0;
    }
    const last = this.known.get(condition);
    const wasTrue = last !== undefined && last.round >= round - 1;
    const since = wasTrue ? last.since : clock.now;
    this.known.set(condition, {since, round});
    return clock.now - since;
  }
}

/** Collects the broken invariants, each one once for the same order, device and shop. */
export class Watch {
  readonly broken: Broken[] = [];
  private readonly durations = new Durations();
  /** The problems that are in `broken` already. */
  private readonly reported = new Set<string>();

  /** `sentence`: the invariant. `patience`: how many milliseconds it may be broken before it is reported. */
  check(sentence: string, isWrong: boolean, patience: number, {text, ...about}: About & {text: () => string}) {
    const problem = JSON.stringify([sentence, about]);
    const wrongFor = this.durations.measure(problem, isWrong);
    if (!isWrong || wrongFor < patience || this.reported.has(problem)) return;
    this.reported.add(problem);
    this.broken.push({sentence, at: clock.now, ...about, text: text()});
  }
}
