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

/** The toast that came before the component that draws them: a browser fetches that later. */
let waiting: CustomToast | undefined;

let host: Host = {
  show: toast => {
    waiting = toast;
  },
  hide: () => {
    waiting = undefined;
  },
};

/** Called by the one component that draws these toasts. */
export function registerToastHost(next: Host) {
  host = next;
  if (waiting) host.show(waiting);
  waiting = undefined;
}

/** One at a time: a new toast takes the place of the one on screen. */
export const customToast: Host = {
  show: toast => host.show(toast),
  hide: () => host.hide(),
};
