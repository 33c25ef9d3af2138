import {useIsFocused} from '@react-navigation/native';
import {type ReactNode, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

import {useReportFootHeight} from './bottomHeights';

/** A bar at the bottom of a screen. Notices stay above it while the screen is in front. */
export function Foot({style, children}: {style?: StyleProp<ViewStyle>; children: ReactNode}) {
  const isFocused = useIsFocused();
  const [height, setHeight] = useState(0);
  useReportFootHeight(isFocused ? height : 0);
  return (
    <View onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)} style={style}>
      {children}
    </View>
  );
}
