import type {LinkingOptions, ParamListBase} from '@react-navigation/native';

/** Phones have a back key and gesture of their own. */
export const browserHistory: LinkingOptions<ParamListBase> | undefined = undefined;
