export const NoticeKey = {
  GpContract: 'GP_CONTRACT',
  PosContract: 'POS_CONTRACT',
  FinanceOverdue: 'FINANCE_OVERDUE',
  FinanceWarning: 'FINANCE_WARNING',
  Repayment: 'REPAYMENT',
  QTRepayment: 'QT_REPAYMENT',
  Checklist: 'CHECKLIST',
} as const;

export type NoticeKey = (typeof NoticeKey)[keyof typeof NoticeKey];

/** How urgent a notice is. `DISABLE` and `INFO` are unused. */
export const NoticeStatus = {DISABLE: 'DISABLE', WARNING: 'WARNING', DANGER: 'DANGER', INFO: 'INFO'} as const;

export type NoticeStatus = keyof typeof NoticeStatus;

/** The pins of the home screen: buttons that open other pages. */
export const Pin = {
  OrderHistory: 'ORDER_HISTORY',
  WorkingHours: 'WORKING_HOUR',
  EditRestaurant: 'EDIT_RESTAURANT',
  AdManager: 'AD_MANAGER',
  ManageMenu: 'MANAGE_MENU',
  RewardCard: 'REWARD_CARD',
  Settings: 'SETTINGS',
  ServiceFee: 'SERVICE_FEE',
  Report: 'REPORT',
  Promotion: 'PROMOTION',
  Deal: 'DEAL',
  PosSignup: 'POS_SIGNUP',
  Metrics: 'METRICS',
  Loan: 'LOAN',
  Marketplace: 'MARKETPLACE',
  Support: 'SUPPORT',
  QrBox: 'QR_BOX',
  RoamlyDeal: 'ROAMLY_DEAL',
} as const;

export type Pin = (typeof Pin)[keyof typeof Pin];

/** True if the notice has a title. Only the onboarding checklist has none. */
export const isNoticeItem = <Item extends {title?: unknown}>(item: Item): item is Item & {title: {}} =>
  item.title !== undefined && item.title !== null;
