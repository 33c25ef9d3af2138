/** The announcements on loans that show as popups of their own, by their `popupKey`. */
export const LoanPopupKey = {
  repayment: 'LOAN_START_REPAYMENT_POPUP',
  stopDeduction: 'LOAN_CANCEL_AUTO_DEDUCTION_POPUP',
} as const;
