import {withinTime} from '@/base/withinTime';

/** Milliseconds. After that, the order is printed without the picture. */
const TIMEOUT = 10_000;

function toBase64(bytes: Uint8Array): string {
  let binary = '';
  for (const byte of bytes) binary += String.fromCharCode(byte);
  return btoa(binary);
}

/** Downloads a picture. Sends no session with the request, since the picture may be on another company's server. */
export async function fetchImageAsBase64(url: string): Promise<string> {
  const response = await fetch(url, {credentials: 'omit'});
  if (!response.ok) throw new Error(`The picture can't be had: ${response.status}`);
  return toBase64(new Uint8Array(await response.arrayBuffer()));
}

/** Downloads a picture for a printout. Returns undefined without a URL, after a failure, and after 10 seconds. */
export async function fetchPicture(url: string | null | undefined): Promise<string | undefined> {
  if (!url) return undefined;
  try {
    return await withinTime(fetchImageAsBase64(url), TIMEOUT, 'The picture takes too long');
  } catch {
    return undefined;
  }
}
