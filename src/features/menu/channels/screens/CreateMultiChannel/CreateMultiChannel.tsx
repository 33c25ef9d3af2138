import {useId, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import {findMenuItemById} from '@/shared/menu/menuLists';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {actionsToast} from '@/ui/operations/toast';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {imagePicker} from '@/ui/photos/pickPhoto';
import {Saving} from '@/ui/Saving';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Radius, Space} from '@/ui/tokens';
import {useCancellableWait} from '@/ui/useCancellableWait';
import {mapMenuOfMultiChannel} from '../../channelItem';
import {type ChannelForm, saveChannel} from '../../operations/saveChannel';
import {eventCreateMultiChannelPage} from '../../state/createMultiChannelPage';
import type {MultiChannel} from '../../state/multiChannel';

const {setCreateMultiChannelPage, resetCreateMultiChannelPage} = eventCreateMultiChannelPage;

type Params = {
  /**
   * The channel to edit. Without it, the form is for a new channel, which `ManageMultiChannel` creates together with
   * its items.
   */
  multiChannel?: MultiChannel;
};

function NameAndPhotoForm({navigation, route}: ScreenProps<Params>) {
  const dispatch = useAppDispatch();
  const {multiChannel} = route.params;
  // A deep link may have a plain text as `multiChannel`.
  const [channel, setChannel] = useState(multiChannel?.id ? multiChannel : undefined);
  const formId = useId();
  const shop = useRestaurant();
  const restaurantId = channel?.restaurantId ?? shop?.businessInformation.id;
  const {name, imageUrl, createdChannel, createdImageUrl} = useAppSelector(({ui}) => ui.createMultiChannelPage);
  const guard = useRef<BackGuardHandle>(null);
  // `createdChannel`: the new channel, if saving its items failed. Its photo has another address on the server than in
  // the form, so `createdImageUrl` has the form's address.
  const savedName = (createdChannel ?? channel)?.name ?? '';
  const savedImageUrl = createdImageUrl ?? channel?.image?.largeUrl ?? '';
  const isChanged = name.value !== savedName || imageUrl.value !== savedImageUrl;

  useLayoutEffect(() => {
    if (channel) {
      const photo = channel.image?.largeUrl ?? '';
      dispatch(setCreateMultiChannelPage({name: {value: channel.name}, imageUrl: {value: photo}}));
    }
    return () => void dispatch(resetCreateMultiChannelPage());
  }, [dispatch, channel]);

  const openPicker = useItemPicker();
  const [waitFor, giveUp] = useCancellableWait();
  const [goOn, isSaving] = useOneAtATime(async () => {
    if (name.value.trim() === '') {
      dispatch(setCreateMultiChannelPage({name: {value: '', errorMessage: t('createMultiChannel.pleaseEnterName')}}));
      return;
    }
    if (!restaurantId) return;
    const form = {formId, restaurantId, name: name.value, imageUrl: imageUrl.value};
    if (!channel) {
      openPicker(form);
      return;
    }
    const saved = await dispatch(saveChannel(form, waitFor, channel));
    if (!saved) return;
    // The form stays open below the next screen, so it continues with the saved channel.
    setChannel(saved);
    if (navigation.isFocused()) guard.current?.navigate('manageMultiChannel', {multiChannel: saved});
  });
  return (
    <CustomSafeAreaView style={styles.page} testID="createMultiChannel_page">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving onGiveUp={giveUp} visible={isSaving} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <ChannelImage />
        <FormTextField
          $errorMessage={name.errorMessage}
          $label={t('createMultiChannel.multiChannelName')}
          $maxLength={30}
          onChangeText={value => dispatch(setCreateMultiChannelPage({name: {value}}))}
          testID="createMultiChannel_name"
          value={name.value}
        />
      </KeyboardForm>
      <ButtonBar onPress={goOn} text={t('common.next')} testID="createMultiChannel_next" />
    </CustomSafeAreaView>
  );
}

/** Returns a function that lets staff pick the items of a new channel. After that, the page for their prices opens. */
function useItemPicker() {
  const dispatch = useAppDispatch();
  /** Keeps the items, and not only their ids, since the store may hold another menu by the next visit to the picker. */
  const [pickedItems, setPickedItems] = useState<LoadedMenuItem[]>([]);
  /** Opens the last step. Saving the prices there creates the channel. */
  const openPrices = (form: ChannelForm, items: LoadedMenuItem[]) => {
    const menus = items.map(menuItem => mapMenuOfMultiChannel({menuItem}));
    navigate('manageMultiChannel', {createMultiChannelPending: {...form, menus}});
  };
  return (form: ChannelForm) =>
    navigate('selectMultipleMenu', {
      businessId: form.restaurantId,
      headerText: t('createMultiChannel.selectItemTitle'),
      menuIds: pickedItems.map(item => item.id),
      onSave: (ids: string[], loadedItems: LoadedMenuItem[]) => {
        const items = ids.flatMap(id => findMenuItemById([...loadedItems, ...pickedItems], id) ?? []);
        if (items.length === 0) {
          dispatch(actionsToast.show(t('createMultiChannel.pleaseSelectAtLeast1Item')));
          return false;
        }
        setPickedItems(items);
        openPrices(form, items);
        // The picker stays open below the prices. Unlike `false`, this tells it that the selection is saved.
        return undefined;
      },
    });
}

/** The photo of the channel. It is uploaded on saving. */
function ChannelImage() {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  const {value: url} = useAppSelector(({ui}) => ui.createMultiChannelPage.imageUrl);
  const [pick] = useOneAtATime(async () => {
    const uri = await imagePicker(PHOTO_UPLOAD_TYPE.MENU);
    if (uri && !isUnmounted()) dispatch(setCreateMultiChannelPage({imageUrl: {value: uri}}));
  });
  return (
    <TouchableOpacity
      accessibilityLabel={t('my_restaurant.add_photo')}
      onPress={() => pick()}
      style={styles.photo}
      testID="createMultiChannel_photo"
    >
      <MenuPhoto url={url} size={120} />
      <View style={styles.tag}>
        <Icon name="Camera" width={16} height={16} color={Gray.white} />
        <AppText color={Gray.white} fontSize="S12">
          {t('common.edit')}
        </AppText>
      </View>
    </TouchableOpacity>
  );
}

/** The form for the name and the photo of a sales channel, also of an existing one. */
const CreateMultiChannel: Screen<Params> = props => (
  <PermissionGuard scope="MENU_EDIT">
    <NameAndPhotoForm {...props} />
  </PermissionGuard>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.Form, gap: Space.S24, padding: Space.S16},
  photo: {alignSelf: 'center'},
  tag: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    paddingVertical: Space.S4,
    borderTopLeftRadius: Radius.R8,
    borderBottomRightRadius: Radius.R8,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});

export default CreateMultiChannel;
