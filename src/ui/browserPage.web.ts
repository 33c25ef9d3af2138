let isReloading = false;

/** Makes the browser ask the user before it closes or leaves the page, until the returned function is called. */
export function confirmBeforeUnload() {
  const ask = (event: BeforeUnloadEvent) => {
    // Older browsers only ask if this is set, and ignore `preventDefault()`.
    if (!isReloading) event.returnValue = true;
  };
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
}

/** Reloads without asking. Staff may not be there to answer, and no order rings while the browser asks. */
export function reloadPage() {
  isReloading = true;
  window.location.reload();
}
