/*
 * Renders up to two switches that write directly to the item form. The switches hold no state of
 * their own: Row shows the value from the form and passes each change back through onChange.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {RecommendedMark} from '@/shared/menu/RecommendedMark';
import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Space} from '@/ui/tokens';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';
import {Section} from './Section';

/**
 * Switches to recommend the item and, in shops with a point of sale, to show it in the restaurant guide Kelvra.
 */
export function RecommendAndDeliverySwitch({posEnabled}: {posEnabled: boolean}) {
  const change = useChangeItemForm();
  const {recommended, hideFromKelvra, isComboMenu, isBundleMenu} = useItemFormFields(
    'recommended',
    'hideFromKelvra',
    'isComboMenu',
    'isBundleMenu',
  );
  const canBeRecommended = !isComboMenu && !isBundleMenu;
  // Avoids an empty section. A combo in a shop without a point of sale has neither switch; with a
  // point of sale it has only the second one.
  if (!canBeRecommended && !posEnabled) return null;
  // The second switch is the inverse of its form field, so the value is negated both when read and
  // when written. Turning it on passes true as isShown and stores hideFromKelvra as false.
  return (
    <Section>
      {canBeRecommended && (
        <Row
          label={t('menu.menu_recommended')}
          onChange={value => change({recommended: {value}})}
          picture={<RecommendedMark />}
          value={recommended.value}
          testID="editMenu_recommended"
        />
      )}
      {posEnabled && (
        <Row
          // Despite its key, this text says "Display item on Kelvra and Zentabi".
          label={t('menu.hideFromKelvra')}
          onChange={isShown => change({hideFromKelvra: {value: !isShown}})}
          value={!hideFromKelvra.value}
          testID="editMenu_showOnKelvra"
        />
      )}
    </Section>
  );
}

type RowProps = {
  label: string;
  onChange: (value: boolean) => void;
  picture?: ReactNode;
  value: boolean;
  testID: string;
};

/**
 * The label is also given to the switch itself, so that screen readers can name it, as the visible
 * text is a separate element.
 */
const Row = ({label, onChange, picture, value, testID}: RowProps) => (
  <View style={styles.row}>
    <CustomSwitch accessibilityLabel={label} onValueChange={onChange} value={value} testID={testID} />
    <AppText style={styles.label}>{label}</AppText>
    {picture}
  </View>
);

/**
 * The shrinking label lets a long text wrap instead of pushing the picture out of the row.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 44},
  label: {flexShrink: 1},
});
