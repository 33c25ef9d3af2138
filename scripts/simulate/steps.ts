/** One event of a scenario. A step never refers to other steps, so that `shrink` can leave out any of them. */
export type Step = {
  /** Milliseconds since the start. */
  at: number;
  do: string;
  device?: string;
  /** The order's name, such as "o1". The order's id would change when steps are left out. */
  order?: string;
  /** Details, such as the operation of a request that gets lost. */
  how?: string;
  /** Milliseconds that the event takes, such as a fault, a restart or a look at another branch. */
  for?: number;
};

/** Returns the step as a line: "30.5 T trouble down for 20 s". */
export function write({at, device, do: what, order, how, for: long}: Step) {
  const words = [device, what, order, how, long && `for ${long / 1000} s`];
  return `${(at / 1000).toFixed(2).padStart(8)} ${words.filter(Boolean).join(' ')}`;
}

// Time, device, `do`, `order`, `how` and `for`. Only the time and `do` are required.
const LINE = /^\s*([\d.]+)\s+(?:([A-Z]) )?(\w+)(?: (o\d+))?(?: (?!for )(.+?))?(?: for ([\d.]+) s)?$/;

/** Returns the steps of a scenario. All other lines, such as comments, are ignored. */
export const read = (text: string): Step[] =>
  text.split('\n').flatMap(line => {
    const [, at, device, what, order, how, long] = LINE.exec(line) ?? [];
    const milliseconds = (seconds: string) => Math.round(Number(seconds) * 1000);
    return at && what
      ? {at: milliseconds(at), do: what, device, order, how, for: long ? milliseconds(long) : undefined}
      : [];
  });
