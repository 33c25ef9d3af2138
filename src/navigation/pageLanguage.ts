/** Phones read each text in the voice of its own language. */
export const setPageLanguage = (_locale: string) => {};
