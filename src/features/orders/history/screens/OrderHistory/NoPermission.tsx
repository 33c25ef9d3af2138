import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useLayoutEffect} from 'react';

import {t} from '@/i18n/i18n';
import {Images} from '@/ui/images/Images';
import {MessagePage} from '@/ui/MessagePage';

/** Replaces a screen for which the user has no permission. */
export function NoPermission() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useLayoutEffect(() => {
    navigation.setOptions({headerShown: false});
    // The permission may load later. Then the screen itself shows, with its header.
    return () => navigation.setOptions({headerShown: true});
  }, [navigation]);
  return (
    <MessagePage
      picture={<Images.LockedBear width={227} height={140} />}
      testID="noPermission"
      text={t('common.pageNoPermission.description')}
      title={t('common.pageNoPermission.title')}
    />
  );
}
