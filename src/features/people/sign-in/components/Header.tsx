import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

/** The title of a consent screen. Without a back button, since the user has to answer. */
export const Header = ({title}: {title: string}) => (
  <View style={styles.bar}>
    <AppText role="heading" fontSize="S18" fontWeight="Bold" color={Gray[700]} textAlign="center">
      {title}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    justifyContent: 'center',
    minHeight: 56,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
});
