/*
 * Fills the picture card with the texts for advertisements, while `useAdsEntry` supplies the press
 * handler and decides about the badge for the entry named 'adsBanner'.
 */
import {t} from '@/i18n/i18n';

import {AdsStatusBadge} from './AdsStatusBadge';
import {Banner} from './Banner';
import {AdManagerPicture} from './pictures';
import {useAdsEntry} from './useAdsEntry';

export function AdsBanner() {
  const {open, hasBadge} = useAdsEntry('adsBanner');
  return (
    <Banner
      title={t('adManager.highlightEntryPoint.banner.title')}
      description={t('adManager.highlightEntryPoint.banner.description')}
      badge={hasBadge && <AdsStatusBadge />}
      picture={<AdManagerPicture />}
      onPress={open}
      testID="ads_entryPoint"
    />
  );
}
