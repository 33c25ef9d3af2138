import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {getCoLendBannerState2, getConsentStatus} from '@/features/money/lending/bannerState';
import {consentKeys} from '@/features/money/lending/consentKeys';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {TGenPartnerType} from '@/services/graphql/enums';
import type {AppThunk} from '@/store/types';

/** Loads what the shop owes its lenders, and invites it to a loan that it may have. */
export const loadLending =
  (businessId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    fireAndForget(dispatch(actionsCoLending.getOutstandingBalance({businessId})));
    const [answer] = await execPromise(dispatch(actionsCoLending.getLoanBorrowerCandidate2()));
    const candidates = answer?.my.loanBorrowerCandidateV2?.loanBorrowerCandidates ?? [];
    const find = (type: TGenPartnerType) => candidates.find(candidate => candidate?.partnerType === type);

    if (find(TGenPartnerType.Qt)?.id) fireAndForget(dispatch(actionsCoLending.getOverdueOffers(businessId)));
    const hasConsent = getConsentStatus(consentKeys.dataSharingKey, getState().pdpa.status);
    const state = getCoLendBannerState2(find(TGenPartnerType.CorviBk), hasConsent);
    // Over an order that was opened meanwhile it would cover the button that accepts it.
    if (getCurrentRoute() === 'manageBranch') dispatch(actionsCoLending.calculateLoanToastStatus(businessId, state));
  };
