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
