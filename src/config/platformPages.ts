/**
 * Whether a page belongs to the platform, whose pages may talk to the app and get the session's token. An origin only
 * counts when the address ends or goes on with a path, query or fragment: "https://merchant.example.evil.example"
 * begins with "https://merchant.example" too.
 */
export const isPlatformPage = (address: string, origins: readonly string[] | undefined): boolean =>
  (origins ?? []).some(
    origin =>
      origin !== '' && address.startsWith(origin) && ['', '/', '?', '#'].includes(address.charAt(origin.length)),
  );

/** All web addresses in a configuration, however deep they stand. */
export const collectUrls = (value: unknown): string[] => {
  if (typeof value === 'string') return /^https?:/i.test(value) && URL.canParse(value) ? [value] : [];
  return typeof value === 'object' && value ? Object.values(value).flatMap(collectUrls) : [];
};

/** Whether both lead to one page, whatever parameters they bring along. */
export function isSameWebPage(one: string, other: string): boolean {
  if (!URL.canParse(one) || !URL.canParse(other)) return false;
  const [first, second] = [new URL(one), new URL(other)];
  return first.origin === second.origin && first.pathname === second.pathname;
}
