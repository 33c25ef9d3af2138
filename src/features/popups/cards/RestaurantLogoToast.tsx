/*
 * Draws the invitation to improve the shop's photo, as a card that floats up and down and may fade
 * in. The store says whether it is due and `useCanShowInvitation` whether it may show now; that
 * result also starts and stops both animations. The buttons dispatch the answer for the current
 * shop and track it, and accepting opens the page with the suggestion.
 */
import {useEffect} from 'react';
import {Animated, Easing, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {useCanShowInvitation} from '@/shared/tutorials/useCanShowInvitation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsRestaurantPhotoSuggestion} from '@/store/operations/restaurantPhotoSuggestion';
import {useRestaurantId} from '@/store/useRestaurant';

import {AppText} from '@/ui/AppText';
import {motion, useAnimatedNumber} from '@/ui/animation';
import type {CustomToast} from '@/ui/customToast';
import {Gray, Orange} from '@/ui/tokens';
import {Action, Actions, Card} from './Card';
import {StorePhotoPicture} from './pictures';
import {
  trackDismissRestaurntSuggestionToast,
  trackImpressPhotoImproveInsightAlert,
  trackRegisterRestaurntSuggestionToast,
} from './trackers';

/** Suggests a better photo of the shop. */
export function RestaurantLogoToast({position}: Pick<CustomToast, 'position'>) {
  const isDue = useAppSelector(state => state.restaurantPhotoSuggestion.toastVisible);
  const isVisible = useCanShowInvitation('storePhoto', isDue);
  const businessId = useRestaurantId();
  const dispatch = useAppDispatch();
  // Both animation hooks must run before the early return below, so they take `isVisible` and stay
  // idle while the card is hidden.
  const translateY = useFloating(isVisible);
  const opacity = useFadeIn(isVisible);

  // Also tracked while the card waits for another invitation.
  useEffect(trackImpressPhotoImproveInsightAlert, []);

  if (!isVisible) return null;

  const putOff = () => {
    // Only the dispatch needs a shop id; the press is tracked without one too.
    if (businessId) dispatch(actionsRestaurantPhotoSuggestion.dimissPhotoSuggestion(businessId));
    trackDismissRestaurntSuggestionToast();
  };
  const choose = () => {
    if (businessId) dispatch(actionsRestaurantPhotoSuggestion.acceptPhotoSuggestion(businessId));
    trackRegisterRestaurntSuggestionToast();
    navigate('restaurantPhotoSuggestion');
  };

  return (
    <Animated.View pointerEvents="box-none" style={[styles.place, {opacity, transform: [{translateY}]}]}>
      <Card position={position} testID="restaurantLogoToast">
        <View style={styles.row}>
          <StorePhotoPicture />
          <View style={styles.texts}>
            <AppText color={Gray[700]}>{t('restaurantPhotoSuggestion.toast.header')}</AppText>
            <AppText color={Gray[550]}>{t('restaurantPhotoSuggestion.toast.description')}</AppText>
          </View>
        </View>
        <Actions>
          <Action
            label={t('restaurantPhotoSuggestion.toast.later')}
            color={Gray[550]}
            onPress={putOff}
            testID="loanToast_restaurantphoto_dismiss"
          />
          <Action
            label={t('restaurantPhotoSuggestion.toast.accept')}
            color={Orange[600]}
            onPress={choose}
            testID="loanToast_restaurantphoto_register"
          />
        </Actions>
      </Card>
    </Animated.View>
  );
}

/** Moves the card up and down. */
function useFloating(isVisible: boolean) {
  const floatCycle = useAnimatedNumber(0);
  useEffect(() => {
    if (!isVisible) return undefined;
    // Each turn of the loop starts again from 0. The jump back from 1 can't be seen, because both
    // ends map to the same offset.
    const float = Animated.loop(
      Animated.timing(floatCycle, {toValue: 1, duration: 1000, easing: Easing.linear, ...motion}),
    );
    float.start();
    // Stops the loop when the card hides or unmounts; it would run on without end otherwise.
    return float.stop;
  }, [isVisible, floatCycle]);
  // Turns the linear cycle into a move there and back: 0 gives 10, 0.25 gives 7.5, 0.5 gives 5,
  // 0.75 gives 7.5 and 1 gives 10 again. The card thus hangs 5 to 10 points below its place in the
  // layout.
  return floatCycle.interpolate({inputRange: [0, 0.5, 1], outputRange: [10, 5, 10]});
}

/** With the feature flag, the card fades in. */
function useFadeIn(isVisible: boolean) {
  const fadesIn = useFeatureFlagEnabled('dpq.omx-app.missing-animation-restaurant-logo-toast.allowed-version');
  // Starts opaque, so without the flag the card is simply there.
  const opacity = useAnimatedNumber(1);
  useEffect(() => {
    if (!isVisible || !fadesIn) return undefined;
    // Set here and not at creation, since the fade must start from 0 each time the card shows.
    opacity.setValue(0);
    const fade = Animated.timing(opacity, {toValue: 1, duration: 1000, ...motion});
    fade.start();
    return () => {
      fade.stop();
      // A fade cut short at 0.4, say, would leave that value behind. If the flag were then off,
      // the next card would stay half transparent, as no new fade would start.
      opacity.setValue(1);
    };
  }, [isVisible, fadesIn, opacity]);
  return opacity;
}

const styles = StyleSheet.create({
  place: {width: '100%', alignItems: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 25, paddingRight: 20},
  texts: {flex: 1},
});
