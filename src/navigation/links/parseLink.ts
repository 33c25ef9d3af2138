import {type LinkParams, parseUrlWithNumbersBooleans} from '@/base/url';

export type Link = {page: string; params: LinkParams};

function decode(text: string): string | undefined {
  try {
    return decodeURIComponent(text);
  } catch {
    return undefined;
  }
}

/**
 * Returns the page and parameters of a link: "dpq://orderDetail?orderId=1", or a web address with the parameter "page".
 * The link is decoded before it is split, so an encoded "&" separates parameters, too. Senders rely on that.
 */
export function parseLink(text: string | null | undefined): Link | undefined {
  const isAppLink = text?.startsWith('dpq');
  if (!text || !(isAppLink || text.startsWith('http'))) return undefined;
  const decoded = decode(text);
  if (decoded === undefined) return undefined;
  const {url, query} = parseUrlWithNumbersBooleans(decoded);
  const page = isAppLink ? url.slice('dpq://'.length) : query.page;
  return typeof page === 'string' && page !== '' ? {page, params: query} : undefined;
}
