import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {Images} from '@/ui/images/Images';
import {Message} from '@/ui/Message';
import {Gray, Space} from '@/ui/tokens';

/** Stands in for a screen that the user may not see. */
export function NoPermission() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useLayoutEffect(() => {
    navigation.setOptions({headerShown: false});
    // The permission may still arrive.
    return () => navigation.setOptions({headerShown: true});
  }, [navigation]);
  return (
    <View style={styles.page} testID="noPermission">
      <Images.LockedBear width={227} height={140} />
      <Message title={t('common.pageNoPermission.title')} text={t('common.pageNoPermission.description')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    padding: Space.S24,
    backgroundColor: Gray.white,
  },
});
