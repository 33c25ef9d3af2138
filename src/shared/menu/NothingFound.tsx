import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

/** In place of the results of a search in the menu. */
export const NothingFound = () => (
  <View style={styles.page}>
    <View style={styles.plate}>
      <Icon name="Cutlery" width={48} height={48} color={Gray[400]} />
    </View>
    <AppText fontSize="S16" color={Gray[500]}>
      {t('menu.notfound')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  page: {alignItems: 'center', gap: Space.S16, padding: Space.S64},
  plate: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 100,
    height: 100,
    borderRadius: 50,
    backgroundColor: Gray[50],
  },
});
