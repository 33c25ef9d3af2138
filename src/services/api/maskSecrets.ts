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

/** Hides the secrets in a text, which may be JSON or contain an address with a token. */
function maskText(text: string, moreSecrets: readonly string[]): string {
  if (!/^\s*[{[]/.test(text)) return maskToken(text);
  try {
    return JSON.stringify(maskSecrets(JSON.parse(text), moreSecrets));
  } catch {
    return maskToken(text);
  }
}

/**
 * Returns the value with "***" in place of passwords, tokens and other secrets. Copies records: the result may go into
 * the store, which would freeze the original records.
 */
export function maskSecrets(value: unknown, moreSecrets: readonly string[] = []): unknown {
  if (typeof value === 'string') return maskText(value, moreSecrets);
  if (Array.isArray(value)) return value.map(element => maskSecrets(element, moreSecrets));
  if (!isPlainRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, entry]) => {
      const isSecret = entry != null && (SECRETS.has(key) || moreSecrets.includes(key));
      return [key, isSecret ? '***' : maskSecrets(entry, moreSecrets)];
    }),
  );
}
