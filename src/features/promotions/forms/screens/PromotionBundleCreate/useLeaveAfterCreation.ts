import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';

import {isE2E} from '@/base/build';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {selectSuggestedPromotionBundles} from '@/shared/promotions/promotionBundleApi';
import {getStore} from '@/store/current';
import {actionsToast} from '@/ui/operations/toast';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {returnToBundleList} from '../../../returnToBundleList';

/**
 * Returns a function that goes from the form to the other suggested bundles or, if none is left, to the bundle list.
 */
export function useLeaveAfterCreation() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const leave = useLeaveScreen();
  return () => {
    const {dispatch, getState} = getStore();
    // The cache no longer contains the suggestion that was just used.
    const {data: suggestions = []} = selectSuggestedPromotionBundles(getState());
    // In end-to-end tests, the bundle list always follows.
    const offersMore = suggestions.length > 0 && !isE2E();
    // `createMoreBundleSuggestion` says itself that the bundle was created.
    if (!offersMore) dispatch(actionsToast.show(t('promotionBundle.createBundleSuccess')));
    // If staff have opened another page meanwhile, only the form closes.
    if (!navigation.isFocused()) leave();
    else if (offersMore) navigate('createMoreBundleSuggestion');
    else returnToBundleList(navigation);
  };
}
