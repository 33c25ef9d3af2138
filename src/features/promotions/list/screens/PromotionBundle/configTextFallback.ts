import {i18n} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';

type Texts = {[language: string]: string | undefined};

/** Returns the text in the app's language, or else in `defaultFallback`. */
export const configTextFallback = (texts: Texts, {defaultFallback = Locale.EN}: {defaultFallback?: string} = {}) =>
  texts[i18n.locale] || texts[defaultFallback];
