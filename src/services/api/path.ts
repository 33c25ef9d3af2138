/**
 * Fills ids into a path, each as one segment. Ids come from links and push messages too, and must not lead
 * the signed-in user's call to another path.
 */
export function path(parts: TemplateStringsArray, ...ids: (string | number)[]): string {
  return String.raw({raw: parts}, ...ids.map(segment));
}

function segment(id: string | number): string {
  const text = String(id);
  if (text === '.' || text === '..') throw new Error(`"${text}" is no id`);
  return encodeURIComponent(text);
}
