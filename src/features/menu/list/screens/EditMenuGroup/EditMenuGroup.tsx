/*
 * Shows the form that creates, changes or deletes a menu group. The form's values live in the
 * store under `ui.editMenuGroupPage`, which the name field, the selling hours and the save thunk
 * share. Mounting copies the opened group into that state, and unmounting resets it. Saving and
 * deleting resolve to a boolean, and the screen leaves through the guard only on success, so a
 * refused save keeps what was typed.
 */
import {useEffect, useEffectEvent, useId, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useIsPromotionGroup} from '@/shared/promotions/promotionGroups';
import {useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {type EditMenuGroupPage, eventEditMenuGroupPage} from '../../state/editMenuGroupPage';
import {toGroupForm, toGroupInput} from './groupForm';
import {LimitTime} from './LimitTime';
import {MenuGroupName} from './MenuGroupName';
import {RecommendedMenuInstructionModal} from './RecommendedMenuInstructionModal';
import {deleteMenuGroup, saveMenuGroup} from './saveMenuGroup';
import {useFillEnglishName} from './useFillEnglishName';

const {setEditMenuGroupPage, resetEditMenuGroupPage} = eventEditMenuGroupPage;

type Params = {
  /** The group to edit. Without it, the screen creates a new one. */
  item?: MenuGroup;
  /**
   * Replaces the title in the header, but only if `item` is given as well.
   */
  title?: string;
};

/** In a new group, only the name counts as a change. */
function hasUnsavedChanges(form: EditMenuGroupPage, group: MenuGroup | undefined, isTranslated: boolean): boolean {
  // Compares the raw text, so even a single space counts as a change here, while the comparison
  // for an opened group uses sanitized names.
  if (!group) return form.primaryName.value !== '';
  // The group's own values overwrite the editable fields, which gives the form as it was just
  // after opening.
  const openedForm = {...form, ...toGroupForm(group, isTranslated)};
  // The restaurant ID goes into both inputs alike, so 0 can't affect the comparison.
  const context = {group, restaurantId: 0, isTranslated};
  // Comparing the inputs instead of the forms ignores what saving would drop: error messages, the
  // loading flag and spaces around the name. "Drinks " and "Drinks" give the same input. Comparing
  // as text works because `toGroupInput` builds both objects with the same order of keys.
  return JSON.stringify(toGroupInput(form, context)) !== JSON.stringify(toGroupInput(openedForm, context));
}

/** Creates, changes and deletes a group of the menu. */
const EditMenuGroup: Screen<Params> = ({navigation, route}) => {
  const dispatch = useAppDispatch();
  // Stays the same while the screen is mounted, so a second try at saving passes the same ID as
  // the first.
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  // Keeps the group from the first render. It is the baseline for unsaved changes and for merging
  // with the server's newest values, so it must not change while staff edit.
  const [group] = useState(typeof route.params.item === 'object' ? route.params.item : undefined);
  const restaurantId = useRestaurantId();
  const isTranslated = useExpatTranslationEnabled();
  const [translate, isTranslating] = useFillEnglishName();
  const isPromotionGroup = useIsPromotionGroup();
  // A promotion finds its group by the name, so staff can't rename the group. `isPromotionGroup` returns undefined
  // while the promotions load.
  const isLocked = isPromotionGroup(group?.name) !== false;
  const form = useAppSelector(({ui}) => ui.editMenuGroupPage);
  const {title} = route.params;

  useLayoutEffect(() => {
    if (group && title) navigation.setOptions({title});
  }, [navigation, group, title]);

  // An effect event reads the current `group`, `isTranslated` and `translate` without making them
  // dependencies. If the fill ran again when one of them changed, it would overwrite what staff
  // have typed.
  const fill = useEffectEvent(() => {
    if (!group) return;
    const filledForm = toGroupForm(group, isTranslated);
    // The name has to be in the store before its translation arrives: `storeTranslation` drops a
    // result whose name differs from the one in the form.
    dispatch(setEditMenuGroupPage(filledForm));
    // A group that was created before the platform translated names has no translation yet.
    if (isTranslated && group.name.primary && !filledForm.autoEnglishName) void translate(group.name.primary);
  });
  // A layout effect fills the form before the first paint, so the empty fields of the initial
  // state don't flash up.
  useLayoutEffect(() => fill(), []);
  // The state outlives the screen. Without the reset, the next new group would open with these
  // values, since `fill` does nothing when there is no group.
  useEffect(() => () => void dispatch(resetEditMenuGroupPage()), [dispatch]);

  const [save] = useOneAtATime(async () => {
    if (!restaurantId) return;
    const isSaved = await dispatch(saveMenuGroup(formId, {group, restaurantId, isTranslated}));
    // `group` keeps its opened values after a save, so the edited form still counts as unsaved
    // here. That is why the screen leaves through the guard's handle.
    if (isSaved) guard.current?.back();
  });
  const [remove] = useOneAtATime(async () => {
    // Stays on the screen if staff may not edit groups or if the request fails, as
    // `deleteMenuGroup` returns false in both cases.
    if (group && restaurantId && (await dispatch(deleteMenuGroup(group, restaurantId)))) guard.current?.back();
  });
  // Also asks if the group seems empty, since a colleague may have added items.
  const askToDelete = () =>
    dispatch(
      actionsAlert.setCustomAlert(
        t('menugroup.delete_title'),
        t('menugroup.delete_body', {value: group?.numberOfItems ?? 0}),
        [{text: t('common.cancel')}, {text: t('common.ok'), onPress: remove}],
      ),
    );
  return (
    <CustomSafeAreaView style={styles.page} testID="editMenuGroup_page">
      <BackConfirmGuard ref={guard} enabled={hasUnsavedChanges(form, group, isTranslated)} />
      <Saving visible={form.isFetching} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <View style={styles.section}>
          <MenuGroupName {...{isLocked, isTranslating}} translate={isTranslated ? translate : undefined} />
        </View>
        <View style={styles.strip}>
          <LimitTime />
        </View>
        {group && !isLocked && (
          <AppButton
            mode="flat"
            size="medium"
            onPress={askToDelete}
            startIcon={<Icon name="Bin" width={20} height={20} />}
            style={styles.delete}
            text={t('menugroup.delete_group')}
            testID="editMenuGroup_delete"
          />
        )}
      </KeyboardForm>
      <ButtonBar onPress={save} testID="editMenuGroup_save" />
      {/* Opens if staff enter the name of the recommended group. */}
      <RecommendedMenuInstructionModal
        isVisible={form.showRecommendedMenuModal}
        onCloseRecommendedMenuModal={() => dispatch(setEditMenuGroupPage({showRecommendedMenuModal: false}))}
      />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: Column.Form,
  section: {gap: Space.S8, paddingVertical: Space.S16},
  strip: {paddingVertical: Space.S8, backgroundColor: Gray[50]},
  delete: {margin: Space.S16},
});

export default EditMenuGroup;
