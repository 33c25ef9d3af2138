/** On phones, screen readers detect the language of each text. */
export const setPageLanguage = (_locale: string) => {};
