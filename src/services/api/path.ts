export type Id = number | string;

/**
 * Fills ids into a path: path`orders/${orderId}/status`. Ids may come from links and push messages, so they are
 * encoded: an id with a "/" would lead to another path.
 */
export function path(parts: TemplateStringsArray, ...ids: Id[]): string {
  return String.raw({raw: parts}, ...ids.map(segment));
}

function segment(id: Id): string {
  const text = String(id);
  if (text === '.' || text === '..') throw new Error(`"${text}" is no id`);
  return encodeURIComponent(text);
}
