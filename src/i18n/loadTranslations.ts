import * as v from '@badrap/valita';

import {isFeatureFlagEnabled} from '@/config/flags';
import {getStore} from '@/store/current';

import {i18n} from './i18n';

/** Replaces built-in texts of the current language by newer ones from the server. Fails if they can't be loaded. */
export async function loadTranslations() {
  const baseUrl = getStore().getState().config.value?.omxConfig.omxLocalizedUrl;
  if (!baseUrl) return;

  const {locale} = i18n;
  const isFresh = isFeatureFlagEnabled('dpq.omx-app.improve-load-translation.allowed-version');
  const response = await fetch(`${baseUrl}/${locale}.json${isFresh ? `?timestamp=${Date.now()}` : ''}`);
  if (!response.ok) throw new Error(`No texts: status ${response.status}`);
  i18n.store({[locale]: v.record().parse(await response.json())});
}
