/** Sets the page's language, by which screen readers choose a voice, and browsers offer a translation. */
export function setPageLanguage(locale: string) {
  document.documentElement.lang = locale;
}
