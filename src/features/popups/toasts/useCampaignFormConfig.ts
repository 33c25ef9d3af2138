import * as v from '@badrap/valita';

import {number, tryRead} from '@/base/shape';
import {useUnleashVariant} from '@/config/flagHooks';
import {dateLib} from '@/i18n/dates';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {paysFees} from '@/store/paysFees';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {useRestaurant} from '@/store/useRestaurant';

const translationsSchema = v.object({th: v.string(), en: v.string(), zh: v.string().optional()});

const invitationSchema = v.object({
  key: v.string(),
  /** Shops that have joined one of these campaigns aren't invited. */
  excludedList: v.array(v.string()).optional(() => []),
  /** Days without the invitation after an answer. */
  showEvery: number().optional(() => 0),
  link: v.string().optional(() => ''),
  imageUrl: v.string().optional(),
  title: translationsSchema,
  description: translationsSchema,
});

export type Invitation = v.Infer<typeof invitationSchema>;

/**
 * Returns the invitation to a campaign with a form (`config`), and whether it is due (`enabled`). Without a link to the
 * form, there is no `config`.
 */
export function useCampaignFormConfig(): {enabled: boolean; config?: Invitation} {
  const variant = tryRead(invitationSchema, useUnleashVariant('dpq.omx-app.register-hidden-campaign-toast.enabled'));
  const shop = useRestaurant();
  const {id, businessInformation} = shop ?? {};
  const isMart = useIsMart();
  const mayJoin = useAppSelector(state => hasPermissionInNamespace(state, 'PROMOTION_EDIT'));
  const {myCampaigns, myCampaignsLoaded} = useAppSelector(state => state.campaign);
  const answeredAt = useAppSelector(({storage}) => storage.hiddenCampaignKey[variant?.key ?? '']?.[id ?? '']);
  if (!id || !variant || !mayJoin || !myCampaignsLoaded) return {enabled: false};

  const {excludedList, showEvery} = variant;
  const hasJoined = myCampaigns.some(({parentCampaignKey}) => excludedList.includes(parentCampaignKey ?? ''));
  const isDue = !answeredAt || dateLib().diff(answeredAt, 'day') > showEvery;
  const link = variant.link
    .replaceAll('RESTAURANT_ID', encodeURIComponent(businessInformation?.publicId ?? ''))
    .replaceAll('RESTAURANT_NAME', encodeURIComponent(businessInformation?.name?.primary ?? ''));
  // Only restaurants that pay fees are invited.
  const isEligible = !isMart && paysFees(shop);
  return {
    enabled: isEligible && isDue && !hasJoined,
    config: link ? {...variant, link} : undefined,
  };
}
