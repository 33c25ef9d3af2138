import {StyleSheet, View} from 'react-native';

import {Icon} from '@/ui/Icon';
import {Gray, Radius, Red, Space} from '@/ui/tokens';

/** A warning sign at the upper right of a tab's icon. */
export const WarningMark = () => (
  <View style={styles.place}>
    <View style={styles.ground}>
      <Icon name="WarningCircleFilled" width={14} height={14} color={Red[600]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  place: {position: 'absolute', top: Space.S4, left: Space.S24, right: Space.S4, alignItems: 'center'},
  ground: {borderRadius: Radius.R8, backgroundColor: Gray.white},
});
