/** Pages without https, as on a test machine in the local network, have random numbers but no random ids. */
function randomUUID() {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  // Says that the other bits are random.
  bytes.set([((bytes[6] ?? 0) % 16) | 0x40, bytes[7] ?? 0, ((bytes[8] ?? 0) % 64) | 0x80], 6);
  const hex = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-') as ReturnType<Crypto['randomUUID']>;
}

crypto.randomUUID ??= randomUUID;
