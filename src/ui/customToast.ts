type Position = 'top' | 'bottom';

/** A card that stays on screen until it is hidden. */
export type CustomToast = {position: Position} & (
  | {type: 'insightToast' | 'insightSurvey' | 'restaurantLogoToast'}
  /** Lending keeps how often a business put the loan off. */
  | {type: 'loanToast'; onLater: (businessId: number) => void; onApply: (businessId: number) => void}
  /** `onPress` loads again what failed. */
  | {type: 'permissionErrorToast'; onPress?: () => void}
);

type Host = {show: (toast: CustomToast) => void; hide: () => void};

let host: Host = {show: () => {}, hide: () => {}};

/** Called by the one component that draws these toasts. */
export function registerToastHost(next: Host) {
  host = next;
}

/** One at a time: a new toast takes the place of the one on screen. */
export const customToast: Host = {
  show: toast => host.show(toast),
  hide: () => host.hide(),
};
