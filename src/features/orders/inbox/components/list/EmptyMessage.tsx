/*
 * Centres a picture above a grey text, which the caller passes and which is shown as it is.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {NoOrder} from '@/ui/pictures/NoOrder';
import {Gray, Space} from '@/ui/tokens';

export const EmptyMessage = ({text}: {text: string}) => (
  <View style={styles.message}>
    <NoOrder />
    <AppText fontSize="S18" color={Gray[400]} textAlign="center">
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({message: {alignItems: 'center', gap: Space.S8, padding: Space.S24}});
