/*
 * Draws the message for a menu search without results: a cutlery icon on a grey disc, and a text.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';
import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

export const NothingFound = () => (
  <EmptyList
    picture={
      <View style={styles.plate}>
        <Icon name="Cutlery" width={48} height={48} color={Gray[400]} />
      </View>
    }
    text={t('menu.notfound')}
  />
);

/**
 * The radius is half of the width and height, which makes the plate a circle. Change them
 * together.
 */
const styles = StyleSheet.create({
  plate: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 100,
    height: 100,
    borderRadius: 50,
    backgroundColor: Gray[50],
  },
});
