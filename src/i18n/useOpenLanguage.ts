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
 * Draws its component again in every new language, and turns Chinese into English where Chinese is switched off. Only the
 * flags tell that, at any time; the user's choice stays stored.
 */
export function useOpenLanguage() {
  useTranslationUpdates();
  const hasChinese = useChineseLanguageEnabled();
  const isClosed = i18n.locale === Locale.ZH && !hasChinese;
  useEffect(() => {
    if (isClosed) fireAndForget(leaveChinese());
  }, [isClosed]);
}
