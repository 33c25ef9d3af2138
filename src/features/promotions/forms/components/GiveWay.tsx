import {type NavigationProp, type ParamListBase, StackActions, useNavigation} from '@react-navigation/native';
import {useEffect} from 'react';

type Props = {to: 'promotionList' | 'bundlePromotionList' | 'noPermissionScreen'};

/** In place of a form that has nothing to show, or not to this user: links open forms, too. */
export function GiveWay({to}: Props) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useEffect(() => navigation.dispatch(StackActions.popTo(to)), [navigation, to]);
  return null;
}
