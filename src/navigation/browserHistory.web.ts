import {findFocusedRoute, type LinkingOptions, type ParamListBase} from '@react-navigation/native';

/**
 * Makes the browser's back and forward buttons walk through the screens. The address names the screen in front and
 * nothing else: parameters hold customers' data and tokens. Nothing is read from it; links come as "?link=dpq://…".
 */
export const browserHistory: LinkingOptions<ParamListBase> | undefined = {
  prefixes: [],
  getStateFromPath: () => undefined,
  getPathFromState: state => `/${findFocusedRoute(state)?.name ?? ''}`,
};

/** One that is closing takes no presses any more. */
const isDialogOpen = () =>
  Array.from(document.querySelectorAll('[role=dialog]')).some(
    dialog => getComputedStyle(dialog).pointerEvents !== 'none',
  );

/**
 * While a dialog is open the buttons are the escape key: they close it, or do nothing where it has to stay, and leave the
 * page behind it alone. Browsers allow that once for each touch, so that no page can lock its user in.
 */
function closeDialogInstead(event: NavigateEvent) {
  const isBrowserButton = event.navigationType === 'traverse' && event.userInitiated;
  // It lies over all dialogs, and keeps its keys to itself.
  const systemAlert = Array.from(document.querySelectorAll('dialog[open]')).at(-1);
  if (!isBrowserButton || !event.cancelable || !(systemAlert || isDialogOpen())) return;
  event.preventDefault();
  (systemAlert ?? document).dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
}
// Older browsers have no such events.
if ('navigation' in window) window.navigation.addEventListener('navigate', closeDialogInstead);
