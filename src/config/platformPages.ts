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
