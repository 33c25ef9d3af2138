import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {Gray} from './tokens';
import {ZigzagLines} from './ZigzagLines';

/** The torn edge of a receipt, as wide as its parent. Set `rotate` to "180deg" for the lower edge. */
export function ZigzagBar({rotate = '0deg'}: {rotate?: string}) {
  const [width, setWidth] = useState(0);
  return (
    <View
      onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
      style={[styles.bar, {transform: [{rotate}]}]}
    >
      {width > 0 && (
        <ZigzagLines width={width} height={10} color={Gray[25]} backgroundColor={Gray.white} position="bottom" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({bar: {height: 10, backgroundColor: Gray.white}});
