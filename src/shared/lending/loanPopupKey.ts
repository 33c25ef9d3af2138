/** `popupKey` of announcements about loans that have their own popup. */
export const LoanPopupKey = {
  repayment: 'LOAN_START_REPAYMENT_POPUP',
  stopDeduction: 'LOAN_CANCEL_AUTO_DEDUCTION_POPUP',
} as const;
