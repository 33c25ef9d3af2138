/*
 * Decides whether a shop can act on a campaign below its announcement, and carries out that
 * action. The hooks collect the campaign, its terms and the shop's relation to it, and
 * `getRegisterSection` turns them into the visible buttons and a `mode`. A press on the main
 * button runs `submit`, which accepts the terms before it registers the shop, then reloads the
 * lists and opens the result page. Only the tick and the finished state are kept locally. The rest
 * comes from hooks, so it can change between a press and the end of its requests.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useUserId} from '@/store/currentReaders';
import {isManagedShop} from '@/store/failIfShopChanges';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {actionsToast} from '@/ui/operations/toast';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Space} from '@/ui/tokens';

import {useAcceptCampaignTermsMutation, useRegisterCampaignMutation} from '../campaignApi';
import {campaignRegisterTracker} from '../campaignRegisterTracker';
import {useBusinessEligibleForCampaigns, useIsEligibleCampaign} from '../eligibility';
import {
  useApprovedCampaignRelation,
  useIsPendingTermsCampaign,
  useIsRegisteredCampaign,
  useParentCampaign,
} from '../oneCampaign';
import {actionsCampaign} from '../operations/campaign';
import {useCampaignTerms} from '../useCampaignTerms';
import {openCampaignSales, openCampaignTerms} from './campaignPages';
import {ReportFilledIcon} from './ReportFilledIcon';
import {getRegisterSection, RegisterSectionMode} from './registerSection';
import {TermsRow} from './TermsRow';

/** Where the section is shown. `ManageBranch`: in the popup on the home. */
export const CampaignDetailSource = {
  AnnouncementDetail: 'announcementDetail',
  ManageBranch: 'manageBranch',
} as const;
export type CampaignDetailSource = (typeof CampaignDetailSource)[keyof typeof CampaignDetailSource];

/**
 * `announcementId` is never used to load anything: it goes into the popup's tracking data and to
 * the result page as `sourceId`.
 */
type Props = {announcementId: string; campaignId: string; source: CampaignDetailSource};

/**
 * The three loads start together and nobody waits for them, so callers follow the progress through
 * the `isFetching` flag in the store.
 */
const loadLists = (): AppThunk => dispatch => {
  const {getPendingCampaigns, getParentCampaigns, getMyApprovedCampaigns} = actionsCampaign;
  for (const load of [getPendingCampaigns, getParentCampaigns, getMyApprovedCampaigns]) {
    fireAndForget(dispatch(load()));
  }
};

/** Lets a shop accept the terms of a campaign and register for it. Shown below its announcement. */
export default function CampaignRegister({announcementId, campaignId, source}: Props) {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const businessId = useRestaurantId();
  const areListsLoading = useAppSelector(state => state.campaign.isFetching);
  const {parentCampaign, isLoading: isCampaignLoading, error, load: reloadCampaign} = useParentCampaign(campaignId);
  const {isRegistered, isLoading: isRegistrationLoading} = useIsRegisteredCampaign(campaignId);
  // The key is undefined until the campaign has loaded. `useCampaignTerms` then sends no request
  // and returns no terms.
  const {campaignTerms, load: loadTerms} = useCampaignTerms(parentCampaign?.key);
  const isOffered = useIsEligibleCampaign(campaignId);
  // Two of the values are hooks called inside the argument. They have to stay unconditional, as
  // React needs the same order of hooks in each render.
  const {isRejoin, mode, canRegister, hasReport} = getRegisterSection({
    isOffered,
    isRegistered,
    isPendingTerms: useIsPendingTermsCampaign(campaignId),
    relation: useApprovedCampaignRelation(campaignId),
    regisEndTime: parentCampaign?.regisEndTime,
    terms: campaignTerms,
  });
  const [isTicked, setIsTicked] = useState(false);
  /** True after a registered shop has accepted new terms: nothing is left to do. */
  const [isDone, setIsDone] = useState(false);
  const [acceptTerms] = useAcceptCampaignTermsMutation();
  const [registerCampaign] = useRegisterCampaignMutation();

  // The home loads the lists of campaigns. After a deep link, they may be missing.
  const mayRegister = useBusinessEligibleForCampaigns();
  // Reads the latest `isOffered` without making it a dependency of the effect, so a later change
  // of it does not start the loads again.
  const loadMissingLists = useEffectEvent(() => {
    if (!isOffered) dispatch(loadLists());
  });
  // Runs on mount and when `mayRegister` changes, so a shop whose eligibility only becomes known
  // later still gets its lists.
  useEffect(() => {
    if (mayRegister) loadMissingLists();
  }, [mayRegister]);

  const announcement = {id: announcementId, category: 'CAMPAIGN_PROMOTION', campaignId};
  const isInPopup = source === CampaignDetailSource.ManageBranch;
  // At least one of the two flags is true: `All` sets both, `RegisterOnly` clears this one, and
  // `AcceptTermsOnly` clears the next.
  const mustAcceptTerms = mode !== RegisterSectionMode.RegisterOnly;
  const mustRegister = mode !== RegisterSectionMode.AcceptTermsOnly;

  const trackRegisterPress = () => {
    if (isInPopup) announcementTracker.clickRegisterCampaignAnnouncementPopup(announcement);
    else campaignRegisterTracker.trackRegisterButtonClick({campaignId, isRejoin});
  };

  /** Accepts the terms, registers the shop, or both, as `mode` says. */
  const [submit, isSubmitting] = useOneAtATime(async () => {
    // The button can be enabled while the user, the shop or the campaign is still missing. A press
    // then does nothing.
    if (!userId || !businessId || !parentCampaign?.id || areListsLoading) return;
    // Has to be read before the first await, since the user can move to another page during the
    // requests.
    const routeAtStart = getCurrentRoute();
    const terms = campaignTerms ?? (await execPromise(loadTerms()))[0];
    // A campaign without a known consent has terms without an id, so it also ends here, even if
    // only a registration is due.
    if (!terms?.id) {
      dispatch(actionsToast.show(t('manageBranch.errorState.cannotGetData')));
      return;
    }
    // If the terms have only loaded after the press, their checkbox appears now. The user has to tick it first.
    const hasCheckboxAppeared = terms.shouldShow && !mustAcceptTerms;
    // `mustAcceptTerms` dates from the render of the press. Example: a shop rejoins while its
    // terms are undefined, so the mode is `RegisterOnly`. Once the terms arrive with `shouldShow`
    // true, `getMode` returns `All` and the next render shows the checkbox.
    if (hasCheckboxAppeared) return;
    // Tracked before the requests, so attempts that fail later count too. Accepting terms alone is
    // not tracked here.
    if (mustRegister) trackRegisterPress();
    if (mustAcceptTerms) {
      // The registration below must not start without an accepted consent, so a missing result
      // ends the whole press.
      const [accepted] = await execPromise(acceptTerms({userId, consentId: terms.id}).unwrap());
      if (!accepted) return;
    }
    // This path does not dispatch `loadLists`, so the campaign may still look pending. `isDone`
    // keeps the button disabled instead.
    if (!mustRegister) {
      setIsDone(true);
      return;
    }
    const variables = {in: {businessId, parentCampaignId: parentCampaign.id, userRegisteredBy: userId}};
    const [registered] = await execPromise(registerCampaign(variables).unwrap());
    // `businessId` is the shop at the time of the press. If another shop is managed by now,
    // neither its lists nor its page should react to this registration.
    if (!registered || !isManagedShop(businessId)) return;
    dispatch(loadLists());
    // Don't interrupt staff who have opened another page, such as an order.
    if (getCurrentRoute() === routeAtStart)
      navigate('campaignRegisterResult', {source, sourceId: announcementId, campaignId, isRejoin});
  });

  // Covers loading as well as submitting, because the mode can still change while data arrives.
  const isBusy = isRegistrationLoading || areListsLoading || isSubmitting || isDone || isCampaignLoading;

  const readTerms = () => {
    if (isInPopup) announcementTracker.clickCampaignConditionAnnouncementPopup(announcement);
    else campaignRegisterTracker.trackConditionButtonClick({campaignId, isRejoin});
    // The press is tracked above even if the page can't open yet because the shop or the campaign
    // is missing.
    if (businessId && parentCampaign) openCampaignTerms(businessId, parentCampaign.id);
  };

  // Comes before the error line: a shop that has nothing to do here sees no retry, even if the
  // campaign failed to load. It also has to stay below the hooks.
  if (!canRegister && !hasReport) return null;
  // During a retry `isCampaignLoading` is true, so this line gives way to the panel, whose buttons
  // `isBusy` disables.
  if (!parentCampaign && error && !isCampaignLoading) return <TryAgainLine onPress={reloadCampaign} />;
  return (
    <View style={styles.panel}>
      {canRegister && mustAcceptTerms && (
        <TermsRow disabled={isBusy} isTicked={isTicked} onPress={() => setIsTicked(!isTicked)} onRead={readTerms} />
      )}
      {canRegister && (
        <AppButton
          disabled={isBusy || (mustAcceptTerms && !isTicked)}
          onPress={() => submit()}
          testID="registerButton"
          text={t(mustRegister ? 'campaign.register' : 'campaign.acceptTerms')}
        />
      )}
      {hasReport && (
        <AppButton
          disabled={isBusy}
          mode="flat"
          onPress={() => businessId && openCampaignSales(businessId, campaignId, parentCampaign)}
          startIcon={<ReportFilledIcon />}
          testID="campaignReportButton"
          text={t('campaign.seeCampaignSales')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {gap: Space.S16, padding: Space.S16, backgroundColor: Gray[25]},
});
