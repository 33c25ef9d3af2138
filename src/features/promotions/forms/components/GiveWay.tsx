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
 * In place of a form that has nothing to show, or not to this user: links open forms, too. What staff have opened over it
 * meanwhile, such as an order, stays until they close it.
 */
export function GiveWay({to}: Props) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useFocusEffect(useCallback(() => navigation.dispatch(StackActions.popTo(to)), [navigation, to]));
  return null;
}
