import {TGenPartnerType} from '@/services/graphql/enums';
import type {RootState} from '@/store/types';

import {getCoLendBannerState2, getConsentStatus} from './bannerState';
import {consentKeys} from './consentKeys';

const selectOffer =
  (lender: TGenPartnerType) =>
  ({coLending}: RootState) =>
    coLending.loanBorrowerCandidate.valueV2?.loanBorrowerCandidates.find(({partnerType}) => partnerType === lender);

/** Returns the bank's offer to the managed shop. */
export const selectBankOffer = selectOffer(TGenPartnerType.CorviBk);
/** Returns the offer of the platform's own lender to the managed shop. */
export const selectPlatformOffer = selectOffer(TGenPartnerType.Qt);

/** Returns the offered amount in whole baht, or 0 without an offer. */
export const selectBankOfferAmount = (state: RootState) => Math.floor(selectBankOffer(state)?.offerAmount ?? 0);

export const selectHasConsent = (key: string) => (state: RootState) => getConsentStatus(key, state.pdpa.status);

/** Returns how far the loan application with the bank is. */
export const selectBankLoanStatus = (state: RootState) =>
  getCoLendBannerState2(selectBankOffer(state), selectHasConsent(consentKeys.dataSharingKey)(state));
