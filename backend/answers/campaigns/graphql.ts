/*
 * Lets a shop see campaigns, register for them and follow its registrations. The world holds
 * campaigns and registrations separately, so most answers first join them with
 * `registrationsWithCampaign` and then filter. Whether a registration is approved isn't read from
 * it, but worked out from the consents of the signed-in person. A campaign on offer becomes a
 * registration through `campaignRegister`, and then drops out of the invitations.
 */
import {
  type Campaign,
  campaignsOf,
  findCampaign,
  hasBegun,
  isOpen,
  register,
  registrationsOf,
  relationOf,
} from '../../world/campaigns';
import {hasAccepted} from '../../world/consents';
import {businessFor, personOf} from '../access';
import type {Context, GraphqlAnswers} from '../types';

/**
 * The argument that most requests here share. Others add their own fields to it.
 */
interface Shop {
  businessId: number;
}

/**
 * `photo` and `recommendation` are taken out of the spread because the app reads them under other
 * names. One photo serves as both thumbnail and banner.
 */
const campaignRecord = ({photo, recommendation, ...campaign}: Campaign) => ({
  ...campaign,
  detail: `<p>${campaign.name}</p>`,
  thumbnailImageUrl: photo,
  bannerImageUrl: photo,
  recommendDescription: recommendation,
  iconName: 'Promotion',
});

/** Registrations of the business, even if it has left the campaign. */
const registrationsWithCampaign = ({world}: Context, businessId: number) =>
  registrationsOf(world, businessId).map(registration => ({
    ...registration,
    campaign: findCampaign(world, registration.campaignId),
  }));

/** Campaigns for which the business can register. */
function invitations(context: Context, businessId: number) {
  const {id} = businessFor(context, businessId);
  // Registrations that the shop has left don't count as taken, so it is invited again while the
  // campaign is open.
  const taken = registrationsWithCampaign(context, id)
    .filter(({hasLeft}) => !hasLeft)
    .map(({campaignId}) => campaignId);
  return campaignsOf(context.world).filter(campaign => isOpen(context.world, campaign) && !taken.includes(campaign.id));
}

/** A registration is pending until the signed-in person has accepted the campaign's terms. */
const statusFor = (context: Context, {key}: Campaign) =>
  hasAccepted(personOf(context), key) ? 'APPROVED' : 'APPROVED_WITH_TC_PENDING';

const answers: GraphqlAnswers = {
  My: {
    // Lists the campaigns whose terms still need accepting. Consent belongs to the person, so two
    // members of staff can get different lists for the same shop.
    newCampaignConsents: (_: unknown, {businessId}: Shop, context: Context) => ({
      businessId,
      entities: registrationsWithCampaign(context, businessFor(context, businessId).id)
        .filter(({campaign}) => statusFor(context, campaign) !== 'APPROVED')
        .map(({campaign}) => ({consentKey: campaign.key, parentCampaign: campaignRecord(campaign)})),
    }),
    // Each invitation lands in exactly one of the two lists, depending on whether it has a
    // recommendation. `group` depends on both lists together, so it is TEST even if all the
    // campaigns are recommended ones.
    parentCampaigns: (_: unknown, {businessId}: Shop, context: Context) => {
      const open = invitations(context, businessId);
      return {
        businessId,
        entities: open.filter(({recommendation}) => !recommendation).map(campaignRecord),
        recommendedEntities: open.filter(({recommendation}) => recommendation).map(campaignRecord),
        group: open.length > 0 ? 'TEST' : 'CONTROL',
      };
    },
    parentCampaign: (_: unknown, {id}: {id: string}, {world}: Context) => campaignRecord(findCampaign(world, id)),
    highlightedParentCampaign: (_: unknown, {businessId}: Shop, context: Context) => {
      // Takes the first invitation, so the order of `campaignsOf` decides which campaign is
      // highlighted. With no invitations, `campaign` is undefined and the answer is null.
      const [campaign] = invitations(context, businessId);
      return campaign
        ? {
            id: campaign.id,
            name: campaign.name,
            key: campaign.key,
            shortName: campaign.name,
            shortDescription: 'เปิดรับสมัครแล้ว',
            smallBannerImageUrl: campaign.photo,
            campaignCreationTime: campaign.regisStartTime,
          }
        : null;
    },
    campaignBusinessRelation: (
      _: unknown,
      {in: {businessId, type: types}}: {in: Shop & {type: string[]}},
      context: Context,
    ) => {
      // Fetched once and then filtered for each requested type. A type without matches keeps its
      // entry, with an empty list of details. The underscore in the comparison makes it match a
      // whole word: a type that ends in "_INACTIVE" doesn't end in "_ACTIVE".
      const relations = registrationsWithCampaign(context, businessFor(context, businessId).id);
      return {
        campaignBusinessRelationTypes: types.map(type => ({
          type,
          campaignBusinessRelationDetails: relations
            // A type is CAMPAIGN_BUSINESS_RELATION_TYPE_ACTIVE, for example.
            .filter(registration => type.endsWith(`_${relationOf(context.world, registration)}`))
            .map(({id, campaign}) => ({
              id,
              parentCampaignId: campaign.id,
              parentCampaignKey: campaign.key,
              name: campaign.name,
              thumbnailImageUrl: campaign.photo,
              startDatetime: campaign.campaignStartTime,
              endDatetime: campaign.campaignEndTime,
            })),
        })),
      };
    },
    // The status has to be worked out before the filter, since registrations don't hold it. An
    // empty `status` list gives no entities.
    campaignRegistrations: (_: unknown, {businessId, status}: Shop & {status: string[]}, context: Context) => ({
      entities: registrationsWithCampaign(context, businessFor(context, businessId).id)
        .map(({id, time, campaign}) => ({
          id,
          registrationStatus: statusFor(context, campaign),
          createdTime: time,
          parentCampaign: campaignRecord(campaign),
        }))
        .filter(({registrationStatus}) => status.includes(registrationStatus)),
    }),
    reportCampaignList: (
      _: unknown,
      {businessIds, startDate, endDate}: {businessIds: number[]; startDate: string; endDate: string},
      context: Context,
    ) => {
      // The world doesn't note to which campaign an order belongs. So a shop with orders in this period gets all its
      // campaigns that have begun.
      const hasOrders = (id: number) =>
        context.world.orders.some(
          ({businessId, placedTime}) =>
            businessId === id && placedTime >= Number(startDate) && placedTime <= Number(endDate),
        );
      // Shops without orders in the period are dropped before `businessFor` is called. The period
      // includes both its ends, and its dates arrive as timestamps in strings, hence `Number`
      // above.
      return businessIds
        .filter(hasOrders)
        .flatMap(id => registrationsWithCampaign(context, businessFor(context, id).id))
        .filter(({campaign}) => hasBegun(context.world, campaign))
        .map(({campaign}) => ({id: campaign.id}));
    },
  },

  Mutation: {
    campaignRegister: (
      _: unknown,
      {in: {businessId, parentCampaignId}}: {in: Shop & {parentCampaignId: string}},
      context: Context,
    ) => {
      // Unlike the queries, registering passes the permission `PROMOTION_EDIT` to `businessFor`.
      // The lookup comes first, so if it throws, nothing is registered.
      const {id} = businessFor(context, businessId, 'PROMOTION_EDIT');
      const registration = register(context.world, id, parentCampaignId);
      // Tells the app whether the terms are still to be accepted: APPROVED if this person has
      // already accepted them, and otherwise APPROVED_WITH_TC_PENDING.
      const registrationStatus = statusFor(context, findCampaign(context.world, parentCampaignId));
      return {id: registration.id, businessId: id, registrationStatus};
    },
  },
};

export default answers;
