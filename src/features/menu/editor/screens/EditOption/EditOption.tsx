import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import {type ScrollView, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen, ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsStorage} from '@/store/operations/storage';
import {useHeldShop} from '@/store/useHeldShop';
import {AppButton} from '@/ui/AppButton';
import {BackConfirmGuard, type ConfirmBack} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionRoute} from '@/ui/PermissionRoute';
import {Spinner} from '@/ui/Spinner';
import {ToolTip} from '@/ui/ToolTip';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {MenuPropertyCodition} from './MenuPropertyCodition';
import {MenuPropertyName} from './MenuPropertyName';
import {type OptionSubject, toOptionInput} from './optionForm';
import {PresetOption} from './PresetOption';
import {PropertyValue} from './PropertyValue';
import {deleteOption, findChoiceFault, saveOption} from './saveOption';
import {useInitEditOptionPage} from './useInitEditOptionPage';

type Params = {
  /** The option to edit. Without it the screen makes a new one. */
  menuProperty?: MenuOption;
  index?: number;
};

/** Creates, changes and deletes an option: what customers choose with an item, such as the sweetness. */
const EditOption: Screen<Params> = props => (
  <PermissionRoute scope="MENU_EDIT">
    <OptionEditor {...props} />
  </PermissionRoute>
);

function OptionEditor({navigation, route}: ScreenProps<Params>) {
  const {menuProperty} = route.params;
  const restaurantId = useHeldShop()?.businessInformation.id ?? 0;
  const isTranslated = useExpatTranslationEnabled();
  const [subject] = useState({
    option: typeof menuProperty === 'object' ? menuProperty : undefined,
    restaurantId,
    isTranslated,
  });
  const isFilled = useInitEditOptionPage(subject);
  const isEditing = isFilled && Boolean(subject.option);

  useLayoutEffect(() => {
    if (isEditing) navigation.setOptions({title: t('menu_option.edit_option')});
  }, [navigation, isEditing]);

  return (
    <CustomSafeAreaView style={styles.page} testID="editOption_page">
      {isFilled ? <OptionForm subject={subject} /> : <WaitingPage />}
    </CustomSafeAreaView>
  );
}

/** The hint about the presets shows until the form is touched or left. */
function usePresetHint() {
  const dispatch = useAppDispatch();
  const isShown = useAppSelector(({storage}) => storage.visibleUseMenuOptionPresetTooltip);
  const hide = () => {
    if (isShown) void execPromise(dispatch(actionsStorage.set('visibleUseMenuOptionPresetTooltip', false)));
  };
  const leave = useEffectEvent(hide);
  useEffect(() => () => leave(), []);
  return [isShown, hide] as const;
}

function OptionForm({subject}: {subject: OptionSubject}) {
  const {option, isTranslated} = subject;
  const dispatch = useAppDispatch();
  const guard = useRef<ConfirmBack>(null);
  const scroll = useRef<ScrollView>(null);
  const page = useAppSelector(({ui}) => ui.editOptionPage);
  const [isHintShown, hideHint] = usePresetHint();
  const [wasRefused, setWasRefused] = useState(false);
  const choiceFault = findChoiceFault(page.values.length, Number(page.min.value));
  const content = JSON.stringify(toOptionInput(page, subject));
  const [openedContent] = useState(content);

  const [save] = useOneAtATime(async () => {
    if (await dispatch(saveOption(subject))) {
      guard.current?.back();
      return;
    }
    setWasRefused(true);
    // What is wrong with a name stands at the top.
    if (!choiceFault) scroll.current?.scrollTo({y: 0});
  });
  const [remove] = useOneAtATime(async () => {
    if (option && (await dispatch(deleteOption(option.id)))) guard.current?.back();
  });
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
    <>
      <BackConfirmGuard ref={guard} enabled={content !== openedContent} />
      <Spinner visible={page.isFetching} />
      {/* A mouse ends no touch, and phones tell of no pointer. */}
      <KeyboardForm ref={scroll} contentContainerStyle={styles.form} onPointerUp={hideHint} onTouchEnd={hideHint}>
        <MenuPropertyName isTranslated={isTranslated} autoFocus={isHintShown} />
        <View style={styles.presets}>
          <PresetOption />
          <ToolTip
            visible={isHintShown}
            containerStyles={styles.hint}
            onPress={hideHint}
            title={t('menuOption.selectPreset')}
          />
        </View>
        <MenuPropertyCodition />
        <View style={styles.strip} />
        <PropertyValue isTranslated={isTranslated} errorMessage={wasRefused ? choiceFault : undefined} />
        {option && (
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
        )}
      </KeyboardForm>
      <ButtonBar onPress={save} testID="editOption_save" />
    </>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: Column.Form,
  /** As wide as what stands there: the hint points at its middle, also on tablets. */
  presets: {zIndex: 1, maxWidth: 360},
  hint: {top: 44},
  strip: {height: Space.S8, backgroundColor: Gray[50]},
  band: {padding: Space.S16, backgroundColor: Gray[50]},
});

export default EditOption;
