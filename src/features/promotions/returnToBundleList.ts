import {CommonActions, type NavigationProp, type ParamListBase} from '@react-navigation/native';

const creationScreens = new Set([
  'promotionBundle',
  'manualCreateBundle',
  'promotionBundleCreate',
  'createMoreBundleSuggestion',
]);

/**
 * Closes all pages on which staff create a bundle, and shows the list of bundles. Opens this list if those pages
 * weren't opened from it.
 */
export const returnToBundleList = (navigation: NavigationProp<ParamListBase>) =>
  navigation.dispatch(state => {
    const others = state.routes.filter(({name}) => !creationScreens.has(name));
    const isListBelow = others.at(-1)?.name === 'bundlePromotionList';
    const routes = isListBelow ? others : [...others, {name: 'bundlePromotionList'}];
    return CommonActions.reset({...state, routes, index: routes.length - 1});
  });
