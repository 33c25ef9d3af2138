/**
 * Describes nested text tables: each key leads to a plain value or to a further table.
 */
export type Leaf = string | number | boolean;
export type Table = {[key: string]: Leaf | Table};
