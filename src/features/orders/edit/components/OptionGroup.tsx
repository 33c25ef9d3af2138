import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Radio} from '@/ui/Radio';
import {Gray, Red, Space} from '@/ui/tokens';

/** A value of an option, such as "with egg". */
export type Choice = {name: {primary: string}; additionalPrice?: number | null; outOfStock: boolean};

type Props<Chosen extends Choice> = {
  title: string;
  type?: string | null;
  min: number;
  /** Undefined without a limit. */
  max?: number;
  choices: Chosen[];
  /** Returns an id that is unique in this group. */
  idOf: (choice: Chosen) => string;
  /** Choices that have left the menu may be missing in `choices`. They have no row, but count for `max`. */
  chosen: Chosen[];
  onChange: (chosen: Chosen[]) => void;
  testID: string;
};

/** An option of a dish, from which the customer chooses one value or several. */
export function OptionGroup<Chosen extends Choice>({
  title,
  type,
  min,
  max,
  choices,
  idOf,
  chosen,
  onChange,
  testID,
}: Props<Chosen>) {
  const isSingle = type === 'RADIO';
  const isChosen = (choice: Chosen) => chosen.some(other => idOf(other) === idOf(choice));

  const select = (choice: Chosen) => {
    if (isSingle) onChange([choice]);
    else if (isChosen(choice)) onChange(chosen.filter(other => idOf(other) !== idOf(choice)));
    else if (max === undefined || chosen.length < max) onChange([...chosen, choice]);
  };
  const limits = [
    min > 0 && t('menu_option.minimum', {number: min}),
    max !== undefined && max !== choices.length && t('menu_option.maximum', {number: max}),
  ];
  return (
    <View testID={testID}>
      <View style={styles.heading}>
        <AppText role="heading" fontWeight="Bold" fontSize="S16">
          {title}
        </AppText>
        {isSingle && min > 0 && <AppText color={Red[600]}>{t('menu_option.required')}</AppText>}
      </View>
      {!isSingle && <AppText color={Gray[550]}>{limits.filter(Boolean).join(', ')}</AppText>}
      {choices.map(choice => {
        const {name, additionalPrice, outOfStock} = choice;
        const price = additionalPrice ?? 0;
        // On purpose: "20฿" beside a radio button, but "฿20" beside a checkbox.
        const priceText = isSingle ? `${price}฿` : `฿${price}`;
        const isTicked = isChosen(choice);
        const row = {
          active: isTicked,
          onActive: () => select(choice),
          text: outOfStock ? `${name.primary} (${t('menuOption.status.outOfStock')})` : name.primary,
          style: styles.choice,
          testID: `${testID}_${idOf(choice)}`,
        };
        return (
          <View key={idOf(choice)} style={styles.row}>
            {isSingle ? (
              <Radio {...row} disabled={outOfStock} />
            ) : (
              <CheckBox {...row} disable={outOfStock && !isTicked} />
            )}
            <AppText color={outOfStock ? Gray[100] : Gray[850]}>{priceText}</AppText>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: Space.S4},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  choice: {flex: 1, minHeight: 44},
});
