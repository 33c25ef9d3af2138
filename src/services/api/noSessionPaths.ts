/** Paths that need no signed-in user. Their requests are sent without an access token. */
export const NO_SESSION_PATHS: ReadonlySet<string> = new Set([
  'omx/config',
  'auth/refresh-token',
  'auth/login',
  'auth/request-login-otp',
  'auth/login-by-phone',
  'bff-proxy/reset-password',
  'bff-proxy/acknowledge-notification',
  'acknowledge-notification',
  'user/reset-password',
]);

export function needsSession(url: string): boolean {
  return !NO_SESSION_PATHS.has(url.split('?', 1)[0] ?? '');
}
