/*
 * Draws the advice in `state.insightAlert` as a card with an optional picture and up to two
 * buttons. The labels come with the advice; `useInsightAlert` carries out the answer, and the
 * trackers record it with the card's position.
 */
import {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {useAppSelector} from '@/store/hooks';

import {AppText} from '@/ui/AppText';
import type {CustomToast} from '@/ui/customToast';
import {Gray, Orange, Space} from '@/ui/tokens';
import {Action, Actions, Card} from './Card';
import {trackBannerImpress, trackBannerPrimaryButton, trackBannerSecondaryButton} from './trackers';
import {useInsightAlert} from './useInsightAlert';

/** The platform's advice on the shop's business. */
export function InsightToast({position}: Pick<CustomToast, 'position'>) {
  // May be empty while the card is mounted, hence the `?.` in the reads below.
  const advice = useAppSelector(state => state.insightAlert.value);
  const {later, accept} = useInsightAlert();
  const tracking = advice?.tracking;

  // Runs again when the tracking data changes, so new advice in a card that stays mounted is
  // counted too.
  useEffect(() => trackBannerImpress(position, tracking), [position, tracking]);

  const onLater = () => {
    // Not awaited: the press is tracked without waiting for the outcome.
    void later();
    trackBannerSecondaryButton(position, tracking);
  };
  const onAccept = () => {
    // `tracking` was read at render, so the tracker gets this advice's data even if `accept`
    // changes the store.
    accept();
    trackBannerPrimaryButton(position, tracking);
  };

  return (
    <Card position={position} testID="insightToast">
      <View style={styles.row}>
        {advice?.imageUrl ? <Image source={{uri: advice.imageUrl}} style={styles.image} /> : null}
        <View style={styles.texts}>
          <AppText color={Gray[700]} fontWeight="Medium">
            {advice?.title}
          </AppText>
          <AppText color={Gray[550]}>{advice?.description}</AppText>
        </View>
      </View>
      <Actions>
        <Action label={advice?.secondaryAction?.label} color={Gray[700]} fontWeight="Medium" onPress={onLater} />
        <Action label={advice?.primaryAction?.label} color={Orange[600]} fontWeight="Medium" onPress={onAccept} />
      </Actions>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S16},
  image: {width: 40, height: 40},
  texts: {flex: 1},
});
