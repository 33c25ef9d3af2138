/*
 * Shows a tooltip for each side its triangle can be on, and one that is animated. All are visible
 * from the start, so no press is needed.
 */
import {StyleSheet, View} from 'react-native';

import {ToolTip} from '@/ui/ToolTip';
import {Blue} from '@/ui/tokens';

export const ToolTipSamples = () => (
  <View style={styles.tips}>
    <ToolTip containerStyles={{top: 0, left: 0, width: 150}} description="ชี้ขึ้น ที่นี่" title="Top" visible />
    <ToolTip
      color={Blue[600]}
      containerStyles={{top: 0, left: 170, width: 150}}
      description="Points down"
      title="Bottom"
      triangle="bottom"
      triangleAlign="flex-end"
      visible
    />
    <ToolTip containerStyles={{top: 90, left: 0, width: 150}} description="Points left" triangle="left" visible />
    <ToolTip containerStyles={{top: 90, left: 170, width: 150}} description="Points right" triangle="right" visible />
    <View style={styles.moving}>
      <ToolTip animate description="Moves" visible />
    </View>
  </View>
);

/**
 * The tips are placed by offsets, so the container reserves its height itself. The lowest box
 * starts at 170 and is 60 high, ending at 230 within the 240.
 */
const styles = StyleSheet.create({
  tips: {height: 240},
  moving: {position: 'absolute', top: 170, left: 0, width: 120, height: 60},
});
