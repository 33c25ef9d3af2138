import type {LinkingOptions, ParamListBase} from '@react-navigation/native';

/** Phones have a back key or gesture instead of a browser history. */
export const browserHistory: LinkingOptions<ParamListBase> | undefined = undefined;
