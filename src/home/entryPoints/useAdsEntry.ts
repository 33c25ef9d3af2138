/*
 * Joins loading, tracking and navigation for a card that leads to the advertisements. The state of
 * the ads goes into the store, and `useAdsSummary` reads it back as a label, which accompanies
 * both the impression and the click.
 */
import {useEffect} from 'react';

import {navigate} from '@/base/navigate';
import {buildUrlWithParams} from '@/base/url';
import {useAdsStatusEnabled} from '@/config/flags';
import {currentLocale} from '@/i18n/i18n';
import {actionsAdsStatus} from '@/shared/finance/operations/adsStatus';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {trackClickHighlightEntryPoint, trackImpressHighlightEntryPoint} from './highlightTracker';
import {useAdsSummary} from './useAdsSummary';

/**
 * For a card that opens the advertisements: loads their state, and returns what a press does (`open`) and whether the
 * card has a badge. `category`: the name of the card in tracking events.
 */
export function useAdsEntry(category: string) {
  const dispatch = useAppDispatch();
  const isEnabled = useAdsStatusEnabled();
  const businessId = useRestaurantId();
  const publicId = useRestaurantPublicId();
  const site = useAppSelector(({config}) => config.value?.omxConfig.advertisementReportUrl);
  const {credit, label} = useAdsSummary();

  // Nothing is requested until the shop's ID is known.
  useRefetchOnFocus(async () => businessId && dispatch(actionsAdsStatus.update(businessId)), [businessId]);
  // Waits for a label, so no impression is sent before the state is loaded. A label that changes
  // later counts as a new impression.
  useEffect(() => {
    if (label) trackImpressHighlightEntryPoint(category, label);
  }, [category, label]);

  const open = () => {
    trackClickHighlightEntryPoint(category, label);
    // A credit of 0 gives "organic", one of 500 "free-credit-noti".
    const campaign = credit === 0 ? 'organic' : 'free-credit-noti';
    const source = {utm_source: 'omx', utm_medium: 'ad-button', utm_campaign: campaign};
    // The fallbacks keep the word "undefined" out of the address.
    navigate('omxWebview', {
      url: buildUrlWithParams(`${site ?? ''}${publicId ?? ''}`, source, currentLocale()),
      headerRightShown: false,
    });
  };
  // Follows the flag alone, whether or not there is a label.
  return {open, hasBadge: isEnabled};
}
