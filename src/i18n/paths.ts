import type en from './en';
import type th from './th';

type Words = typeof en | typeof th;

/** The paths of all texts in a table. A group of plural forms counts as one text, too. */
type PathsOf<Table> = Table extends unknown
  ? {
      [Key in keyof Table & string]: Table[Key] extends string
        ? Key
        : (Table[Key] extends {other: string} ? Key : never) | `${Key}.${PathsOf<Table[Key]>}`;
    }[keyof Table & string]
  : never;

export type TextPath = PathsOf<Words>;

/**
 * The path of a text, for `t`. A wrong path doesn't compile. A path may end in a value from the server
 * (`order.cancelReason.${reason}`): pass a `defaultValue` then.
 */
export type PathArgument<Path extends string> = Path extends TextPath
  ? Path
  : // True if the path has a variable part: a record with such keys may be empty.
    {} extends Record<Path, 1>
    ? Path extends `${string}.${string}`
      ? Path
      : TextPath
    : TextPath;
