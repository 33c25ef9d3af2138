/** Screen readers choose their voice by it, and browsers what they offer to translate. */
export function setPageLanguage(locale: string) {
  document.documentElement.lang = locale;
}
