import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {type FontSizeName, Radius, Space} from '@/ui/tokens';

type Props = {text: string; color: string; angle?: number; fontSize?: FontSizeName};

/** A word in a tilted frame, like a rubber stamp. It is translucent, so that the text below stays readable. */
export const Stamp = ({text, color, angle = -12, fontSize = 'S24'}: Props) => (
  <View style={[styles.frame, {borderColor: color, transform: [{rotate: `${angle}deg`}]}]}>
    <AppText fontWeight="Bold" fontSize={fontSize} color={color}>
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  frame: {
    flexShrink: 1,
    paddingHorizontal: Space.S16,
    borderWidth: 3,
    borderRadius: Radius.R8,
    opacity: 0.75,
  },
});
