import {isRecord} from '@/base/shape';
import {buildUrlWithParams} from '@/base/url';
import {currentLocale} from '@/i18n/i18n';

/** Returns records as JSON. */
const toParameter = (value: unknown) => (isRecord(value) ? JSON.stringify(value) : value);

/** Some screens add the session's token to the address in this way. */
const holdsToken = (url: string) => url.includes('#rtoken=');

/** Matches parts of addresses, such as "://" and "site.com". Also "%", since "%3A" stands for a colon. */
const addressPart = /[%:/\\]|\w\.[a-z]{2}/i;

const mayBeAddress = (value: unknown) => [value].flat().some(one => addressPart.test(String(one)));

/** Adds route params and the language to an address. `isLinked`: a deep link has opened the screen. */
export function addParams(url: string, params: object = {}, isLinked = false): string {
  if (!url) return url;
  // If the address has the session's token, the page could pass the token on to an address in its parameters. So leave
  // out all addresses that come from a deep link.
  const dropsAddresses = isLinked && holdsToken(url);
  const parameters = Object.entries(params)
    .filter(([, value]) => !(dropsAddresses && mayBeAddress(value)))
    .map(([name, value]) => [name, toParameter(value)]);
  return buildUrlWithParams(url, Object.fromEntries(parameters), currentLocale());
}
