import {Refusal} from '../answers/types';

interface Route<T> {
  segments: string[];
  target: T;
}

/**
 * Finds the target for a request by patterns like "GET orders/:orderId/editable". A "*" at the end matches the rest of
 * the path, as the parameter `rest`. A fixed segment wins over a placeholder.
 */
export class Router<T> {
  private readonly routes = new Map<string, Route<T>[]>();

  add(pattern: string, target: T) {
    const [method = '', path = '', ...rest] = pattern.split(' ');
    if (!/^[A-Z]+$/.test(method) || path.startsWith('/') || rest.length > 0) {
      throw new Error(`A route reads like "GET orders/:orderId", not "${pattern}"`);
    }
    const segments = path.split('/');
    const routes = this.routes.get(method) ?? [];
    if (routes.some(route => precedence(route.segments) === precedence(segments))) {
      throw new Error(`Two answers for ${pattern}`);
    }
    routes.push({segments, target});
    routes.sort((a, b) => (precedence(a.segments) < precedence(b.segments) ? 1 : -1));
    this.routes.set(method, routes);
  }

  find(method: string, path: string): {target: T; params: Record<string, string>} | undefined {
    const sent = path.split('/').map(decode);
    for (const {segments, target} of this.routes.get(method) ?? []) {
      const params = match(segments, sent);
      if (params) {
        return {target, params};
      }
    }
    return undefined;
  }
}

/** Sort key. In ASCII, "!" < '"' < "#", so fixed segments are the highest. The highest route is tried first. */
const precedence = (segments: string[]) =>
  segments.map(segment => (segment === '*' ? '!' : segment.startsWith(':') ? '"' : `#${segment}`)).join('\u0000');

function match(segments: string[], sent: string[]): Record<string, string> | undefined {
  const params: Record<string, string> = {};
  for (const [index, segment] of segments.entries()) {
    if (segment === '*') {
      return {...params, rest: sent.slice(index).join('/')};
    }
    const value = sent[index];
    if (value === undefined || (segment.startsWith(':') ? value === '' : value !== segment)) {
      return undefined;
    }
    if (segment.startsWith(':')) {
      params[segment.slice(1)] = value;
    }
  }
  return sent.length === segments.length ? params : undefined;
}

function decode(segment: string) {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw new Refusal(400, `The path holds a broken escape: ${segment}`);
  }
}
