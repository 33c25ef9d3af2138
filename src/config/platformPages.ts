/**
 * True if a web page belongs to the platform, so that it may get the session token. `origins`: the platform's sites.
 * Checks where the origin ends, since "https://merchant.example.evil.example" also begins with
 * "https://merchant.example".
 */
export const isPlatformPage = (address: string, origins: readonly string[] | undefined): boolean =>
  (origins ?? []).some(
    origin =>
      origin !== '' && address.startsWith(origin) && ['', '/', '?', '#'].includes(address.charAt(origin.length)),
  );

/** Returns all web addresses in a configuration, at any depth. */
export const collectUrls = (value: unknown): string[] => {
  if (typeof value === 'string') return /^https?:/i.test(value) && URL.canParse(value) ? [value] : [];
  return typeof value === 'object' && value ? Object.values(value).flatMap(collectUrls) : [];
};

/** True if both addresses lead to the same page, even if their parameters differ. */
export function isSameWebPage(one: string, other: string): boolean {
  if (!URL.canParse(one) || !URL.canParse(other)) return false;
  const [first, second] = [new URL(one), new URL(other)];
  return first.origin === second.origin && first.pathname === second.pathname;
}
