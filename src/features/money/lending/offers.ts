import {TGenPartnerType} from '@/services/graphql/enums';
import type {RootState} from '@/store/types';

import {getCoLendBannerState2, getConsentStatus} from './bannerState';
import {consentKeys} from './consentKeys';

const selectOffer =
  (lender: TGenPartnerType) =>
  ({coLending}: RootState) =>
    coLending.loanBorrowerCandidate.valueV2?.loanBorrowerCandidates.find(({partnerType}) => partnerType === lender);

/** What the bank offers the shop being managed. */
export const selectBankOffer = selectOffer(TGenPartnerType.CorviBk);
/** What the platform's own lender offers it. */
export const selectPlatformOffer = selectOffer(TGenPartnerType.Qt);

/** In whole baht; 0 without an offer. */
export const selectBankOfferAmount = (state: RootState) => Math.floor(selectBankOffer(state)?.offerAmount ?? 0);

export const selectHasConsent = (key: string) => (state: RootState) => getConsentStatus(key, state.pdpa.status);

/** How far the application with the bank is. */
export const selectBankLoanStatus = (state: RootState) =>
  getCoLendBannerState2(selectBankOffer(state), selectHasConsent(consentKeys.dataSharingKey)(state));
