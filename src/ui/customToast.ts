type Position = 'top' | 'bottom';

/** A notice, such as advice ("insight"). Unlike other toasts, it stays until `customToast.hide` is called. */
export type CustomToast = {position: Position} & (
  | {type: 'insightToast' | 'insightSurvey' | 'restaurantLogoToast'}
  /** `onLater` and `onApply` store the answer, so that the offer comes back later or never. */
  | {type: 'loanToast'; onLater: (businessId: number) => void; onApply: (businessId: number) => void}
  /** `onPress` loads the permissions again. */
  | {type: 'permissionErrorToast'; onPress?: () => void}
);

type Host = {show: (toast: CustomToast) => void; hide: () => void};

/**
 * A notice that was shown before `registerToastHost` was called. Browsers load the component that draws notices later.
 */
let waitingToast: CustomToast | undefined;

let host: Host = {
  show: toast => {
    waitingToast = toast;
  },
  hide: () => {
    waitingToast = undefined;
  },
};

/** Called by the component that draws these notices. */
export function registerToastHost(next: Host) {
  host = next;
  if (waitingToast) host.show(waitingToast);
  waitingToast = undefined;
}

/** A new notice replaces the one on screen. */
export const customToast: Host = {
  show: toast => host.show(toast),
  hide: () => host.hide(),
};
