/*
 * Lets the user edit the basic data of a shop in one form object, which BasicInformation owns and
 * its child components only display. Their edits come back through change, which merges them into
 * the form and arms the question on leaving. Photos are uploaded as soon as they are chosen, and
 * their ids enter the form when the upload ends. Saving checks the required names first, then goes
 * through usePhotoUploads, whose callback runs saveBasic. After a successful save, an alert leads
 * back through the guard.
 */
import {useId, useRef, useState} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {toggleListValue} from '@/shared/menu/menuLists';
import {isSpTcTier} from '@/shared/shop/businessTier';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {pictureSource} from '@/ui/photos/pictureSource';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {displayName} from '../../displayName';
import type {DeliveryPhotoType} from '../../photos/deliveryPhotos';
import {type BasicForm, fillBasicForm, type Names} from './basicForm';
import {EditCategories} from './EditCategories';
import {EditComment} from './EditComment';
import {EditBranch, EditName} from './EditName';
import {EditPrice} from './EditPrice';
import {Header} from './Header';
import {NameAvatar} from './NameAvatar';
import {saveBasic} from './saveBasic';
import {useCategories} from './useCategories';

/** Edits the shop's names, categories, prices, messages and photos. */
const EditBasicRestaurant: Screen = () => {
  // BasicInformation mounts only once a shop is there, because it fills its initial state from the
  // record and doesn't refill it later.
  const shop = useRestaurant();
  return (
    <CustomSafeAreaView style={styles.page} testID="editBasic_page">
      {shop ? <BasicInformation shop={shop} /> : <WaitingPage />}
    </CustomSafeAreaView>
  );
};

/**
 * Holds the form's state and the order of saving. Its refs serve to focus a missing field and to
 * leave after a save.
 */
function BasicInformation({shop}: {shop: Business}) {
  const dispatch = useAppDispatch();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const nameInput = useRef<TextInput>(null);
  const branchInput = useRef<TextInput>(null);
  // React calls the function once, on the first render. The form is therefore filled and saved
  // with the same setting, even if the setting changes in between.
  const [isTranslated] = useState(getExpatTranslationEnabled);
  // Saving compares this record with the newest one, to keep the changes of colleagues.
  const [shopAtOpening] = useState(shop);
  // Filled once from the record at opening, so a refresh of shop in the store doesn't overwrite
  // what the user has typed.
  const [form, setForm] = useState(() => fillBasicForm(shopAtOpening, isTranslated));
  // Goes from false to true and not back: undoing an edit by hand still leaves the question on
  // leaving switched on.
  const [isChanged, setIsChanged] = useState(false);
  // Marks at most one field. If both names are missing, the shop name is reported first and the
  // branch after the next attempt.
  const [invalid, setInvalid] = useState<'name' | 'branch'>();
  const isPharmacy = useIsMartPharmacy();
  const {branch, nameAutoTranslate, branchAutoTranslate} = shop.businessInformation;
  // The platform manages the names, categories and photos of strategic partners and top chains.
  const editable = !isSpTcTier(shop);
  // Example: a top chain with an empty branch name isn't editable and has nothing to show, so the
  // fields are left out. The requirement below depends on this, or the save would stop at an input
  // that isn't on the screen.
  const hasBranchFields = editable || form.branch.primary !== '';
  const isBranchNameRequired = Boolean(branch) && hasBranchFields;

  // Merges into the current form rather than the one of this render. An upload may end long after
  // it began; its edit then sets just the photo's id and url and keeps a message typed meanwhile.
  const change = (edit: Partial<BasicForm>) => {
    setForm(current => ({...current, ...edit}));
    setIsChanged(true);
  };
  const {categories, addMainCategory, addSubCategories} = useCategories(shop, form, change);

  const onChangeName = (language: keyof Names, text: string) => {
    change({name: {...form.name, [language]: text}});
    if (invalid === 'name') setInvalid(undefined);
  };
  // Only the primary text clears the mark, since it is the one that save checks. The other
  // languages are copied from the form unchanged.
  const onChangeBranchName = (language: keyof Names, text: string) => {
    change({branch: {...form.branch, [language]: text}});
    if (invalid === 'branch' && language === 'primary') setInvalid(undefined);
  };

  // Tells the user in three ways: an alert, a mark on the field and the focus. It returns nothing,
  // so save ends here without touching the photos.
  const showMissing = (field: 'name' | 'branch') => {
    const message = t(field === 'name' ? 'my_restaurant.error_no_name' : 'my_restaurant.error_no_branch');
    dispatch(actionsAlert.setCustomAlert(t('error.validation'), message));
    setInvalid(field);
    (field === 'name' ? nameInput : branchInput).current?.focus();
  };
  // The callback reads form from its own render. It has to be the newest callback that runs after
  // an upload, or the save would miss the id that the upload has just put into the form.
  const photos = usePhotoUploads(async () => {
    const isSaved = await dispatch(saveBasic({formId, opened: shopAtOpening, form, isTranslated, isPharmacy}));
    // If saveBasic reports no success, the form stays open with its edits. Otherwise OK in the
    // alert goes back through the guard's handle, as isChanged is still true at that point.
    if (isSaved) dispatch(actionsAlert.tellSaved(() => guard.current?.back()));
  });
  // Spaces alone don't count as a name: '  ' is trimmed to nothing and rejected. These checks come
  // before photos.save, so an invalid form doesn't make the user wait for an upload.
  const save = () => {
    if (form.name.primary.trim() === '') return showMissing('name');
    if (isBranchNameRequired && form.branch.primary.trim() === '') return showMissing('branch');
    return photos.save();
  };
  // Starts the upload at once, independent of the save button. The two photo types share this path
  // and differ in the form fields they fill at the end.
  const choosePhoto = (type: DeliveryPhotoType) => {
    customTrackEvent({ec: `${type}ImageEdit`, ea: EVENT_ACTION.click});
    photos.choose({
      type,
      isCropped: true,
      upload: imageUrl => dispatch(actionsRestaurant.uploadRestaurantPhoto({imageUrl, type, businessId: shop.id})),
      onUploaded({id}, url) {
        customTrackEvent({ec: `${type}ImageEdit`, ea: 'success'});
        const isCover = type === PHOTO_UPLOAD_TYPE.COVER;
        // Id and url change together, so the picture on the screen and the id kept for saving
        // belong to the same photo.
        change(isCover ? {highlightPictureId: id, highlightPictureUrl: url} : {squarePhotoId: id, squarePhotoUrl: url});
      },
    });
  };

  // The guard is also enabled during an upload, because isChanged turns true only when the upload
  // has ended. Leaving earlier would otherwise lose the photo without a question.
  return (
    <>
      <BackConfirmGuard ref={guard} enabled={isChanged || photos.isUploading} />
      <Saving {...photos.saving} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <Header
          editable={editable}
          highlightPictureUrl={form.highlightPictureUrl}
          toggleImage={() => choosePhoto(PHOTO_UPLOAD_TYPE.COVER)}
        />
        <View style={styles.fields}>
          <NameAvatar
            permission
            editable={editable}
            image={pictureSource(form.squarePhotoUrl)}
            name={displayName(shop)}
            onPress={() => choosePhoto(PHOTO_UPLOAD_TYPE.SQUARE_PROFILE)}
          />
          <EditName
            editable={editable}
            invalidName={invalid === 'name'}
            name={form.name}
            nameInputRef={nameInput}
            onChangeName={onChangeName}
            translation={isTranslated ? (nameAutoTranslate?.english ?? '') : undefined}
          />
          {hasBranchFields && (
            <EditBranch
              branch={form.branch}
              branchInputRef={branchInput}
              editable={editable}
              invalidBranch={invalid === 'branch'}
              onChangeBranchName={onChangeBranchName}
              translation={isTranslated ? (branchAutoTranslate?.english ?? '') : undefined}
            />
          )}
          <EditCategories
            addMainCategory={addMainCategory}
            addSubCategories={addSubCategories}
            categories={categories}
            deleteCategory={id => change({subCategoryIds: toggleListValue(form.subCategoryIds, id)})}
            editable={editable}
            mainCategoryId={form.mainCategoryId}
            shop={shop}
            subCategoryIds={form.subCategoryIds}
          />
          <EditPrice averagePrice={form.averagePrice} setAveragePrice={averagePrice => change({averagePrice})} />
          <EditComment
            information={form.information}
            ownerMessage={form.ownerMessage}
            setInformation={information => change({information})}
            setOwnerMessage={ownerMessage => change({ownerMessage})}
          />
        </View>
      </KeyboardForm>
      <PermissionWrapper scope="BIZINFO_MANAGE">
        <ButtonBar onPress={save} testID="editBasic_save" />
      </PermissionWrapper>
    </>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: Column.Form,
  fields: {gap: Space.S12, padding: Space.S16},
});

export default EditBasicRestaurant;
