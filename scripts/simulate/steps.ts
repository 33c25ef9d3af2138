/** What somebody does, or what happens. It says all that it needs, so that it can be repeated alone. */
export type Step = {
  /** Milliseconds since the story's begin. */
  at: number;
  do: string;
  device?: string;
  /** Orders go by the names that they got when they were placed: their numbers change when a story gets shorter. */
  order?: string;
  how?: string;
  for?: number;
};

/** "30.5 T trouble down for 20 s" */
export function write({at, device, do: what, order, how, for: long}: Step) {
  const words = [device, what, order, how, long && `for ${long / 1000} s`];
  return `${(at / 1000).toFixed(2).padStart(8)} ${words.filter(Boolean).join(' ')}`;
}

const LINE = /^\s*([\d.]+)\s+(?:([A-Z]) )?(\w+)(?: (o\d+))?(?: (?!for )(.+?))?(?: for ([\d.]+) s)?$/;

/** Other lines are left out. */
export const read = (text: string): Step[] =>
  text.split('\n').flatMap(line => {
    const [, at, device, what, order, how, long] = LINE.exec(line) ?? [];
    const milliseconds = (seconds: string) => Math.round(Number(seconds) * 1000);
    return at && what
      ? {at: milliseconds(at), do: what, device, order, how, for: long ? milliseconds(long) : undefined}
      : [];
  });
