/*
 * Draws the cards of the bundle page: one for a suggested bundle, one for a bundle of one's own,
 * and one for an empty list. The first two share a frame that acts as a radio button. They hold no
 * state: the page passes in whether a card is selected and what a press does, so it's up to the
 * page that one card at a time is selected.
 */
import {Fragment, type ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatPrice} from '@/shared/menu/formatPrice';
import type {SuggestedBundle} from '@/shared/promotions/promotionBundleApi';
import {AppText} from '@/ui/AppText';
import {CheckCircle} from '@/ui/CheckCircle';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Radius, Space} from '@/ui/tokens';

import {RoundPicture} from '../../components/RoundPicture';

/**
 * What the page gives a card that can be chosen. A press reports the choice, and the card changes
 * its look when the page passes a new `isSelected`.
 */
type Choice = {isSelected: boolean; onSelect: () => void};

/**
 * The radio role and the checked state let a screen reader announce the choice, which is otherwise
 * visible just by the border and the icon. The content takes the free width, so the icon stays at
 * the right edge.
 */
const Card = ({isSelected, onSelect, children, testID}: Choice & {children: ReactNode; testID: string}) => (
  <TouchableOpacity
    accessibilityRole="radio"
    aria-checked={isSelected}
    onPress={onSelect}
    style={[styles.card, isSelected && styles.selected]}
    testID={testID}
  >
    <View style={styles.content}>{children}</View>
    {isSelected ? (
      <Icon name="CheckCircle" width={20} height={20} color={Orange[600]} />
    ) : (
      <CheckCircle color={Gray[300]} />
    )}
  </TouchableOpacity>
);

/**
 * Lists the items with a plus between them: the sign goes before each item but the first, so two
 * items get one sign. `choice` is kept whole, as the frame needs it and the colour of the sales
 * line depends on it.
 */
export function BundleCard({bundle, ...choice}: Choice & {bundle: SuggestedBundle}) {
  // `flatMap` drops items without a thumbnail and narrows the type of `uri` in one step. Two items
  // of which one has no image give one photo; if none has an image, the whole row is left out, and
  // with it its gap.
  const photos = bundle.items.flatMap(({id, image}) => (image?.thumbnailUrl ? {id, uri: image.thumbnailUrl} : []));
  return (
    <Card {...choice} testID={`promotionBundle_${bundle.bundleId}`}>
      {photos.length > 0 && (
        <View style={styles.row}>
          {photos.map(({id, uri}) => (
            <Image key={id} source={{uri}} style={styles.photo} />
          ))}
        </View>
      )}
      {bundle.items.map(({id, name, price}, index) => (
        <Fragment key={id}>
          {index > 0 && <AppText fontWeight="Bold">+</AppText>}
          <View style={styles.row}>
            <AppText fontWeight="Bold" style={styles.name}>
              {name.primary}
            </AppText>
            <RoamlyLogo size={14} />
            <AppText>{formatPrice(price?.exact)}</AppText>
          </View>
        </Fragment>
      ))}
      <AppText color={choice.isSelected ? Orange[600] : Gray[550]}>
        {t('promotionBundle.totalPairPurchase', {value: bundle.totalSalesFrequency})}
      </AppText>
    </Card>
  );
}

/** The choice to create a bundle of the shop's own items. */
export const CustomBundleCard = (choice: Choice) => (
  <Card {...choice} testID="promotionBundle_custom">
    <AppText fontWeight="Bold">{t('promotionBundle.bundleSuggestion.customBundle')}</AppText>
    <AppText color={Gray[550]}>{t('promotionBundle.bundleSuggestion.customBundleDescription')}</AppText>
  </Card>
);

/**
 * Uses the frame of the other cards but can't be pressed, as there is nothing to choose.
 */
export const NoBundlesCard = () => (
  <View style={[styles.card, styles.none]} testID="promotionBundle_none">
    <RoundPicture name="FoodServing" size={80} color={Gray[400]} backgroundColor={Gray[50]} />
    <AppText color={Gray[550]} textAlign="center">
      {t('promotionBundle.emptyList')}
    </AppText>
  </View>
);

/**
 * `none` must come after `card` in a style array, since it turns the row into a column.
 */
const styles = StyleSheet.create({
  card: {...Frame, flexDirection: 'row', gap: Space.S8, padding: Space.S16},
  // Less padding for the thicker border, so that the content doesn't move.
  selected: {padding: Space.S16 - 1, borderWidth: 2, borderColor: Orange[600]},
  none: {flexDirection: 'column', alignItems: 'center'},
  content: {flex: 1, gap: Space.S4},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.S4},
  name: {flexShrink: 1},
  photo: {width: 48, height: 48, borderRadius: Radius.R8},
});
