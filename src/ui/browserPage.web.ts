let isReloading = false;

/** Has the browser ask before the page goes, until the returned function is called. */
export function holdPage() {
  const ask = (event: BeforeUnloadEvent) => {
    // Browsers of some years ago only look at this.
    if (!isReloading) event.returnValue = true;
  };
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
}

/** The app's own reload asks nothing: nobody may be there to answer, and no order rings while the question stands. */
export function reloadPage() {
  isReloading = true;
  window.location.reload();
}
