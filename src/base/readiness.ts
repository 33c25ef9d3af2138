/** `mainMenu`: the start page, which loads the user's permissions and shops. */
type Flags = {
  isAppReady: boolean;
  mainMenuReady: boolean;
  mainMenuTried: boolean;
  areShopsLoading: boolean;
  /** True if staff have to choose one of several shops, or between restaurants and cloud kitchens. */
  mustChooseShop: boolean;
};

function oneShot() {
  let complete = () => {};
  const wait = new Promise<void>(resolve => (complete = resolve));
  return {wait, complete: () => complete()};
}

const appReady = oneShot();
const mainMenuReady = oneShot();
const mainMenuTried = oneShot();
const shopsTried = oneShot();

// These promises resolve once per process. After a logout and a new sign-in, they are still resolved.

/** Resolves when the start-up has finished. */
export const storeAppReady = appReady.wait;

/** Resolves when the first signed-in user's permissions are loaded, so that the home can show. */
export const storeMainMenuReady = mainMenuReady.wait;

/**
 * Like `storeMainMenuReady`, but also resolves if that fails. For links and notifications, which must open a page
 * anyway.
 */
export const storeMainMenuTried = mainMenuTried.wait;

/**
 * Resolves when the user's shops are loaded, or have failed to load: orders must ring in both cases. If staff have to
 * choose a shop, also waits until the start page has finished loading, since staff can't choose earlier. Without a
 * choice, the device would treat the orders of all shops as its own.
 */
export const storeShopsTried = shopsTried.wait;

/** Resolves each promise when the store has its flag. */
export function watchReadiness(subscribe: (listener: () => void) => () => void, getFlags: () => Flags) {
  let wereShopsLoading = false;
  const stop = subscribe(() => {
    const flags = getFlags();
    const isMainMenuTried = flags.mainMenuReady || flags.mainMenuTried;
    const haveShopsEnded = wereShopsLoading && !flags.areShopsLoading;
    if (flags.isAppReady) appReady.complete();
    if (flags.mainMenuReady) mainMenuReady.complete();
    if (isMainMenuTried) mainMenuTried.complete();
    if (isMainMenuTried || (haveShopsEnded && !flags.mustChooseShop)) shopsTried.complete();
    wereShopsLoading = flags.areShopsLoading;
    if (flags.isAppReady && flags.mainMenuReady) stop();
  });
}
