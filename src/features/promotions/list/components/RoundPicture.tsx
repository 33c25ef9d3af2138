/*
 * Draws an icon in the middle of a disc, and on request a half-transparent lock above it. All
 * measures follow from `size`: at the default of 60, the icon is 36 wide and the lock 30.
 */
import {StyleSheet, View} from 'react-native';

import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {Gray, Orange} from '@/ui/tokens';

type Props = {name: IconName; size?: number; color?: string; backgroundColor?: string; isLocked?: boolean};

/** An icon on a round background. `isLocked`: covers it with a lock, for a choice that isn't available yet. */
export const RoundPicture = ({
  name,
  size = 60,
  color = Orange[600],
  backgroundColor = Orange[100],
  isLocked,
}: Props) => (
  <View style={[styles.disc, {width: size, height: size, borderRadius: size / 2, backgroundColor}]}>
    <Icon name={name} color={color} width={0.6 * size} height={0.6 * size} />
    {isLocked && <Lock size={size} />}
  </View>
);

/**
 * Fills its parent, so `size` has to be the parent's size, or the rounding doesn't match the disc
 * below.
 */
export const Lock = ({size}: {size: number}) => (
  <View style={[StyleSheet.absoluteFill, styles.disc, styles.lock, {borderRadius: size / 2}]}>
    <Icon name="Lock" color={Gray.white} width={0.5 * size} height={0.5 * size} />
  </View>
);

const styles = StyleSheet.create({
  disc: {alignItems: 'center', justifyContent: 'center'},
  lock: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
});
