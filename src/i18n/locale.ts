/**
 * The language codes, as values and as a type.
 */
export const Locale = {TH: 'th', EN: 'en', ZH: 'zh'} as const;
/**
 * The union "th" | "en" | "zh", derived from the values above.
 */
export type Locale = (typeof Locale)[keyof typeof Locale];
