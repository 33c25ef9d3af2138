/** The lenders, as the overdue entries of the loan history number them. */
export enum LoanPartnerType {
  CorviBK = 1,
  QT = 2,
}

/** What is tracked on the page where the merchant chooses a lender. */
export const eventLabel = {
  providerCORVIBKButton: 'providerCORVIBKButton',
  providerQTButton: 'providerQTButton',
  backButton: 'backButton',
} as const;
