/*
 * Shows the editor of one option, for staff who may edit the menu. `OptionEditor` has the option
 * loaded and shows a waiting page until then; `OptionForm` is mounted afterwards and edits the
 * form in the store, which its sections read and change themselves. Saving and deleting both leave
 * through the back guard once they succeed. Because `OptionForm` remembers its first content to
 * detect changes, the store's form has to be filled before it mounts.
 */
import {useId, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import type {Screen, ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {Hint} from '@/shared/tutorials/Hint';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {MenuPropertyCodition} from './MenuPropertyCodition';
import {MenuPropertyName} from './MenuPropertyName';
import {getChoiceLimits, type OptionContext, toOptionInput} from './optionForm';
import {PresetOption} from './PresetOption';
import {PropertyValue} from './PropertyValue';
import {deleteOption, saveOption} from './saveOption';
import {useInitEditOptionPage} from './useInitEditOptionPage';
import {findChoiceFault} from './validateOption';

type Params = {
  /** The option to edit. Without it, the screen creates a new one. */
  menuProperty?: MenuOption;
  /** Unused. */
  index?: number;
};

/** Creates, changes and deletes an option: what customers choose with an item, such as the sweetness. */
const EditOption: Screen<Params> = props => (
  <PermissionGuard scope="MENU_EDIT">
    <OptionEditor {...props} />
  </PermissionGuard>
);

/**
 * Whether an option is edited or created is decided by the loaded context, not by the route's
 * parameter.
 */
function OptionEditor({navigation, route}: ScreenProps<Params>) {
  const {menuProperty} = route.params;
  const restaurantId = useRestaurantId() ?? 0;
  const isTranslated = useExpatTranslationEnabled();
  // State keeps the values of the first render, so the same object is passed on in later renders,
  // even if the shop or the translation setting changes while the editor is open.
  const [listedContext] = useState({
    // A deep link can only pass a text.
    option: typeof menuProperty === 'object' ? menuProperty : undefined,
    restaurantId,
    isTranslated,
  });
  const loadedContext = useInitEditOptionPage(listedContext);
  const isEditing = Boolean(loadedContext?.option);

  const editTitle = t('menu_option.edit_option');
  // Sets the title before the screen is painted. A new option keeps the title that the screen
  // already has.
  useLayoutEffect(() => {
    if (isEditing) navigation.setOptions({title: editTitle});
  }, [navigation, isEditing, editTitle]);

  return (
    <CustomSafeAreaView style={styles.page} testID="editOption_page">
      {loadedContext ? <OptionForm context={loadedContext} /> : <WaitingPage />}
    </CustomSafeAreaView>
  );
}

function OptionForm({context}: {context: OptionContext}) {
  const {option, isTranslated} = context;
  const dispatch = useAppDispatch();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const form = useAppSelector(({ui}) => ui.editOptionPage);
  const isPresetHintUnseen = useAppSelector(({storage}) => storage.visibleUseMenuOptionPresetTooltip);
  // Keeps the answer of the first render, so `autoFocus` doesn't change when the hint is marked as
  // seen while the form is open.
  const [wasPresetHintUnseen] = useState(isPresetHintUnseen);
  // Set by the first save that doesn't succeed and not reset after that. Until then, a new form
  // doesn't complain about missing choices.
  const [wasRefused, setWasRefused] = useState(false);
  // Computed at each render, so once the message is allowed to show, it disappears as soon as
  // enough choices are added.
  const choiceFault = findChoiceFault(form.values.length, getChoiceLimits(form).min, option);
  // Compares what would be sent, as text, not the form itself. Passing changes such as
  // `isFetching` would otherwise count as input if the request doesn't contain them. Typing a
  // letter and deleting it again leaves the text equal, so leaving needs no confirmation.
  const content = JSON.stringify(toOptionInput(form, context));
  const [openedContent] = useState(content);

  // One save runs at a time, so a double press doesn't create two options. After a success, the
  // content still differs from `openedContent`; going back through the guard's handle leaves
  // without the question about lost changes. After a failure, the form stays open with its input.
  const [save] = useOneAtATime(async () => {
    if (await dispatch(saveOption(formId, context))) guard.current?.back();
    else setWasRefused(true);
  });
  return (
    <>
      <BackConfirmGuard ref={guard} enabled={content !== openedContent} />
      <Saving visible={form.isFetching} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <MenuPropertyName isTranslated={isTranslated} autoFocus={!option && wasPresetHintUnseen} />
        {!option && (
          <>
            <PresetOption />
            <Hint
              name="visibleUseMenuOptionPresetTooltip"
              title={t('menuOption.selectPreset')}
              containerStyles={styles.hint}
            />
          </>
        )}
        <MenuPropertyCodition />
        <View style={styles.strip} />
        <PropertyValue isTranslated={isTranslated} errorMessage={wasRefused ? choiceFault : undefined} />
        {option && <DeleteButton id={option.id} onDeleted={() => guard.current?.back()} />}
      </KeyboardForm>
      <ButtonBar onPress={save} testID="editOption_save" />
    </>
  );
}

/**
 * Calls `onDeleted` only if the deletion succeeds; otherwise the editor stays open.
 */
function DeleteButton({id, onDeleted}: {id: string; onDeleted: () => void}) {
  const dispatch = useAppDispatch();
  const [remove] = useOneAtATime(async () => {
    if (await dispatch(deleteOption(id))) onDeleted();
  });
  // Only asks. The deletion starts from the second button of the alert, while "Cancel" has no
  // action of its own.
  const askToDelete = () => {
    dispatch(
      actionsAlert.setCustomAlert(
        t('menuOption.editOption.alertDelete.title'),
        t('menuOption.editOption.alertDelete.message'),
        [{text: t('common.cancel')}, {text: t('menuOption.editOption.alertDelete.delete'), onPress: remove}],
      ),
    );
  };
  return (
    <View style={styles.band}>
      <AppButton
        mode="flat"
        size="medium"
        onPress={askToDelete}
        startIcon={<Icon name="Bin" width={20} height={20} />}
        text={t('menuOption.editOption.delete')}
        testID="editOption_delete"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: Column.Form,
  hint: {marginHorizontal: Space.S16},
  strip: {height: Space.S8, backgroundColor: Gray[50]},
  band: {padding: Space.S16, backgroundColor: Gray[50]},
});

export default EditOption;
