/*
 * Shows the form for a shop's first menu item and saves it. The form lives in local state that
 * starts from the last attempt in the store, so a user who comes back finds the earlier input. The
 * button runs `save`, which checks the input and, if nothing is wrong, calls `photos.save()`. The
 * callback given to `usePhotoUploads` then stores the item through `saveFirstItem`, reports the
 * onboarding as done and opens the end page. The form is the header of the list of groups, so that
 * both scroll together.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {MissingMenu} from '@/shared/menu/MissingMenu';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useBusinessMenuGroups} from '@/shared/menu/useBusinessMenuGroups';
import {useNextGroupsProps} from '@/shared/menu/useNextGroupsProps';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CheckBox} from '@/ui/CheckBox';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {FormHeading} from '@/ui/FormHeading';
import {GrowingField} from '@/ui/GrowingField';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {menuPhoto} from '@/ui/photos/menuPhoto';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {StepTitle} from '../../steps/StepTitle';
import {trackOnboardingAddMenu} from '../../steps/trackers';
import {useStep} from '../../steps/useStep';
import {type Faults, type FirstItem, findFaults, noItem} from './firstItem';
import {ItemName} from './ItemName';
import {ItemPhoto} from './ItemPhoto';
import {saveFirstItem} from './saveFirstItem';

/**
 * Recognizes the error by the server's English wording. With any other wording, the failure goes
 * to `showFailure` instead of the name field.
 */
const isNameTaken = (failure: unknown) =>
  failure instanceof THandleErrorResponse && failure.errorMessage.includes('already has a product name');

/** Creates the first menu item, in one or more of the groups from the step before. */
export default function AddMenu({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const shop = useRestaurant();
  const isMart = useIsMart(shop?.businessInformation.uiMode);
  const groups = useBusinessMenuGroups(shop?.id);
  const nextPage = useNextGroupsProps(shop?.id);
  // `saveFirstItem` writes this after failed attempts too. It is undefined without a shop or
  // before the first attempt.
  const lastTry = useAppSelector(({onboarding}) => shop && onboarding.value.firstItems[shop.id]);
  // Read at the first render only, so a later attempt doesn't overwrite the form. Starts with the
  // stored object itself, not a copy, because `saveFirstItem` recognizes an unchanged item by
  // identity.
  const [item, setItem] = useState(lastTry?.item ?? noItem);
  const [faults, setFaults] = useState<Faults>({});
  useStep();

  /** Changes the item. `solvedFaults`: the errors that the change removes, each set to `false`. */
  const change = (edit: Partial<FirstItem>, solvedFaults: Faults = {}) => {
    // Uses the current state, because an upload can finish after further edits. Spreading the item
    // from the time of choosing would undo what the user typed since.
    setItem(current => ({...current, ...edit}));
    setFaults(current => ({...current, ...solvedFaults}));
  };
  // Leaves out groups that the user has removed in the step before.
  const chosenGroupIds = item.menuGroupIds.filter(id => groups.some(({gid}) => gid === id));
  // Starts from `chosenGroupIds`, so a tap also drops removed groups for good. With the ids a and
  // b, of which b is gone, a tap on c stores a and c.
  const toggleGroup = (gid: string) => {
    const isChosen = chosenGroupIds.includes(gid);
    const menuGroupIds = isChosen ? chosenGroupIds.filter(id => id !== gid) : [...chosenGroupIds, gid];
    change({menuGroupIds}, {menuGroup: false});
  };

  // Only copy the item if a group is gone: `saveFirstItem` skips an item that is saved already, but not its copy.
  const isGroupGone = chosenGroupIds.length < item.menuGroupIds.length;
  const itemToSave = isGroupGone ? {...item, menuGroupIds: chosenGroupIds} : item;
  // `execPromise` gives the failure as a value, so that a taken name can become an error at its
  // field while other failures go to `showFailure`.
  const photos = usePhotoUploads(async () => {
    if (!shop || !userId) return;
    const [, failure] = await execPromise(dispatch(saveFirstItem(itemToSave, userId, shop.id)));
    if (failure) {
      // May replace all other errors, since `save` gets this far only if it found none.
      if (isNameTaken(failure)) setFaults({taken: true});
      else showFailure(failure);
      // Stays on the page for another try. `saveFirstItem` has stored what it knows of this
      // attempt, so the next one can update the item instead of creating a second one.
      return;
    }
    trackOnboardingAddMenu.next();
    // Not awaited, so the end page doesn't wait for it. The `catch` is needed because nothing else
    // handles its failure.
    dispatch(actionsRestaurant.onBoardingSuccess(shop)).catch(showFailure);
    // The user may have left during the save, and must not be pulled to the end page from
    // elsewhere.
    if (navigation.isFocused()) navigate('onboardingEnd');
  });
  const save = () => {
    // `item.photo` is set only when an upload ends, so a running upload must count as a photo
    // here. Other shops than grocery shops never need one.
    const found = findFaults(itemToSave, isMart && !photos.isUploading);
    // Replaces the old errors, including `taken`, so the same name can be sent again.
    setFaults(found);
    // `found` has an entry for each check, mostly `false`, so its values count and not its keys.
    // With only `price: true`, the save stops here.
    return Object.values(found).includes(true) ? undefined : photos.save();
  };
  const choosePhoto = () => {
    if (!shop) return;
    photos.choose({
      ...menuPhoto(shop.id),
      // Stores the file and its id together, so the item never has one without the other. The id
      // becomes a string, as `FirstItem` and the input for the server have it.
      onUploaded: ({id}, uri) => change({photo: {uri, id: String(id)}}, {image: false}),
    });
  };

  // An element, not a component. A component function created at each render would be a new type
  // each time, so React would remount the fields and the keyboard would close while typing.
  const form = (
    <View style={styles.form}>
      <StepTitle title={t('onboarding.menu.title')} description={t('onboarding.menu.description')} />
      <ItemPhoto
        isMissing={faults.image === true && !photos.isUploading}
        isUploading={photos.progress.menu !== undefined}
        onPress={choosePhoto}
        uri={item.photo?.uri}
      />
      <ItemName
        isMart={isMart}
        faults={faults}
        name={item.name}
        onChange={name => change({name}, {empty: false, emojiName: false, taken: false})}
      />
      <PriceField
        $errorMessage={faults.price ? t('error.number_format') : undefined}
        $label={t('onboarding.menu.price')}
        $startIcon={<Icon name="Baht" width={20} height={20} color={Gray[550]} />}
        onChangeText={price => change({price}, {price: false})}
        testID="onboardingAddMenu_price"
        value={item.price}
      />
      <GrowingField
        $label={t('onboarding.menu.placeholder')}
        minHeight={96}
        onChangeText={description => change({description})}
        testID="onboardingAddMenu_description"
        value={item.description}
      />
      <FormHeading
        error={faults.menuGroup && `*${t('menu.error_add_groups_required')}`}
        errorID="onboardingAddMenu_categoryError"
        text={t('onboarding.menu.addToCategory')}
      />
    </View>
  );
  // Leaves out recommended groups, so the user can't pick them for the item.
  const renderGroup = ({item: {gid, name, recommended}}: {item: MenuGroup}) =>
    recommended ? null : (
      <CheckBox
        active={chosenGroupIds.includes(gid)}
        onActive={() => toggleGroup(gid)}
        style={styles.group}
        testID="onboardingAddMenu_category"
        text={name?.primary ?? ''}
      />
    );
  // The guard compares the photo by identity with that of the last attempt, so a new upload turns
  // it on, but edits of the texts alone don't. Taps are handled while the keyboard is open, so
  // that a group can be ticked right after typing.
  return (
    <CustomSafeAreaView style={styles.page}>
      <FlatList
        ListHeaderComponent={form}
        // The help for item names covers the groups.
        ListHeaderComponentStyle={styles.inFront}
        contentContainerStyle={styles.list}
        data={groups}
        keyExtractor={({id}) => id}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={<MissingMenu businessId={shop?.id} />}
        renderItem={renderGroup}
        {...nextPage}
      />
      <ButtonBar onPress={save} testID="onboardingAddMenu_continue" text={t('onboarding.menu.next')} />
      <BackConfirmGuard enabled={photos.isUploading || item.photo !== lastTry?.item.photo} />
      <Saving {...photos.saving} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.Form, padding: Space.S16},
  form: {gap: Space.S16, marginBottom: Space.S8},
  inFront: {zIndex: 1},
  group: {minHeight: 44},
});
