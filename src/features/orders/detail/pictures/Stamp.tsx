import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Radius, Space} from '@/ui/tokens';

type Props = {text: string; color: string; angle?: number};

/** A word in a tilted frame, as from a rubber stamp: what lies under it stays readable. */
export const Stamp = ({text, color, angle = -12}: Props) => (
  <View style={[styles.frame, {borderColor: color, transform: [{rotate: `${angle}deg`}]}]}>
    <AppText fontWeight="Bold" fontSize="S24" color={color}>
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  frame: {
    paddingHorizontal: Space.S16,
    borderWidth: 3,
    borderRadius: Radius.R8,
    opacity: 0.75,
  },
});
