import {clock} from '../clock';

export const SECOND = 1000;

/** What it is about, as far as it is about one. */
type About = {order?: number; device?: string; business?: number};

export type Broken = About & {sentence: string; at: number; text: string};

/** How long things have been so without a pause. Each has to be asked for regularly. */
export class Durations {
  private readonly since = new Map<string, number>();

  of(what: string, isSo: boolean): number {
    if (!isSo) {
      this.since.delete(what);
      return 0;
    }
    const since = this.since.get(what) ?? clock.now;
    this.since.set(what, since);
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
