import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {Gray, Orange} from './tokens';

/** Shown in place of a photo during its upload. `progress` is from 0 to 1, or -1 while it is unknown. */
export const UploadProgress = ({progress}: {progress: number}) => (
  <View role="progressbar" style={styles.box}>
    <View style={[styles.sent, {width: `${Math.max(progress, 0) * 100}%`}]} />
    <ActivityIndicator color={Orange[600]} />
  </View>
);

const styles = StyleSheet.create({
  box: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: 5,
    backgroundColor: Gray[25],
  },
  sent: {position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: Gray[150]},
});
