/** Removes support's codes from the reason of a complaint: "[A1] 2.3 Food missing." becomes "Food missing". */
export const trimGuiltType = (reason: string) =>
  reason
    .replace(/\[[^\]]*\]\s*/, '')
    .replaceAll('.', '')
    .replace(/^[0-9]+\s*/, '');
