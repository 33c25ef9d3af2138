/** `mainMenu`: the start page, which loads the user's permissions and shops. */
type Flags = {
  isAppReady: boolean;
  mainMenuReady: boolean;
  mainMenuTried: boolean;
  areShopsLoading: boolean;
  /** True if staff have to choose one of several shops, or between restaurants and cloud kitchens. */
  mustChooseShop: boolean;
};

function createSignal() {
  let complete = () => {};
  const promise = new Promise<void>(resolve => (complete = resolve));
  return {promise, complete: () => complete()};
}

const appReady = createSignal();
const mainMenuReady = createSignal();
const mainMenuTried = createSignal();
const shopsTried = createSignal();

// After a logout, these promises stay resolved.

/** Resolves when the start-up has finished. */
export const storeAppReady = appReady.promise;

/** Resolves when the first signed-in user's permissions are loaded, so that the home can show. */
export const storeMainMenuReady = mainMenuReady.promise;

/**
 * Like `storeMainMenuReady`, but also resolves if that fails. For links and notifications, which must open a page
 * anyway.
 */
export const storeMainMenuTried = mainMenuTried.promise;

/**
 * Resolves when the user's shops are loaded, or have failed to load: orders must ring in both cases. If staff have to
 * choose a shop, waits for `storeMainMenuTried`: before, the device would treat the orders of all shops as its own.
 */
export const storeShopsTried = shopsTried.promise;

/** Resolves each promise when the store has its flag. */
export function watchReadiness(subscribe: (listener: () => void) => () => void, getFlags: () => Flags) {
  let wereShopsLoading = false;
  const stop = subscribe(() => {
    const flags = getFlags();
    const isMainMenuTried = flags.mainMenuReady || flags.mainMenuTried;
    const haveShopsJustLoaded = wereShopsLoading && !flags.areShopsLoading;
    const areShopsTried = isMainMenuTried || (haveShopsJustLoaded && !flags.mustChooseShop);
    if (flags.isAppReady) appReady.complete();
    if (flags.mainMenuReady) mainMenuReady.complete();
    if (isMainMenuTried) mainMenuTried.complete();
    if (areShopsTried) shopsTried.complete();
    wereShopsLoading = flags.areShopsLoading;
    if (flags.isAppReady && flags.mainMenuReady) stop();
  });
}
