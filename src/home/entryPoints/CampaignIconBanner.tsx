/*
 * Shows the entry to the campaigns as an icon card, with a badge from the remote config and, for
 * some shops, a photo. The same badge text and photo data go into the impression and the click, so
 * that the two can be compared. A press also marks the badge as seen.
 */
import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {TGenGroup} from '@/services/graphql/enums';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Red} from '@/ui/tokens';

import {RemoteBadge} from '../badges/RemoteBadge';
import {markBadgeSeen, useRemoteBadge} from '../badges/remoteBadge';
import {trackClickHighlightEntryPoint, trackImpressHighlightEntryPoint} from './highlightTracker';
import {IconBanner} from './IconBanner';

/**
 * The name for tracking; `BADGE` below is the key under which the badge is read and marked as
 * seen.
 */
const CATEGORY = 'campaignIcon';
const BADGE = 'campaign';

/** Opens the platform's campaigns. Shops in an experiment see a photo of the first recommended campaign. */
export function CampaignIconBanner() {
  const dispatch = useAppDispatch();
  const {currentData: permissions} = usePermissions();
  const mayJoin = permissions.includes('PROMOTION_EDIT');
  const badge = useRemoteBadge(BADGE);
  // Undefined while there are no recommended campaigns; the card then shows the icon.
  const best = useAppSelector(({campaign}) => campaign.recommendedCampaigns[0]);
  const experimentGroup = useAppSelector(({campaign}) => campaign.campaignGroup);
  // The banner image decides whether the card has a photo, though the card shows the thumbnail.
  const bannerUrl = best?.bannerImageUrl;
  // Needs both: a shop with the group `Unspecified` sees the icon even if the campaign has a
  // banner image.
  const hasPhoto = experimentGroup !== TGenGroup.Unspecified && Boolean(bannerUrl);
  const badgeText = badge?.text.en;

  // Depends on the values and not on the campaign object, so a reload with the same badge and
  // image doesn't track another impression.
  useEffect(
    () => trackImpressHighlightEntryPoint(CATEGORY, badgeText, {campaignPhoto: hasPhoto, campaignPhotoId: bannerUrl}),
    [badgeText, hasPhoto, bannerUrl],
  );

  const open = () => {
    // Skipped without a badge, so that one which arrives later isn't marked before the user has
    // seen it. `badgeText` was read during the render, so the click below still carries it.
    if (badge) fireAndForget(dispatch(markBadgeSeen(BADGE)));
    trackClickHighlightEntryPoint(CATEGORY, badgeText, {campaignPhoto: hasPhoto, campaignPhotoId: bannerUrl});
    navigate('omxCampaign');
  };
  return (
    <IconBanner
      title={t('promotion.highlightedEntryPoint.campaignIcon.title')}
      description={t('promotion.highlightedEntryPoint.campaignIcon.description')}
      badge={
        badge && (
          <RemoteBadge
            badge={badge}
            text={t('promotion.highlightedEntryPoint.campaignIcon.newBadge')}
            color={Red[600]}
          />
        )
      }
      icon="CampaignIcon"
      imageUrl={hasPhoto ? best?.thumbnailImageUrl : undefined}
      isSingleBanner={mayJoin && !permissions.includes('AD_MANAGER')}
      onPress={open}
      testID="campaignIcon_entryPoint"
    />
  );
}
