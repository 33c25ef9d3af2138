import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {closeScreens} from './useLeaveScreen';

/**
 * Returns a function to call when a save ends while another page is in front. It closes the form and its earlier steps,
 * down to the screen `returnTo`, which gets `params`. If `returnTo` isn't open, only the form closes. The page in front
 * stays open, and no form asks about unsaved input.
 */
export function useCloseFormInBackground() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  return (returnTo: string, params?: object) => {
    const {key: target, routes} = navigation.getState();
    const formIndex = routes.findIndex(route => route.key === key);
    if (formIndex < 0) return;
    const returnIndex = routes.slice(0, formIndex).findLastIndex(({name}) => name === returnTo);
    const returnScreen = routes[returnIndex];
    const firstStep = returnScreen ? returnIndex + 1 : formIndex;
    const formWithSteps = routes.slice(firstStep, formIndex + 1);
    runWithoutUnsavedCheck(() => closeScreens(navigation, formWithSteps));
    if (returnScreen && params)
      navigation.dispatch({...CommonActions.setParams(params), source: returnScreen.key, target});
  };
}
