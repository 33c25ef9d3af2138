import {isPlainRecord} from '@/base/shape';
import {maskToken} from '@/base/url';

const SECRETS = new Set([
  'password',
  'oldPassword',
  'newPassword',
  'otp',
  'pin',
  'newPin',
  'token',
  'recaptchaToken',
  'accessToken',
  'refreshToken',
  'firebaseToken',
]);

/** Texts hold secrets too: in JSON within JSON, and in the addresses of pages. */
function maskText(text: string, moreSecrets: readonly string[]): string {
  if (!/^\s*[{[]/.test(text)) return maskToken(text);
  try {
    return JSON.stringify(maskSecrets(JSON.parse(text), moreSecrets));
  } catch {
    return maskToken(text);
  }
}

/**
 * A copy in which the values of secret fields, at any depth, read "***". The copy has a second reason: the store
 * freezes what it holds, and the original belongs to the caller.
 */
export function maskSecrets(value: unknown, moreSecrets: readonly string[] = []): unknown {
  if (typeof value === 'string') return maskText(value, moreSecrets);
  if (Array.isArray(value)) return value.map(element => maskSecrets(element, moreSecrets));
  if (!isPlainRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, held]) => {
      const isSecret = held != null && (SECRETS.has(key) || moreSecrets.includes(key));
      return [key, isSecret ? '***' : maskSecrets(held, moreSecrets)];
    }),
  );
}
