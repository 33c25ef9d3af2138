import * as v from '@badrap/valita';

import {getFeatureDisabled, isFeatureFlagEnabled} from '@/config/flags';
import {getStore} from '@/store/current';

import {dateLib} from './dates';
import {i18n} from './i18n';
import {Locale} from './locale';

/**
 * Lays the newest texts of the current language over the built-in ones. Also turns Chinese into English while
 * Chinese is switched off; the user's choice stays stored. Fails with the download: nobody should wait for it.
 */
export async function loadTranslations() {
  const baseUrl = getStore().getState().config.value?.omxConfig.omxLocalizedUrl;

  if (i18n.locale === Locale.ZH && getFeatureDisabled('dpq.omx-app.chinese-language.disabled')) {
    i18n.locale = Locale.EN;
    dateLib.locale(Locale.EN);
  }
  if (!baseUrl) return;

  const {locale} = i18n;
  const isFresh = isFeatureFlagEnabled('dpq.omx-app.improve-load-translation.allowed-version');
  const response = await fetch(`${baseUrl}/${locale}.json${isFresh ? `?timestamp=${Date.now()}` : ''}`);
  if (!response.ok) throw new Error(`No texts: status ${response.status}`);
  i18n.store({[locale]: v.record().parse(await response.json())});
}
