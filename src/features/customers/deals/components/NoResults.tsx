import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {NoOrder} from '@/ui/pictures/NoOrder';
import {Gray, Space} from '@/ui/tokens';

export const NoResults = () => (
  <View style={styles.message}>
    <NoOrder />
    <AppText color={Gray[500]} fontSize="S16" textAlign="center">
      {t('deal.noResultsFound')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({message: {alignItems: 'center', gap: Space.S8, padding: Space.S24}});
