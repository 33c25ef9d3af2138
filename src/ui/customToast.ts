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

/** A toast that was raised before the host was registered: browsers load the host later than the first screen. */
let waitingToast: CustomToast | undefined;

let host: Host = {
  show: toast => {
    waitingToast = toast;
  },
  hide: () => {
    waitingToast = undefined;
  },
};

/** Called by the one component that draws these toasts. */
export function registerToastHost(next: Host) {
  host = next;
  if (waitingToast) host.show(waitingToast);
  waitingToast = undefined;
}

/** One at a time: a new toast takes the place of the one on screen. */
export const customToast: Host = {
  show: toast => host.show(toast),
  hide: () => host.hide(),
};
