/*
 * Renders the stored shop's details as plain text, reading the store itself instead of taking
 * props. The category, price and message lines are left out when they have no data, so little is
 * drawn before a shop is loaded.
 */
import {View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';
import {priceRanges} from '../../priceRanges';
import {TranslatedName} from './TranslatedName';

/** The shop's name, categories, price range and message. */
export function BasicInfo() {
  const shop = useRestaurant();
  const {name, branch, categories, priceRange, ownerMessage} = shop?.businessInformation ?? {};
  // Null categories are dropped, but a category without a primary name stays as an empty string.
  // Thai, null and Cafe are shown as "Thai, Cafe".
  const categoryNames = (categories?.all ?? []).flatMap(category => (category ? [category.name?.primary ?? ''] : []));
  // The translated label is added only together with a branch name, so it never stands alone.
  const branchText = branch?.primary ? `${t('my_restaurant.branch')} ${branch.primary}` : '';
  const price = priceRanges.find(({type}) => type === priceRange)?.baht ?? '';
  return (
    <View>
      <AppText fontWeight="Medium">{`${name?.primary ?? ''} ${branchText}`}</AppText>
      <TranslatedName />
      {categoryNames.length > 0 && (
        <AppText color={Gray[700]}>
          {t('my_restaurant.home.basic_detail.category', {value: categoryNames.join(', ')})}
        </AppText>
      )}
      {Boolean(priceRange) && (
        <AppText color={Gray[700]}>{t('my_restaurant.home.basic_detail.price', {value: price})}</AppText>
      )}
      {Boolean(ownerMessage) && (
        <AppText color={Gray[700]}>{t('my_restaurant.home.basic_detail.ownerMessage', {value: ownerMessage})}</AppText>
      )}
    </View>
  );
}
