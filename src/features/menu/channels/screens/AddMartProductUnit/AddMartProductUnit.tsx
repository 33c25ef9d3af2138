/*
 * Edits a pack size as text in its own slice, `ui.addMartUnitPage`, so the item editor sees
 * nothing until the form is saved. On opening, the size from `ui.editMenuPage` is copied into that
 * slice; on closing, the slice is reset. `toPackSize` turns the texts into numbers, which are
 * compared with the opened size to decide whether leaving needs a confirmation. `savePackSize`
 * moves the result to the editor, and the screen closes only if it reports success.
 */
import {useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PriceField} from '@/ui/PriceField';
import {Radio} from '@/ui/Radio';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {type AddMartUnitPage, actionsAddMartUnitPage} from '../../state/addMartUnitPage';
import {Preview} from './Preview';
import {SubItemSheet} from './SubItemSheet';
import {SubItemSize} from './SubItemSize';
import {completeCount, savePackSize, toPackSize, toPackSizeForm} from './unitForm';

const {setMartUnitPage, resetMartUnitPage} = actionsAddMartUnitPage;

/**
 * The form for the pack size of a grocery item, such as 6 x 1.5 litres. Saving puts the size into the form of the item
 * editor, which is open below this screen.
 */
export default function AddMartProductUnit() {
  const dispatch = useAppDispatch();
  const guard = useRef<BackGuardHandle>(null);
  const form = useAppSelector(({ui}) => ui.addMartUnitPage);
  // `useState` keeps the value from the first render. Saving changes the editor's unit while this
  // screen is still open; following that change would run the effect below again and refill the
  // form.
  const [openedPackSize] = useState(useAppSelector(({ui}) => ui.editMenuPage.unit.value));
  // Without an opened size this is `Number(undefined)`, which is NaN, and NaN > 1 is false, so a
  // new form starts with the single item. A count of 6 starts with "more than one".
  const [hasSeveral, setHasSeveral] = useState(Number(openedPackSize?.unitCount) > 1);
  // True from the first key typed in the count field until `finishCount` runs.
  const [isCountUnfinished, setIsCountUnfinished] = useState(false);
  const changeForm = (change: Partial<AddMartUnitPage>) => {
    dispatch(setMartUnitPage(change));
  };

  // A layout effect fills the form before the screen is painted, so staff don't see empty fields
  // first.
  useLayoutEffect(() => {
    if (openedPackSize) dispatch(setMartUnitPage(toPackSizeForm(openedPackSize)));
    // Without the reset, the next item's form would open with the texts of this one.
    return () => void dispatch(resetMartUnitPage());
  }, [dispatch, openedPackSize]);

  const {unitId, unitCount, unitSize} = toPackSize(form, hasSeveral);
  // If staff select "more than one", but type no number, the count is still 1.
  const isCountChanged = Math.max(unitCount, 1) !== (openedPackSize?.unitCount ?? 1);
  // An untouched new form compares 1 with 1, undefined with undefined and 0 with 0, so it can be
  // left without a question.
  const isChanged = isCountChanged || unitId !== openedPackSize?.unitId || unitSize !== (openedPackSize?.unitSize ?? 0);

  // Runs when the field loses the focus, or from `save` if that hasn't happened. Clearing the flag
  // keeps `save` from doing it a second time.
  const finishCount = () => {
    setIsCountUnfinished(false);
    changeForm({unitCount: {value: completeCount(form.unitCount.value)}});
  };
  const save = () => {
    // On phones, a press on the button doesn't take the focus from the field, so `onBlur` hasn't run.
    if (isCountUnfinished) finishCount();
    // `savePackSize` gets only `hasSeveral` and takes the texts from the store, so it sees the
    // count that `finishCount` has just put there; `form` in this render is still the old one.
    // `isChanged` stays true after a save, because the opened size is fixed, so the screen is left
    // through the guard.
    if (dispatch(savePackSize(hasSeveral))) guard.current?.back();
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="addMartProductUnit_page">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <Introduction />
        <Radio
          active={!hasSeveral}
          onActive={() => setHasSeveral(false)}
          text={t('menu.addProductUnit.subItem')}
          testID="addMartProductUnit_one"
        />
        <Radio
          active={hasSeveral}
          onActive={() => setHasSeveral(true)}
          text={t('menu.addProductUnit.moreThanOne')}
          testID="addMartProductUnit_several"
        />
        {hasSeveral && (
          <PriceField
            $errorMessage={form.unitCount.errorMessage}
            accessibilityLabel={t('menu.addProductUnit.moreThanOne')}
            isWhole
            onBlur={finishCount}
            onChangeText={value => {
              setIsCountUnfinished(true);
              changeForm({unitCount: {value}});
            }}
            testID="addMartProductUnit_count"
            // The count of a single item is 1. Staff haven't typed it, so the field stays empty.
            value={form.unitCount.value === '1' ? '' : form.unitCount.value}
          />
        )}
        <View style={styles.divider} />
        <SubItemSize form={form} changeForm={changeForm} />
        <View style={styles.divider} />
        <Preview form={form} hasSeveral={hasSeveral} />
      </KeyboardForm>
      <ButtonBar onPress={save} text={t('menu.addProductUnit.save')} testID="addMartProductUnit_save" />
    </CustomSafeAreaView>
  );
}

/**
 * Keeps the state of the help sheet to itself, so opening it doesn't render the whole form again.
 * The description is trimmed and given one space, so the link follows it with the same gap whether
 * or not the translation ends in a space.
 */
function Introduction() {
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  return (
    <View>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('menu.addProductUnit.subTitle')}
      </AppText>
      <AppText color={Gray[500]}>
        {`${t('menu.addProductUnit.description').trimEnd()} `}
        <AppText color={Orange[600]} onPress={() => setIsHelpOpen(true)} testID="addMartProductUnit_seeMore">
          {t('menu.addProductUnit.seeMore')}
        </AppText>
      </AppText>
      <SubItemSheet visible={isHelpOpen} onDismiss={() => setIsHelpOpen(false)} />
    </View>
  );
}

/**
 * `gap` in `form` also spaces the parts of `SubItemSize` and `Preview`, because both return
 * fragments. Wrapping either in a `View` would lose that spacing.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.Form, gap: Space.S16, padding: Space.S16},
  divider: {height: 1, backgroundColor: Gray[100]},
});
