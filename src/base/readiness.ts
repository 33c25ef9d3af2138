type Flags = {isAppReady: boolean; mainMenuReady: boolean};

function oneShot() {
  let complete = () => {};
  const wait = new Promise<void>(resolve => (complete = resolve));
  return {wait, complete: () => complete()};
}

const appReady = oneShot();
const mainMenuReady = oneShot();

/** Completes once per process, when start-up first finishes. Later waits, after a logout too, go on at once. */
export const storeAppReady = appReady.wait;

/** The same for the main menu of the first signed-in user. */
export const storeMainMenuReady = mainMenuReady.wait;

/** Called by the store's set-up: ends the two waits at the first state that has the flag. */
export function watchReadiness(subscribe: (listener: () => void) => () => void, flags: () => Flags) {
  const stop = subscribe(() => {
    const {isAppReady, mainMenuReady: isMainMenuReady} = flags();
    if (isAppReady) appReady.complete();
    if (isMainMenuReady) mainMenuReady.complete();
    if (isAppReady && isMainMenuReady) stop();
  });
}
