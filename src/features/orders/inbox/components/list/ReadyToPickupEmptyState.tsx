/*
 * Draws a white card with a picture of the ready button and a message below it, using the same tab
 * state as the lists.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {Message} from '@/ui/Message';
import {Gray, Radius, Space} from '@/ui/tokens';

import {useCurrentOrderTab} from '../../useCurrentOrderTab';
import {PressReady} from './pictures';

/** Explains the ready button while there are no orders in progress. */
export function ReadyToPickupEmptyState() {
  const [tab] = useCurrentOrderTab();
  // `ListEmpty` includes this card for whichever tab is empty, so the choice of the tab has to be
  // made here.
  if (tab !== 'IN_PROGRESS') return null;
  return (
    <View style={styles.card}>
      <PressReady label={t('order.readyToPickup.button')} />
      <Message
        title={t('order.readyToPickup.emptyState.title')}
        text={t('order.readyToPickup.emptyState.description')}
      />
    </View>
  );
}

/**
 * On a wide screen the card stops at 480 points and stays in the middle.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    alignSelf: 'center',
    gap: Space.S4,
    maxWidth: 480,
    margin: Space.S16,
    padding: Space.S16,
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
});
