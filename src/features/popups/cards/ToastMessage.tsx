/*
 * Hosts the app's toasts. On mount it registers with `customToast`, whose show and hide calls then
 * set the local `toast` state; the toast's `type` picks the card and its `position` the place.
 */
import {type ReactNode, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {isE2E} from '@/base/build';

import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {type CustomToast, registerToastHost} from '@/ui/customToast';
import {NoticeStack} from '@/ui/NoticeStack';
import {InsightToast} from './InsightToast';
import {LoanToast} from './LoanToast';
import {PermissionErrorToast} from './PermissionErrorToast';
import {RestaurantLogoToast} from './RestaurantLogoToast';
import {SurveyToast} from './SurveyToast';

/**
 * Each case narrows the union, so a card gets the props of its own type. A new type needs a case
 * here, or its place stays empty.
 */
function renderToast(toast: CustomToast) {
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

/**
 * Shows the cards of `customToast`: at the top, or at the bottom above the app's other notices (`children`). End-to-end
 * tests don't show cards.
 */
export function ToastMessage({children}: {children?: ReactNode}) {
  // Holds a single toast: a later one replaces it.
  const [toast, setToast] = useState<CustomToast>();
  const {top} = useSafeAreaInsets();
  const mightHaveNewOrder = useMightHaveNewOrder();

  useEffect(() => {
    // Without a registered host `toast` stays undefined, and only `children` are drawn.
    if (!isE2E()) registerToastHost({show: setToast, hide: () => setToast(undefined)});
  }, []);

  // New orders come first. Only the card that offers to reload the permissions doesn't wait.
  const mayShow = !mightHaveNewOrder || toast?.type === 'permissionErrorToast';
  // A toast held back for orders stays in the state and is drawn once they no longer have
  // priority. Its card then mounts anew, so the effects that track its impression run again.
  const card = toast && mayShow && (
    <View
      pointerEvents="box-none"
      role="alert"
      style={[styles.card, toast.position === 'top' && [styles.atTop, {top}]]}
    >
      {renderToast(toast)}
    </View>
  );
  return (
    <>
      {toast?.position === 'top' && card}
      <NoticeStack>
        {toast?.position === 'bottom' && card}
        {children}
      </NoticeStack>
    </>
  );
}

const styles = StyleSheet.create({
  card: {alignItems: 'center'},
  atTop: {position: 'absolute', left: 0, right: 0, zIndex: 600},
});
