/** What a customer complains about, without the codes by which support sorts it: "[A1] 2.3 Food missing." */
export const trimGuiltType = (guiltType: string) =>
  guiltType
    .replace(/\[[^\]]*\]\s*/, '')
    .replaceAll('.', '')
    .replace(/^[0-9]+\s*/, '');
