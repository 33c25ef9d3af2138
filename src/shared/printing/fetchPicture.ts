import {withinTime} from '@/base/withinTime';

/** Pictures that nobody can do anything about must not hold up an order. */
const PATIENCE = 10_000;

function toBase64(bytes: Uint8Array): string {
  let binary = '';
  for (const byte of bytes) binary += String.fromCharCode(byte);
  return btoa(binary);
}

/** A plain request: the address belongs to no server of ours, which must not see the session. */
export async function fetchImageAsBase64(url: string): Promise<string> {
  const response = await fetch(url, {credentials: 'omit'});
  if (!response.ok) throw new Error(`The picture can't be had: ${response.status}`);
  return toBase64(new Uint8Array(await response.arrayBuffer()));
}

/** The picture at an address, for paper: none when there is no address, the download fails or takes too long. */
export async function fetchPicture(url: string | null | undefined): Promise<string | undefined> {
  if (!url) return undefined;
  try {
    return await withinTime(fetchImageAsBase64(url), PATIENCE, 'The picture takes too long');
  } catch {
    return undefined;
  }
}
