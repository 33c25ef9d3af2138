/*
 * Joins the parts of the choice form and decides when staff may leave it. The parts share no
 * props: each reads and writes `editOptionPage` in the store, where `saveChoice` finds the input
 * when staff save. The content at mount is compared with the current one to switch the back guard
 * on. The chosen condition decides whether the price fields appear, and on saving it also decides
 * the sign of the prices.
 */
import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {PickupAvailabilityActivateTip, PickupGpActivateTip} from '@/shared/menu/SelfPickupTip';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FootBar} from '@/ui/ButtonBar';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Radio} from '@/ui/Radio';
import {Column, Gray, Space} from '@/ui/tokens';
import {type EditOptionPage, eventEditOptionPage, ValueCondition} from '../../state/editOptionPage';
import {ChoiceName} from './ChoiceName';
import {changeChoice, saveChoice} from './choiceForm';
import {PropertySalesChannel} from './PropertySalesChannel';

/**
 * Returns the input as a text, to find unsaved changes. Leaves out the English name, since the platform may fill it in.
 */
const contentOf = ({editPropertyValue: choice, valueCondition}: EditOptionPage) =>
  JSON.stringify([
    valueCondition,
    choice.primaryName.value,
    choice.additionalPrice.value,
    choice.selfPickupPrice.value,
    choice.offlinePrice.value,
  ]);

/**
 * The form for a choice of an option. Saving puts the choice into the option editor, which is open below this screen.
 */
export default function EditProperty() {
  const dispatch = useAppDispatch();
  const guard = useRef<BackGuardHandle>(null);
  // As a text, the content is compared by value: input that is changed and then changed back
  // counts as unchanged.
  const content = useAppSelector(({ui}) => contentOf(ui.editOptionPage));
  // The state keeps its first value, so the store must hold the choice before this screen mounts.
  // If the choice were filled in later, it would count as an unsaved change.
  const [openedContent] = useState(content);
  const leave = () => guard.current?.back();
  // The shop's limit for a whole order with e-payment (`tvw`).
  const highestPrice = useRestaurant()?.businessInformation.deliveryCartSize?.tvw ?? Infinity;
  const condition = useAppSelector(({ui}) => ui.editOptionPage.valueCondition);
  // If `saveChoice` returns false, the screen stays open with the wrong fields marked. With a
  // `highestPrice` of 500, a changed amount of 600 is refused as +600 and as -600. Without a known
  // limit it is `Infinity`, which lets both pass.
  const save = () => {
    if (dispatch(saveChoice(highestPrice))) leave();
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="editProperty_page">
      <BackConfirmGuard ref={guard} enabled={content !== openedContent} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <ChoiceName />
        <PriceCondition />
        {condition !== ValueCondition.Default && <PropertySalesChannel />}
        <PickupGpActivateTip />
        <PickupAvailabilityActivateTip />
      </KeyboardForm>
      <FootBar>
        <ButtonGroup
          onPressLeft={leave}
          onPressRight={save}
          testIDLeft="editProperty_cancel"
          testIDRight="editProperty_save"
        />
      </FootBar>
    </CustomSafeAreaView>
  );
}

/**
 * The radio buttons appear in this order. Each pair holds the condition and the key of its text.
 */
const conditions = [
  [ValueCondition.Default, 'menu_option.choice_price_default'],
  [ValueCondition.Increase, 'menu_option.choice_price_increase_title'],
  [ValueCondition.Decrease, 'menu_option.choice_price_decrease_title'],
] as const;

/**
 * Choosing a condition leaves the amounts as they are, since `signPrices` sets their sign on
 * saving: "10" becomes "-10" for a decrease, and "-10" becomes "10" for an increase. For the
 * default, it saves "0" for delivery and empty texts for the other two.
 */
function PriceCondition() {
  const dispatch = useAppDispatch();
  const {valueCondition, editPropertyValue} = useAppSelector(({ui}) => ui.editOptionPage);
  const choose = (condition: ValueCondition) => {
    // Keeps the amount but drops its error, which belongs to the earlier condition. An empty
    // amount, for example, is an error for an increase, but not for the default, where "0" is
    // saved. As the amount stays in the form, it is there again when staff switch back before
    // saving.
    const priceWithoutError = {value: editPropertyValue.additionalPrice.value};
    dispatch(eventEditOptionPage.setEditOptionPage({valueCondition: condition}));
    dispatch(changeChoice({additionalPrice: priceWithoutError}));
  };
  return (
    <View role="radiogroup" style={styles.section}>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('menu_option.choice_price_title')}
      </AppText>
      {conditions.map(([condition, text]) => (
        <Radio
          key={condition}
          active={valueCondition === condition}
          onActive={() => choose(condition)}
          text={t(text)}
          testID={`editProperty_condition${condition}`}
        />
      ))}
    </View>
  );
}

/**
 * `ChoiceName` undoes this horizontal padding for its button with a negative margin, so the two
 * must change together.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.Form, gap: Space.S24, padding: Space.S16},
  section: {gap: Space.S12},
});
