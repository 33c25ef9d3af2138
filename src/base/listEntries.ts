import {isPlainRecord} from './shape';

// Recognises the entries of a list in other versions of the list, for `mergeChanges`: by id, else by name, else by
// their whole content.

/** The entries of a list by key. An entry has the same key in each version of the list. */
export type Entries = Map<string, unknown>;

export const fieldOf = (entry: unknown, key: string) => (isPlainRecord(entry) ? entry[key] : undefined);

const idOf = (entry: unknown) => fieldOf(entry, 'id');
/** A name in several languages is compared by its `primary` text. */
const nameOf = (entry: unknown) => fieldOf(fieldOf(entry, 'name'), 'primary') ?? fieldOf(entry, 'name');

const keyOf = (entry: unknown) => JSON.stringify(idOf(entry) ?? nameOf(entry) ?? entry);

/** Returns the entries by key. A number in front tells entries with the same key apart: "1 …", "2 …". */
export function toEntries(list: readonly unknown[], toKey = keyOf): Entries {
  const entries: Entries = new Map();
  for (const entry of list) {
    const key = toKey(entry);
    let number = 1;
    while (entries.has(`${number} ${key}`)) number++;
    entries.set(`${number} ${key}`, entry);
  }
  return entries;
}

/**
 * Returns the server's entries by the keys that they have in the form. An entry whose id the form doesn't know is
 * recognised by its name: the user may have added it without an id, and the server has given it one.
 */
export function toEntriesByFormKey(newest: readonly unknown[], formList: readonly unknown[]): Entries {
  const formIds = new Set(formList.map(idOf));
  const namedInForm = formList.filter(entry => nameOf(entry) !== undefined);
  const keyInForm = (entry: unknown) => {
    if (formIds.has(idOf(entry))) return keyOf(entry);
    const namesake = namedInForm.find(other => nameOf(other) === nameOf(entry));
    return keyOf(namesake ?? entry);
  };
  return toEntries(newest, keyInForm);
}
