// Made by `npm run graphql` from the schema and the documents beside.

import type {Document} from './document';
import type * as types from './types.generated';

/**
 * The cast to `Document` has no effect at run time: the value stays a plain string, and the two
 * types only tell the compiler what goes in and comes out. Spaces and commas are left out where
 * GraphQL doesn't need them. The hash that is sent belongs to the exact text, so a change by hand,
 * even of a space, no longer fits the generated hash. This operation takes a file inside `$in`,
 * which the client sends as a form and without the 25-second limit of a query.
 */
export const UploadActivityLogDocument = 'mutation uploadActivityLog($in:UploadActivityLogInput!){activityLogUpload(in:$in){success}}' as Document<types.UploadActivityLogMutation, types.UploadActivityLogMutationVariables>;
/**
 * `$in` may be null here, unlike in the upload above. A `success` of false is still a result, so
 * the client doesn't treat it as a failure; the caller has to read the flag.
 */
export const CaptureErrorDocument = 'mutation captureError($in:CaptureErrorInput){captureError(in:$in){success}}' as Document<types.CaptureErrorMutation, types.CaptureErrorMutationVariables>;
/**
 * Like most queries here it starts at `my`, which needs the user's id as a variable. The result
 * therefore lies one level down, in `data.my`.
 */
export const GetInternalOmxConfigDocument = 'query getInternalOmxConfig($userId:Int!){my(userId:$userId){getInternalOmxConfig{googlePlaceAPI sha1FingerPrint}}}' as Document<types.GetInternalOmxConfigQuery, types.GetInternalOmxConfigQueryVariables>;
/**
 * The spread at the end is only a name. `readDocument` appends the text of `PendingCampaign`
 * before sending, and the hash covers both parts.
 */
export const PendingCampaignsDocument = 'query pendingCampaigns($userId:Int!$businessId:Int!){my(userId:$userId){newCampaignConsents(businessId:$businessId){businessId entities{consentKey parentCampaign{...PendingCampaign}}}}}' as Document<types.PendingCampaignsQuery, types.PendingCampaignsQueryVariables>;
/**
 * The list for one business. It has no page argument, so the text offers no way to ask for a part
 * of it.
 */
export const ParentCampaignsDocument = 'query parentCampaigns($userId:Int!$businessId:Int!){my(userId:$userId){userId parentCampaigns(businessId:$businessId){businessId entities{...ParentCampaign}}}}' as Document<types.ParentCampaignsQuery, types.ParentCampaignsQueryVariables>;
/**
 * Spreads the same fragment as the list of campaigns, so an entry of the list and a single
 * campaign have the same fields. The id is a `String`, although the business id of the list is an
 * `Int`.
 */
export const ParentCampaignDocument = 'query parentCampaign($userId:Int!$id:String!){my(userId:$userId){userId parentCampaign(id:$id){...ParentCampaign}}}' as Document<types.ParentCampaignQuery, types.ParentCampaignQueryVariables>;
/**
 * Doesn't use the `ParentCampaign` fragment: the times are called `startDatetime` and
 * `endDatetime` here, so code for the other campaign type can't read them unchanged.
 */
export const MyApprovedCampaignsDocument = 'query myApprovedCampaigns($userId:Int!$in:CampaignTypeInput!){my(userId:$userId){userId campaignBusinessRelation(in:$in){campaignBusinessRelationTypes{type campaignBusinessRelationDetails{id parentCampaignId parentCampaignKey name thumbnailImageUrl startDatetime endDatetime}}}}}' as Document<types.MyApprovedCampaignsQuery, types.MyApprovedCampaignsQueryVariables>;
/**
 * Asks for short texts and a small banner that the `ParentCampaign` fragment lacks, and leaves out
 * that fragment's start and end times.
 */
export const GetHighlightedParentCampaignDocument = 'query getHighlightedParentCampaign($userId:Int!$businessId:Int!){my(userId:$userId){highlightedParentCampaign(businessId:$businessId){id name key shortName shortDescription smallBannerImageUrl campaignCreationTime}}}' as Document<types.GetHighlightedParentCampaignQuery, types.GetHighlightedParentCampaignQueryVariables>;
/**
 * Brings only ids, so names or pictures need another query. The list of businesses may be empty,
 * but neither it nor an entry may be null. The format of the two dates isn't visible here, as they
 * are plain strings.
 */
export const ReportCampaignListDocument = 'query reportCampaignList($userId:Int!$businessIds:[Int!]!$startDate:String!$endDate:String!){my(userId:$userId){reportCampaignList(businessIds:$businessIds startDate:$startDate endDate:$endDate){id}}}' as Document<types.ReportCampaignListQuery, types.ReportCampaignListQueryVariables>;
/**
 * Reads the same field as `parentCampaigns`, with the same argument, but selects
 * `recommendedEntities` and `group` instead of `entities`. Both results lie at
 * `my.parentCampaigns`, so they must not be confused.
 */
export const RecommendedCampaignsDocument = 'query recommendedCampaigns($userId:Int!$businessId:Int!){my(userId:$userId){userId parentCampaigns(businessId:$businessId){businessId recommendedEntities{...RecommendedParentCampaign}group}}}' as Document<types.RecommendedCampaignsQuery, types.RecommendedCampaignsQueryVariables>;
/**
 * `$status` is a required list, so one query can cover several registration states. Each entry
 * describes the registration and holds the complete campaign inside.
 */
export const MyRegisteredCampaignsDocument = 'query myRegisteredCampaigns($userId:Int!$businessId:Int!$status:[RegistrationStatus!]!){my(userId:$userId){userId campaignRegistrations(businessId:$businessId status:$status){entities{id registrationStatus createdTime parentCampaign{...ParentCampaign}}}}}' as Document<types.MyRegisteredCampaignsQuery, types.MyRegisteredCampaignsQueryVariables>;
/**
 * The result describes the registration, not the campaign, and has the new status but no
 * `createdTime`.
 */
export const CampaignRegisterDocument = 'mutation campaignRegister($in:CampaignRegistrationInput!){campaignRegister(in:$in){id businessId registrationStatus}}' as Document<types.CampaignRegisterMutation, types.CampaignRegisterMutationVariables>;
/**
 * Builds the input object from two variables. `acceptConsent` calls the same field but passes its
 * input whole, and gets the id of the consent back where this one gets the key.
 */
export const AcceptCampaignTermsDocument = 'mutation acceptCampaignTerms($userId:Int!$consentId:Int!){userTermsAndConditionsCreate(in:{userId:$userId consentId:$consentId}){acceptedConsent{key}}}' as Document<types.AcceptCampaignTermsMutation, types.AcceptCampaignTermsMutationVariables>;
/**
 * Wraps the single key in a list, because the field takes several. The answer is still a selection
 * on `userTermsAndConditions`, as in `getUserConsents`, but here the locale is required.
 */
export const CampaignTermsDocument = 'query campaignTerms($userId:Int!$key:String!$locale:String!){my(userId:$userId){userId userTermsAndConditions(keys:[$key]locale:$locale){shouldShow latestConsent{id link}}}}' as Document<types.CampaignTermsQuery, types.CampaignTermsQueryVariables>;
/**
 * The counterpart of `acceptCampaignTerms`, with the same two variables. It returns the id of the
 * revoked consent, not its key.
 */
export const DeclineCampaignTermsDocument = 'mutation declineCampaignTerms($userId:Int!$consentId:Int!){userTermsAndConditionsDelete(in:{userId:$userId consentId:$consentId}){revokedConsent{id}}}' as Document<types.DeclineCampaignTermsMutation, types.DeclineCampaignTermsMutationVariables>;
/**
 * The fragment spreads `ImageFields` for the cover, so two fragments are appended: first the
 * settings, then the image.
 */
export const GetCrmSettingDocument = 'query getCRMSetting($userId:Int!$restaurantId:String!){my(userId:$userId){crmSetting(restaurantId:$restaurantId){...CRMSettingFields}}}' as Document<types.GetCrmSettingQuery, types.GetCrmSettingQueryVariables>;
/**
 * Its result is another type than that of the query above, which is why it has its own fragment.
 * The QR code isn't part of it.
 */
export const CrmSettingUpdateDocument = 'mutation crmSettingUpdate($in:UpdateCrmSettingInput){crmSettingUpdate(in:$in){...UpdateCRMSettingFields}}' as Document<types.CrmSettingUpdateMutation, types.CrmSettingUpdateMutationVariables>;
/**
 * Changes the featured setting and gets just that value back, so the rest of the settings has to
 * come from elsewhere.
 */
export const CrmFeaturedUpdateDocument = 'mutation crmFeaturedUpdate($in:UpdateCrmFeaturedInput){crmFeaturedUpdate(in:$in){...UpdateCRMFeaturedFields}}' as Document<types.CrmFeaturedUpdateMutation, types.CrmFeaturedUpdateMutationVariables>;
/**
 * A card is found by the business and the phone number together. The business id is a `String`
 * here, while many other queries take an `Int`.
 */
export const GetCrmCardDocument = 'query getCrmCard($userId:Int!$businessId:String!$phoneNumber:String!){my(userId:$userId){crmCard(businessId:$businessId phoneNumber:$phoneNumber){...CRMCardFields}}}' as Document<types.GetCrmCardQuery, types.GetCrmCardQueryVariables>;
/**
 * Returns the whole card through the same fragment as the query above, so the new number of points
 * is known without a second request.
 */
export const CrmPointEarnDocument = 'mutation crmPointEarn($in:CrmPointEarnInput){crmPointEarn(in:$in){...CRMCardFields}}' as Document<types.CrmPointEarnMutation, types.CrmPointEarnMutationVariables>;
/**
 * The updated card is inside `redemption`, next to the code and its item, while the pictures are
 * in `media` beside it. The card has the same fields as in `getCrmCard`.
 */
export const CrmPointRedemptionCodeWithPhoneDocument = 'mutation crmPointRedemptionCodeWithPhone($in:CrmPointRedemptionCodeWithPhoneInput){crmPointRedemptionCodeWithPhone(in:$in){redemption{code item{refKey businessId name description point creationTime startTime endTime active active gid quota{used limit}condition color type discountType discountAmount}creationTime expirationTime status card{...CRMCardFields}}media{id smallUrl thumbnailUrl largeUrl}}}' as Document<types.CrmPointRedemptionCodeWithPhoneMutation, types.CrmPointRedemptionCodeWithPhoneMutationVariables>;
/**
 * Pages by token: the first call leaves `$nextToken` out, and each later one passes the
 * `nextToken` of the answer before.
 */
export const GetCrmCardHistoryDocument = 'query getCrmCardHistory($userId:Int!$businessId:String!$phoneNumber:String!$nextToken:String$locale:String){my(userId:$userId){crmCardHistory(businessId:$businessId phoneNumber:$phoneNumber nextToken:$nextToken locale:$locale){entities{...CrmPointHistoryFields}nextToken}}}' as Document<types.GetCrmCardHistoryQuery, types.GetCrmCardHistoryQueryVariables>;
/**
 * Pages like the history above, but over all cards of a business, so it takes no phone number and
 * no locale.
 */
export const GetCrmCardsDocument = 'query getCRMCards($userId:Int!$businessId:String!$nextToken:String){my(userId:$userId){crmCards(businessId:$businessId nextToken:$nextToken){entities{...CRMCardFields}nextToken}}}' as Document<types.GetCrmCardsQuery, types.GetCrmCardsQueryVariables>;
/**
 * The report covers the range between two required dates, which are strings. Its fields come
 * entirely from the fragment.
 */
export const GetCrmReportDocument = 'query getCRMReport($userId:Int!$businessId:String!$startDate:String!$endDate:String!){my(userId:$userId){crmReport(businessId:$businessId startDate:$startDate endDate:$endDate){...GetCRMReportFields}}}' as Document<types.GetCrmReportQuery, types.GetCrmReportQueryVariables>;
/**
 * The text has no variable for a page of its own, so whatever selects the page has to be inside
 * `$dealInput`.
 */
export const GetDealHistoryDocument = 'query getDealHistory($userId:Int!$dealInput:DealInput!){my(userId:$userId){dealHistory(in:$dealInput){deals{...dealDetails}nextPage}}}' as Document<types.GetDealHistoryQuery, types.GetDealHistoryQueryVariables>;
/**
 * Takes the same input type as the history, so the same filter can serve both. The four groups
 * share one fragment, which is appended to the text once.
 */
export const GetDealStatisticDocument = 'query getDealStatistic($userId:Int!$dealInput:DealInput!){my(userId:$userId){dealStatistic(in:$dealInput){redemption{...dealStatisticFields}paid{...dealStatisticFields}cancel{...dealStatisticFields}expire{...dealStatisticFields}}}}' as Document<types.GetDealStatisticQuery, types.GetDealStatisticQueryVariables>;
/**
 * Spreads the same fragment as the history, so a deal opened by itself has the same fields as in
 * the list.
 */
export const GetDealDetailDocument = 'query getDealDetail($userId:Int!$dealDetailInput:DealDetailInput!){my(userId:$userId){dealDetail(in:$dealDetailInput){...dealDetails}}}' as Document<types.GetDealDetailQuery, types.GetDealDetailQueryVariables>;
/**
 * The answer is the deal after the change, with the fields of `dealDetails`, so its new state can
 * replace the old entry directly.
 */
export const RedeemDealDocument = 'mutation redeemDeal($redeemDealInput:RedeemDealInput!){dealRedeem(in:$redeemDealInput){...dealDetails}}' as Document<types.RedeemDealMutation, types.RedeemDealMutationVariables>;
/**
 * The two times are GraphQL `Int`s, which have 32 bits. A time in milliseconds such as
 * 1,700,000,000,000 would exceed the largest value, 2,147,483,647. The data comes as a table:
 * `columns` names what stands in `values`.
 */
export const GetSalesByPaymentMethodDocument = 'query getSalesByPaymentMethod($userId:Int!$startTime:Int!$endTime:Int!$filter:Filter!){my(userId:$userId){getSalesByPaymentMethod(startTime:$startTime endTime:$endTime filter:$filter){data{aggregate{sum{name value}}columns{name type}name values}}}}' as Document<types.GetSalesByPaymentMethodQuery, types.GetSalesByPaymentMethodQueryVariables>;
/**
 * The field and the flag inside it have the same name, so the flag is at
 * `my.shouldShowMarketplace.shouldShowMarketplace`. Testing the outer one alone would only tell
 * whether there is an answer.
 */
export const ShouldShowMarketplaceDocument = 'query shouldShowMarketplace($userId:Int!$businessId:String!){my(userId:$userId){shouldShowMarketplace(businessId:$businessId){shouldShowMarketplace needNotify}}}' as Document<types.ShouldShowMarketplaceQuery, types.ShouldShowMarketplaceQueryVariables>;
/**
 * Passes the same dates to the summary and to the reasons for cancellations, so both parts cover
 * the same range. The end may be left out, the start may not.
 */
export const MerchantPerformanceDocument = 'query merchantPerformance($userId:Int!$businessId:ID!$startDate:String!$endDate:String){my(userId:$userId){merchantPerformance(businessId:$businessId){summaryMetric(request:{startDate:$startDate endDate:$endDate}){summary{cancellation{percentage totalOfMissingRevenue totalOfMissingOrder target isPass}readyToPickUpRate{isPass percentage target}}info{restaurantId startDate endDate lastUpdateDate remainingTimeInSecond}}cancelDetails(request:{startDate:$startDate endDate:$endDate}){items{reason orderCount}}}}}' as Document<types.MerchantPerformanceQuery, types.MerchantPerformanceQueryVariables>;
/**
 * A smaller relative of the query above: it has no targets, dates or reasons, but adds the
 * complaints, which the other one doesn't ask for.
 */
export const GetMerchantPerformanceDocument = 'query getMerchantPerformance($userId:Int!$businessId:ID!$startDate:String!$endDate:String){my(userId:$userId){merchantPerformance(businessId:$businessId){summaryMetric(request:{startDate:$startDate endDate:$endDate}){summary{cancellation{percentage isPass}readyToPickUpRate{percentage isPass}complainRate{caseCount isPass}}}}}}' as Document<types.GetMerchantPerformanceQuery, types.GetMerchantPerformanceQueryVariables>;
/**
 * `penalty` appears twice on the path, once for the business and once inside each criterion, where
 * it holds the action.
 */
export const GetActivePenaltyDocument = 'query getActivePenalty($userId:Int!$businessId:ID!){my(userId:$userId){penalty(businessId:$businessId){activePenalty{data{penaltyStartTime penaltyEndTime criteria{metricName penalty{action}}}}}}}' as Document<types.GetActivePenaltyQuery, types.GetActivePenaltyQueryVariables>;
/**
 * `penaltyWarnings` has no selection of its own, so it is a plain value or a list of them, not an
 * object.
 */
export const GetPenaltyWarningsDocument = 'query getPenaltyWarnings($userId:Int!$businessId:ID!){my(userId:$userId){penalty(businessId:$businessId){penaltyWarnings}}}' as Document<types.GetPenaltyWarningsQuery, types.GetPenaltyWarningsQueryVariables>;
/**
 * The text to look up is called `$input` here and goes into the argument `word`. Just the English
 * result is selected.
 */
export const GetTranslationDocument = 'query getTranslation($userId:Int!$input:String!){my(userId:$userId){lookUpDict(word:$input){english}}}' as Document<types.GetTranslationQuery, types.GetTranslationQueryVariables>;
/**
 * The small picture is called `thumbUrl` in this type, not `thumbnailUrl` as in `ImageFields`, so
 * the two can't share code that reads it.
 */
export const GetDefaultPhotoDocument = 'query getDefaultPhoto($userId:Int!$in:DefaultPhotosInput){my(userId:$userId){photo(in:$in){data{id eid largeUrl smallUrl thumbUrl width height}nextPage}}}' as Document<types.GetDefaultPhotoQuery, types.GetDefaultPhotoQueryVariables>;
/**
 * Without a page the server decides what it returns. The channels come without their menus;
 * `getMultiChannelById` brings those.
 */
export const GetMultiChannelDocument = 'query getMultiChannel($userId:Int!$restaurantId:Int!$multiChannelPage:PageInput){my(userId:$userId){business(id:$restaurantId){multiChannels(page:$multiChannelPage){items{...CoreMultiChannelFields}nextPage}}}}' as Document<types.GetMultiChannelQuery, types.GetMultiChannelQueryVariables>;
/**
 * Adds the menus to the fields that the list has. A channel is looked up within its restaurant, so
 * both ids are needed.
 */
export const GetMultiChannelByIdDocument = 'query getMultiChannelById($userId:Int!$restaurantId:Int!$multiChannelId:ID!){my(userId:$userId){business(id:$restaurantId){multiChannel(id:$multiChannelId){...CoreMultiChannelFields menus{...CoreMenuItemInMultiChannel}}}}}' as Document<types.GetMultiChannelByIdQuery, types.GetMultiChannelByIdQueryVariables>;
/**
 * Selects the same fields as `getMultiChannelById`, so the answer can be used as if the channel
 * had been read again.
 */
export const MultiChannelCreateDocument = 'mutation multiChannelCreate($in:CreateMultiChannelInput){multiChannelCreate(in:$in){multiChannel{...CoreMultiChannelFields menus{...CoreMenuItemInMultiChannel}}}}' as Document<types.MultiChannelCreateMutation, types.MultiChannelCreateMutationVariables>;
/**
 * Returns the channel with its menus in the same form as the creation and the query by id.
 */
export const MultiChannelUpdateDocument = 'mutation multiChannelUpdate($in:UpdateMultiChannelInput){multiChannelUpdate(in:$in){multiChannel{...CoreMultiChannelFields menus{...CoreMenuItemInMultiChannel}}}}' as Document<types.MultiChannelUpdateMutation, types.MultiChannelUpdateMutationVariables>;
/**
 * The operation and its field put the words in a different order: `deleteMultiChannel` is what the
 * server's log and the hash table see, `multiChannelDelete` is the key in the result.
 */
export const DeleteMultiChannelDocument = 'mutation deleteMultiChannel($in:DeleteMultiChannelInput){multiChannelDelete(in:$in){id}}' as Document<types.DeleteMultiChannelMutation, types.DeleteMultiChannelMutationVariables>;
/**
 * Returns no more than the id of the channel. The changed menus have to be read again, for example
 * with `getMultiChannelById`.
 */
export const MenuOfMultiChannelUpdateDocument = 'mutation menuOfMultiChannelUpdate($in:UpdateMenusOfMultiChannelInput){menuOfMultiChannelUpdate(in:$in){channelId}}' as Document<types.MenuOfMultiChannelUpdateMutation, types.MenuOfMultiChannelUpdateMutationVariables>;
/**
 * Reads the channels of many businesses in one request, up to 500 businesses. `$multiChannelPage`
 * applies to every business alike, so it can't continue one of them separately.
 */
export const GetAllMultiChannelWithoutMenuDocument = 'query getAllMultiChannelWithoutMenu($userId:Int!$multiChannelPage:PageInput){my(userId:$userId){businesses(page:{size:500}){data{id multiChannels(page:$multiChannelPage){items{...MultiChannelWithoutMenu}nextPage}}nextPage}}}' as Document<types.GetAllMultiChannelWithoutMenuQuery, types.GetAllMultiChannelWithoutMenuQueryVariables>;
/**
 * The same channel fields as in the query above, for one restaurant. Unlike `getMultiChannel` it
 * brings neither the picture nor the number of items.
 */
export const GetMultiChannelWithoutMenuDocument = 'query getMultiChannelWithoutMenu($userId:Int!$restaurantId:Int!$multiChannelPage:PageInput){my(userId:$userId){business(id:$restaurantId){multiChannels(page:$multiChannelPage){items{...MultiChannelWithoutMenu}nextPage}}}}' as Document<types.GetMultiChannelWithoutMenuQuery, types.GetMultiChannelWithoutMenuQueryVariables>;
/**
 * Brings the groups with the number of their items, but not the items, which
 * `getMenuItemsByGroupId` loads for one group.
 */
export const GetMenuGroupsDocument = 'query getMenuGroups($userId:Int!$businessId:Int!$groupPage:PageInput){my(userId:$userId){business(id:$businessId){menu{groups(page:$groupPage){data{...CoreGroupFields}nextPage}}}}}' as Document<types.GetMenuGroupsQuery, types.GetMenuGroupsQueryVariables>;
/**
 * Needs six fragments, though it names four. `readDocument` first adds those four, then finds
 * `CoreMenuPropertyValueFields` inside `CoreMenuItemFields`, and at last `MultiLanguageFields`
 * inside the property fields. `properties` is selected here and in `CoreMenuItemFields`; GraphQL
 * merges the two, so the values of the properties come as well.
 */
export const MenuItemCreateDocument = 'mutation menuItemCreate($in:CreateMenuInput){menuItemCreate(in:$in){menu{...CoreMenuItemFields properties{...CoreMenuPropertyFields}multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}menuGroupIds}}' as Document<types.MenuItemCreateMutation, types.MenuItemCreateMutationVariables>;
/**
 * The same selection as the creation, except for `menuGroupIds` beside the item. The item has that
 * field itself, through `CoreMenuItemFields`.
 */
export const MenuItemUpdateDocument = 'mutation menuItemUpdate($in:UpdateMenuInput){menuItemUpdate(in:$in){menu{...CoreMenuItemFields properties{...CoreMenuPropertyFields}multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}' as Document<types.MenuItemUpdateMutation, types.MenuItemUpdateMutationVariables>;
/**
 * Uses the fragment for lists, which has no properties. Opening an item therefore needs
 * `getMenuItemById` to show its options. The entries are in `items`, not in `data` as in several
 * other lists.
 */
export const GetMenuItemsByGroupIdDocument = 'query getMenuItemsByGroupId($userId:Int!$businessId:Int!$groupId:ID!$page:PageInput){my(userId:$userId){menu(businessId:$businessId){itemsPageByGroup(id:$groupId page:$page){items{...CoreMenuItemFieldsInList}nextPage}}}}' as Document<types.GetMenuItemsByGroupIdQuery, types.GetMenuItemsByGroupIdQueryVariables>;
/**
 * Asks for `restaurantId` separately, because `CoreMenuItemFields` doesn't contain it, while the
 * fragment for lists does.
 */
export const GetMenuItemByIdDocument = 'query getMenuItemById($userId:Int!$businessId:Int!$menuId:ID!){my(userId:$userId){business(id:$businessId){menu{item(id:$menuId){restaurantId ...CoreMenuItemFields properties{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}}}' as Document<types.GetMenuItemByIdQuery, types.GetMenuItemByIdQueryVariables>;
/**
 * Returns the id of the group, which is enough to take it out of a list that is already loaded.
 */
export const MenuGroupDeleteDocument = 'mutation menuGroupDelete($in:DeleteMenuGroupInput){menuGroupDelete(in:$in){id}}' as Document<types.MenuGroupDeleteMutation, types.MenuGroupDeleteMutationVariables>;
/**
 * The operation is spelled with a small g in `menugroup`, unlike its field. `operations` and the
 * constant follow the operation, the result follows the field.
 */
export const MenugroupCreateDocument = 'mutation menugroupCreate($in:CreateMenuGroupInput){menuGroupCreate(in:$in){menuGroup{...CoreGroupFields}}}' as Document<types.MenugroupCreateMutation, types.MenugroupCreateMutationVariables>;
/**
 * Returns the group through the same fragment as `getMenuGroups`, so it can replace the entry in
 * that list.
 */
export const MenugroupUpdateDocument = 'mutation menugroupUpdate($in:UpdateMenuGroupInput){menuGroupUpdate(in:$in){menuGroup{...CoreGroupFields}}}' as Document<types.MenugroupUpdateMutation, types.MenugroupUpdateMutationVariables>;
/**
 * Changes several groups with one input and returns them as a list, in the same form as
 * `getMenuGroups`.
 */
export const MenuGroupUpdateAllDocument = 'mutation menuGroupUpdateAll($in:UpdateAllMenuGroupInput){menuGroupUpdateAll(in:$in){menuGroups{...CoreGroupFields}}}' as Document<types.MenuGroupUpdateAllMutation, types.MenuGroupUpdateAllMutationVariables>;
/**
 * The result tells which items were sorted, by their ids, but has no field with a sequence number.
 */
export const MenuItemSeqInMenuGroupUpdateDocument = 'mutation menuItemSeqInMenuGroupUpdate($in:SortMenuItemInMenuGroupInput){menuItemSeqInMenuGroupUpdate(in:$in){items{item{id}}}}' as Document<types.MenuItemSeqInMenuGroupUpdateMutation, types.MenuItemSeqInMenuGroupUpdateMutationVariables>;
/**
 * Creates several items at once, so each result is in an entry of `data`, one level deeper than
 * with `menuItemCreate`. The unit isn't selected here, yet it comes with `CoreMenuItemFields`.
 */
export const MenuItemsCreateDocument = 'mutation menuItemsCreate($in:CreateMenusInput){menuItemsCreate(in:$in){data{menu{...CoreMenuItemFields properties{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}multiChannels{...CoreMultiChannelInMenuItem}}}}}' as Document<types.MenuItemsCreateMutation, types.MenuItemsCreateMutationVariables>;
/**
 * For items without a group, in the list form. Leaving out `$excludeTerminated` isn't the same as
 * passing false, since the server then picks its default.
 */
export const GetMenuItemsUncategoryDocument = 'query getMenuItemsUncategory($userId:Int!$businessId:Int!$page:PageInput$excludeTerminated:Boolean){my(userId:$userId){menu(businessId:$businessId){itemsUncategory(page:$page excludeTerminated:$excludeTerminated){data{...CoreMenuItemFieldsInList}nextPage}}}}' as Document<types.GetMenuItemsUncategoryQuery, types.GetMenuItemsUncategoryQueryVariables>;
/**
 * Lists the units that an item may have. `unitId` is also a field of an item's unit, so the two
 * can be matched by it.
 */
export const GetMenuUnitDocument = 'query getMenuUnit($userId:Int!$businessId:Int!){my(userId:$userId){menu(businessId:$businessId){availableUnits{unitId name{primary thai english}abbrName{primary thai english}}}}}' as Document<types.GetMenuUnitQuery, types.GetMenuUnitQueryVariables>;
/**
 * Although the status is what changes, the whole item comes back, with the same selection as in
 * `menuItemUpdate`.
 */
export const MenuItemUpdateStatusDocument = 'mutation menuItemUpdateStatus($in:UpdateMenuItemStatusInput){menuItemUpdateStatus(in:$in){menu{...CoreMenuItemFields properties{...CoreMenuPropertyFields}multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}' as Document<types.MenuItemUpdateStatusMutation, types.MenuItemUpdateStatusMutationVariables>;
/**
 * Gives back the id and nothing of the item, so anything that should still be shown must be kept
 * before.
 */
export const MenuItemDeleteDocument = 'mutation menuItemDelete($in:DeleteMenuInput){menuItemDelete(in:$in){id}}' as Document<types.MenuItemDeleteMutation, types.MenuItemDeleteMutationVariables>;
/**
 * The item lies in `menuResponse.menu`, one level deeper than after `menuItemCreate`, but has the
 * same fields there.
 */
export const MenuItemWithSelfMenuPromotionCreateDocument = 'mutation menuItemWithSelfMenuPromotionCreate($in:CreateMenuWithSelfMenuPromotionInput){menuItemWithSelfMenuPromotionCreate(in:$in){menuResponse{menu{...CoreMenuItemFields properties{...CoreMenuPropertyFields}multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}}' as Document<types.MenuItemWithSelfMenuPromotionCreateMutation, types.MenuItemWithSelfMenuPromotionCreateMutationVariables>;
/**
 * The update for an item that has its own promotion. Its result has the form of the creation
 * above, including the extra level `menuResponse`.
 */
export const MenuItemWithSelfMenuPromotionUpdateDocument = 'mutation menuItemWithSelfMenuPromotionUpdate($in:UpdateMenuWithSelfMenuPromotionInput){menuItemWithSelfMenuPromotionUpdate(in:$in){menuResponse{menu{...CoreMenuItemFields properties{...CoreMenuPropertyFields}multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}}' as Document<types.MenuItemWithSelfMenuPromotionUpdateMutation, types.MenuItemWithSelfMenuPromotionUpdateMutationVariables>;
/**
 * Returns an id but no state of the approval, which `CoreBusinessFields` has as `menuApproved`.
 */
export const MenuApproveUpdateDocument = 'mutation menuApproveUpdate($in:UpdateMenuApproveInput){menuApproveUpdate(in:$in){id}}' as Document<types.MenuApproveUpdateMutation, types.MenuApproveUpdateMutationVariables>;
/**
 * `$size` is required, so the caller sets how many items come. Each entry has its place in `seq`
 * beside the item, and the item has just a name and picture, no price.
 */
export const GetPopularItemsDocument = 'query getPopularItems($userId:Int!$businessId:Int!$businessChecker:String!$size:Int!){my(userId:$userId){menu(businessId:$businessId){popularItems(in:{businessChecker:$businessChecker size:$size}){data{seq item{id image{contentUrl description height id largeUrl smallUrl thumbnailUrl width}name{english primary thai}photoId}}}}}}' as Document<types.GetPopularItemsQuery, types.GetPopularItemsQueryVariables>;
/**
 * Leaves out the separate selection of `properties`. They still come, with their values, because
 * `CoreMenuItemFields` selects them. The result has the same fields as that of `menuItemCreate`,
 * but name, text and hash differ, so the server sees another operation.
 */
export const MenuItemCreateV2Document = 'mutation menuItemCreateV2($in:CreateMenuInput){menuItemCreate(in:$in){menu{...CoreMenuItemFields multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}menuGroupIds}}' as Document<types.MenuItemCreateV2Mutation, types.MenuItemCreateV2MutationVariables>;
/**
 * Calls the same field as `menuItemUpdate`, with the same input type. As with the creation above,
 * the properties arrive through `CoreMenuItemFields`.
 */
export const MenuItemUpdateV2Document = 'mutation menuItemUpdateV2($in:UpdateMenuInput){menuItemUpdate(in:$in){menu{...CoreMenuItemFields multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}' as Document<types.MenuItemUpdateV2Mutation, types.MenuItemUpdateV2MutationVariables>;
/**
 * Calls `menuItemsCreate`, and the entries in `data` have the same form as without V2.
 */
export const MenuItemsCreateV2Document = 'mutation menuItemsCreateV2($in:CreateMenusInput){menuItemsCreate(in:$in){data{menu{...CoreMenuItemFields multiChannels{...CoreMultiChannelInMenuItem}}}}}' as Document<types.MenuItemsCreateV2Mutation, types.MenuItemsCreateV2MutationVariables>;
/**
 * The key in the result is still `menuItemUpdateStatus`, without V2, since only the operation has
 * the new name.
 */
export const MenuItemUpdateStatusV2Document = 'mutation menuItemUpdateStatusV2($in:UpdateMenuItemStatusInput){menuItemUpdateStatus(in:$in){menu{...CoreMenuItemFields multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}' as Document<types.MenuItemUpdateStatusV2Mutation, types.MenuItemUpdateStatusV2MutationVariables>;
/**
 * As in the first version, the item is in `menuResponse.menu`. Its properties aren't named here,
 * but come with the fragment for the item.
 */
export const MenuItemWithSelfMenuPromotionCreateV2Document = 'mutation menuItemWithSelfMenuPromotionCreateV2($in:CreateMenuWithSelfMenuPromotionInput){menuItemWithSelfMenuPromotionCreate(in:$in){menuResponse{menu{...CoreMenuItemFields multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}}' as Document<types.MenuItemWithSelfMenuPromotionCreateV2Mutation, types.MenuItemWithSelfMenuPromotionCreateV2MutationVariables>;
/**
 * Differs from the creation above only by its field and input type, so both results can be read by
 * the same code.
 */
export const MenuItemWithSelfMenuPromotionUpdateV2Document = 'mutation menuItemWithSelfMenuPromotionUpdateV2($in:UpdateMenuWithSelfMenuPromotionInput){menuItemWithSelfMenuPromotionUpdate(in:$in){menuResponse{menu{...CoreMenuItemFields multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}}' as Document<types.MenuItemWithSelfMenuPromotionUpdateV2Mutation, types.MenuItemWithSelfMenuPromotionUpdateV2MutationVariables>;
/**
 * The field begins with a capital letter, so the answer is at `my.IsMenuItemCountExceeding`. It
 * has no selection and is therefore a plain value. The limit to compare with comes from the caller
 * as `$size`.
 */
export const IsMenuItemCountExceedingDocument = 'query isMenuItemCountExceeding($userId:Int!$businessId:Int!$size:Int!){my(userId:$userId){IsMenuItemCountExceeding(businessId:$businessId size:$size)}}' as Document<types.IsMenuItemCountExceedingQuery, types.IsMenuItemCountExceedingQueryVariables>;
/**
 * `CoreMenuPropertyFields` doesn't contain the values of a property, so they are selected beside
 * it. Without that part the options would have no choices.
 */
export const GetMenuPropertiesDocument = 'query getMenuProperties($userId:Int!$businessId:Int!$page:PageInput){my(userId:$userId){business(id:$businessId){menu{properties(page:$page){data{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}nextPage}}}}}' as Document<types.GetMenuPropertiesQuery, types.GetMenuPropertiesQueryVariables>;
/**
 * Returns the property with its values, in the form of the list above, including the ids that the
 * server has given to them.
 */
export const MenuPropertyCreateDocument = 'mutation menuPropertyCreate($in:CreateMenuPropertyInput){menuPropertyCreate(in:$in){property{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}}}' as Document<types.MenuPropertyCreateMutation, types.MenuPropertyCreateMutationVariables>;
/**
 * The answer holds the values as well, so it can replace the complete property and not only its
 * name or limits.
 */
export const MenuPropertyUpdateDocument = 'mutation menuPropertyUpdate($in:UpdateMenuPropertyInput){menuPropertyUpdate(in:$in){property{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}}}' as Document<types.MenuPropertyUpdateMutation, types.MenuPropertyUpdateMutationVariables>;
/**
 * Deletes the property itself. To take an item out of a property, there is
 * `menuItemInPropertyDelete`.
 */
export const MenuPropertyDeleteDocument = 'mutation menuPropertyDelete($in:DeleteMenuPropertyInput){menuPropertyDelete(in:$in){id}}' as Document<types.MenuPropertyDeleteMutation, types.MenuPropertyDeleteMutationVariables>;
/**
 * Also tells which items use the property. They come in the list form, which has no properties, so
 * the result doesn't nest any further. `$menuBundleVisible` affects these items, not the property.
 */
export const GetMenuPropertyByIdDocument = 'query getMenuPropertyById($userId:Int!$businessId:Int!$id:ID!$menuBundleVisible:Boolean){my(userId:$userId){business(id:$businessId){menu{property(id:$id){...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}menuItems(menuBundleVisible:$menuBundleVisible){...CoreMenuItemFieldsInList}}}}}}' as Document<types.GetMenuPropertyByIdQuery, types.GetMenuPropertyByIdQueryVariables>;
/**
 * Returns an id without telling the items that remain in the property, so those need
 * `getMenuPropertyById`.
 */
export const MenuItemInPropertyDeleteDocument = 'mutation menuItemInPropertyDelete($in:DeleteMenuItemInPropertyInput){menuItemInPropertyDelete(in:$in){id}}' as Document<types.MenuItemInPropertyDeleteMutation, types.MenuItemInPropertyDeleteMutationVariables>;
/**
 * Like the deletion above it brings back an id alone, not the new set of items.
 */
export const MenuItemInPropertyUpdateDocument = 'mutation menuItemInPropertyUpdate($in:UpdateMenuItemInPropertyInput){menuItemInPropertyUpdate(in:$in){id}}' as Document<types.MenuItemInPropertyUpdateMutation, types.MenuItemInPropertyUpdateMutationVariables>;
/**
 * `$in` is a list here, not a single object, so one request can change several values. The results
 * are of a type of their own, which is why they need another fragment than the values inside a
 * property.
 */
export const MenuPropertyValueSetStockAvailabilitiesDocument = 'mutation menuPropertyValueSetStockAvailabilities($in:[SetStockAvailabilitiesInput!]!){menuPropertyValueSetStockAvailabilities(in:$in){propertyValues{...MenuPropertyValueDTOFields}}}' as Document<types.MenuPropertyValueSetStockAvailabilitiesMutation, types.MenuPropertyValueSetStockAvailabilitiesMutationVariables>;
/**
 * Takes a list like the mutation above and returns the same fields, which include both
 * `outOfStock` and `status`.
 */
export const MenuPropertyValueSetStatusDocument = 'mutation menuPropertyValueSetStatus($in:[SetMenuPropertyValueStatusInput!]!){menuPropertyValueSetStatus(in:$in){propertyValues{...MenuPropertyValueDTOFields}}}' as Document<types.MenuPropertyValueSetStatusMutation, types.MenuPropertyValueSetStatusMutationVariables>;
/**
 * The answer is a message, without the items of the group. A list on the screen has to be loaded
 * again.
 */
export const UpdateSelectAllMenuInGroupDocument = 'mutation updateSelectAllMenuInGroup($in:UpdateSelectAllMenuInGroupInput){updateSelectAllMenuInGroup(in:$in){message}}' as Document<types.UpdateSelectAllMenuInGroupMutation, types.UpdateSelectAllMenuInGroupMutationVariables>;
/**
 * Four numbers about the menu, so that a screen can show them without loading groups or items.
 */
export const GetMenuStatisticDocument = 'query getMenuStatistic($userId:Int!$businessId:Int!){my(userId:$userId){menu(businessId:$businessId){statistics{numberOfMenuGroups numberOfMenuGroupsWithoutItem numberOfMenuItems numberOfMenuItemsWithNoGroup}}}}' as Document<types.GetMenuStatisticQuery, types.GetMenuStatisticQueryVariables>;
/**
 * Adds the properties and their values to the list form, so a result of the search has options,
 * unlike an entry of `getMenuItems`.
 */
export const GetSearchMenuItemsDocument = 'query getSearchMenuItems($userId:Int!$businessId:Int!$menuItemsQuery:MenuItemsQuery$itemsPage:PageInput){my(userId:$userId){menu(businessId:$businessId){itemsSearch(menuItemsQuery:$menuItemsQuery page:$itemsPage){data{...CoreMenuItemFieldsInList properties{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}}nextPage}}}}' as Document<types.GetSearchMenuItemsQuery, types.GetSearchMenuItemsQueryVariables>;
/**
 * Both filters may be left out. With them the query can also cover what `getMenuItemsUncategory`
 * is for, though the result is then under `items`.
 */
export const GetMenuItemsDocument = 'query getMenuItems($userId:Int!$businessId:Int!$uncategorize:Boolean$excludeTerminated:Boolean$page:PageInput){my(userId:$userId){menu(businessId:$businessId){items(uncategorize:$uncategorize excludeTerminated:$excludeTerminated page:$page){data{...CoreMenuItemFieldsInList}nextPage}}}}' as Document<types.GetMenuItemsQuery, types.GetMenuItemsQueryVariables>;
/**
 * Brings the partners of one business with their banners. A partner's id is what the two queries
 * below take as `$partnerId`.
 */
export const GetAvailablePartnersDocument = 'query getAvailablePartners($userId:Int!$businessId:Int!){my(userId:$userId){menu(businessId:$businessId){availablePartners{...availablePartnerFragment}}}}' as Document<types.GetAvailablePartnersQuery, types.GetAvailablePartnersQueryVariables>;
/**
 * Selects `menuKeyword` in addition to the fragment. The item itself comes as an id alone, inside
 * `menuItem`.
 */
export const GetItemsByPartnerIdDocument = 'query getItemsByPartnerId($userId:Int!$businessId:Int!$partnerId:ID!){my(userId:$userId){menu(businessId:$businessId){itemsByPartner(id:$partnerId){...menuItemPartnerFragment menuKeyword}}}}' as Document<types.GetItemsByPartnerIdQuery, types.GetItemsByPartnerIdQueryVariables>;
/**
 * The fragment's name lacks the s of the field. It contains the complete item, so the text also
 * grows by the property fragments and `MultiLanguageFields`.
 */
export const GetPartnerMenuItemWithGroupDocument = 'query getPartnerMenuItemWithGroup($userId:Int!$businessId:Int!$partnerId:ID!){my(userId:$userId){menu(businessId:$businessId){comboItemsWithGroups(partnerId:$partnerId){...comboItemsWithGroup}}}}' as Document<types.GetPartnerMenuItemWithGroupQuery, types.GetPartnerMenuItemWithGroupQueryVariables>;
/**
 * The report isn't in the answer, which only says whether the request succeeded.
 */
export const SendDateRangeSummaryReportDocument = 'mutation sendDateRangeSummaryReport($in:DataRangeSummaryReportRequest){sendDateRangeSummaryReport(in:$in){success}}' as Document<types.SendDateRangeSummaryReportMutation, types.SendDateRangeSummaryReportMutationVariables>;
/**
 * The field returns the settings directly, without a level in between, so they are at
 * `data.userAcceptDailyBalanceReportUpdate`.
 */
export const UserAcceptDailyBalanceReportUpdateDocument = 'mutation userAcceptDailyBalanceReportUpdate($in:UpdateAcceptDailyBalanceReport){userAcceptDailyBalanceReportUpdate(in:$in){...updateUserSettingsFields}}' as Document<types.UserAcceptDailyBalanceReportUpdateMutation, types.UserAcceptDailyBalanceReportUpdateMutationVariables>;
/**
 * Returns the same settings as the daily report above, so the other subscriptions are up to date
 * as well.
 */
export const UserSubscribeWeeklyReportUpdateDocument = 'mutation userSubscribeWeeklyReportUpdate($in:UpdateSubscribeWeeklyReport){userSubscribeWeeklyReportUpdate(in:$in){...updateUserSettingsFields}}' as Document<types.UserSubscribeWeeklyReportUpdateMutation, types.UserSubscribeWeeklyReportUpdateMutationVariables>;
/**
 * The third of the report settings. Its answer can replace the stored settings like the other two.
 */
export const UserSubscribeMonthlyReportUpdateDocument = 'mutation userSubscribeMonthlyReportUpdate($in:UpdateSubscribeMonthlyReport){userSubscribeMonthlyReportUpdate(in:$in){...updateUserSettingsFields}}' as Document<types.UserSubscribeMonthlyReportUpdateMutation, types.UserSubscribeMonthlyReportUpdateMutationVariables>;
/**
 * The variable is called `$businessId`, but goes into `businessPublicId` and is a `String`, so the
 * numeric id of other queries doesn't fit its type.
 */
export const ActiveCreditsDocument = 'query activeCredits($userId:Int!$businessId:String!){my(userId:$userId){activeCredits(businessPublicId:$businessId){remainingAmount}}}' as Document<types.ActiveCreditsQuery, types.ActiveCreditsQueryVariables>;
/**
 * The outer `adStatus` is an object and the inner one its value, so the status is at
 * `my.adStatus.adStatus`. It needs no fragment, so its text is sent exactly as it stands here.
 */
export const AdStatusDocument = 'query adStatus($userId:Int!$businessId:Int!){my(userId:$userId){adStatus(businessId:$businessId){adStatus showAdCredit}}}' as Document<types.AdStatusQuery, types.AdStatusQueryVariables>;
/**
 * The business id is wrapped in an `in` object within the text, so the caller still passes two
 * plain variables.
 */
export const BnplFormOfferDocument = 'query bnplFormOffer($userId:Int!$businessId:Int!){my(userId:$userId){bnplFormOffer(in:{businessId:$businessId}){bannerStatus candidateId formUrl}}}' as Document<types.BnplFormOfferQuery, types.BnplFormOfferQueryVariables>;
/**
 * Gives one candidate, with an estimated credit line. `loanBorrowerCandidateV2` gives a list and
 * doesn't have that amount.
 */
export const GetCoLendingCandidateDocument = 'query getCoLendingCandidate($userId:Int!$businessId:Int!){my(userId:$userId){loanBorrowerCandidate(in:{businessId:$businessId}){id status latestActionCode estimatedCreditLine maskedNationalId name}}}' as Document<types.GetCoLendingCandidateQuery, types.GetCoLendingCandidateQueryVariables>;
/**
 * If `$hasFinancePermission` is false, the server leaves the field out and `my` comes back without
 * it. The caller has to take a missing field as "not allowed", not as "no balance". `$in` is
 * required even then.
 */
export const FindOutstandingBalanceByBusinessIdDocument = 'query findOutstandingBalanceByBusinessID($userId:Int!$in:FindOutstandingBalanceByBusinessIDQueryInput!$hasFinancePermission:Boolean!){my(userId:$userId){findOutstandingBalanceByBusinessID(in:$in)@include(if:$hasFinancePermission){hasOutstandingBalance outstandingBalanceAmount dueDate refLink}}}' as Document<types.FindOutstandingBalanceByBusinessIdQuery, types.FindOutstandingBalanceByBusinessIdQueryVariables>;
/**
 * The name begins with a capital G, unlike those of its neighbours. It is sent as the operation's
 * name and is also the key in `operations`, so the spelling has to stay.
 */
export const GetLoanFinanceInfoDocument = 'query GetLoanFinanceInfo($userId:Int!$restaurantId:Int!){my(userId:$userId){loanFinanceInfo(in:{businessId:$restaurantId}){shouldShowCashLoan}}}' as Document<types.GetLoanFinanceInfoQuery, types.GetLoanFinanceInfoQueryVariables>;
/**
 * Holds one flag for each of two kinds of loan, so both have to be read. The id of the restaurant
 * is a `String` here and an `Int` in the query above.
 */
export const GetShouldShowCashLoanDocument = 'query getShouldShowCashLoan($userId:Int!$restaurantId:String!){my(userId:$userId){shouldShowCashLoan(businessId:$restaurantId){shouldShowCorviBKCashLoan shouldShowQTCashLoan}}}' as Document<types.GetShouldShowCashLoanQuery, types.GetShouldShowCashLoanQueryVariables>;
/**
 * Returns several candidates, each with a partner and an offer. The flag `hideBanner` belongs to a
 * candidate, so one may be hidden while another is shown.
 */
export const LoanBorrowerCandidateV2Document = 'query loanBorrowerCandidateV2($userId:Int!$businessId:Int!){my(userId:$userId){loanBorrowerCandidateV2(in:{businessId:$businessId}){loanBorrowerCandidates{id status latestActionCode maskedNationalId name hideBanner partnerType offerId offerAmount}}}}' as Document<types.LoanBorrowerCandidateV2Query, types.LoanBorrowerCandidateV2QueryVariables>;
/**
 * A refusal can arrive as `errorStatus` in an ordinary result. The client sees an object and
 * reports success, so the caller has to check this field.
 */
export const CreateCorviBkConsentDocument = 'mutation createCorviBKConsent($in:CreateCorviBKLoanConsentInput!){createCorviBKConsent(in:$in){acceptedConsent{id key url}errorStatus}}' as Document<types.CreateCorviBkConsentMutation, types.CreateCorviBkConsentMutationVariables>;
/**
 * The page size is required and has no default in the text. Each offer has its own amount, due
 * date and link.
 */
export const GetLoanQtOverdueOfferDocument = 'query getLoanQtOverdueOffer($userId:Int!$businessId:Int!$pageSize:Int!){my(userId:$userId){loanQtOverdueOffer(in:{businessId:$businessId pageSize:$pageSize}){overdueOffers{offerId externalRefId overdueAmount dueDate refLink}nextPageToken}}}' as Document<types.GetLoanQtOverdueOfferQuery, types.GetLoanQtOverdueOfferQueryVariables>;
/**
 * The argument is spelled `businessID` while the variable is `$businessId`, so callers use the
 * latter. The result repeats the name of the field one level down.
 */
export const GetLoanHistoryOverdueDocument = 'query getLoanHistoryOverdue($userId:Int!$businessId:String!){my(userId:$userId){getLoanHistoryOverdue(in:{businessID:$businessId}){loanHistoryOverdue{partnerType refID repaymentPlanID}}}}' as Document<types.GetLoanHistoryOverdueQuery, types.GetLoanHistoryOverdueQueryVariables>;
/**
 * A public id goes in, as with `activeCredits`. The answer is no more than the value for the
 * banner.
 */
export const GetDigitalWalletStatusDocument = 'query getDigitalWalletStatus($userId:Int!$restaurantId:String!){my(userId:$userId){kym(businessPublicId:$restaurantId){registrationBanner}}}' as Document<types.GetDigitalWalletStatusQuery, types.GetDigitalWalletStatusQueryVariables>;
/**
 * Three fields share one fragment, so contracts of all three can be read by the same code.
 * `Contracts` begins with a capital letter, also in the result.
 */
export const GetAllEpaymentStatusDocument = 'query getAllEpaymentStatus($userId:Int!$restaurantId:String!){my(userId:$userId){gpContract(restaurantId:$restaurantId){...gpContractField}ePaymentAddendums(restaurantId:$restaurantId){...gpContractField}Contracts(restaurantId:$restaurantId){...gpContractField}}}' as Document<types.GetAllEpaymentStatusQuery, types.GetAllEpaymentStatusQueryVariables>;
/**
 * Says whether it succeeded, but not how far the onboarding has come; `getBusiness` has
 * `onboardingSuccess`.
 */
export const RestaurantOnboardingUpdateDocument = 'mutation restaurantOnboardingUpdate($in:UpdateRestaurantOnboardingInput){restaurantOnboardingUpdate(in:$in){success}}' as Document<types.RestaurantOnboardingUpdateMutation, types.RestaurantOnboardingUpdateMutationVariables>;
/**
 * Region, city, subdistrict and district have the same type and fragment, so each has an id, a
 * type and a name in the languages.
 */
export const GetRegionAddressDocument = 'query getRegionAddress($userId:Int!$in:RegionAddressInput!){my(userId:$userId){regionAddress(in:$in){street zipCode region{...regionDtoFields}city{...regionDtoFields}subDistrict{...regionDtoFields}district{...regionDtoFields}}}}' as Document<types.GetRegionAddressQuery, types.GetRegionAddressQueryVariables>;
/**
 * The two flags come in snake case and keep that form in the result. The list of restaurants may
 * be left out, the single restaurant and the address may not.
 */
export const GetGpContractVersionDocument = 'query getGPContractVersion($userId:Int!$restaurantId:String!$omxEmail:String!$restaurantList:[Int!]){my(userId:$userId){gpContractVersion(restaurantId:$restaurantId omxEmail:$omxEmail restaurantList:$restaurantList){force_show_banner show_banner}}}' as Document<types.GetGpContractVersionQuery, types.GetGpContractVersionQueryVariables>;
/**
 * These contracts have ids and times in the usual spelling. They are another type than those of
 * `getAllEpaymentStatus`, whose fields are in snake case.
 */
export const GpContractsDocument = 'query gpContracts($userId:Int!$businessId:Int!){my(userId:$userId){business(id:$businessId){gpContracts{id startTime endTime type status}}}}' as Document<types.GpContractsQuery, types.GpContractsQueryVariables>;
/**
 * Both filters, group and checker, may be left out. A step and its rewards carry their titles in
 * Thai and English, so the app picks the language and needs no new request when it changes.
 */
export const GetBusinessChecklistDocument = 'query getBusinessChecklist($userId:Int!$businessId:Int!$checklistGroup:ChecklistGroup$checker:String){my(userId:$userId){checklist(businessId:$businessId checklistGroup:$checklistGroup checker:$checker){checked currentChecked totalChecklist details{id type title{thai english}tooltips{thai english}bannerImgUrl checked currentStage required checklistGroup rewards{id type title{thai english}tooltips{thai english}iconUrl}ctaDeeplink claimed claimedAt}}}}' as Document<types.GetBusinessChecklistQuery, types.GetBusinessChecklistQueryVariables>;
/**
 * One flag for one business, so a screen can ask for it without the whole registration below.
 */
export const GetPosContractDocument = 'query getPosContract($userId:Int!$businessId:String!){my(userId:$userId){posContract(businessId:$businessId){isSigningRequired}}}' as Document<types.GetPosContractQuery, types.GetPosContractQueryVariables>;
/**
 * `photoFragment` is spread three times but appended once, since `readDocument` collects the texts
 * in a set. Only the hardware package has an alternative photo.
 */
export const GetPosSubscriptionRegistrationDocument = 'query getPosSubscriptionRegistration($userId:Int!$businessId:String!){my(userId:$userId){posSubscriptionRegistration(businessId:$businessId){id businessId status creationTime updateTime billingInfo{id billingId name email phoneNo address deliveryAddress{id street subDistrict district province zipCode}}hwSubscriptionPackage{id globalId title description active photo{...photoFragment}alternativePhoto{...photoFragment}seq price vatIncluded type}swSubscriptionPackage{id globalId title description active photo{...photoFragment}seq price vatIncluded type}allowToChangeSwPackage allowToChangeSwPackageDuration}}}' as Document<types.GetPosSubscriptionRegistrationQuery, types.GetPosSubscriptionRegistrationQueryVariables>;
/**
 * Reads the same field as the registration above but selects just its history of states, which
 * that query doesn't have.
 */
export const GetPosSubscriptionStatusDocument = 'query getPosSubscriptionStatus($userId:Int!$businessId:String!){my(userId:$userId){posSubscriptionRegistration(businessId:$businessId){statusLogs{status createdTime}}}}' as Document<types.GetPosSubscriptionStatusQuery, types.GetPosSubscriptionStatusQueryVariables>;
/**
 * The answer is a list of keys and values, so new entries need no change here. The name begins
 * with a capital M, also in `operations`.
 */
export const MyPreChatDocument = 'query MyPreChat($userId:Int!$foodOrderId:Int!){my(userId:$userId){preChat{reportRider(foodOrderId:$foodOrderId){key value}}}}' as Document<types.MyPreChatQuery, types.MyPreChatQueryVariables>;
/**
 * Like the query above, but with the changes of the order's status, and the pairs are one level
 * deeper, in `data`.
 */
export const GetMyPreChatReportClaimDocument = 'query getMyPreChatReportClaim($userId:Int!$foodOrderId:Int!){my(userId:$userId){preChat{reportClaim(foodOrderId:$foodOrderId){orderStatusLog{oldStatus newStatus changedTime}data{key value}}}}}' as Document<types.GetMyPreChatReportClaimQuery, types.GetMyPreChatReportClaimQueryVariables>;
/**
 * Each hit is wrapped in `foodOrder` and has the short form of an order, in which the items have
 * just a name.
 */
export const SearchOrdersByShortIdDocument = 'query searchOrdersByShortId($userId:Int!$in:OrdersByShortIdInput!){my(userId:$userId){searchOrdersByShortId(in:$in){data{foodOrder{...ShortOnlineOrderDetailFields}}nextPage}}}' as Document<types.SearchOrdersByShortIdQuery, types.SearchOrdersByShortIdQueryVariables>;
/**
 * The answer holds the new sound alone, although `getUserSettings` reads the same field together
 * with the others.
 */
export const OrderNotificationSoundUpdateDocument = 'mutation orderNotificationSoundUpdate($in:UpdateOrderNotificationSoundInput){orderNotificationSoundUpdate(in:$in){orderNotificationSound}}' as Document<types.OrderNotificationSoundUpdateMutation, types.OrderNotificationSoundUpdateMutationVariables>;
/**
 * Has both `orderId` and `roamlyOrderId`; the list below has only the second. `isAppealable` and
 * `appealableUntil` are needed together to tell whether an appeal is still possible.
 */
export const GetComplainDetailDocument = 'query getComplainDetail($userId:Int!$orderId:String!){my(userId:$userId){complainDetail(orderId:$orderId){guiltType imageUrls noteToMerchant merchantDeductedTime isAppealable appealableUntil complainedTime revenueAmount orderId roamlyOrderId remedy{status actionTime amount}caseId}}}' as Document<types.GetComplainDetailQuery, types.GetComplainDetailQueryVariables>;
/**
 * An entry has the state of the appeal, which the detail above doesn't select, but no pictures,
 * amounts or notes.
 */
export const GetComplainsDocument = 'query getComplains($userId:Int!$in:ComplainsInput!){my(userId:$userId){complains(in:$in){data{roamlyOrderId guiltType complainedTime appealedStatus}nextPage}}}' as Document<types.GetComplainsQuery, types.GetComplainsQueryVariables>;
/**
 * Brings complete orders, so a page of it is much larger than one of `searchOrdersByShortId`.
 */
export const GetOrdersForSupportDocument = 'query getOrdersForSupport($userId:Int!$in:OrdersForSupportInput!){my(userId:$userId){ordersForSupport(in:$in){data{foodOrder{...OnlineOrderDetailFields}}nextPage}}}' as Document<types.GetOrdersForSupportQuery, types.GetOrdersForSupportQueryVariables>;
/**
 * The input type begins with a small letter, which is how the schema spells it. Another spelling
 * would not name the same type.
 */
export const EnrollDeviceDocument = 'mutation enrollDevice($in:enrollDeviceInput){enrollDevice(in:$in){id}}' as Document<types.EnrollDeviceMutation, types.EnrollDeviceMutationVariables>;
/**
 * The flag lies deep, inside `dpqInformation.notificationSettings`. If a level on the way can be
 * null, the caller has to allow for it.
 */
export const GetNotificationSoundDocument = 'query getNotificationSound($userId:Int!$restaurantId:Int!){my(userId:$userId){business(id:$restaurantId){dpqInformation{notificationSettings{continuousVoiceNotificationEnabled}}}}}' as Document<types.GetNotificationSoundQuery, types.GetNotificationSoundQueryVariables>;
/**
 * Returns the flag next to the restaurant's id, not nested as in the query above, so the two
 * results can't be read by the same path.
 */
export const UpdateNotificationSoundDocument = 'mutation updateNotificationSound($in:UpdateVoiceNotificationInput!){voiceNotificationUpdate(in:$in){restaurantId continuousVoiceNotificationEnabled}}' as Document<types.UpdateNotificationSoundMutation, types.UpdateNotificationSoundMutationVariables>;
/**
 * Gives ids alone. The orders themselves can be loaded with `getOrdersByIds`.
 */
export const GetNotReadyToPickUpOrdersDocument = 'query getNotReadyToPickUpOrders($userId:Int!$businessId:ID!$request:MetricRequest){my(userId:$userId){merchantPerformance(businessId:$businessId){notReadyToPickUpOrders(request:$request){foodOrderIds}}}}' as Document<types.GetNotReadyToPickUpOrdersQuery, types.GetNotReadyToPickUpOrdersQueryVariables>;
/**
 * The complete order, looked up by its numeric id within its business. The full fragment brings
 * four more, for the kinds of items.
 */
export const GetOnlineOrderDetailByIdDocument = 'query getOnlineOrderDetailById($userId:Int!$businessId:Int!$orderId:Int!){my(userId:$userId){business(id:$businessId){order{onlineOrderDetail(id:$orderId){foodOrder{...OnlineOrderDetailFields}}}}}}' as Document<types.GetOnlineOrderDetailByIdQuery, types.GetOnlineOrderDetailByIdQueryVariables>;
/**
 * Returns the whole order, because changing an item also changes prices and totals.
 */
export const UpdateFoodOrderItemDocument = 'mutation updateFoodOrderItem($in:UpdateFoodOrderItemInput){updateFoodOrderItem(in:$in){foodOrder{...OnlineOrderDetailFields}}}' as Document<types.UpdateFoodOrderItemMutation, types.UpdateFoodOrderItemMutationVariables>;
/**
 * The status is a plain string, so the compiler can't catch a misspelt one.
 */
export const OrderStatusChangedTimeDocument = 'query orderStatusChangedTime($userId:Int!$businessId:Int!$orderId:Int!$newOrderStatus:String!){my(userId:$userId){orderStatusChangedTime(businessId:$businessId orderId:$orderId newOrderStatus:$newOrderStatus){changedTime}}}' as Document<types.OrderStatusChangedTimeQuery, types.OrderStatusChangedTimeQueryVariables>;
/**
 * Follows the same path as `getOnlineOrderDetailById`, but selects just the status and the times
 * around the pickup. That keeps it small enough to be asked often.
 */
export const GetReadyToPickupOnlineOrderDetailByIdDocument = 'query getReadyToPickupOnlineOrderDetailById($userId:Int!$businessId:Int!$orderId:Int!){my(userId:$userId){business(id:$businessId){order{onlineOrderDetail(id:$orderId){foodOrder{updatedTime orderStatus driverConfirmedTime driverArrivedTime orderReadyToPickUpTime orderReadyToPickUpUntilTime}}}}}}' as Document<types.GetReadyToPickupOnlineOrderDetailByIdQuery, types.GetReadyToPickupOnlineOrderDetailByIdQueryVariables>;
/**
 * The result is one of two types. After success it has `foodOrder`, after a partial success
 * `message`, and the text asks for no type name, so the caller tells them apart by the field that
 * is there. For `readDocument`, `...on` looks like a fragment called `on`; there is none, so it is
 * skipped.
 */
export const UpdateFoodOrderItemV2Document = 'mutation updateFoodOrderItemV2($in:UpdateFoodOrderItemInput){updateFoodOrderItemV2(in:$in){...on OrderUpdatedSuccessResponse{foodOrder{...OnlineOrderDetailFields}}...on OrderUpdatedPartialSuccessResponse{message}}}' as Document<types.UpdateFoodOrderItemV2Mutation, types.UpdateFoodOrderItemV2MutationVariables>;
/**
 * `rtpBarcode` has no selection, so the answer is a plain value. It doesn't include the order.
 */
export const GetRtpBarcodeDocument = 'query getRTPBarcode($userId:Int!$businessId:Int!$orderId:Int!){my(userId:$userId){business(id:$businessId){order{rtpBarcode(id:$orderId)}}}}' as Document<types.GetRtpBarcodeQuery, types.GetRtpBarcodeQueryVariables>;
/**
 * The page and the filter are both inside `$ordersHistoryInput`, as the text has no separate page
 * variable.
 */
export const GetOrderHistoryDocument = 'query getOrderHistory($userId:Int!$ordersHistoryInput:OrdersHistoryInput!){my(userId:$userId){ordersHistory(in:$ordersHistoryInput){data{foodOrder{...OnlineOrderDetailFields}}nextPage}}}' as Document<types.GetOrderHistoryQuery, types.GetOrderHistoryQueryVariables>;
/**
 * Totals for a range of orders, with the revenue split into cash and electronic payment. The
 * orders themselves come from the query above.
 */
export const GetOrderStatisticsDocument = 'query getOrderStatistics($userId:Int!$orderStatisticsInput:OrdersStatisticsInput!){my(userId:$userId){ordersStatistics(in:$orderStatisticsInput){revenue cashRevenue epaymentRevenue numberOfFinishOrder numberOfCancelledOrder}}}' as Document<types.GetOrderStatisticsQuery, types.GetOrderStatisticsQueryVariables>;
/**
 * Returns the orders in `data`, each wrapped in `foodOrder` like in the lists, so
 * `cancellationReadTime` is up to date in them.
 */
export const CancelledOrderMarkAsReadDocument = 'mutation cancelledOrderMarkAsRead($in:CancelledOrderMarkAsReadInput!){cancelledOrderMarkAsRead(in:$in){data{foodOrder{...OnlineOrderDetailFields}}}}' as Document<types.CancelledOrderMarkAsReadMutation, types.CancelledOrderMarkAsReadMutationVariables>;
/**
 * The optional locale is for the texts in the answer. The compensation isn't part of the full
 * order fragment, so it needs this query.
 */
export const GetOrderCompensationDocument = 'query getOrderCompensation($userId:Int!$businessId:Int!$orderId:Int!$locale:String){my(userId:$userId){business(id:$businessId){order{compensation(id:$orderId locale:$locale){source requestor reason}}}}}' as Document<types.GetOrderCompensationQuery, types.GetOrderCompensationQueryVariables>;
/**
 * Loads orders whose ids are already known. The answer may still have a next page, so one call
 * need not bring all of them.
 */
export const GetOrdersByIdsDocument = 'query getOrdersByIds($userId:Int!$in:OrdersByIdsInput!){my(userId:$userId){ordersByIds(in:$in){data{foodOrder{...OnlineOrderDetailFields}}nextPage}}}' as Document<types.GetOrdersByIdsQuery, types.GetOrdersByIdsQueryVariables>;
/**
 * A query, so it only calculates: the order changes with `updateFoodOrderItem` or its V2. It gives
 * old and new totals side by side and lists the promotions and coupons that the change would cost.
 * Since it isn't a mutation, the client doesn't check for an empty result.
 */
export const EditOrderSummaryDocument = 'query editOrderSummary($userId:Int!$in:EditOrderSummaryInput){my(userId:$userId){getEditOrderSummary(in:$in){unavailableMinimumPurchasePromotions{name minimumPurchase}unavailableCoupons{name minimumPurchase category}unavailablePromotionItems{name minimumPurchase isExcludePromotion}isValidEditPrice minimumPurchase oldSubTotalPrice newSubTotalPrice oldTotalPriceWithDeliveryFee newTotalPriceWithDeliveryFee items{name unitPrice totalPrice totalOriginalPrice originalPrice memo menuItemId menuItemGid quantity}additionalItems{name unitPrice}promotionItems{name unitPrice totalPrice totalOriginalPrice originalPrice memo quantity promotionId}structuredOrderItems{name unitPrice totalPrice totalOriginalPrice originalPrice memo menuItemId menuItemGid quantity options{name displayName values{name displayName additionalPrice}}}}}}' as Document<types.EditOrderSummaryQuery, types.EditOrderSummaryQueryVariables>;
/**
 * The aliases rename `created` and `canceled` to capital letters, so the result has the keys
 * `CREATED` and `CANCELED`. Code that reads the names from the schema would find nothing. Without
 * `$businessIds` the server chooses the businesses.
 */
export const GetOrderCountDocument = 'query getOrderCount($userId:Int!$businessIds:[Int!]){my(userId:$userId){orderCount(businessIds:$businessIds){CREATED:created CANCELED:canceled}}}' as Document<types.GetOrderCountQuery, types.GetOrderCountQueryVariables>;
/**
 * Brings the complete orders. `getOrderList` asks the same field with the same input for less.
 */
export const RecentOrdersDocument = 'query recentOrders($userId:Int!$in:RecentOrdersInput!){my(userId:$userId){recentOrders(in:$in){data{foodOrder{...OnlineOrderDetailFields}}nextPage}}}' as Document<types.RecentOrdersQuery, types.RecentOrdersQueryVariables>;
/**
 * The same request as above with the short fragment. Prices of items, addresses and payment
 * details are missing from it, so the detail needs another query.
 */
export const GetOrderListDocument = 'query getOrderList($userId:Int!$in:RecentOrdersInput!){my(userId:$userId){recentOrders(in:$in){data{foodOrder{...ShortOnlineOrderDetailFields}}nextPage}}}' as Document<types.GetOrderListQuery, types.GetOrderListQueryVariables>;
/**
 * `void` stands for "nothing to tell", yet the object around it has to be there: if
 * `orderMarkAsRead` itself is null, the client treats the mutation as failed.
 */
export const OrderMarkAsReadDocument = 'mutation orderMarkAsRead($in:OrderMarkAsReadInput){orderMarkAsRead(in:$in){void}}' as Document<types.OrderMarkAsReadMutation, types.OrderMarkAsReadMutationVariables>;
/**
 * The answer has the whole order, in which the accepted additions also appear in the fields for
 * the latest items.
 */
export const DineInOrderAcceptAddItemsDocument = 'mutation dineInOrderAcceptAddItems($in:DineInOrderAcceptAddItemsInput){dineInOrderAcceptAddItems(in:$in){data{foodOrder{...OnlineOrderDetailFields}}}}' as Document<types.DineInOrderAcceptAddItemsMutation, types.DineInOrderAcceptAddItemsMutationVariables>;
/**
 * The operation's name is shorter than its field, `cloudKitchenOrderForceFinish`, and the answer
 * doesn't contain the order.
 */
export const ForceFinishCkOrderDocument = 'mutation forceFinishCKOrder($in:CloudKitchenOrderForceFinishInput){cloudKitchenOrderForceFinish(in:$in){void}}' as Document<types.ForceFinishCkOrderMutation, types.ForceFinishCkOrderMutationVariables>;
/**
 * Returns the order with its new status. `foodOrder` is directly below the field here, with no
 * `data` in between.
 */
export const OrderStatusMarkInProgressDocument = 'mutation orderStatusMarkInProgress($in:OrderStatusMarkInProgressInput){orderStatusMarkInProgress(in:$in){foodOrder{...OnlineOrderDetailFields}}}' as Document<types.OrderStatusMarkInProgressMutation, types.OrderStatusMarkInProgressMutationVariables>;
/**
 * Selects the complete order like the other changes of status, so `orderReadyToPickUpTime` comes
 * back with it.
 */
export const OrderStatusMarkReadyToPickUpDocument = 'mutation orderStatusMarkReadyToPickUp($in:OrderStatusMarkReadyToPickUpInput){orderStatusMarkReadyToPickUp(in:$in){foodOrder{...OnlineOrderDetailFields}}}' as Document<types.OrderStatusMarkReadyToPickUpMutation, types.OrderStatusMarkReadyToPickUpMutationVariables>;
/**
 * The last step of an order. The full fragment also brings the fields for the revenue.
 */
export const OrderStatusMarkFinishDocument = 'mutation orderStatusMarkFinish($in:OrderStatusMarkFinishInput){orderStatusMarkFinish(in:$in){foodOrder{...OnlineOrderDetailFields}}}' as Document<types.OrderStatusMarkFinishMutation, types.OrderStatusMarkFinishMutationVariables>;
/**
 * Why the order was cancelled goes in with the input; `rejectReason` and `rejectDescription` come
 * back with the order.
 */
export const OrderStatusMarkCanceledOwnerDocument = 'mutation orderStatusMarkCanceledOwner($in:OrderStatusMarkCanceledOwnerInput){orderStatusMarkCanceledOwner(in:$in){foodOrder{...OnlineOrderDetailFields}}}' as Document<types.OrderStatusMarkCanceledOwnerMutation, types.OrderStatusMarkCanceledOwnerMutationVariables>;
/**
 * The order comes back as an id alone, inside `data.foodOrder`. Its details need a query such as
 * `getOnlineOrderDetailById`.
 */
export const CreateTestOrderDocument = 'mutation createTestOrder($in:CreateTestOrderInput){createTestOrder(in:$in){data{foodOrder{id}}}}' as Document<types.CreateTestOrderMutation, types.CreateTestOrderMutationVariables>;
/**
 * Unlike the first version, this one can end in a partial success, which has a message and no
 * order. Code that always reads `foodOrder` would find it missing then.
 */
export const OrderStatusMarkCanceledOwnerV2Document = 'mutation orderStatusMarkCanceledOwnerV2($in:OrderStatusMarkCanceledOwnerInput){orderStatusMarkCanceledOwnerV2(in:$in){...on OrderUpdatedSuccessResponse{foodOrder{...OnlineOrderDetailFields}}...on OrderUpdatedPartialSuccessResponse{message}}}' as Document<types.OrderStatusMarkCanceledOwnerV2Mutation, types.OrderStatusMarkCanceledOwnerV2MutationVariables>;
/**
 * The two possible results are the same as for the cancellation above. Both count as a result for
 * the client, so a partial success shows no error by itself.
 */
export const OrderStatusMarkFinishV2Document = 'mutation orderStatusMarkFinishV2($in:OrderStatusMarkFinishInput){orderStatusMarkFinishV2(in:$in){...on OrderUpdatedSuccessResponse{foodOrder{...OnlineOrderDetailFields}}...on OrderUpdatedPartialSuccessResponse{message}}}' as Document<types.OrderStatusMarkFinishV2Mutation, types.OrderStatusMarkFinishV2MutationVariables>;
/**
 * Without an order in the answer, the status on the screen has to be loaded again. With one, it
 * can be replaced directly.
 */
export const OrderStatusMarkReadyToPickUpV2Document = 'mutation orderStatusMarkReadyToPickUpV2($in:OrderStatusMarkReadyToPickUpInput){orderStatusMarkReadyToPickUpV2(in:$in){...on OrderUpdatedSuccessResponse{foodOrder{...OnlineOrderDetailFields}}...on OrderUpdatedPartialSuccessResponse{message}}}' as Document<types.OrderStatusMarkReadyToPickUpV2Mutation, types.OrderStatusMarkReadyToPickUpV2MutationVariables>;
/**
 * The input type is still that of the first version; the field and the possible results are what
 * differ.
 */
export const OrderStatusMarkInProgressV2Document = 'mutation orderStatusMarkInProgressV2($in:OrderStatusMarkInProgressInput){orderStatusMarkInProgressV2(in:$in){...on OrderUpdatedSuccessResponse{foodOrder{...OnlineOrderDetailFields}}...on OrderUpdatedPartialSuccessResponse{message}}}' as Document<types.OrderStatusMarkInProgressV2Mutation, types.OrderStatusMarkInProgressV2MutationVariables>;
/**
 * Returns the time of printing. The order fragments don't select it, so it is known only from this
 * answer.
 */
export const OrderMarkAsPrintDocument = 'mutation orderMarkAsPrint($in:OrderMarkAsPrintInput){orderMarkAsPrint(in:$in){printTime}}' as Document<types.OrderMarkAsPrintMutation, types.OrderMarkAsPrintMutationVariables>;
/**
 * Takes several keys at once, and `consentKey` in the answer tells which entry belongs to which
 * key. The list may be empty but not null.
 */
export const GetUserConsentsDocument = 'query getUserConsents($userId:Int!$consentKeys:[String!]!$locale:String){my(userId:$userId){userTermsAndConditions(keys:$consentKeys locale:$locale){consentId consentKey value shouldShow latestConsent{id link}}}}' as Document<types.GetUserConsentsQuery, types.GetUserConsentsQueryVariables>;
/**
 * The general form of `acceptCampaignTerms`: the same field, with the whole input as one variable
 * that may hold more than two values.
 */
export const AcceptConsentDocument = 'mutation acceptConsent($in:CreateUserTermsAndConditionsInput){userTermsAndConditionsCreate(in:$in){acceptedConsent{id}}}' as Document<types.AcceptConsentMutation, types.AcceptConsentMutationVariables>;
/**
 * Wraps the code in the input object. A wrong code may come back as `success` false, which the
 * client doesn't report, so the flag has to be read.
 */
export const VerifyUserCodeDocument = 'mutation verifyUserCode($code:String!){userCodeVerification(in:{code:$code}){success}}' as Document<types.VerifyUserCodeMutation, types.VerifyUserCodeMutationVariables>;
/**
 * Tells about the user's connection to another service, and belongs to the user, not to a
 * business.
 */
export const GetUserConnectionDocument = 'query getUserConnection($userId:Int!){my(userId:$userId){userConnectionDetail{zelConnect}}}' as Document<types.GetUserConnectionQuery, types.GetUserConnectionQueryVariables>;
/**
 * `data` is a plain value without further fields, so the app gets the policy as it is.
 */
export const GetUserDeletionPolicyDocument = 'query getUserDeletionPolicy($userId:Int!){my(userId:$userId){userDeletionPolicy{data}}}' as Document<types.GetUserDeletionPolicyQuery, types.GetUserDeletionPolicyQueryVariables>;
/**
 * The variable is called `$count`, but goes into `retryCount`. It may be left out, for example for
 * the first request of a code.
 */
export const RequestDeleteUserByOtpDocument = 'mutation requestDeleteUserByOTP($count:Int){userRequestOTPForDeletionWithPhone(in:{retryCount:$count}){void}}' as Document<types.RequestDeleteUserByOtpMutation, types.RequestDeleteUserByOtpMutationVariables>;
/**
 * One of two ways to ask for the deletion. The other one uses a code and takes two steps, the
 * request above and the check below.
 */
export const UserDeletionWithPasswordDocument = 'mutation userDeletionWithPassword($in:UserDeletionWithPasswordInput){userDeletionWithPassword(in:$in){success}}' as Document<types.UserDeletionWithPasswordMutation, types.UserDeletionWithPasswordMutationVariables>;
/**
 * The second step after `requestDeleteUserByOTP`. It has no `success` flag, unlike the deletion
 * with a password.
 */
export const ValidateDeleteUserByOtpDocument = 'mutation validateDeleteUserByOTP($in:UserValidateOTPForDeletionWithPhoneInput){userValidateOTPForDeletionWithPhone(in:$in){void}}' as Document<types.ValidateDeleteUserByOtpMutation, types.ValidateDeleteUserByOtpMutationVariables>;
/**
 * The same fields as `updateUserSettingsFields`, plus `deletionRequestTime`. An answer of an
 * update therefore must not replace these settings completely, or that time would be lost.
 */
export const GetUserSettingsDocument = 'query getUserSettings($userId:Int!){my(userId:$userId){userSettings{id name email phoneNumber{number}testingMode subscribeMonthlyReport subscribeWeeklyReport acceptDailyBalanceReport emailVerifiedTime shouldChangePassword orderNotificationSound deletionRequestTime}}}' as Document<types.GetUserSettingsQuery, types.GetUserSettingsQueryVariables>;
/**
 * The answer is the complete set of settings except the time of a deletion request. If another
 * user signs in before it arrives, the client drops it, so it can't overwrite the settings of the
 * next one.
 */
export const UserAccountUpdateDocument = 'mutation userAccountUpdate($in:UpdateAccountRequest){userAccountUpdate(in:$in){...updateUserSettingsFields}}' as Document<types.UserAccountUpdateMutation, types.UserAccountUpdateMutationVariables>;
/**
 * Returns the same fields as the account update, although just the testing mode changes.
 */
export const UserTestingModeUpdateDocument = 'mutation userTestingModeUpdate($in:UpdateTestingModeRequest){userTestingModeUpdate(in:$in){...updateUserSettingsFields}}' as Document<types.UserTestingModeUpdateMutation, types.UserTestingModeUpdateMutationVariables>;
/**
 * The one update of the settings here that doesn't return them. The new number has to be read
 * again, and `message` explains a `success` of false.
 */
export const UserSettingPhoneNumberUpdateDocument = 'mutation userSettingPhoneNumberUpdate($in:UpdateUserSettingPhoneNumberInput){userSettingPhoneNumberUpdate(in:$in){success message}}' as Document<types.UserSettingPhoneNumberUpdateMutation, types.UserSettingPhoneNumberUpdateMutationVariables>;
/**
 * After a 401 the client must not repeat this for another user, since it would change the address
 * of the wrong account.
 */
export const UserChangeEmailDocument = 'mutation userChangeEmail($in:ChangeEmailInput!){userChangeEmail(in:$in){success}}' as Document<types.UserChangeEmailMutation, types.UserChangeEmailMutationVariables>;
/**
 * The answer has no new token, just the flag. `shouldChangePassword` in the settings needs another
 * request.
 */
export const UserChangePasswordDocument = 'mutation userChangePassword($in:ChangePasswordInput!){userChangePassword(in:$in){success}}' as Document<types.UserChangePasswordMutation, types.UserChangePasswordMutationVariables>;
/**
 * The locale has a type of its own here, `Locale`, where other queries take a `String`.
 * `creationTime` is an object with several forms of the time, while `getUserConsentPDPA` gets a
 * plain value under that name.
 */
export const GetConsentPdpaAgreementDocument = 'query getConsentPDPAAgreement($userId:Int!$locale:Locale){my(userId:$userId){consent{consents(locale:$locale){data{id key title detail summary rejectText creationTime{iso full timePassed}delationTime}}}}}' as Document<types.GetConsentPdpaAgreementQuery, types.GetConsentPdpaAgreementQueryVariables>;
/**
 * What the user has answered, where the query above brings the texts to answer. The `key` is in
 * both, so the answers can be matched with the texts.
 */
export const GetUserConsentPdpaDocument = 'query getUserConsentPDPA($userId:Int!$userConsentInput:UserConsentInput!){my(userId:$userId){consent{userConsents(userConsent:$userConsentInput){data{id key accepted creationTime}}}}}' as Document<types.GetUserConsentPdpaQuery, types.GetUserConsentPdpaQueryVariables>;
/**
 * Returns the stored answers in the form of the query above, in a list, because one input can hold
 * several.
 */
export const CreateUserConsentPdpaDocument = 'mutation createUserConsentPDPA($in:CreateUserConsentsInput!){userConsentCreate(in:$in){data{id key accepted creationTime}}}' as Document<types.CreateUserConsentPdpaMutation, types.CreateUserConsentPdpaMutationVariables>;
/**
 * Takes no variables and doesn't start at `my`, since the permissions are the same for every user.
 * The client then sends an empty object as variables.
 */
export const PermissionGroupsDocument = 'query permissionGroups{permissions{titleEN titleTH permissions{code descEN descTH}}}' as Document<types.PermissionGroupsQuery, types.PermissionGroupsQueryVariables>;
/**
 * Brings up to 100 namespaces, but for each no more than five businesses. The rest of a namespace
 * comes from `getBusinessesByNamespaceId`, whose entries have the same fields. `employee` is asked
 * with the user's own id, so `roleName` is the role of this user. There are two kinds of
 * `nextPage`: one for the namespaces and one for the businesses in each.
 */
export const NamespaceQueryDocument = 'query namespaceQuery($userId:Int!$token:String){my(userId:$userId){namespaces(page:{token:$token size:100}){data{id permissions namespace{id name}employee(userId:$userId){roleName}businesses(page:{size:5}){data{...BusinessListFieldsInNamespace}nextPage}}nextPage}}}' as Document<types.NamespaceQueryQuery, types.NamespaceQueryQueryVariables>;
/**
 * Continues the businesses of one namespace. The page, including its size, comes from the caller.
 */
export const GetBusinessesByNamespaceIdDocument = 'query getBusinessesByNamespaceId($userId:Int!$id:ID!$businessPage:PageInput){my(userId:$userId){namespace(id:$id){businesses(page:$businessPage){data{...BusinessListFieldsInNamespace}nextPage}}}}' as Document<types.GetBusinessesByNamespaceIdQuery, types.GetBusinessesByNamespaceIdQueryVariables>;
/**
 * Has no token, so everything has to fit into one page, and the caller must pick a `$size` that is
 * large enough. The fragment is small for that reason and leaves out the namespace.
 */
export const LoadAllBusinessQueryDocument = 'query loadAllBusinessQuery($userId:Int!$id:ID!$size:Int!){my(userId:$userId){namespace(id:$id){id businesses(page:{size:$size}){data{...LoadAllBusinessInNamespace}nextPage}}}}' as Document<types.LoadAllBusinessQueryQuery, types.LoadAllBusinessQueryQueryVariables>;
/**
 * Ten employees for each page. `$businessSize` limits the businesses listed for each employee,
 * which have a `nextPage` of their own.
 */
export const EmployeeQueryDocument = 'query employeeQuery($userId:Int!$id:ID!$token:String$businessSize:Int){my(userId:$userId){namespace(id:$id){id employees(page:{token:$token size:10}){data{userId name role{id name}roleName email phone userEmail userPhone pinDisabled businesses(page:{size:$businessSize}){data{businessId businessChecker businessName businessBranch}nextPage}}nextPage}}}}' as Document<types.EmployeeQueryQuery, types.EmployeeQueryQueryVariables>;
/**
 * Invited people have no account in the result yet, so an entry has `id` where an employee has
 * `userId`, and no `pinDisabled`. The other fields agree with the query above.
 */
export const PendingEmployeesQueryDocument = 'query pendingEmployeesQuery($userId:Int!$id:ID!$token:String){my(userId:$userId){namespace(id:$id){id pendingEmployees(page:{token:$token size:10}){data{id name role{id name}roleName email phone userEmail userPhone businesses{data{businessId businessChecker businessName businessBranch}nextPage}}nextPage}}}}' as Document<types.PendingEmployeesQueryQuery, types.PendingEmployeesQueryQueryVariables>;
/**
 * In spite of its name it changes an employee, through `employeeUpdate`. A variable that the
 * caller leaves out is missing from the input object as well, by the rules of GraphQL, whereas
 * null is passed on as null. So one field can be changed without naming the others.
 */
export const UpdateBusinessDocument = 'mutation updateBusiness($namespaceId:String!$userId:Int!$name:String$roleId:String$email:String$phone:String$pin:String){employeeUpdate(in:{employee:{namespaceId:$namespaceId userId:$userId name:$name roleId:$roleId email:$email phone:$phone pin:$pin}}){employee{userId name role{id name}roleName email phone userEmail userPhone pinDisabled businesses{data{businessId businessChecker businessName businessBranch}nextPage}}}}' as Document<types.UpdateBusinessMutation, types.UpdateBusinessMutationVariables>;
/**
 * Takes the businesses to add, not the complete new list. The answer doesn't contain the employee.
 */
export const AddEmployeeBusinessDocument = 'mutation addEmployeeBusiness($namespaceId:String!$userId:Int!$businessIds:[Int!]!){employeeAddBusinesses(in:{namespaceId:$namespaceId userId:$userId businessIds:$businessIds}){void}}' as Document<types.AddEmployeeBusinessMutation, types.AddEmployeeBusinessMutationVariables>;
/**
 * The reverse of the mutation above, with the same variables. Businesses that aren't in the list
 * aren't mentioned to the server.
 */
export const RemoveEmployeeBusinessDocument = 'mutation removeEmployeeBusiness($namespaceId:String!$userId:Int!$businessIds:[Int!]!){employeeRemoveBusinesses(in:{namespaceId:$namespaceId userId:$userId businessIds:$businessIds}){void}}' as Document<types.RemoveEmployeeBusinessMutation, types.RemoveEmployeeBusinessMutationVariables>;
/**
 * `existingUser` tells whether the invited person already has an account, so the app can choose
 * what to say next.
 */
export const EmployeeInviteDocument = 'mutation employeeInvite($in:InviteEmployeeInput){employeeInvite(in:$in){existingUser invitationType}}' as Document<types.EmployeeInviteMutation, types.EmployeeInviteMutationVariables>;
/**
 * Removes by `userId`, so it fits an employee from `employeeQuery` but not a pending one, which
 * has no such id here.
 */
export const RemoveEmployeeDocument = 'mutation removeEmployee($namespaceId:String!$userId:Int!){employeeDelete(in:{namespaceId:$namespaceId userId:$userId}){void}}' as Document<types.RemoveEmployeeMutation, types.RemoveEmployeeMutationVariables>;
/**
 * Ten roles for each page, with the permissions of each. The token of the next page goes into
 * `$token`.
 */
export const NamespaceRolesQueryDocument = 'query namespaceRolesQuery($userId:Int!$id:ID!$token:String){my(userId:$userId){namespace(id:$id){id roles(page:{token:$token size:10}){data{...Role}nextPage}}}}' as Document<types.NamespaceRolesQueryQuery, types.NamespaceRolesQueryQueryVariables>;
/**
 * The new name isn't in the answer, so the caller has to keep what it has sent or load the
 * namespace again.
 */
export const EditNamespaceNameDocument = 'mutation editNamespaceName($in:UpdateNamespaceInput){namespaceUpdate(in:$in){void}}' as Document<types.EditNamespaceNameMutation, types.EditNamespaceNameMutationVariables>;
/**
 * Takes the `id` of an entry in `pendingEmployeesQuery`. The ids are `String`s here, not `ID`s.
 */
export const ReinviteEmployeeDocument = 'mutation reinviteEmployee($namespaceId:String!$pendingEmployeeId:String!){employeeReInvite(in:{namespaceId:$namespaceId pendingEmployeeId:$pendingEmployeeId}){void}}' as Document<types.ReinviteEmployeeMutation, types.ReinviteEmployeeMutationVariables>;
/**
 * A query, although each call may give another PIN. That works because the client doesn't cache
 * responses.
 */
export const RandomPinDocument = 'query randomPin($userId:Int!$id:ID!){my(userId:$userId){userId namespace(id:$id){randomPin{pin}}}}' as Document<types.RandomPinQuery, types.RandomPinQueryVariables>;
/**
 * A mutation that changes nothing in its result: `valid` is the answer. False is a normal result
 * and not a failure, so the caller must look at it.
 */
export const EmployeeCheckPinDocument = 'mutation employeeCheckPin($namespaceId:String!$pin:String!){employeeCheckPin(in:{namespaceId:$namespaceId pin:$pin}){valid}}' as Document<types.EmployeeCheckPinMutation, types.EmployeeCheckPinMutationVariables>;
/**
 * `loadAllBusinessQuery` with a fixed filter for businesses that have `posEnabled`. Both share the
 * fragment and the rule that `$size` has to cover everything.
 */
export const LoadAllPosBusinessQueryDocument = 'query loadAllPOSBusinessQuery($userId:Int!$id:ID!$size:Int!){my(userId:$userId){namespace(id:$id){id businesses(page:{size:$size}q:{posEnabled:true}){data{...LoadAllBusinessInNamespace}nextPage}}}}' as Document<types.LoadAllPosBusinessQueryQuery, types.LoadAllPosBusinessQueryQueryVariables>;
/**
 * Calls `employeeUpdate` like `updateBusiness`, but can change nothing except the PIN, since the
 * text has no other variables for the employee.
 */
export const UpdateEmployeePinDocument = 'mutation updateEmployeePin($namespaceId:String!$userId:Int!$pin:String){employeeUpdate(in:{employee:{namespaceId:$namespaceId userId:$userId pin:$pin}}){employee{userId name role{id name}roleName email phone userEmail userPhone pinDisabled businesses{data{businessId businessChecker businessName businessBranch}nextPage}}}}' as Document<types.UpdateEmployeePinMutation, types.UpdateEmployeePinMutationVariables>;
/**
 * Returns the role with the same fragment as the list of roles, so it can be added there with its
 * new id.
 */
export const RoleCreateDocument = 'mutation roleCreate($in:AddRoleInput){roleCreate(in:$in){role{...Role}}}' as Document<types.RoleCreateMutation, types.RoleCreateMutationVariables>;
/**
 * The returned role can replace its entry in the list, including `numberOfEmployeeAssigned`.
 */
export const RoleUpdateDocument = 'mutation roleUpdate($in:UpdateRoleInput){roleUpdate(in:$in){role{...Role}}}' as Document<types.RoleUpdateMutation, types.RoleUpdateMutationVariables>;
/**
 * The answer holds no id, so the caller has to remember which role it has deleted.
 */
export const RoleDeleteDocument = 'mutation roleDelete($in:DeleteRoleInput){roleDelete(in:$in){void}}' as Document<types.RoleDeleteMutation, types.RoleDeleteMutationVariables>;
/**
 * Reads the permissions in many namespaces without their names or businesses, which makes it a
 * light alternative to `namespaceQuery`.
 */
export const GetPermissionsInNamespacesDocument = 'query getPermissionsInNamespaces($userId:Int!$page:PageInput){my(userId:$userId){namespaces(page:$page){data{id permissions}nextPage}}}' as Document<types.GetPermissionsInNamespacesQuery, types.GetPermissionsInNamespacesQueryVariables>;
/**
 * For a user who leaves by choice; `removeEmployee` is for removing somebody else. The permissions
 * that are already loaded don't change with the answer.
 */
export const EmployeeLeaveDocument = 'mutation employeeLeave($in:LeaveEmployeeInput){employeeLeave(in:$in){void}}' as Document<types.EmployeeLeaveMutation, types.EmployeeLeaveMutationVariables>;
/**
 * The permissions of the user in a single namespace, for when its id is already known.
 */
export const PermissionNamespaceDocument = 'query permissionNamespace($userId:Int!$id:ID!){my(userId:$userId){namespace(id:$id){permissions}}}' as Document<types.PermissionNamespaceQuery, types.PermissionNamespaceQueryVariables>;
/**
 * Asks in one request whether a survey is due and what its questions are. A choice may name a
 * `nextQuestion`, so the order of the questions depends on the answers and isn't simply that of
 * the list. `isFirst` marks where to begin.
 */
export const GetCSatSurveyDocument = 'query getCSatSurvey($userId:Int!$businessId:Int!){my(userId:$userId){survey(businessId:$businessId){businessId checkCSATQuestions{isSurveyNeeded}getCSATQuestions{questions{questionId name isFirst isRequired questionType choices{choiceId name seq hasTextBox placeholderTextBox nextQuestion}}totalQuestion}}}}' as Document<types.GetCSatSurveyQuery, types.GetCSatSurveyQueryVariables>;
/**
 * The answer is a state and not a flag, so the caller has to know its values from the types.
 */
export const RecordCsatAnswersDocument = 'mutation recordCSATAnswers($in:AnswersRequest){recordCSATAnswers(in:$in){state}}' as Document<types.RecordCsatAnswersMutation, types.RecordCsatAnswersMutationVariables>;
/**
 * The second button has no `survey` or `url`, so just the first one can lead to an address.
 * `tracking` carries the name of the event to report.
 */
export const GetInsightAlertDocument = 'query getInsightAlert($userId:Int!$in:InsightAlertInput!){my(userId:$userId){insightAlertPopup(in:$in){businessId id title description imageUrl type primaryAction{label actionType survey url}secondaryAction{label actionType}tracking{name custom{type}}}}}' as Document<types.GetInsightAlertQuery, types.GetInsightAlertQueryVariables>;
/**
 * Brings the texts in both languages, so the app chooses. A popup may belong to several
 * businesses, listed in `businessIds`.
 */
export const GetNoticePopupDocument = 'query getNoticePopup($userId:Int!$popupInput:PopupInput!){my(userId:$userId){popup(in:$popupInput){popups{popupId titleThai titleEnglish contentThai contentEnglish gpContractId businessIds}}}}' as Document<types.GetNoticePopupQuery, types.GetNoticePopupQueryVariables>;
/**
 * A failure can come as `isSuccess` false with messages, in an answer that the client counts as a
 * success.
 */
export const RecordPopupActionDocument = 'mutation recordPopupAction($in:RecordPopupActionRequest!){recordPopupAction(in:$in){isSuccess errorMessages}}' as Document<types.RecordPopupActionMutation, types.RecordPopupActionMutationVariables>;
/**
 * Takes no business, so the configuration is the same for all businesses of the user. Its texts
 * have the keys `th` and `en`, not `thai` and `english` as in the menu.
 */
export const GetPartnerComboPromotionConfigDocument = 'query getPartnerComboPromotionConfig($userId:Int!){my(userId:$userId){comboPromotion{partnerName name{th en}description{th en}keywordItem{th en}keywordMenuItem{th en}keywordMenuGroup{th en}logoImage popupImage popupHeaderText{th en}popupBodyText{th en}additionalMenuDescription{th en}enabled}}}' as Document<types.GetPartnerComboPromotionConfigQuery, types.GetPartnerComboPromotionConfigQueryVariables>;
/**
 * Pages by number, 20 entries each, and not by a token as with the other promotions. The status is
 * a plain string.
 */
export const GetMinimumPurchasePromotionDocument = 'query getMinimumPurchasePromotion($userId:Int!$businessId:ID!$pageNumber:Int$status:String!){my(userId:$userId){promotion(businessId:$businessId){minimumPurchasePromotions(status:$status page:{number:$pageNumber size:20}){data{...minimumPurchasePromotionFragment}}}}}' as Document<types.GetMinimumPurchasePromotionQuery, types.GetMinimumPurchasePromotionQueryVariables>;
/**
 * The same arguments as above, but with the count alone. To belong together, both need the same
 * status.
 */
export const GetNumberOfMinimumPurchasePromotionDocument = 'query getNumberOfMinimumPurchasePromotion($userId:Int!$businessId:ID!$pageNumber:Int$status:String!){my(userId:$userId){promotion(businessId:$businessId){minimumPurchasePromotions(status:$status page:{number:$pageNumber size:20}){numberOfEntities}}}}' as Document<types.GetNumberOfMinimumPurchasePromotionQuery, types.GetNumberOfMinimumPurchasePromotionQueryVariables>;
/**
 * Returns the promotion itself, directly below the field, with the id that the server has given to
 * it.
 */
export const MinimumPurchasePromotionsCreateDocument = 'mutation minimumPurchasePromotionsCreate($in:CreatePromotionInput){minimumPurchasePromotionsCreate(in:$in){...minimumPurchasePromotionFragment}}' as Document<types.MinimumPurchasePromotionsCreateMutation, types.MinimumPurchasePromotionsCreateMutationVariables>;
/**
 * Builds its input from an id and a status, so nothing else of the promotion can change. The
 * answer doesn't include the promotion.
 */
export const MinimumPurchasePromotionsUpdateStatusDocument = 'mutation minimumPurchasePromotionsUpdateStatus($id:ID!$status:String!){minimumPurchasePromotionsUpdateStatus(in:{id:$id status:$status}){void}}' as Document<types.MinimumPurchasePromotionsUpdateStatusMutation, types.MinimumPurchasePromotionsUpdateStatusMutationVariables>;
/**
 * Returns the whole promotion like the creation, so its entry in the list can be replaced.
 */
export const MinimumPurchasePromotionsUpdateDocument = 'mutation minimumPurchasePromotionsUpdate($in:UpdatePromotionInput){minimumPurchasePromotionsUpdate(in:$in){...minimumPurchasePromotionFragment}}' as Document<types.MinimumPurchasePromotionsUpdateMutation, types.MinimumPurchasePromotionsUpdateMutationVariables>;
/**
 * Pages by token with 20 entries each. The status has its own type here, so the compiler refuses
 * unknown values, unlike in the query with page numbers.
 */
export const GetRoamlyPromotionsDocument = 'query getRoamlyPromotions($userId:Int!$businessId:ID!$token:String$status:RoamlyPromotionStatusFilter!){my(userId:$userId){promotion(businessId:$businessId){roamlyPromotions(status:$status page:{token:$token size:20}){items{...roamlyPromotionFragment}nextPage}}}}' as Document<types.GetRoamlyPromotionsQuery, types.GetRoamlyPromotionsQueryVariables>;
/**
 * The answer is just the business, without the promotion or its new state.
 */
export const SetRoamlyPromotionOutOfStockDocument = 'mutation setRoamlyPromotionOutOfStock($in:UpdateQxPromotionStatusOutOfStockInput){qxPromotionUpdateStatusOutOfStock(in:$in){businessId}}' as Document<types.SetRoamlyPromotionOutOfStockMutation, types.SetRoamlyPromotionOutOfStockMutationVariables>;
/**
 * Gives the new id, but not the promotion, which then has to be loaded with the list.
 */
export const CreateSelfPromotionDocument = 'mutation createSelfPromotion($in:CreateSelfPromotionInput){selfPromotionCreate(in:$in){promotionId}}' as Document<types.CreateSelfPromotionMutation, types.CreateSelfPromotionMutationVariables>;
/**
 * As with the creation, the changed promotion isn't in the answer.
 */
export const UpdateSelfPromotionDocument = 'mutation updateSelfPromotion($in:UpdateSelfPromotionInput){selfPromotionUpdate(in:$in){promotionId}}' as Document<types.UpdateSelfPromotionMutation, types.UpdateSelfPromotionMutationVariables>;
/**
 * For a change of the status alone, so the caller need not send the whole promotion as in the
 * update above.
 */
export const UpdateSelfPromotionStatusDocument = 'mutation updateSelfPromotionStatus($in:UpdateSelfPromotionStatusInput){selfPromotionUpdateStatus(in:$in){promotionId}}' as Document<types.UpdateSelfPromotionStatusMutation, types.UpdateSelfPromotionStatusMutationVariables>;
/**
 * The id in the answer is enough to take the promotion out of a loaded list.
 */
export const DeleteSelfPromotionDocument = 'mutation deleteSelfPromotion($in:DeleteSelfPromotionInput){selfPromotionDelete(in:$in){promotionId}}' as Document<types.DeleteSelfPromotionMutation, types.DeleteSelfPromotionMutationVariables>;
/**
 * The combination becomes a menu item, so the answer is an item in the list form and can be added
 * to a loaded menu.
 */
export const MenuItemCreateComboPromotionDocument = 'mutation menuItemCreateComboPromotion($in:CreateMenuComboPromotionItemInput){menuItemCreateComboPromotion(in:$in){menuItem{...CoreMenuItemFieldsInList}}}' as Document<types.MenuItemCreateComboPromotionMutation, types.MenuItemCreateComboPromotionMutationVariables>;
/**
 * `type`, `min` and `max` belong to an option and say how many of its choices may be taken. The
 * three prices belong to a choice.
 */
export const GetRoamlyPromotionOptionsDocument = 'query getRoamlyPromotionOptions($userId:Int!$businessId:ID!$promotionId:ID!){my(userId:$userId){promotion(businessId:$businessId){roamlyPromotionOptions(promotionId:$promotionId){options{id name{primary thai english}choices{id name{primary thai english}outOfStock additionalPrice selfPickupPrice offlinePrice}type min max}}}}}' as Document<types.GetRoamlyPromotionOptionsQuery, types.GetRoamlyPromotionOptionsQueryVariables>;
/**
 * Returns the changed choice with the same fields as in the query above, so it can be put into the
 * loaded options at its id.
 */
export const QxPromotionOptionUpdateStatusOutOfStockDocument = 'mutation qxPromotionOptionUpdateStatusOutOfStock($in:UpdateQxPromotionOptionStatusOutOfStockInput){qxPromotionOptionUpdateStatusOutOfStock(in:$in){choice{id name{primary thai english}outOfStock additionalPrice selfPickupPrice offlinePrice}}}' as Document<types.QxPromotionOptionUpdateStatusOutOfStockMutation, types.QxPromotionOptionUpdateStatusOutOfStockMutationVariables>;
/**
 * The input type begins with a small letter in the schema. The answer has no item, so its
 * promotion has to be read again.
 */
export const UpdateSelfMenuPromotionStatusDocument = 'mutation updateSelfMenuPromotionStatus($in:updateSelfMenuPromotionStatusInput){updateSelfMenuPromotionStatus(in:$in){success}}' as Document<types.UpdateSelfMenuPromotionStatusMutation, types.UpdateSelfMenuPromotionStatusMutationVariables>;
/**
 * Needs `color` separately, because the fragment for a single item doesn't have it. The items are
 * complete, so a suggestion can be turned into a bundle without loading them first.
 */
export const GetBundleSuggestionDocument = 'query getBundleSuggestion($userId:Int!$businessId:Int!){my(userId:$userId){bundleSuggestion(businessId:$businessId){bundles{bundleId bundleName suggestionDiscountPrice totalSalesFrequency items{...CoreMenuItemFields color properties{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}multiChannels{...CoreMultiChannelInMenuItem}unit{...MenuItemUnitFields}}}}}}' as Document<types.GetBundleSuggestionQuery, types.GetBundleSuggestionQueryVariables>;
/**
 * The bundle is stored as a menu item, whose id is the answer. Its other fields need
 * `getMenuItemById`.
 */
export const CreateBundlePromotionDocument = 'mutation createBundlePromotion($in:CreateMenuBundlePromotionItemInput){menuItemBundlePromotionCreate(in:$in){menuItem{id}}}' as Document<types.CreateBundlePromotionMutation, types.CreateBundlePromotionMutationVariables>;
/**
 * Differs from the mutation above by its input, which also contains the menus to begin with. Both
 * answers have the same form.
 */
export const CreateBundleFromInitialMenusDocument = 'mutation createBundleFromInitialMenus($in:CreateMenuBundlePromotionItemWithInitialMenusInput){menuItemBundlePromotionWithInitialMenusCreate(in:$in){menuItem{id}}}' as Document<types.CreateBundleFromInitialMenusMutation, types.CreateBundleFromInitialMenusMutationVariables>;
/**
 * Returns the opening hours, the temporary closing and the delivery status. Anything else that the
 * input may change has to be loaded again.
 */
export const BusinessUpdateDocument = 'mutation businessUpdate($in:UpdateBusinessInput){businessUpdate(in:$in){id workingHours{day from to}deliveryHours{day from to}temporaryCloseStartDate temporaryCloseEndDate deliveryStatus{forceClose forceOpen allowedToPlaceOrder forceStatusEndAt}}}' as Document<types.BusinessUpdateMutation, types.BusinessUpdateMutationVariables>;
/**
 * The fields of the delivery status are directly in the answer, next to the restaurant's id, while
 * `businessUpdate` has them inside `deliveryStatus`.
 */
export const RemoveDeliveryStatusDocument = 'mutation removeDeliveryStatus($in:RemoveDeliveryStatusInput){removeDeliveryStatus(in:$in){restaurantId forceOpen forceClose allowedToPlaceOrder forceStatusEndAt}}' as Document<types.RemoveDeliveryStatusMutation, types.RemoveDeliveryStatusMutationVariables>;
/**
 * Explains why a restaurant can't be seen. There may be several reasons at once, and each can have
 * its own action and link.
 */
export const GetRestaurantDeliveryDisallowedReasonDocument = 'query getRestaurantDeliveryDisallowedReason($userId:Int!$restaurantId:Int!){my(userId:$userId){checkRestaurantVisible(businessId:$restaurantId){reasons{reasonType reasonDetail detail action linkRef actionRef isShowContactCenterButton}restaurantVisible}}}' as Document<types.GetRestaurantDeliveryDisallowedReasonQuery, types.GetRestaurantDeliveryDisallowedReasonQueryVariables>;
/**
 * The spelling `Restaurnt` is part of the operation's name, its types and its key in `operations`,
 * and the hash covers it, so it can't be corrected in one place alone. At most six photos come,
 * sorted by `seq` within `seqGroup`.
 */
export const GetRestaurntSuggestionPhotoDocument = 'query getRestaurntSuggestionPhoto($userId:Int!$restaurantId:Int!){my(userId:$userId){businessPreviewPhoto(businessId:$restaurantId pageInformation:{size:6}){entities{seq seqGroup photo{id eid largeUrl smallUrl thumbnailUrl width height}}}}}' as Document<types.GetRestaurntSuggestionPhotoQuery, types.GetRestaurntSuggestionPhotoQueryVariables>;
/**
 * The variable `$businessId` goes into the argument `restaurantId`; both mean the same number
 * here.
 */
export const GetPromoteDocument = 'query getPromote($userId:Int!$businessId:Int!){my(userId:$userId){promote(restaurantId:$businessId){message url corviOAUrl richMenuUrl imageBackgroundUrl}}}' as Document<types.GetPromoteQuery, types.GetPromoteQueryVariables>;
/**
 * `allowed` tells for each frame whether the business may use it. The description and the text of
 * the button say what to do, in `th` and `en`.
 */
export const GetFramesDocument = 'query getFrames($userId:Int!$businessId:Int!){my(userId:$userId){frames(businessId:$businessId){name image allowed description{th en}buttonText{th en}link}}}' as Document<types.GetFramesQuery, types.GetFramesQueryVariables>;
/**
 * The file is part of `$in`, so the client sends a form, as with the activity log. The answer has
 * the addresses in three sizes.
 */
export const UploadPhotoDocument = 'mutation uploadPhoto($in:UploadPhotoInput!){uploadPhoto(in:$in){id largeUrl smallUrl thumbUrl width height}}' as Document<types.UploadPhotoMutation, types.UploadPhotoMutationVariables>;
/**
 * The name has a capital F in `InFormation`, and `operations` has the same spelling. The mutation
 * below is spelled with a small one.
 */
export const GetDpqInFormationDocument = 'query getDPQInFormation($userId:Int!$restaurantId:Int!){my(userId:$userId){business(id:$restaurantId){dpqInformation{pickupAvailable deliveryAvailable notificationSettings{continuousVoiceNotificationEnabled}dineInAvailable}}}}' as Document<types.GetDpqInFormationQuery, types.GetDpqInFormationQueryVariables>;
/**
 * Returns the settings for pickup and eating in, but not `deliveryAvailable`, which the query
 * above reads as well.
 */
export const UpdateDpqInformationDocument = 'mutation updateDPQInformation($in:RestaurantFeatureSettingsUpdateInput!){restaurantFeatureSettingsUpdate(in:$in){pickupAvailable dineInAvailable}}' as Document<types.UpdateDpqInformationMutation, types.UpdateDpqInformationMutationVariables>;
/**
 * The names have a type of their own here, so `MultiLanguageFields` can't be used for them,
 * although the fields are the same.
 */
export const GetBusinessCategoriesDocument = 'query getBusinessCategories($userId:Int!$domainIds:[Int!]!){my(userId:$userId){businessCategories(domainIds:$domainIds){id count seq icon name{...KelvraMultiLanguageFields}}}}' as Document<types.GetBusinessCategoriesQuery, types.GetBusinessCategoriesQueryVariables>;
/**
 * `gpSummary` is left out by the server unless `$hasFinancePermission` is true, and the rest of
 * the business comes either way. The fragment spreads no others, so the text that is sent has two
 * parts.
 */
export const GetBusinessDocument = 'query getBusiness($userId:Int!$restaurantId:Int!$hasFinancePermission:Boolean!){my(userId:$userId){business(id:$restaurantId){...CoreBusinessFields gpSummary@include(if:$hasFinancePermission){outstandingBalance dueTime}}}}' as Document<types.GetBusinessQuery, types.GetBusinessQueryVariables>;
/**
 * The same fields for each business as above, except `gpSummary`. As the fragment is very long,
 * the page size has a strong effect on the size of the answer.
 */
export const GetBusinessesDocument = 'query getBusinesses($userId:Int!$businessPage:PageInput){my(userId:$userId){businesses(page:$businessPage){data{...CoreBusinessFields}nextPage}}}' as Document<types.GetBusinessesQuery, types.GetBusinessesQueryVariables>;
/**
 * Returns no settings, just the id of the restaurant. The new values are in `getBusiness`, below
 * `restaurantSetting`.
 */
export const RestaurantSettingUpdateDocument = 'mutation restaurantSettingUpdate($in:UpdateRestaurantSettingInput){restaurantSettingUpdate(in:$in){setting{restaurantId}}}' as Document<types.RestaurantSettingUpdateMutation, types.RestaurantSettingUpdateMutationVariables>;
/**
 * The fields in the answer are also in `CoreBusinessFields`, below `businessSetting`, so they can
 * be merged into a loaded business. They must not replace that object, which has more fields.
 */
export const BusinessSettingUpdateDocument = 'mutation businessSettingUpdate($in:UpdateBusinessSettingInput){businessSettingUpdate(in:$in){autoOpenCloseDelivery manualOpen voiceNotificationNumber voiceNotificationNumber2 voiceNotificationNumber3 features autoAccept autoAcceptType cancelAfterAccept cancelAfterAcceptQuota cancelAfterAcceptDuration}}' as Document<types.BusinessSettingUpdateMutation, types.BusinessSettingUpdateMutationVariables>;
/**
 * The answer has an id alone, so changes to the name or address need the business again.
 */
export const RestaurantInformationUpdateDocument = 'mutation restaurantInformationUpdate($in:UpdateRestaurantInformationInput){restaurantInformationUpdate(in:$in){id}}' as Document<types.RestaurantInformationUpdateMutation, types.RestaurantInformationUpdateMutationVariables>;
/**
 * The next page is called `next` in the inbox, not `nextPage`. Without a category the messages
 * aren't limited to one.
 */
export const GetAnnouncementDocument = 'query getAnnouncement($userId:Int!$businessId:Int!$category:String$page:PageInput){my(userId:$userId){business(id:$businessId){getInboxMessage(category:$category page:$page){data{...AnnouncementFields}next}}}}' as Document<types.GetAnnouncementQuery, types.GetAnnouncementQueryVariables>;
/**
 * One entry for each category, with the number of messages and the latest one, so an overview
 * needs no further request.
 */
export const GetAnnouncementCategoryCountDocument = 'query getAnnouncementCategoryCount($userId:Int!$businessId:Int!){my(userId:$userId){business(id:$businessId){getInboxCategory{data{category count url latestInboxMessage{...AnnouncementFields}}}}}}' as Document<types.GetAnnouncementCategoryCountQuery, types.GetAnnouncementCategoryCountQueryVariables>;
/**
 * Just the number, for a badge. Reading a message changes it on the server, so it has to be asked
 * again after that.
 */
export const GetUnreadAnnouncementDocument = 'query getUnreadAnnouncement($userId:Int!$businessId:Int!){my(userId:$userId){business(id:$businessId){getInboxCount{count}}}}' as Document<types.GetUnreadAnnouncementQuery, types.GetUnreadAnnouncementQueryVariables>;
/**
 * Returns no count and no message; `getUnreadAnnouncement` gives the new number.
 */
export const MarkAnnouncementAsReadDocument = 'mutation markAnnouncementAsRead($in:InboxMessageMarkAsReadInput){inboxMessageMarkAsRead(in:$in){success}}' as Document<types.MarkAnnouncementAsReadMutation, types.MarkAnnouncementAsReadMutationVariables>;
/**
 * Messages for a popup, with the same fragment as the inbox, so one component can show both. It
 * has no category.
 */
export const GetPopupAnnouncementDocument = 'query getPopupAnnouncement($userId:Int!$businessId:Int!$page:PageInput){my(userId:$userId){business(id:$businessId){getPopup(page:$page){data{...AnnouncementFields}next}}}}' as Document<types.GetPopupAnnouncementQuery, types.GetPopupAnnouncementQueryVariables>;
/**
 * The version goes to the server, which can then choose the banners that suit it. Each banner has
 * the events to report when it is shown, clicked or done.
 */
export const GetBusinessBannersDocument = 'query getBusinessBanners($userId:Int!$restaurantId:Int!$version:String!){my(userId:$userId){business(id:$restaurantId){banners(version:$version){id link image contract external tracking{onDone{ea ec el}onClick{ea ec el}impression{ea ec el}}}}}}' as Document<types.GetBusinessBannersQuery, types.GetBusinessBannersQueryVariables>;
/**
 * The first of the fragments. They are plain strings without a cast, because they are never sent
 * alone. This one is kept small, since it is used where all businesses come in one page.
 */
export const LoadAllBusinessInNamespaceFragmentDoc = 'fragment LoadAllBusinessInNamespace on Business{id name branch checker posEnabled restaurantSetting{setting{customRoleEnabled}}}';
/**
 * Contains the namespace of each business, so an entry is complete without the object around it.
 * It has no `posEnabled`.
 */
export const BusinessListFieldsInNamespaceFragmentDoc = 'fragment BusinessListFieldsInNamespace on Business{id name branch checker namespace{id name}}';
/**
 * `numberOfEmployeeAssigned` shows whether a role is still in use, for example before it is
 * deleted.
 */
export const RoleFragmentDoc = 'fragment Role on Role{id namespace{id name}name permissions numberOfEmployeeAssigned}';
/**
 * Fits only the type `Image`. Other pictures here, such as those of `getDefaultPhoto`, call the
 * small size `thumbUrl` and list their fields themselves.
 */
export const ImageFieldsFragmentDoc = 'fragment ImageFields on Image{id largeUrl smallUrl thumbnailUrl contentUrl description width height}';
/**
 * Other fragments spread this one, so it often gets into a text by the second or third round in
 * `withFragments`.
 */
export const MultiLanguageFieldsFragmentDoc = 'fragment MultiLanguageFields on MultiLanguage{primary thai english}';
/**
 * Needed besides `MultiLanguageFields` because a fragment is tied to its type, even if two types
 * have the same fields.
 */
export const KelvraMultiLanguageFieldsFragmentDoc = 'fragment KelvraMultiLanguageFields on KelvraMultiLanguage{primary thai english}';
/**
 * `exact` is the value and `text` its form for reading. The fragment for a single item selects
 * just `exact`, so code for both can't rely on `text`.
 */
export const PriceFieldsFragmentDoc = 'fragment PriceFields on Price{exact text}';
/**
 * `type` tells which level an entry has, as the same fragment serves for regions, cities and
 * districts.
 */
export const RegionDtoFieldsFragmentDoc = 'fragment regionDtoFields on RegionDTO{id type name{primary thai english}}';
/**
 * The fragment is called `photoFragment`, so the constant ends in `FragmentFragmentDoc`. It is for
 * `MyPhoto`, which also knows who has uploaded the picture.
 */
export const PhotoFragmentFragmentDoc = 'fragment photoFragment on MyPhoto{id largeUrl smallUrl width height thumbnailUrl externalId uploaderId source contentUrl description uploadedDate hiddenFromKelvra}';
/**
 * The form of an item in lists. The aliases give `id` also as `gid`, `image` also as `photo`, and
 * `menuStatus` as `availableStatus`, so the result has names that the schema lacks. It contains no
 * properties, and it brings four other fragments into the text.
 */
export const CoreMenuItemFieldsInListFragmentDoc = 'fragment CoreMenuItemFieldsInList on MenuItem{id gid:id photoId maxPerOrder menuGroupIds refKey restaurantId color recommended deliveryAllow forbidOmxChange availableStatus:menuStatus hideFromKelvra nonVat partnerMenuItemId outOfStock isOptionSoldOut name{...MultiLanguageFields}description{...MultiLanguageFields}deliveryAvailable selfPickupAvailable offlineAvailable price{...PriceFields}selfPickupPrice{...PriceFields}offlinePrice{...PriceFields}image{...ImageFields}photo:image{...ImageFields}appliedSelfMenuPromotion{...SelfMenuPromotionResponse}incomingSelfMenuPromotion{...SelfMenuPromotionResponse}multiChannels{id name type channelPrice active}unit{unitId name{...MultiLanguageFields}}}';
/**
 * The form of a single item. It already has the properties with their values and the unit, so
 * operations that select those again get them once. Unlike the list form it lacks `restaurantId`
 * and `color`. The applied promotion has prices for delivery and pickup, the coming one just a
 * single price.
 */
export const CoreMenuItemFieldsFragmentDoc = 'fragment CoreMenuItemFields on MenuItem{id gid:id name{primary thai english}isOptionSoldOut description{primary thai english}deliveryAvailable selfPickupAvailable offlineAvailable price{exact}selfPickupPrice{exact}offlinePrice{exact}recommended deliveryAllow properties{...CoreMenuPropertyFields values{...CoreMenuPropertyValueFields}}image{id smallUrl thumbnailUrl largeUrl}photo:image{id smallUrl thumbnailUrl largeUrl}menuGroupIds forbidOmxChange availableStatus:menuStatus appliedSelfMenuPromotion{id delivery{discountPrice originalPrice}selfPickup{discountPrice originalPrice}discountPrice discountType discountAmount startDate endDate noExpired enable quota limitPerUser limitPerOrder}incomingSelfMenuPromotion{id discountPrice discountType discountAmount startDate endDate noExpired enable quota limitPerUser limitPerOrder}hideFromKelvra partnerMenuItemId nonVat outOfStock unit{abbrName{primary thai english}name{primary thai english}unitCount unitId unitSize}refKey descriptionAutoTranslate{english}nameAutoTranslate{english}}';
/**
 * The same fields that `CoreMenuItemFields` lists for the unit, so spreading both adds nothing to
 * the result.
 */
export const MenuItemUnitFieldsFragmentDoc = 'fragment MenuItemUnitFields on MenuItemUnit{unitId name{...MultiLanguageFields}abbrName{...MultiLanguageFields}unitCount unitSize}';
/**
 * `gid` repeats the id, for code that expects that name. The three selling fields belong together:
 * the start and end matter only if `useSellingTime` is set.
 */
export const CoreGroupFieldsFragmentDoc = 'fragment CoreGroupFields on MenuGroup{id gid:id name{primary thai english}nameAutoTranslate{english}recommended useSellingTime startSellingTime endSellingTime forbidOmxAddItem numberOfItems}';
/**
 * `key` is an alias for `code`, so both hold the same value. The values of a property aren't
 * included, and an operation that needs them selects them beside this fragment.
 */
export const CoreMenuPropertyFieldsFragmentDoc = 'fragment CoreMenuPropertyFields on MenuProperty{id gid:id code key:code name{...MultiLanguageFields}nameAutoTranslate{english}type min max forbidOmxChange initialMenuPropertyId}';
/**
 * Each value has a price for delivery, for eating in or offline sale, and for pickup. `outOfStock`
 * and `status` are separate, so both have to be looked at.
 */
export const CoreMenuPropertyValueFieldsFragmentDoc = 'fragment CoreMenuPropertyValueFields on MenuPropertyValue{id gid:id code key:code name{...MultiLanguageFields}additionalPrice offlinePrice selfPickupPrice outOfStock status nameAutoTranslate{english}}';
/**
 * The same aliases and prices as above for another type. It lacks `nameAutoTranslate`, so a merge
 * has to keep the translation that is already loaded.
 */
export const MenuPropertyValueDtoFieldsFragmentDoc = 'fragment MenuPropertyValueDTOFields on PropertyValueDTO{id gid:id code key:code name{...MultiLanguageFields}additionalPrice offlinePrice selfPickupPrice outOfStock status}';
/**
 * The price of one item in one channel, together with the channel's name, so an item can be shown
 * without loading its channels.
 */
export const CoreMultiChannelInMenuItemFragmentDoc = 'fragment CoreMultiChannelInMenuItem on MultiChannelMenuItemWithChannelDetail{id channelPrice active type name}';
/**
 * Lists the fields of the picture itself and doesn't spread `ImageFields`, so a change there has
 * no effect here.
 */
export const CoreMultiChannelFieldsFragmentDoc = 'fragment CoreMultiChannelFields on MultiChannel{id restaurantId name delivery takeAway type image{id largeUrl smallUrl thumbnailUrl contentUrl description width height}numberOfItems}';
/**
 * The fields above without the picture and the number of items.
 */
export const MultiChannelWithoutMenuFragmentDoc = 'fragment MultiChannelWithoutMenu on MultiChannel{id restaurantId name delivery takeAway type}';
/**
 * An entry has two parts: `channel` holds the price and state in this channel, `menu` the item
 * with its normal prices.
 */
export const CoreMenuItemInMultiChannelFragmentDoc = 'fragment CoreMenuItemInMultiChannel on MultiChannelMenu{channel{menuId channelPrice active}menu{id name{primary thai english}offlinePrice{exact}price{exact}image{id smallUrl thumbnailUrl largeUrl}}}';
/**
 * Contains the complete item, so this fragment leads to `CoreMenuItemFields` and from there to
 * three more.
 */
export const ComboItemsWithGroupFragmentDoc = 'fragment comboItemsWithGroup on ComboItemsWithGroup{groupId groupName{primary thai english}recommended seq menuItem{...CoreMenuItemFields}}';
/**
 * The name already ends in Fragment, which is why the constant has the word twice. The spread uses
 * the single form.
 */
export const AvailablePartnerFragmentFragmentDoc = 'fragment availablePartnerFragment on Partner{id name bannerLink bannerImage{id largeUrl smallUrl thumbnailUrl}}';
/**
 * `id` is that of the partner's entry. The item of the restaurant is in `menuItem.id`, which is
 * another id.
 */
export const MenuItemPartnerFragmentFragmentDoc = 'fragment menuItemPartnerFragment on MenuItemByPartner{id partnerId name{primary thai english}menuItem{id}image{id largeUrl smallUrl thumbnailUrl}}';
/**
 * Has the same name as its type. With `unlimitedQuota` set, `quota` and `availableQuota` set no
 * limit; with `noExpired`, the same goes for `endDate`.
 */
export const SelfMenuPromotionResponseFragmentDoc = 'fragment SelfMenuPromotionResponse on SelfMenuPromotionResponse{id used unlimitedQuota delivery{discountPrice originalPrice}selfPickup{discountPrice originalPrice}limitPerUser limitPerOrder menuItemGlobalId discountPrice title description photoId originalPrice refKey availableQuota status itemRefKey noExpired restaurantId discountType discountAmount startDate endDate enable active quota}';
/**
 * `discountType` tells which of the amounts applies, the fixed or the percentage one. The quota
 * has limits in total, for a day and for a user. `isEditable` comes from the server, so the app
 * need not work it out.
 */
export const MinimumPurchasePromotionFragmentFragmentDoc = 'fragment minimumPurchasePromotionFragment on MinimumPurchasePromotion{promotionId title{th en}promotionType status info{discount discountType minimumAmount percentageAmount maxDiscount}quota{maxQuota maxDailyQuota maxUserQuota usedQuota}date{startDate endDate daysOfWeek timePeriods{begin end}}subsidies{source amount}isNoExpired isEditable}';
/**
 * Delivery, pickup and offline have the same four fields, beginning with whether the promotion is
 * sold there. `claim` counts against `quota`.
 */
export const RoamlyPromotionFragmentFragmentDoc = 'fragment roamlyPromotionFragment on RoamlyPromotion{id title detail quota claim startDate endDate discountPrice createdBy published limitPerUser limitPerOrder creationTime fullPrice activeAfter photo{largeUrl smallUrl}information{id partnerCode url restaurantInternalId}promotionType status unitPrice delivery{salesChannelAvailable discountPrice fullPrice unitPrice}selfPickup{salesChannelAvailable discountPrice fullPrice unitPrice}offline{salesChannelAvailable discountPrice fullPrice unitPrice}}';
/**
 * For reading the settings. It has the QR code, which the fragment for the update doesn't.
 */
export const CrmSettingFieldsFragmentDoc = 'fragment CRMSettingFields on MyCrmSetting{bahtToPointRatio welcomeBonus crmFeatured qrcode cover{...ImageFields}}';
/**
 * For the answer to an update, whose type differs. A merge has to keep the QR code of the loaded
 * settings.
 */
export const UpdateCrmSettingFieldsFragmentDoc = 'fragment UpdateCRMSettingFields on UpdateCrmSettingResponse{bahtToPointRatio welcomeBonus crmFeatured cover{...ImageFields}}';
/**
 * A single field, but still a fragment, since the type of the answer is another one than above.
 */
export const UpdateCrmFeaturedFieldsFragmentDoc = 'fragment UpdateCRMFeaturedFields on UpdateCrmFeaturedResponse{crmFeatured}';
/**
 * Used for one card, for the list and after points are earned or redeemed, so the card has the
 * same form in all of them. The phone number is an object, so the text of it is in
 * `phoneNumber.number`.
 */
export const CrmCardFieldsFragmentDoc = 'fragment CRMCardFields on CrmCard{gid phoneNumber{number}businessId point creationTime member{phoneNumber{number}name email gender birthDate creationTime}totalEarnPoint totalBurnPoint latestVisitTime}';
/**
 * An entry has the points and the kind of change, which tells how to read the number. The `id`
 * serves to tell entries of different pages apart.
 */
export const CrmPointHistoryFieldsFragmentDoc = 'fragment CrmPointHistoryFields on CrmPointHistory{pointHistoryType point creationTime pointHistoryType id}';
/**
 * `topRedeemItem` is an object with the list in `entities`, in which `seq` gives the rank.
 */
export const GetCrmReportFieldsFragmentDoc = 'fragment GetCRMReportFields on MyCrmReport{remainingPoint redeemedPoint topRedeemItem{entities{seq name amount}}}';
/**
 * Has several times, one for each step a deal can go through, so which of them are filled depends
 * on `orderState`. The code of a partner is in an object of its own and has its own `code`,
 * besides that of the deal.
 */
export const DealDetailsFragmentDoc = 'fragment dealDetails on MyDeal{businessId businessName businessBranch orderId dealTitle couponId paymentMethod orderState creationTime price dealId code redemptionTime expirationTime refundTime displayTime gpPercent gpPrice gpVat merchandisePrice merchandiseVat vatPercent revenue voucherPartnerCode{dealGid gid code qrCodeUrl state policyText}}';
/**
 * The totals of one state and the same numbers for each coupon in `coupons`, so a table can show
 * the sum without adding up.
 */
export const DealStatisticFieldsFragmentDoc = 'fragment dealStatisticFields on DealStatistic{state price revenue numberOfCoupons coupons{title price numberOfCoupons gpPercent gpPrice gpVat revenue vatPercent}}';
/**
 * The fields are in snake case and stay so in the result. Each document has its own reason for a
 * rejection, so several can be wrong at once.
 */
export const GpContractFieldFragmentDoc = 'fragment gpContractField on ErpContract{state public_id state_name title contract_number reject_reasons{passport_copy_rejected_reason bank_account_copy_rejected_reason pp_20_copy_rejected_reason company_confirmation_copy_rejected_reason signature_rejected_reason}resubmit_url queue_key contract_submission_time customer_type download_url type}';
/**
 * Just the id, because `pendingCampaigns` needs no more of a campaign beside its `consentKey`.
 */
export const PendingCampaignFragmentDoc = 'fragment PendingCampaign on ParentCampaign{id}';
/**
 * Registration and campaign have separate start and end times, which must not be mixed up: the
 * first pair limits when a business may join.
 */
export const ParentCampaignFragmentDoc = 'fragment ParentCampaign on ParentCampaign{id name key detail thumbnailImageUrl bannerImageUrl regisStartTime regisEndTime campaignStartTime campaignEndTime}';
/**
 * Repeats the fields above, since that fragment is for another type, and adds the description and
 * the icon of the recommendation. A new field for campaigns has to be added to both.
 */
export const RecommendedParentCampaignFragmentDoc = 'fragment RecommendedParentCampaign on RecommendedParentCampaign{id name key detail thumbnailImageUrl bannerImageUrl regisStartTime regisEndTime campaignStartTime campaignEndTime recommendDescription iconName}';
/**
 * Used for the inbox, the categories and the popup. `popupKey` and `deletionTime` allow the app to
 * tell which popups still have to appear.
 */
export const AnnouncementFieldsFragmentDoc = 'fragment AnnouncementFields on InboxMessageDTO{deletionTime popupKey softDeleted id read mid lock title subtitle description templateKey highPriority category createdTime image campaignId}';
/**
 * Shared by the updates of the settings, so each of them returns the same fields. The time of a
 * deletion request is missing here.
 */
export const UpdateUserSettingsFieldsFragmentDoc = 'fragment updateUserSettingsFields on UserSettings{id name email phoneNumber{number}testingMode subscribeMonthlyReport subscribeWeeklyReport acceptDailyBalanceReport emailVerifiedTime shouldChangePassword orderNotificationSound}';
/**
 * For items with options. Their additional price is called `unitPrice` here and `additionalPrice`
 * in a promotion, so the two need different code.
 */
export const StructureOrderItemFieldsFragmentDoc = 'fragment StructureOrderItemFields on StructureOrderItem{menuItemId name quantity unitPrice memo memoOriginal memoTranslated basePrice options{name displayName values{name displayName unitPrice gid}}selfMenuPromotionId selfMenuPromotionGid menuItemGid originalPrice totalOriginalPrice totalPrice groupName groupStatus}';
/**
 * Has neither a quantity nor an id. Its price is called `price`, not `unitPrice` as for the other
 * kinds of items.
 */
export const AdditionalItemFieldsFragmentDoc = 'fragment AdditionalItemFields on AdditionalItemDTO{name price groupName groupStatus note}';
/**
 * `hasOption` tells whether `options` has to be shown. The memo comes three times: as it is, as
 * written and translated.
 */
export const PromotionItemFieldsFragmentDoc = 'fragment PromotionItemFields on PromotionItemDTO{name quantity unitPrice promotionId memo memoOriginal memoTranslated originalPrice totalOriginalPrice totalPrice groupName groupStatus reservedQuotaQuantity hasOption options{id name values{id name additionalPrice}}usageId}';
/**
 * For lists: the items have just their names, and the customer too. It still has the times and
 * flags by which a list is sorted and marked, such as `new`, `paid` and `updatePending`.
 */
export const ShortOnlineOrderDetailFieldsFragmentDoc = 'fragment ShortOnlineOrderDetailFields on FoodOrderDTO2{id orderType orderStatus orderId orderPlacedTime acceptedTime orderReadyToPickUpTime revenueRecognitionTime bankTransferConfirmTime driverArrivedTime business{id branch{primary}}customerType customerTotalPrice totalPrice pendingOrders totalOrders customer{name}items{name}promotionItems{name}structuredOrderItems{name}latestAddedItems{name}latestStructuredOrderItems{name}governmentCampaign{campaignType customerConfirmTime restaurantConfirmTime}new paid updatePending tableLabel deliveryMode options{isFirstTimePlaceOrderRestaurant}}';
/**
 * For plain items, without options; those with options come as structured items. The two prices
 * with `original` are from before a discount.
 */
export const FoodOrderItemFieldsFragmentDoc = 'fragment FoodOrderItemFields on FoodOrderItem{name quantity menuItemId menuItemGid memo memoOriginal memoTranslated unitPrice originalPrice totalPrice totalOriginalPrice selfMenuPromotionId selfMenuPromotionGid groupName groupStatus}';
/**
 * The complete order. It spreads four fragments, and those for plain and structured items three
 * times each: for the current, the oldest and the latest items. `withFragments` still adds each
 * definition once. Items exist in parallel as `items` and `structuredOrderItems`, so a total must
 * not add up both. `coupon` is a single one, while `coupons` is a list that also has the category
 * and the amount.
 */
export const OnlineOrderDetailFieldsFragmentDoc = 'fragment OnlineOrderDetailFields on FoodOrderDTO2{id restaurantId orderStatus customer{id name phoneNumber}orderId items{...FoodOrderItemFields}structuredOrderItems{...StructureOrderItemFields}additionalItems{...AdditionalItemFields}promotionItems{...PromotionItemFields}qxQueueNo driver{name phoneNumber profilePicture}acceptedBy acceptedTime subtotalPrice totalPrice roundingAmount vatAmount serviceChargeAmount vatPercentage serviceChargePercentage createdTime read paid orderType vatType cashCouponSettlementType coupon{factor sourceOfFund code title{th en}minimumPurchase maximumDiscount discountPosition cashAdvancement subsidies{amount subsidyAmount type}firstTimePlaceIdOrder}coupons{type factor sourceOfFund code title{th en}minimumPurchase maximumDiscount discountPosition cashAdvancement subsidies{amount subsidyAmount type}firstTimePlaceIdOrder category applied discountAmount}couponApplied couponDiscount governmentCampaign{campaignType refId transactionRefId customerConfirmTime restaurantConfirmTime cancellationTime orderConfirmTime}claimedDetail{amount reason requestedTime}deliveryInformation{streetAddress subDistrict district city province country zipCode coordinate{latitude longitude}}options{halfHalfEnabled autoAcceptType customerPreferredLang isFirstTimePlaceOrderRestaurant}revenueRecognitionState updatedTime orderPlacedTime driverConfirmedTime revenueRecognitionTime cancellationReadTime epaymentStatus rejectReason rejectDescription orderSource revenueAmount epaymentRevenueAmount customerTotalPrice new updatePending customerType claimed selfDeliveryDriverFee bankTransferConfirmTime bankTransfer{confirmTime slipPath temporarySlipImageURL}distanceInMeters pendingOrders totalOrders tableLabel restaurantDiscount isPromotionApplied restaurantPromotionDiscount minimumPurchasePromotions{promotionId title type applied info{discount minimumAmount discountPercentage}subsidies{type amount}displayTitle{th en}}restaurantType adsInfo{adId}isAdOrder oldestItems{...FoodOrderItemFields}oldestStructuredOrderItems{...StructureOrderItemFields}latestAddedItems{...FoodOrderItemFields}latestStructuredOrderItems{...StructureOrderItemFields}subTotalWithVAT payment{method epayment}voucherPartnerCode{code qrCodeUrl policyText}business{id branch{primary thai english}}orderCancellationTime driverArrivedTime appPlatform paymentMethodRevenueReceived{primary thai english}orderReadyToPickUpTime orderReadyToPickUpUntilTime deliveryMode}';
/**
 * The longest of the fragments, shared by `getBusiness` and `getBusinesses`, so a business has the
 * same form from both. It spreads no others and writes out each name and picture. Some facts stand
 * in two places, for example `menuApproved` at the top and in `dpqInformation`, so code should
 * always read the same one. Bank account and billing data are included, and therefore come with
 * every business in a list.
 */
export const CoreBusinessFieldsFragmentDoc = 'fragment CoreBusinessFields on Business{id mxEnabled posEnabled namespace{id name}posSubscription{eligible retention}dpqInformation{menuApproved pickupInformation{available}dineInInformation{available}notificationSettings{continuousVoiceNotificationEnabled}suggestBasketSizes maxGoodsValue}businessInformation{id checker publicId uiMode name{primary thai english}nameAutoTranslate{english}chain{name{primary thai english}externalId}highlightPicture{id largeUrl smallUrl thumbUrl width height}contact{address{streetAddress hint zipcode region{id type name{primary thai english}}coordinate{latitude longitude}subDistrict{id type name{primary thai english}}district{id type name{primary thai english}}city{id type name{primary thai english}}}email phoneNumbers{number}homepage facebookHomepage corvi instagram}categories{main{id name{primary thai english}seq count}all{id name{primary thai english}seq count}}deliveryCartSize{cash tvw}branch{primary thai english}branchAutoTranslate{english}owner{id name email}workingHours{day from to}deliveryHours{day from to}gallery{defaultPhoto{id largeUrl smallUrl thumbUrl width height}logo{id largeUrl smallUrl thumbUrl width height}manualDefault}kelvraUrl roamlyUrl priceRange wifi creditCardAccepted goodForGroups goodForKids bookable petFriendly musicVenues hotelRestaurant servedAlcohols parking numberOfSeats ownerMessage information vat serviceCharge inServiceRegion inOpenSoonServiceRegion tags temporaryCloseStartDate temporaryCloseEndDate grossProfitInformation{enabled deductionRatio mode}deliveryDisallowed selfDelivery{enabled corviOAId deliveryPricePolicyText paymentChannels{id type bankCode accountOwner accountNumber}}eco rankBadge tier}businessAttributes{governmentMerchantAppEnabled governmentHalfHalfEnabled governmentYcydEnabled}restaurantSetting{setting{serviceCharge vat vatType roundingType customRoleEnabled inventoryEnabled inventorySendEmail inventoryEmails inventorySendTime}minimumPurchasePromotionEnabled}showTodayOrder onboardingSuccess cashCollection menuApproved squarePhoto{id largeUrl smallUrl thumbnailUrl contentUrl description width height}deliveryStatus{forceClose forceOpen allowedToPlaceOrder forceStatusEndAt}businessSetting{autoOpenCloseDelivery manualOpen showPopupManualOpen governmentCampaignSettings{registrationUrl isSignupBannerEnabled}voiceNotificationNumber voiceNotificationNumber2 voiceNotificationNumber3 features autoAccept autoAcceptType cancelAfterAccept cancelAfterAcceptQuota cancelAfterAcceptDuration condiment}businessState{cancelAfterAcceptCount}billingInfo{id billingId active isValidated validatedDate validatedBy docDeliveryAddress customer{name phone position email}invoiceAddress{id name address phone email corviId taxId branch jobPosition customerType}bankAccount{id name accountNumber branch bankName bankIdCode branchCode}timestamp payoutPolicy}menuAvailable barcodeServiceAvailability}';

/** By the names of the operations. */
export const operations = {
  uploadActivityLog: UploadActivityLogDocument,
  captureError: CaptureErrorDocument,
  getInternalOmxConfig: GetInternalOmxConfigDocument,
  pendingCampaigns: PendingCampaignsDocument,
  parentCampaigns: ParentCampaignsDocument,
  parentCampaign: ParentCampaignDocument,
  myApprovedCampaigns: MyApprovedCampaignsDocument,
  getHighlightedParentCampaign: GetHighlightedParentCampaignDocument,
  reportCampaignList: ReportCampaignListDocument,
  recommendedCampaigns: RecommendedCampaignsDocument,
  myRegisteredCampaigns: MyRegisteredCampaignsDocument,
  campaignRegister: CampaignRegisterDocument,
  acceptCampaignTerms: AcceptCampaignTermsDocument,
  campaignTerms: CampaignTermsDocument,
  declineCampaignTerms: DeclineCampaignTermsDocument,
  getCRMSetting: GetCrmSettingDocument,
  crmSettingUpdate: CrmSettingUpdateDocument,
  crmFeaturedUpdate: CrmFeaturedUpdateDocument,
  getCrmCard: GetCrmCardDocument,
  crmPointEarn: CrmPointEarnDocument,
  crmPointRedemptionCodeWithPhone: CrmPointRedemptionCodeWithPhoneDocument,
  getCrmCardHistory: GetCrmCardHistoryDocument,
  getCRMCards: GetCrmCardsDocument,
  getCRMReport: GetCrmReportDocument,
  getDealHistory: GetDealHistoryDocument,
  getDealStatistic: GetDealStatisticDocument,
  getDealDetail: GetDealDetailDocument,
  redeemDeal: RedeemDealDocument,
  getSalesByPaymentMethod: GetSalesByPaymentMethodDocument,
  shouldShowMarketplace: ShouldShowMarketplaceDocument,
  merchantPerformance: MerchantPerformanceDocument,
  getMerchantPerformance: GetMerchantPerformanceDocument,
  getActivePenalty: GetActivePenaltyDocument,
  getPenaltyWarnings: GetPenaltyWarningsDocument,
  getTranslation: GetTranslationDocument,
  getDefaultPhoto: GetDefaultPhotoDocument,
  getMultiChannel: GetMultiChannelDocument,
  getMultiChannelById: GetMultiChannelByIdDocument,
  multiChannelCreate: MultiChannelCreateDocument,
  multiChannelUpdate: MultiChannelUpdateDocument,
  deleteMultiChannel: DeleteMultiChannelDocument,
  menuOfMultiChannelUpdate: MenuOfMultiChannelUpdateDocument,
  getAllMultiChannelWithoutMenu: GetAllMultiChannelWithoutMenuDocument,
  getMultiChannelWithoutMenu: GetMultiChannelWithoutMenuDocument,
  getMenuGroups: GetMenuGroupsDocument,
  menuItemCreate: MenuItemCreateDocument,
  menuItemUpdate: MenuItemUpdateDocument,
  getMenuItemsByGroupId: GetMenuItemsByGroupIdDocument,
  getMenuItemById: GetMenuItemByIdDocument,
  menuGroupDelete: MenuGroupDeleteDocument,
  menugroupCreate: MenugroupCreateDocument,
  menugroupUpdate: MenugroupUpdateDocument,
  menuGroupUpdateAll: MenuGroupUpdateAllDocument,
  menuItemSeqInMenuGroupUpdate: MenuItemSeqInMenuGroupUpdateDocument,
  menuItemsCreate: MenuItemsCreateDocument,
  getMenuItemsUncategory: GetMenuItemsUncategoryDocument,
  getMenuUnit: GetMenuUnitDocument,
  menuItemUpdateStatus: MenuItemUpdateStatusDocument,
  menuItemDelete: MenuItemDeleteDocument,
  menuItemWithSelfMenuPromotionCreate: MenuItemWithSelfMenuPromotionCreateDocument,
  menuItemWithSelfMenuPromotionUpdate: MenuItemWithSelfMenuPromotionUpdateDocument,
  menuApproveUpdate: MenuApproveUpdateDocument,
  getPopularItems: GetPopularItemsDocument,
  menuItemCreateV2: MenuItemCreateV2Document,
  menuItemUpdateV2: MenuItemUpdateV2Document,
  menuItemsCreateV2: MenuItemsCreateV2Document,
  menuItemUpdateStatusV2: MenuItemUpdateStatusV2Document,
  menuItemWithSelfMenuPromotionCreateV2: MenuItemWithSelfMenuPromotionCreateV2Document,
  menuItemWithSelfMenuPromotionUpdateV2: MenuItemWithSelfMenuPromotionUpdateV2Document,
  isMenuItemCountExceeding: IsMenuItemCountExceedingDocument,
  getMenuProperties: GetMenuPropertiesDocument,
  menuPropertyCreate: MenuPropertyCreateDocument,
  menuPropertyUpdate: MenuPropertyUpdateDocument,
  menuPropertyDelete: MenuPropertyDeleteDocument,
  getMenuPropertyById: GetMenuPropertyByIdDocument,
  menuItemInPropertyDelete: MenuItemInPropertyDeleteDocument,
  menuItemInPropertyUpdate: MenuItemInPropertyUpdateDocument,
  menuPropertyValueSetStockAvailabilities: MenuPropertyValueSetStockAvailabilitiesDocument,
  menuPropertyValueSetStatus: MenuPropertyValueSetStatusDocument,
  updateSelectAllMenuInGroup: UpdateSelectAllMenuInGroupDocument,
  getMenuStatistic: GetMenuStatisticDocument,
  getSearchMenuItems: GetSearchMenuItemsDocument,
  getMenuItems: GetMenuItemsDocument,
  getAvailablePartners: GetAvailablePartnersDocument,
  getItemsByPartnerId: GetItemsByPartnerIdDocument,
  getPartnerMenuItemWithGroup: GetPartnerMenuItemWithGroupDocument,
  sendDateRangeSummaryReport: SendDateRangeSummaryReportDocument,
  userAcceptDailyBalanceReportUpdate: UserAcceptDailyBalanceReportUpdateDocument,
  userSubscribeWeeklyReportUpdate: UserSubscribeWeeklyReportUpdateDocument,
  userSubscribeMonthlyReportUpdate: UserSubscribeMonthlyReportUpdateDocument,
  activeCredits: ActiveCreditsDocument,
  adStatus: AdStatusDocument,
  bnplFormOffer: BnplFormOfferDocument,
  getCoLendingCandidate: GetCoLendingCandidateDocument,
  findOutstandingBalanceByBusinessID: FindOutstandingBalanceByBusinessIdDocument,
  GetLoanFinanceInfo: GetLoanFinanceInfoDocument,
  getShouldShowCashLoan: GetShouldShowCashLoanDocument,
  loanBorrowerCandidateV2: LoanBorrowerCandidateV2Document,
  createCorviBKConsent: CreateCorviBkConsentDocument,
  getLoanQtOverdueOffer: GetLoanQtOverdueOfferDocument,
  getLoanHistoryOverdue: GetLoanHistoryOverdueDocument,
  getDigitalWalletStatus: GetDigitalWalletStatusDocument,
  getAllEpaymentStatus: GetAllEpaymentStatusDocument,
  restaurantOnboardingUpdate: RestaurantOnboardingUpdateDocument,
  getRegionAddress: GetRegionAddressDocument,
  getGPContractVersion: GetGpContractVersionDocument,
  gpContracts: GpContractsDocument,
  getBusinessChecklist: GetBusinessChecklistDocument,
  getPosContract: GetPosContractDocument,
  getPosSubscriptionRegistration: GetPosSubscriptionRegistrationDocument,
  getPosSubscriptionStatus: GetPosSubscriptionStatusDocument,
  MyPreChat: MyPreChatDocument,
  getMyPreChatReportClaim: GetMyPreChatReportClaimDocument,
  searchOrdersByShortId: SearchOrdersByShortIdDocument,
  orderNotificationSoundUpdate: OrderNotificationSoundUpdateDocument,
  getComplainDetail: GetComplainDetailDocument,
  getComplains: GetComplainsDocument,
  getOrdersForSupport: GetOrdersForSupportDocument,
  enrollDevice: EnrollDeviceDocument,
  getNotificationSound: GetNotificationSoundDocument,
  updateNotificationSound: UpdateNotificationSoundDocument,
  getNotReadyToPickUpOrders: GetNotReadyToPickUpOrdersDocument,
  getOnlineOrderDetailById: GetOnlineOrderDetailByIdDocument,
  updateFoodOrderItem: UpdateFoodOrderItemDocument,
  orderStatusChangedTime: OrderStatusChangedTimeDocument,
  getReadyToPickupOnlineOrderDetailById: GetReadyToPickupOnlineOrderDetailByIdDocument,
  updateFoodOrderItemV2: UpdateFoodOrderItemV2Document,
  getRTPBarcode: GetRtpBarcodeDocument,
  getOrderHistory: GetOrderHistoryDocument,
  getOrderStatistics: GetOrderStatisticsDocument,
  cancelledOrderMarkAsRead: CancelledOrderMarkAsReadDocument,
  getOrderCompensation: GetOrderCompensationDocument,
  getOrdersByIds: GetOrdersByIdsDocument,
  editOrderSummary: EditOrderSummaryDocument,
  getOrderCount: GetOrderCountDocument,
  recentOrders: RecentOrdersDocument,
  getOrderList: GetOrderListDocument,
  orderMarkAsRead: OrderMarkAsReadDocument,
  dineInOrderAcceptAddItems: DineInOrderAcceptAddItemsDocument,
  forceFinishCKOrder: ForceFinishCkOrderDocument,
  orderStatusMarkInProgress: OrderStatusMarkInProgressDocument,
  orderStatusMarkReadyToPickUp: OrderStatusMarkReadyToPickUpDocument,
  orderStatusMarkFinish: OrderStatusMarkFinishDocument,
  orderStatusMarkCanceledOwner: OrderStatusMarkCanceledOwnerDocument,
  createTestOrder: CreateTestOrderDocument,
  orderStatusMarkCanceledOwnerV2: OrderStatusMarkCanceledOwnerV2Document,
  orderStatusMarkFinishV2: OrderStatusMarkFinishV2Document,
  orderStatusMarkReadyToPickUpV2: OrderStatusMarkReadyToPickUpV2Document,
  orderStatusMarkInProgressV2: OrderStatusMarkInProgressV2Document,
  orderMarkAsPrint: OrderMarkAsPrintDocument,
  getUserConsents: GetUserConsentsDocument,
  acceptConsent: AcceptConsentDocument,
  verifyUserCode: VerifyUserCodeDocument,
  getUserConnection: GetUserConnectionDocument,
  getUserDeletionPolicy: GetUserDeletionPolicyDocument,
  requestDeleteUserByOTP: RequestDeleteUserByOtpDocument,
  userDeletionWithPassword: UserDeletionWithPasswordDocument,
  validateDeleteUserByOTP: ValidateDeleteUserByOtpDocument,
  getUserSettings: GetUserSettingsDocument,
  userAccountUpdate: UserAccountUpdateDocument,
  userTestingModeUpdate: UserTestingModeUpdateDocument,
  userSettingPhoneNumberUpdate: UserSettingPhoneNumberUpdateDocument,
  userChangeEmail: UserChangeEmailDocument,
  userChangePassword: UserChangePasswordDocument,
  getConsentPDPAAgreement: GetConsentPdpaAgreementDocument,
  getUserConsentPDPA: GetUserConsentPdpaDocument,
  createUserConsentPDPA: CreateUserConsentPdpaDocument,
  permissionGroups: PermissionGroupsDocument,
  namespaceQuery: NamespaceQueryDocument,
  getBusinessesByNamespaceId: GetBusinessesByNamespaceIdDocument,
  loadAllBusinessQuery: LoadAllBusinessQueryDocument,
  employeeQuery: EmployeeQueryDocument,
  pendingEmployeesQuery: PendingEmployeesQueryDocument,
  updateBusiness: UpdateBusinessDocument,
  addEmployeeBusiness: AddEmployeeBusinessDocument,
  removeEmployeeBusiness: RemoveEmployeeBusinessDocument,
  employeeInvite: EmployeeInviteDocument,
  removeEmployee: RemoveEmployeeDocument,
  namespaceRolesQuery: NamespaceRolesQueryDocument,
  editNamespaceName: EditNamespaceNameDocument,
  reinviteEmployee: ReinviteEmployeeDocument,
  randomPin: RandomPinDocument,
  employeeCheckPin: EmployeeCheckPinDocument,
  loadAllPOSBusinessQuery: LoadAllPosBusinessQueryDocument,
  updateEmployeePin: UpdateEmployeePinDocument,
  roleCreate: RoleCreateDocument,
  roleUpdate: RoleUpdateDocument,
  roleDelete: RoleDeleteDocument,
  getPermissionsInNamespaces: GetPermissionsInNamespacesDocument,
  employeeLeave: EmployeeLeaveDocument,
  permissionNamespace: PermissionNamespaceDocument,
  getCSatSurvey: GetCSatSurveyDocument,
  recordCSATAnswers: RecordCsatAnswersDocument,
  getInsightAlert: GetInsightAlertDocument,
  getNoticePopup: GetNoticePopupDocument,
  recordPopupAction: RecordPopupActionDocument,
  getPartnerComboPromotionConfig: GetPartnerComboPromotionConfigDocument,
  getMinimumPurchasePromotion: GetMinimumPurchasePromotionDocument,
  getNumberOfMinimumPurchasePromotion: GetNumberOfMinimumPurchasePromotionDocument,
  minimumPurchasePromotionsCreate: MinimumPurchasePromotionsCreateDocument,
  minimumPurchasePromotionsUpdateStatus: MinimumPurchasePromotionsUpdateStatusDocument,
  minimumPurchasePromotionsUpdate: MinimumPurchasePromotionsUpdateDocument,
  getRoamlyPromotions: GetRoamlyPromotionsDocument,
  setRoamlyPromotionOutOfStock: SetRoamlyPromotionOutOfStockDocument,
  createSelfPromotion: CreateSelfPromotionDocument,
  updateSelfPromotion: UpdateSelfPromotionDocument,
  updateSelfPromotionStatus: UpdateSelfPromotionStatusDocument,
  deleteSelfPromotion: DeleteSelfPromotionDocument,
  menuItemCreateComboPromotion: MenuItemCreateComboPromotionDocument,
  getRoamlyPromotionOptions: GetRoamlyPromotionOptionsDocument,
  qxPromotionOptionUpdateStatusOutOfStock: QxPromotionOptionUpdateStatusOutOfStockDocument,
  updateSelfMenuPromotionStatus: UpdateSelfMenuPromotionStatusDocument,
  getBundleSuggestion: GetBundleSuggestionDocument,
  createBundlePromotion: CreateBundlePromotionDocument,
  createBundleFromInitialMenus: CreateBundleFromInitialMenusDocument,
  businessUpdate: BusinessUpdateDocument,
  removeDeliveryStatus: RemoveDeliveryStatusDocument,
  getRestaurantDeliveryDisallowedReason: GetRestaurantDeliveryDisallowedReasonDocument,
  getRestaurntSuggestionPhoto: GetRestaurntSuggestionPhotoDocument,
  getPromote: GetPromoteDocument,
  getFrames: GetFramesDocument,
  uploadPhoto: UploadPhotoDocument,
  getDPQInFormation: GetDpqInFormationDocument,
  updateDPQInformation: UpdateDpqInformationDocument,
  getBusinessCategories: GetBusinessCategoriesDocument,
  getBusiness: GetBusinessDocument,
  getBusinesses: GetBusinessesDocument,
  restaurantSettingUpdate: RestaurantSettingUpdateDocument,
  businessSettingUpdate: BusinessSettingUpdateDocument,
  restaurantInformationUpdate: RestaurantInformationUpdateDocument,
  getAnnouncement: GetAnnouncementDocument,
  getAnnouncementCategoryCount: GetAnnouncementCategoryCountDocument,
  getUnreadAnnouncement: GetUnreadAnnouncementDocument,
  markAnnouncementAsRead: MarkAnnouncementAsReadDocument,
  getPopupAnnouncement: GetPopupAnnouncementDocument,
  getBusinessBanners: GetBusinessBannersDocument,
};

/**
 * `withFragments` looks up each name that follows three dots in a document. The keys are the names
 * inside the texts, not those of the constants, and upper and lower case count: `CRMCardFields` is
 * found, `CrmCardFields` isn't. A missing name is skipped without an error, which is what lets
 * `...on` pass, but it also means that a forgotten entry shows up only when the server gets a
 * spread without its definition. The map is the one value that `document.ts` needs from here; in
 * the other direction there is only a type, so the modules don't wait for each other while
 * loading.
 */
export const fragments: Record<string, string> = {
  LoadAllBusinessInNamespace: LoadAllBusinessInNamespaceFragmentDoc,
  BusinessListFieldsInNamespace: BusinessListFieldsInNamespaceFragmentDoc,
  Role: RoleFragmentDoc,
  ImageFields: ImageFieldsFragmentDoc,
  MultiLanguageFields: MultiLanguageFieldsFragmentDoc,
  KelvraMultiLanguageFields: KelvraMultiLanguageFieldsFragmentDoc,
  PriceFields: PriceFieldsFragmentDoc,
  regionDtoFields: RegionDtoFieldsFragmentDoc,
  photoFragment: PhotoFragmentFragmentDoc,
  CoreMenuItemFieldsInList: CoreMenuItemFieldsInListFragmentDoc,
  CoreMenuItemFields: CoreMenuItemFieldsFragmentDoc,
  MenuItemUnitFields: MenuItemUnitFieldsFragmentDoc,
  CoreGroupFields: CoreGroupFieldsFragmentDoc,
  CoreMenuPropertyFields: CoreMenuPropertyFieldsFragmentDoc,
  CoreMenuPropertyValueFields: CoreMenuPropertyValueFieldsFragmentDoc,
  MenuPropertyValueDTOFields: MenuPropertyValueDtoFieldsFragmentDoc,
  CoreMultiChannelInMenuItem: CoreMultiChannelInMenuItemFragmentDoc,
  CoreMultiChannelFields: CoreMultiChannelFieldsFragmentDoc,
  MultiChannelWithoutMenu: MultiChannelWithoutMenuFragmentDoc,
  CoreMenuItemInMultiChannel: CoreMenuItemInMultiChannelFragmentDoc,
  comboItemsWithGroup: ComboItemsWithGroupFragmentDoc,
  availablePartnerFragment: AvailablePartnerFragmentFragmentDoc,
  menuItemPartnerFragment: MenuItemPartnerFragmentFragmentDoc,
  SelfMenuPromotionResponse: SelfMenuPromotionResponseFragmentDoc,
  minimumPurchasePromotionFragment: MinimumPurchasePromotionFragmentFragmentDoc,
  roamlyPromotionFragment: RoamlyPromotionFragmentFragmentDoc,
  CRMSettingFields: CrmSettingFieldsFragmentDoc,
  UpdateCRMSettingFields: UpdateCrmSettingFieldsFragmentDoc,
  UpdateCRMFeaturedFields: UpdateCrmFeaturedFieldsFragmentDoc,
  CRMCardFields: CrmCardFieldsFragmentDoc,
  CrmPointHistoryFields: CrmPointHistoryFieldsFragmentDoc,
  GetCRMReportFields: GetCrmReportFieldsFragmentDoc,
  dealDetails: DealDetailsFragmentDoc,
  dealStatisticFields: DealStatisticFieldsFragmentDoc,
  gpContractField: GpContractFieldFragmentDoc,
  PendingCampaign: PendingCampaignFragmentDoc,
  ParentCampaign: ParentCampaignFragmentDoc,
  RecommendedParentCampaign: RecommendedParentCampaignFragmentDoc,
  AnnouncementFields: AnnouncementFieldsFragmentDoc,
  updateUserSettingsFields: UpdateUserSettingsFieldsFragmentDoc,
  StructureOrderItemFields: StructureOrderItemFieldsFragmentDoc,
  AdditionalItemFields: AdditionalItemFieldsFragmentDoc,
  PromotionItemFields: PromotionItemFieldsFragmentDoc,
  ShortOnlineOrderDetailFields: ShortOnlineOrderDetailFieldsFragmentDoc,
  FoodOrderItemFields: FoodOrderItemFieldsFragmentDoc,
  OnlineOrderDetailFields: OnlineOrderDetailFieldsFragmentDoc,
  CoreBusinessFields: CoreBusinessFieldsFragmentDoc,
};
