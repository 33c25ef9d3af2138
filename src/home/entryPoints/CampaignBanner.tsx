/*
 * Loads the highlighted campaign when the page gets the focus and shows it in the picture card,
 * with a badge until this shop has opened it. A press stores that the shop has seen the campaign
 * and opens it. Without a campaign, the same card shows general texts.
 */
import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';
import {Badge} from '@/ui/Badge';
import {Gray, Red} from '@/ui/tokens';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {Banner} from './Banner';
import {trackClickHighlightEntryPoint, trackImpressHighlightEntryPoint} from './highlightTracker';
import {PromotionPicture} from './pictures';

const CATEGORY = 'campaignBanner';

/**
 * Keeps one entry for each campaign with the shops that have seen it: if shop 1 has seen campaign
 * A, marking it for shop 2 gives `{A: {1: true, 2: true}}`.
 */
const markViewed =
  (campaignId: string, businessId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Read when the thunk runs, not passed in by the component, so the new value builds on what is
    // stored at that moment.
    const {campaignBannerViewed: viewed} = getState().storage;
    // For the first shop, `viewed[campaignId]` is undefined, and spreading that adds nothing. The
    // copy leaves the state of the store unchanged.
    const shopsThatViewed = {...viewed[campaignId], [businessId]: true};
    await dispatch(actionsStorage.set('campaignBannerViewed', {...viewed, [campaignId]: shopsThatViewed}));
  };

/** Opens the campaign that the platform highlights for the shop. Without one, opens the promotions. */
export function CampaignBanner() {
  const dispatch = useAppDispatch();
  const businessId = useAppSelector(({restaurant}) => restaurant.value?.id);
  const campaign = useAppSelector(state => state.campaign.highlightedCampaign);
  const viewed = useAppSelector(({storage}) => storage.campaignBannerViewed);
  // False as long as the campaign or the shop is missing, so the general card has no badge.
  const isNew = Boolean(campaign && businessId && !viewed[campaign.id]?.[businessId]);
  // English whatever the user's language, so that the tracked value is the same for all users.
  const trackedBadge = isNew ? t('promotion.highlightedEntryPoint.banner.newBadge', {locale: Locale.EN}) : undefined;

  // After the shop has joined the campaign, the server highlights another one.
  useRefetchOnFocus(async () => businessId && dispatch(actionsCampaign.getHighlightedParentCampaign()), [businessId]);
  // Runs again when the badge changes: if the campaign arrives after the first render, a second
  // impression with the badge follows.
  useEffect(() => trackImpressHighlightEntryPoint(CATEGORY, trackedBadge), [trackedBadge]);

  const open = () => {
    trackClickHighlightEntryPoint(CATEGORY, trackedBadge, campaign && {campaignId: campaign.id});
    if (!campaign || !businessId) {
      navigate('omxPromotion');
      return;
    }
    // Not awaited, so the campaign opens at once. The click above was already tracked with the
    // badge that the user saw.
    fireAndForget(dispatch(markViewed(campaign.id, businessId)));
    navigate('omxCampaign', {id: campaign.id, source: 'campaignEntryPoint'});
  };
  return (
    <Banner
      title={campaign ? campaign.shortName : t('promotion.highlightedEntryPoint.banner.title')}
      description={campaign ? campaign.shortDescription : t('promotion.highlightedEntryPoint.banner.description')}
      badge={
        isNew && (
          <Badge
            look="flagged"
            size="small"
            text={t('promotion.highlightedEntryPoint.banner.newBadge')}
            textColor={Gray.white}
            backgroundColor={Red[600]}
          />
        )
      }
      picture={<PromotionPicture />}
      imageUrl={campaign?.smallBannerImageUrl}
      onPress={open}
      testID="campaign_entryPoint"
    />
  );
}
