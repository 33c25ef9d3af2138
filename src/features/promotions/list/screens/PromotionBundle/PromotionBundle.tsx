/*
 * Lets staff pick the starting point of a bundle and sends them to the matching form. The
 * suggestions come from a query for the current shop, and one index holds the choice for the
 * suggested cards and the custom card alike. The button at the bottom looks that index up in the
 * newest list to decide where to go.
 */
import {useEffect, useEffectEvent, useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {usePromotionBundleConfig} from '@/shared/promotions/bundleNames';
import {useSuggestedPromotionBundles} from '@/shared/promotions/promotionBundleApi';
import {useRestaurant} from '@/store/useRestaurant';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {NoRows} from '@/ui/NoRows';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {WaitingPage} from '@/ui/WaitingPage';
import {useBackStep} from '../../../useBackStep';
import {
  trackPromotionBundleBackClick,
  trackPromotionBundleCreateMenuClick,
  trackPromotionBundleImpression,
  trackPromotionBundleNextClick,
} from '../../bundleSuggestionTracker';
import {StepHeading} from '../../components/StepHeading';
import {BundleCard, CustomBundleCard, NoBundlesCard} from './cards';
import {configTextFallback} from './configTextFallback';

/** The first page of a new bundle. Staff choose a suggested bundle, or items of their own. */
const PromotionBundle: Screen = ({navigation}) => {
  const leave = useLeaveScreen();
  const suggestions = useSuggestedPromotionBundles(useRestaurant()?.id);
  // `currentData` is undefined while the suggestions of another shop load, whereas `data` would
  // still hold those of the previous shop.
  const {currentData: bundles, isFetching, isError, fulfilledTimeStamp, refetch} = suggestions;
  // The index behind the last bundle means a bundle of one's own. An index, since a bundle that staff have created
  // leaves the suggestions, and the next one is then selected.
  const [selectedIndex, setSelectedIndex] = useState(0);

  const {thai, english} = usePromotionBundleConfig().title;
  // With `||`, an empty text in the config also gives way to the translation.
  const title = configTextFallback({th: thai, en: english}) || t('promotionBundle.bundleSuggestion.title');
  // A layout effect runs before the screen is painted, so the header doesn't first flash another
  // title.
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);
  useBackStep({
    navigation,
    onBack: () => {
      trackPromotionBundleBackClick();
      leave();
    },
  });

  // An effect event reads the newest bundles without making them a dependency. The effect depends
  // on the time of the response instead, so a refetch is tracked again even if it returns the same
  // bundles, and a run before the first response tracks nothing.
  const trackImpression = useEffectEvent(() => bundles && trackPromotionBundleImpression(bundles));
  useEffect(() => void trackImpression(), [fulfilledTimeStamp]);

  const goOn = () => {
    const bundle = bundles?.[selectedIndex];
    // With three bundles, 0 to 2 stand for a bundle and 3 for the custom card. With an empty list,
    // 0 already means the custom card.
    const isCustomSelected = selectedIndex === bundles?.length;
    if (bundle) {
      const {bundleId, bundleName, totalSalesFrequency} = bundle;
      trackPromotionBundleNextClick({bundleId, bundleIndex: selectedIndex, bundleName, totalSalesFrequency});
      navigate('promotionBundleCreate', {bundle});
    } else if (isCustomSelected) {
      navigate('manualCreateBundle', {noPartnerItem: true, onlyDelivery: false});
      trackPromotionBundleCreateMenuClick();
    }
  };
  const choiceProps = (index: number) => ({
    isSelected: selectedIndex === index,
    onSelect: () => setSelectedIndex(index),
  });
  const count = bundles?.length ?? 0;
  // This return must stay below the hooks, which have to run in the same order in each render.
  // `isFetching` is also true during a retry, so the waiting page replaces the cards then, while
  // the selected index is kept.
  if (isFetching) return <WaitingPage />;
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.list}>
        <StepHeading
          description={t('promotionBundle.bundleSuggestion.description')}
          step={1}
          title={t('promotionBundle.bundleSuggestion.title')}
        />
        {bundles?.map((bundle, index) => (
          <BundleCard key={bundle.bundleId} bundle={bundle} {...choiceProps(index)} />
        ))}
        {count === 0 && (
          <NoRows hasFailed={isError} retry={refetch}>
            <NoBundlesCard />
          </NoRows>
        )}
        <CustomBundleCard {...choiceProps(count)} />
      </ScrollView>
      <ButtonBar onPress={goOn} text={t('common.next')} testID="promotionBundle_next" />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.List, gap: Space.S12, padding: Space.S16},
});

export default PromotionBundle;
