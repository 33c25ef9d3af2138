import {StyleSheet, View} from 'react-native';

import {isSandbox} from '@/base/build';
import {navigate} from '@/base/navigate';

import {AppText} from './AppText';
import {Orange, Space} from './tokens';

/**
 * Stands where a screen isn't built yet. It names itself to us, and leads to the list of all screens; customers never
 * see it.
 */
export function placeholder(name: string) {
  return function Placeholder() {
    return isSandbox ? (
      <View style={styles.page}>
        <AppText role="heading">{name}</AppText>
        <AppText role="link" color={Orange[600]} onPress={() => navigate('screenMap')}>
          All screens
        </AppText>
      </View>
    ) : null;
  };
}

const styles = StyleSheet.create({page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S16}});
