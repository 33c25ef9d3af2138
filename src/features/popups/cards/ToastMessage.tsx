import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {isE2E} from '@/base/build';

import {type CustomToast, registerToastHost} from '@/ui/customToast';
import {Space} from '@/ui/tokens';
import {InsightToast} from './InsightToast';
import {LoanToast} from './LoanToast';
import {PermissionErrorToast} from './PermissionErrorToast';
import {RestaurantLogoToast} from './RestaurantLogoToast';
import {SurveyToast} from './SurveyToast';

/** How far the tooltip over the order tab stands above the bar. The bar itself is lower. */
export const TABBAR_HEIGHT = 80;

function draw(toast: CustomToast) {
  switch (toast.type) {
    case 'insightToast':
      return <InsightToast {...toast} />;
    case 'insightSurvey':
      return <SurveyToast {...toast} />;
    case 'loanToast':
      return <LoanToast {...toast} />;
    case 'restaurantLogoToast':
      return <RestaurantLogoToast {...toast} />;
    case 'permissionErrorToast':
      return <PermissionErrorToast {...toast} />;
  }
}

/** Draws the cards that `customToast` shows. The root mounts it once. End-to-end tests do without these cards. */
export function ToastMessage() {
  const [toast, setToast] = useState<CustomToast>();
  const insets = useSafeAreaInsets();

  useEffect(() => {
    if (!isE2E()) registerToastHost({show: setToast, hide: () => setToast(undefined)});
  }, []);

  if (!toast) return null;
  const edge = toast.position === 'top' ? {top: insets.top} : {bottom: Math.max(insets.bottom, Space.S16)};
  return (
    <View pointerEvents="box-none" role="alert" style={[styles.place, edge]}>
      {draw(toast)}
    </View>
  );
}

const styles = StyleSheet.create({
  place: {position: 'absolute', left: 0, right: 0, alignItems: 'center', zIndex: 600},
});
