import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {useChineseLanguageEnabled} from '@/config/flags';

import {loadTexts} from './builtInTexts';
import {dateLib} from './dates';
import {i18n, useTranslationUpdates} from './i18n';
import {loadTranslations} from './loadTranslations';
import {Locale} from './locale';

async function leaveChinese() {
  await loadTexts(Locale.EN);
  if (i18n.locale !== Locale.ZH) return;
  dateLib.locale(Locale.EN);
  i18n.locale = Locale.EN;
  await loadTranslations();
}

/**
 * Draws the component again when the language changes. Switches from Chinese to English if a feature flag turns Chinese
 * off. The user's choice stays stored for the next start.
 */
export function useAppLanguage() {
  useTranslationUpdates();
  const hasChinese = useChineseLanguageEnabled();
  const mustLeaveChinese = i18n.locale === Locale.ZH && !hasChinese;
  useEffect(() => {
    if (mustLeaveChinese) fireAndForget(leaveChinese());
  }, [mustLeaveChinese]);
}
