import type en from './en';
import type th from './th';

type Words = typeof en | typeof th;

/** The paths of all texts in a table. A group of plural forms is one text too. */
type PathsOf<Table> = Table extends unknown
  ? {
      [Key in keyof Table & string]: Table[Key] extends string
        ? Key
        : (Table[Key] extends {other: string} ? Key : never) | `${Key}.${PathsOf<Table[Key]>}`;
    }[keyof Table & string]
  : never;

export type TextPath = PathsOf<Words>;

/**
 * Takes the path of a text, or a fixed beginning with a value of the server behind it
 * (`order.cancelReason.${reason}`); pass a `defaultValue` with those. A mistyped path is an error.
 */
export type PathArgument<Path extends string> = Path extends TextPath
  ? Path
  : // Only a text that is open somewhere makes a record whose keys are all optional.
    {} extends Record<Path, 1>
    ? Path extends `${string}.${string}`
      ? Path
      : TextPath
    : TextPath;
