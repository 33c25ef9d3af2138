type Value = string | number | boolean | null | undefined;

/** A list stands for a key that is written once for each element. */
export type Query = {[key: string]: Value | readonly Value[]};

type ParsedUrl = {baseUrl: string; query: Query; fragmentIdentifier?: string};

function cut(text: string, mark: string): [before: string, after: string | undefined] {
  const index = text.indexOf(mark);
  return index < 0 ? [text, undefined] : [text.slice(0, index), text.slice(index + mark.length)];
}

/** Pages hand us addresses with a lone "%" in them: such a text stays as it is. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text.replaceAll('+', ' '));
  } catch {
    return text;
  }
}

function split(url: string) {
  const [address, fragment] = cut(url, '#');
  const [base, query = ''] = cut(address, '?');
  const pairs = query
    .split('&')
    .filter(Boolean)
    .map(pair => cut(pair, '='));
  return {base, pairs, fragment};
}

export function parseUrlWithHash({url}: {url: string}): ParsedUrl {
  const {base, pairs, fragment} = split(url);
  const values = new Map<string, Value | Value[]>();
  for (const [name, text] of pairs) {
    const key = decode(name);
    const value = text === undefined ? null : decode(text);
    values.set(key, values.has(key) ? [values.get(key), value].flat() : value);
  }
  return {baseUrl: base, query: Object.fromEntries(values), fragmentIdentifier: fragment};
}

/** Writes the keys in alphabetical order: "a=1&b" for {b: null, a: 1, c: undefined}. */
function writeQuery(query: Query): string {
  const parts: string[] = [];
  for (const key of Object.keys(query).sort()) {
    for (const value of [query[key]].flat()) {
      if (value === null) parts.push(encodeURIComponent(key));
      else if (value !== undefined) parts.push(`${encodeURIComponent(key)}=${encodeURIComponent(value)}`);
    }
  }
  return parts.join('&');
}

/**
 * Adds parameters to an address. They win over those that the address has, and both over `locale`:
 * `currentLocale()` for the platform's web pages, which exist in Thai and English only.
 */
export function buildUrlWithParams(url: string, params: Query, locale: string): string {
  const {baseUrl, query, fragmentIdentifier} = parseUrlWithHash({url});
  const fragment = fragmentIdentifier === undefined ? '' : `#${fragmentIdentifier}`;
  return `${baseUrl}?${writeQuery({locale, ...query, ...params})}${fragment}`;
}

export type LinkValue = string | number | boolean;
export type LinkParams = {[key: string]: LinkValue | LinkValue[]};

/** Only a text that is exactly how the number is written: codes keep their leading zeros, long ids all digits. */
function readValue(text = ''): LinkValue {
  if (text === 'true' || text === 'false') return text === 'true';
  const number = Number(text);
  return Number.isFinite(number) && String(number) === text ? number : text;
}

/** Reads a link that the caller has decoded as a whole. Keys that end in "[]" gather their values in a list. */
export function parseUrlWithNumbersBooleans(link: string): {url: string; query: LinkParams} {
  const {base, pairs} = split(link);
  const values = new Map<string, LinkValue | LinkValue[]>();
  for (const [name, text] of pairs) {
    const value = readValue(text);
    const key = name.replace(/\[\]$/, '');
    values.set(key, key === name ? value : [values.get(key) ?? [], value].flat());
  }
  return {url: base, query: Object.fromEntries(values)};
}

/** Some pages take the session's token in their address: mask it wherever an address, or a text with one, is noted. */
export const maskToken = (text: string) => text.replace(/([?&#]r?token=)[^&#\s"]*/g, '$1***');

/** An id from outside as one part of a path. Dots alone would lead somewhere else. */
export const pathPart = (id: unknown) => (id === '.' || id === '..' ? '' : encodeURIComponent(String(id ?? '')));
