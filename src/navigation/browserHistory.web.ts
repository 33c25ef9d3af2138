import {findFocusedRoute, type LinkingOptions, type ParamListBase} from '@react-navigation/native';

import './pageTitle.web'; // Lets screen readers say the title of each page.

/**
 * Makes the browser's back and forward buttons move through the screens. The address has only the name of the screen
 * in front, since route params contain customers' data and tokens. So a reload begins at the home.
 */
export const browserHistory: LinkingOptions<ParamListBase> | undefined = {
  prefixes: [],
  getStateFromPath: () => undefined,
  getPathFromState: state => `/${findFocusedRoute(state)?.name ?? ''}`,
};

/** A dialog that is closing doesn't count: it takes no presses any more. */
const isDialogOpen = () =>
  Array.from(document.querySelectorAll('[role=dialog]')).some(
    dialog => getComputedStyle(dialog).pointerEvents !== 'none',
  );

/**
 * While a dialog is open, the browser's back and forward buttons work like the Escape key: the screen stays, and the
 * dialog closes if it can. Browsers let a page prevent a navigation only once after each touch.
 */
function closeDialogInstead(event: NavigateEvent) {
  const isBrowserButton = event.navigationType === 'traverse' && event.userInitiated;
  // A system alert lies on top of all dialogs, and is the only one to get the key.
  const systemAlert = Array.from(document.querySelectorAll('dialog[open]')).at(-1);
  if (!isBrowserButton || !event.cancelable || !(systemAlert || isDialogOpen())) return;
  event.preventDefault();
  (systemAlert ?? document).dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
}
// Older browsers don't have these events.
if ('navigation' in window) window.navigation.addEventListener('navigate', closeDialogInstead);
