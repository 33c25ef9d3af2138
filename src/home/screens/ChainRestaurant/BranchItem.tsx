/*
 * Draws one branch of a chain as a card that can be pressed. The card holds no state: a press only
 * calls `onPress`, and the parent reports back through `isOpening`, which swaps the arrow for a
 * spinner.
 */
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import type {Business} from '@/store/business';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Red} from '@/ui/tokens';

import {branchCardStyles} from './branchCards';

type Props = {item: Business; isOpening: boolean; onPress: () => void};

/**
 * `businessInformation` and its `name` must be present. `branch` may be missing, which leaves the
 * second text empty. The alert icon shows only if delivery is disallowed.
 */
export const BranchItem = ({item: {businessInformation}, isOpening, onPress}: Props) => (
  <TouchableOpacity onPress={onPress} style={branchCardStyles.card} testID="chainRestaurant_branch_item">
    <View style={branchCardStyles.texts}>
      <AppText fontSize="S16" fontWeight="Bold" testID="chainRestaurant_name">
        {businessInformation.name.primary}
      </AppText>
      <AppText color={Gray[650]} numberOfLines={1} testID="chainRestaurant_branchName">
        {businessInformation.branch?.primary}
      </AppText>
    </View>
    {businessInformation.deliveryDisallowed && <Icon name="Alert" width={24} height={24} color={Red[600]} />}
    <View style={styles.end}>{isOpening ? <ActivityIndicator color={Orange[600]} /> : <RightArrow />}</View>
  </TouchableOpacity>
);

// The spinner replaces the arrow. With the same width for both, the name beside them doesn't move.
const styles = StyleSheet.create({end: {width: 20, alignItems: 'flex-end'}});
