/*
 * Draws the filter of the promotion list. `useFilterChoices` decides which kinds are offered and
 * whether there are bundles, and the component turns these into chips, or into plain text if there
 * is nothing to choose. The chip of a kind calls `onSelect`, while the one for bundles opens
 * another screen. Failed requests of the caller and of the hook share one line to try again.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useReportRevampEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {useFilterChoices} from './useFilterChoices';

type Props = {
  currentType: PromotionType;
  onSelect: (type: PromotionType) => void;
  /** Loads the rows of the list again. Only given if the shown rows are old, since their last request failed. */
  retry?: () => Promise<unknown>;
};

/** Chips to switch between the kinds of promotion on the delivery service, and to open the list of bundles. */
export function FilterBy({currentType, onSelect, retry}: Props) {
  // Small chips, since the button of the new report is beside them.
  const isSmall = useReportRevampEnabled();
  // `retries` has an entry for each request, which is undefined unless that request failed.
  const {kinds, hasBundles, retries} = useFilterChoices(currentType);
  // Joined to the name without a space, so a space has to be part of the configured text.
  // Languages without an entry get no suffix.
  const suffix = useRemoteConfigValue('promotionTabName')[currentLocale()] ?? '';
  // A kind that `useFilterChoices` can return needs a name here, or its chip has no text.
  const names: Partial<Record<PromotionType, string>> = {
    [PromotionType.SMP]: t('promotionType.roamlyPromotionType.smp') + suffix,
    [PromotionType.ROAMLY]: t('promotionType.roamlyPromotionType.roamlyPromotion'),
    [PromotionType.MINIMUM_PURCHASE_PROMOTION]: t('promotionType.roamlyPromotionType.minimumBillDiscount'),
  };
  // One press repeats all the failed requests at once, including the one for the rows of the list.
  const allRetries = [retry, ...retries].filter(each => each !== undefined);
  const retryLine = allRetries.length > 0 && (
    <TryAgainLine onPress={() => Promise.all(allRetries.map(each => each()))} />
  );
  // `useIsWide` is a hook, so it has to be called before the return below, in every render.
  const rowStyle = [styles.row, useIsWide() && styles.wide];
  // Bundles count as a choice: a single kind with bundles gives two chips, but without bundles
  // none.
  const hasChoice = kinds.length > 1 || hasBundles;
  // Without a choice, the row still keeps room for chips that appear later.
  if (!hasChoice) {
    // With a single kind, only `SMP` shows its name, and another kind leaves the row empty.
    // Without kinds, there is no row at all, only the line to try again if something failed.
    return (
      <>
        {kinds.length > 0 && (
          <View style={rowStyle}>
            {currentType === PromotionType.SMP && (
              <AppText fontSize="S16" fontWeight="Bold" style={styles.name}>
                {names[currentType]}
              </AppText>
            )}
          </View>
        )}
        {retryLine}
      </>
    );
  }
  const chips = [
    ...kinds.map(kind => ({kind, name: names[kind], press: () => onSelect(kind)})),
    ...(hasBundles
      ? [{kind: 'sets', name: t('promotionBundle.title'), press: () => navigate('bundlePromotionList')}]
      : []),
  ];
  return (
    <>
      <View role="tablist" style={rowStyle}>
        {chips.map(({kind, name, press}) => {
          // Taken from the prop, so a press only moves the selection once the caller passes the
          // new kind.
          const isSelected = kind === currentType;
          return (
            <TouchableOpacity
              key={kind}
              accessibilityRole="tab"
              aria-selected={isSelected}
              hitSlop={{top: 10, bottom: 10}}
              onPress={press}
              style={[styles.chip, isSmall && styles.small, isSelected && styles.selected]}
              testID={`promotionList_filter_${kind}`}
            >
              <AppText fontSize={isSmall ? 'S12' : 'S14'} color={isSelected ? Orange[600] : Gray[550]}>
                {name}
              </AppText>
            </TouchableOpacity>
          );
        })}
      </View>
      {retryLine}
    </>
  );
}

const styles = StyleSheet.create({
  // On phones, the chips take two lines.
  row: {flexDirection: 'row', flexWrap: 'wrap', alignContent: 'center', gap: Space.S8, minHeight: 68},
  wide: {minHeight: 40},
  name: {flexShrink: 1},
  chip: {
    flexShrink: 1,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R16,
  },
  small: {paddingHorizontal: Space.S8, paddingVertical: Space.S4},
  selected: {borderColor: Orange[600], backgroundColor: Orange[10]},
});
