type Value = string | number | boolean | null | undefined;

/** Parameters of an address. {id: [1, 2]} stands for "id=1&id=2". */
export type Query = {[key: string]: Value | readonly Value[]};

type ParsedUrl = {baseUrl: string; query: Query; fragmentIdentifier?: string};

function cut(text: string, mark: string): [before: string, after: string | undefined] {
  const index = text.indexOf(mark);
  return index < 0 ? [text, undefined] : [text.slice(0, index), text.slice(index + mark.length)];
}

/** Returns the text unchanged if it can't be decoded. Some web pages send a single "%". */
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

/** Reads the address of a web page. All values stay texts. Those of a repeated key become a list. */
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
 * Adds `params` and `locale` to an address. If a key occurs twice, `params` win over the address, and the address over
 * `locale`. Use `currentLocale()` for web pages of the platform, which only know Thai and English.
 */
export function buildUrlWithParams(url: string, params: Query, locale: string): string {
  const {baseUrl, query, fragmentIdentifier} = parseUrlWithHash({url});
  const fragment = fragmentIdentifier === undefined ? '' : `#${fragmentIdentifier}`;
  return `${baseUrl}?${writeQuery({locale, ...query, ...params})}${fragment}`;
}

export type LinkValue = string | number | boolean;
export type LinkParams = {[key: string]: LinkValue | LinkValue[]};

/** Converts "true" and "12". Texts that a number can't reproduce, such as "007" and very long ids, stay texts. */
function readValue(text = ''): LinkValue {
  if (text === 'true' || text === 'false') return text === 'true';
  const number = Number(text);
  return Number.isFinite(number) && String(number) === text ? number : text;
}

/**
 * Reads a link of the app, which is already decoded. Converts numbers and booleans. The values of a key such as "ids[]"
 * become a list.
 */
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

/**
 * Hides session tokens, which some web pages get in their address. Call it for every text with addresses that goes into
 * a log or report.
 */
export const maskToken = (text: string) => text.replace(/([?&#]r?token=)[^&#\s"]*/g, '$1***');

/** Returns an id as one part of a path. "." and ".." become "", since they would lead to another folder. */
export const pathPart = (id: unknown) => (id === '.' || id === '..' ? '' : encodeURIComponent(String(id ?? '')));
