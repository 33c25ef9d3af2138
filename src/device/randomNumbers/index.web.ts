/** Browsers have no `crypto.randomUUID` on pages without HTTPS, as on a test machine in the local network. */
function randomUUID() {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  // These bits mark a random id (UUID version 4).
  bytes.set([((bytes[6] ?? 0) % 16) | 0x40, bytes[7] ?? 0, ((bytes[8] ?? 0) % 64) | 0x80], 6);
  const hex = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-') as ReturnType<Crypto['randomUUID']>;
}

crypto.randomUUID ??= randomUUID;
