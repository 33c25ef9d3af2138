import {
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useFocusEffect,
  useNavigation,
} from '@react-navigation/native';
import {useCallback} from 'react';

type Props = {to: 'promotionList' | 'bundlePromotionList' | 'noPermissionScreen'};

/**
 * Goes back to the screen `to`. Shown in place of a form that lacks its params or a permission, for example after a
 * deep link. Waits for the focus, so that a screen above the form, such as an order, stays open.
 */
export function Redirect({to}: Props) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useFocusEffect(useCallback(() => navigation.dispatch(StackActions.popTo(to)), [navigation, to]));
  return null;
}
