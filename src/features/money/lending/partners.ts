/** The lenders, with their numbers in the loan history. */
export enum LoanPartnerType {
  CorviBK = 1,
  QT = 2,
}

/** Analytics labels for the page where the user chooses a lender. */
export const eventLabel = {
  providerCORVIBKButton: 'providerCORVIBKButton',
  providerQTButton: 'providerQTButton',
  backButton: 'backButton',
} as const;
