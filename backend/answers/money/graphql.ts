/*
 * Answers queries about a shop's contracts, ad credit, wallet and loans, and records that a person
 * accepts the bank's loan terms. The resolvers get their data through `moneyFor` or `loansFor`,
 * which first check the shop with `businessFor`. In the loan data, a missing offer or debt is
 * undefined, and the resolvers turn that into null, false, 0 or an empty list, as the field
 * requires.
 */
import {acceptTerms} from '../../world/consents';
import {type BankStep, loansOf} from '../../world/loans';
import {type Contract, moneyOf} from '../../world/money';
import {businessFor, personOf} from '../access';
import type {Context, GraphqlAnswers} from '../types';

interface In<T> {
  in: T;
}

interface Shop {
  businessId: number;
}

/**
 * Passes undefined through, so callers decide what a missing contract means. The two links are
 * only built if the contract has such a page.
 */
const contractRecord = (contract: Contract | undefined, {pageUrl}: Context) =>
  contract && {
    ...contract,
    state_name: contract.state,
    customer_type: 'person',
    resubmit_url: contract.resubmitPage && pageUrl(contract.resubmitPage),
    download_url: contract.downloadPage && pageUrl(contract.downloadPage),
  };

/**
 * Takes the shop's id in the form that the query has, number or string, and leaves its
 * interpretation to `businessFor`.
 */
const moneyFor = (context: Context, businessId: number | string) =>
  moneyOf(context.world, businessFor(context, businessId).id);
/** `bank` is the bank's offer, and `debt` the debt there. `platform` is the offer of the platform's own lender. */
const loansFor = (context: Context, businessId: number | string) =>
  loansOf(context.world, businessFor(context, businessId).id);

/** Returns a resolver for the business's contract of this type, or null. */
const contractResolver =
  (type: Contract['type']) =>
  (_: unknown, {restaurantId}: {restaurantId: string}, context: Context) => {
    // If there are several contracts of the type, the first one counts.
    const contract = moneyFor(context, restaurantId).contracts.find(candidate => candidate.type === type);
    // `contractRecord` returns undefined for a missing contract; the field's answer is an explicit
    // null.
    return contractRecord(contract, context) ?? null;
  };

/** The `status` in `loanBorrowerCandidateV2` for each step of the bank. */
const statusesInV2: Record<BankStep, string> = {
  NEW: 'NEW',
  WAIT_FOR_PROCESS: 'CANDIDATE_STATUS_WAIT_FOR_PROCESS',
  PROCESSED: 'CANDIDATE_PROCESSED',
};

/** Id of the current version of the bank's terms. */
const LOAN_TERMS = 31;

const answers: GraphqlAnswers = {
  My: {
    activeCredits: (_: unknown, {businessPublicId}: {businessPublicId: string}, context: Context) => ({
      remainingAmount: moneyFor(context, businessPublicId).adCredit,
    }),
    adStatus: (_: unknown, {businessId}: Shop, context: Context) => {
      const {adStatus, adCredit} = moneyFor(context, businessId);
      // A credit of 0 is hidden, whatever the ad status is.
      return {adStatus, showAdCredit: adCredit > 0};
    },
    // The sign-up for the wallet.
    kym: (_: unknown, {businessPublicId}: {businessPublicId: string}, context: Context) => ({
      registrationBanner: moneyFor(context, businessPublicId).wallet ?? 'CORVI_PAY_UNSPECIFIED',
    }),
    bnplFormOffer: (_: unknown, {in: {businessId}}: In<Shop>, context: Context) => {
      const {payLaterId} = moneyFor(context, businessId);
      return payLaterId
        ? {bannerStatus: 'DISPLAY_BANNER', candidateId: payLaterId, formUrl: context.pageUrl('pay-later')}
        : null;
    },
    gpContract: contractResolver('gp-contract'),
    ePaymentAddendums: contractResolver('E_PAYMENT'),
    Contracts: (_: unknown, {restaurantId}: {restaurantId: string}, context: Context) =>
      moneyFor(context, restaurantId).contracts.map(contract => contractRecord(contract, context)),
    gpContractVersion: (_: unknown, {restaurantId}: {restaurantId: string}, context: Context) => {
      const {newTerms} = moneyFor(context, restaurantId);
      // Without new terms both are false. New terms show the banner, and only mandatory ones force
      // it.
      return {show_banner: newTerms !== undefined, force_show_banner: newTerms?.isMandatory ?? false};
    },

    // Only knows the bank's offer and sends the bank's step unchanged. `loanBorrowerCandidateV2`
    // covers both lenders and translates the step.
    loanBorrowerCandidate: (_: unknown, {in: {businessId}}: In<Shop>, context: Context) => {
      const {bank} = loansFor(context, businessId);
      return bank
        ? {
            id: bank.candidateId,
            status: bank.step,
            latestActionCode: 'CREATE',
            estimatedCreditLine: bank.creditLine,
            maskedNationalId: 'x-xxxx-xxxxx-12-3',
            name: context.user.name,
          }
        : null;
    },
    loanBorrowerCandidateV2: (_: unknown, {in: {businessId}}: In<Shop>, context: Context) => {
      const {bank, platform} = loansFor(context, businessId);
      // The part that both candidates share. The name is that of the signed-in person, not one
      // stored with the loan.
      const applicant = {latestActionCode: 'CREATE', maskedNationalId: 'x-xxxx-xxxxx-12-3', name: context.user.name};
      // Undefined if the bank makes no offer; the filter at the end removes it. A step PROCESSED
      // is sent as CANDIDATE_PROCESSED.
      const bankCandidate = bank && {
        ...applicant,
        id: bank.candidateId,
        status: statusesInV2[bank.step],
        partnerType: 'CORVI_BK',
        offerAmount: bank.creditLine,
      };
      const platformCandidate = platform && {
        ...applicant,
        id: platform.candidateId,
        status: 'NEW',
        partnerType: 'QT',
        offerId: platform.offerId,
        offerAmount: platform.amount,
      };
      // The bank comes first if both lenders have an offer. The result has zero, one or two
      // entries.
      return {loanBorrowerCandidates: [bankCandidate, platformCandidate].filter(candidate => candidate !== undefined)};
    },
    loanFinanceInfo: (_: unknown, {in: {businessId}}: In<Shop>, context: Context) => ({
      shouldShowCashLoan: loansFor(context, businessId).bank !== undefined,
    }),
    shouldShowCashLoan: (_: unknown, {businessId}: {businessId: string}, context: Context) => {
      const {bank, platform} = loansFor(context, businessId);
      return {shouldShowCorviBKCashLoan: bank !== undefined, shouldShowQTCashLoan: platform !== undefined};
    },
    findOutstandingBalanceByBusinessID: (_: unknown, {in: {businessId}}: In<Shop>, context: Context) => {
      // Doesn't use `loansFor`, since that asks for no particular right, and the debt is only
      // shown to people with FINANCE_FINANCE.
      const {debt} = loansOf(context.world, businessFor(context, businessId, 'FINANCE_FINANCE').id);
      return {
        hasOutstandingBalance: debt !== undefined,
        outstandingBalanceAmount: debt?.amount ?? 0,
        dueDate: debt?.dueDate ?? null,
        refLink: context.pageUrl('repayment'),
      };
    },
    loanQtOverdueOffer: (_: unknown, {in: {businessId}}: In<Shop>, context: Context) => {
      // `debt` is only needed for the due date. The offer and the overdue amount come from
      // `platform`.
      const {platform, debt} = loansFor(context, businessId);
      return {
        overdueOffers: platform?.overdue
          ? [
              {
                offerId: platform.offerId,
                externalRefId: `ref-${platform.offerId}`,
                overdueAmount: platform.overdue,
                // The world only has one due date.
                dueDate: debt?.dueDate ?? null,
                refLink: context.pageUrl('repayment'),
              },
            ]
          : [],
      };
    },
    getLoanHistoryOverdue: (_: unknown, {in: {businessID}}: In<{businessID: string}>, context: Context) => {
      const {platform, debt} = loansFor(context, businessID);
      return {
        // 1: the bank. 2: the platform's own lender.
        loanHistoryOverdue: [...(debt ? [{partnerType: 1}] : []), ...(platform?.overdue ? [{partnerType: 2}] : [])],
      };
    },
  },

  Mutation: {
    // A candidate is a shop's loan application. Another shop's candidate leads to an error.
    createCorviBKConsent: (
      _: unknown,
      {in: {candidateId, businessId}}: In<Shop & {candidateId: string}>,
      context: Context,
    ) => {
      // Also true if the bank makes no offer, since undefined never equals the sent id. The
      // mismatch is returned as data instead of thrown, and before `acceptTerms`, so nothing is
      // recorded for it.
      if (loansFor(context, businessId).bank?.candidateId !== candidateId) {
        return {acceptedConsent: null, errorStatus: 'BUSINESS_MISMATCH'};
      }
      // The acceptance is recorded for the signed-in person, not for the shop, with the id of the
      // terms and the world's current time. The app gets the resulting key together with the page
      // to open next.
      const key = acceptTerms(personOf(context), LOAN_TERMS, context.world.now());
      return {acceptedConsent: {id: LOAN_TERMS, key, url: context.pageUrl('bank-app')}};
    },
  },
};

export default answers;
