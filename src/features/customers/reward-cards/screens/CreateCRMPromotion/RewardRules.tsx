/*
 * Shows the choice of a reward rule and below it the fields which that rule needs. `needsDiscount`
 * and `needsMenuItems` decide from the form which fields appear. The values belong to the parent,
 * but the choices made under the other rules are remembered here while the component is mounted.
 */
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {PickerType} from '@/shared/menu/pickerType';
import {DiscountForm} from '@/shared/promotions/counter/DiscountForm';
import {noDiscount} from '@/shared/promotions/counter/discount';
import {EligibleMenu} from '@/shared/promotions/counter/EligibleMenu';
import {DiscountType, PromotionType, RedeemableItemType} from '@/shared/promotions/kinds';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {Radio} from '@/ui/Radio';
import {Space} from '@/ui/tokens';
import {type FieldName, hasExcessiveDiscount, needsDiscount, needsMenuItems, type RewardForm} from './rewardForm';

const texts = 'createCRMPromotion';
const {Menu, Discount, Bill} = RedeemableItemType;

/**
 * The order is that of the radio buttons. `as const` keeps each entry a pair, so `rule` has the
 * type that `choose` expects.
 */
const ruleTexts = [
  [Menu, `${texts}.usePointToRedeemItem`],
  [Discount, `${texts}.usePointToDiscountItem`],
  [Bill, `${texts}.usePointToDiscountBill`],
] as const;

type Props = {
  businessId: number;
  form: RewardForm;
  faults: FieldName[];
  change: (changes: Partial<RewardForm>) => void;
};

/** The choice of a reward with the point-of-sale service: a free dish, or a discount on dishes or on the bill. */
export function RewardRules({businessId, form, faults, change}: Props) {
  const {rewardRule, discount, menuItems} = form;
  /** The discount and items chosen for each rule. They are restored when the user returns to the rule. */
  const choicesByRule = useRef<{[rule in RedeemableItemType]?: Partial<RewardForm>}>({});
  // Saves the choices of the current rule, then loads those of the new one. The order of the
  // spread matters: the empty values come first, and remembered ones replace them. For example,
  // after a discount on two dishes, a change to the bill starts empty, and a return to the dishes
  // brings back both the discount and the two dishes. The change names all three fields, so the
  // parent clears their errors too.
  const choose = (rule: RedeemableItemType) => {
    // At the first choice there is no earlier rule under which to save anything.
    if (rewardRule) choicesByRule.current[rewardRule] = {discount, menuItems};
    change({rewardRule: rule, discount: noDiscount, menuItems: [], ...choicesByRule.current[rule]});
  };
  // The key gives each rule its own `DiscountForm`, so no state inside it passes to another rule.
  // The error for an excessive discount follows the input at once, while the marks in `faults`
  // wait for a save. A free dish is picked with radio buttons, and dishes for a discount with
  // checkboxes.
  return (
    <>
      <View style={styles.part}>
        <AppText fontSize="S16" fontWeight="Bold">
          {t(`${texts}.rewardRule`)}
        </AppText>
        {faults.includes('rewardRule') && <ErrorText>{t(`${texts}.pleaseSelectRewardRule`)}</ErrorText>}
        {ruleTexts.map(([rule, text]) => (
          <Radio
            key={rule}
            active={rule === rewardRule}
            onActive={() => choose(rule)}
            style={styles.radio}
            testID={`item_${rule}`}
            text={t(text)}
          />
        ))}
      </View>
      {needsDiscount(form) && (
        <DiscountForm
          key={rewardRule}
          discount={discount}
          isMissing={faults.includes('discount')}
          isTooMuch={hasExcessiveDiscount(form)}
          onChange={changed => change({discount: changed})}
          rules={[DiscountType.Amount, DiscountType.Percentage]}
        />
      )}
      {needsMenuItems(form) && (
        <EligibleMenu
          businessId={businessId}
          discount={discount}
          errorMessage={faults.includes('menuItems') && t(`${texts}.pleaseSelectEligibleItems`)}
          menuItems={menuItems}
          onSelectMenu={chosen => change({menuItems: chosen})}
          pickerType={rewardRule === Menu ? PickerType.Radio : PickerType.Checkbox}
          promotionType={PromotionType.CRM}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({part: {gap: Space.S12}, radio: {minHeight: 36}});
