/*
 * Decides whether to invite the business being managed to a campaign, and prepares the texts and
 * the link for that. A feature flag's variant carries the whole invitation; the store adds the
 * user's permission, the campaigns already joined and the time of the last answer. Until all of
 * these are known, the hook returns early with the invitation off.
 */
import {z} from 'zod';

import {GP_MODE} from '@/base/constants/businesses';
import {useUnleashVariant} from '@/config/flagHooks';
import {dateLib} from '@/i18n/dates';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {useRestaurant} from '@/store/useRestaurant';

const inLanguages = z.object({th: z.string(), en: z.string(), zh: z.string().optional()});

const invitation = z.object({
  key: z.string(),
  /** Who has joined one of these campaigns isn't invited. */
  excludedList: z.array(z.string()).default([]),
  /** Whole days after an answer without the invitation. */
  showEvery: z.number().default(0),
  link: z.string().default(''),
  imageUrl: z.string().optional(),
  title: inLanguages,
  description: inLanguages,
});

export type Invitation = z.infer<typeof invitation>;

/** The invitation to fill in the form of a campaign, with the form's address for the business being managed. */
export function useCampaignFormConfig(): {enabled: boolean; config?: Invitation} {
  // safeParse doesn't throw: a variant that doesn't fit the schema leaves this undefined, and the
  // check below then turns the invitation off.
  const {data: variant} = invitation.safeParse(useUnleashVariant('dpq.omx-app.register-hidden-campaign-toast.enabled'));
  const {id, businessInformation} = useRestaurant() ?? {};
  const isMart = useIsMart();
  const mayJoin = useAppSelector(state => hasPermissionInNamespace(state, 'PROMOTION_EDIT'));
  const {myCampaigns, myCampaignsLoaded} = useAppSelector(state => state.campaign);
  const answeredAt = useAppSelector(({storage}) => storage.hiddenCampaignKey[variant?.key ?? '']?.[id ?? '']);
  if (!id || !variant || !mayJoin || !myCampaignsLoaded) return {enabled: false};

  const {excludedList, showEvery} = variant;
  const hasJoined = myCampaigns.some(({parentCampaignKey}) => excludedList.includes(parentCampaignKey ?? ''));
  // With showEvery 3, a difference of 3 days is still too early and 4 is due. Without an answer it
  // is due at once.
  const isDue = !answeredAt || dateLib().diff(answeredAt, 'day') > showEvery;
  const {enabled: hasGp, mode} = businessInformation?.grossProfitInformation ?? {};
  // Encoding keeps a name with "&" or spaces from breaking the address. It also turns "$" into
  // "%24", which replaceAll would otherwise read as a pattern.
  const link = variant.link
    .replaceAll('RESTAURANT_ID', encodeURIComponent(businessInformation?.publicId ?? ''))
    .replaceAll('RESTAURANT_NAME', encodeURIComponent(businessInformation?.name?.primary ?? ''));
  // An empty link drops only the config, so enabled can be true without one.
  return {
    enabled: !isMart && hasGp === true && mode === GP_MODE.REAL && isDue && !hasJoined,
    config: link ? {...variant, link} : undefined,
  };
}
