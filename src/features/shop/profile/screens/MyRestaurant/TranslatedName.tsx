/*
 * Shows the English name and branch of the shop, with a badge that depends on a flag per shop in
 * the stored `seenAutoTranslation`. Rendering reads the flag and an effect on mount writes it; the
 * changed store then renders the component again without the badge.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Gray, Red, Space} from '@/ui/tokens';

/**
 * The platform's English translation of the name. At the first visit, a badge "new" shows for a moment, until the
 * device has stored that the user has seen the translation.
 */
export function TranslatedName() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const isFeatureOn = useExpatTranslationEnabled();
  const seen = useAppSelector(({storage}) => storage.seenAutoTranslation);
  // Without a shop, the empty object lets both names fall back to '', so nothing is shown.
  const {nameAutoTranslate, branchAutoTranslate} = shop?.businessInformation ?? {};
  const name = nameAutoTranslate?.english ?? '';
  const branch = branchAutoTranslate?.english ?? '';
  // One of the two names is enough.
  const isShown = isFeatureOn && (name !== '' || branch !== '');
  const isNew = Boolean(shop?.id && !seen[shop.id]);

  const markSeen = useEffectEvent(() => {
    if (!shop?.id || !isShown || !isNew) return;
    // The whole map is written, so the spread keeps the flags of other shops: with shop 9, {7:
    // true} becomes {7: true, 9: true}.
    fireAndForget(dispatch(actionsStorage.set('seenAutoTranslation', {...seen, [shop.id]: true})));
  });
  useEffect(() => markSeen(), []);

  if (!isShown) return null;
  return (
    <>
      <View style={styles.row}>
        <AppText fontWeight="Medium" style={styles.name}>
          {`${name} ${branch}`}
        </AppText>
        {isNew && <Badge backgroundColor={Red[600]} size="small" text={t('common.new')} textColor={Gray.white} />}
      </View>
      <AppText color={Gray[550]} fontSize="S12">
        {`(${t('my_restaurant.auto_translate')})`}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flexShrink: 1, maxWidth: '66%'},
});
