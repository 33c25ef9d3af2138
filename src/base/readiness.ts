type Flags = {
  isAppReady: boolean;
  mainMenuReady: boolean;
  mainMenuTried: boolean;
  areShopsLoading: boolean;
  /** Staff have to choose one of several shops, or kinds of shops. */
  hasChoice: boolean;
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

/** Completes once per process, when start-up first finishes. Later waits, after a logout too, go on at once. */
export const storeAppReady = appReady.wait;

/** The same for the main menu of the first signed-in user. */
export const storeMainMenuReady = mainMenuReady.wait;

/** The same, also when a part of that main menu failed to load: what is pressed must open all the same. */
export const storeMainMenuTried = mainMenuTried.wait;

/**
 * Completes once that user's shops are known, or couldn't be loaded: orders must ring all the same. Where staff have a
 * choice, it does when they can make it: until then the device takes the orders of all their shops for its own.
 */
export const storeShopsTried = shopsTried.wait;

/** Called by the store's set-up: ends each wait at the first state that has its flag. */
export function watchReadiness(subscribe: (listener: () => void) => () => void, flags: () => Flags) {
  let wereShopsLoading = false;
  const stop = subscribe(() => {
    const {
      isAppReady,
      mainMenuReady: isMainMenuReady,
      mainMenuTried: isMainMenuTried,
      areShopsLoading,
      hasChoice,
    } = flags();
    const isTried = isMainMenuReady || isMainMenuTried;
    if (isAppReady) appReady.complete();
    if (isMainMenuReady) mainMenuReady.complete();
    if (isTried) mainMenuTried.complete();
    if (isTried || (wereShopsLoading && !areShopsLoading && !hasChoice)) shopsTried.complete();
    wereShopsLoading = areShopsLoading;
    if (isAppReady && isMainMenuReady) stop();
  });
}
