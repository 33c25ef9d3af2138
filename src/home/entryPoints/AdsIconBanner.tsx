/*
 * Fills the icon card with the texts for advertisements, and clears the loaded state of the ads
 * when it unmounts. The press handler and the decision about the badge come from `useAdsEntry`.
 */
import {useEffect} from 'react';

import {t} from '@/i18n/i18n';
import {eventAdsStatus} from '@/shared/finance/state/adsStatus';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';

import {AdsStatusBadge} from './AdsStatusBadge';
import {IconBanner} from './IconBanner';
import {useAdsEntry} from './useAdsEntry';

export function AdsIconBanner() {
  const dispatch = useAppDispatch();
  const {open, hasBadge} = useAdsEntry('adsIcon');
  // Needed for the layout: a user with `AD_MANAGER` but without `PROMOTION_EDIT` can't use the
  // campaign card, so this one counts as single.
  const {currentData: permissions} = usePermissions();

  // The next home loads the state of the ads again.
  useEffect(
    () => () => {
      dispatch(eventAdsStatus.resetAdsStatus());
    },
    [dispatch],
  );

  return (
    <IconBanner
      title={t('adManager.highlightEntryPoint.icon.title')}
      description={t('adManager.highlightEntryPoint.icon.description')}
      badge={hasBadge && <AdsStatusBadge />}
      icon="AdManagerIcon"
      isSingleBanner={permissions.includes('AD_MANAGER') && !permissions.includes('PROMOTION_EDIT')}
      onPress={open}
      testID="adsIcon_entryPoint"
    />
  );
}
