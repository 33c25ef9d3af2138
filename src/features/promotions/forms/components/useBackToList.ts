import {type NavigationProp, type ParamListBase, StackActions, useNavigation} from '@react-navigation/native';

import type {PromotionType} from '@/shared/promotions/kinds';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** Leads from a saved form to the list. Where something else has come in front meanwhile, it stays there. */
export function useBackToList() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const leave = useLeaveScreen();
  return (params?: {promotionType: PromotionType}) => {
    if (navigation.isFocused()) navigation.dispatch(StackActions.popTo('promotionList', params));
    else leave();
  };
}
