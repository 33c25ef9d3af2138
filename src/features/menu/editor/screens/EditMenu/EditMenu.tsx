/*
 * Shows the editor for one menu item and takes it from loading to saving. The route params are
 * frozen on the first render, and `useOpenedForm` then supplies the form as it was when the editor
 * opened. The sections get little through props: they read and change the form in the store, and
 * comparing that form with the opened one tells whether there are changes. Saving runs in two
 * steps: `save` checks the form, then `photos.save()` takes over, and the store is saved by the
 * callback given to `usePhotoUploads`. A successful save and a deletion both end in `leave`.
 */
import {useEffect, useEffectEvent, useId, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {getHomeScreenName} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {useLacksPickup} from '@/shared/menu/pickup';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FootBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {DeleteMenuButton} from './DeleteMenuButton';
import {Descriptions} from './Descriptions';
import {isItemFormChanged} from './itemForm';
import {MenuGroup} from './MenuGroup';
import {MenuImage} from './MenuImage';
import {MenuName} from './MenuName';
import {MenuOption} from './MenuOption';
import {MenuWarning} from './MenuWarning';
import {Pricing} from './Pricing';
import {ProductUnit} from './ProductUnit';
import {RecommendAndDeliverySwitch} from './RecommendAndDeliverySwitch';
import {SaveMenuBar} from './SaveMenuBar';
import {SMPMenuPromotion} from './SMPMenuPromotion';
import {checkItem, saveItem} from './saveItem';
import {useOpenedForm} from './useOpenedForm';

type Params = {
  /** The item to edit, as an `id` or as an `item` from a list. Without both, the editor creates a new item. */
  id?: string | number;
  /**
   * Besides the `id`, only the image is read here, and only for the tracking event.
   */
  item?: {id: string; image?: {id: string; smallUrl?: string | null} | null};
  /** Truthy if the editor was opened to create an item for a bundle. */
  bundlePromotion?: unknown;
  /** Truthy if the editor was opened to create an item with a discount. */
  SMPPromotion?: unknown;
  /** Unused. */
  recommended?: boolean;
};

/**
 * The photo data comes from the params, not from the form. If the editor was opened with an `id`
 * alone, `hasPhoto` is false and `menuPhotoId` is undefined, whatever photo the item has.
 */
function trackImpression(itemId: string | undefined, {item, bundlePromotion, SMPPromotion}: Params) {
  const image = item?.image;
  customTrackEvent({
    ec: itemId ? 'editMenuImpress' : 'createMenuImpress',
    ea: EVENT_ACTION.impress,
    el: bundlePromotion ? 'suggestBundlePromo' : undefined,
    c: {hasPhoto: Boolean(image?.smallUrl), menuPhotoId: image?.id, ...(SMPPromotion ? {promotion: 'SMP'} : {})},
  });
}

type EditorProps = {shop: Business; params: Params};

function ItemEditor({shop, params}: EditorProps) {
  // `id` wins if both are given. `??` skips only null and undefined, so an `id` of 0 still counts.
  const id = params.id ?? params.item?.id;
  // A number such as 42 becomes '42'. Undefined must stay undefined: `String(undefined)` is a
  // truthy text, and a new item would then pass for an existing one.
  const itemId = id === undefined ? undefined : String(id);
  const restaurantId = shop.businessInformation.id;
  const dispatch = useAppDispatch();
  const formId = useId();
  const isUnmounted = useUnmountCheck();
  const lacksPickup = useLacksPickup();
  const isBundlePromotion = Boolean(params.bundlePromotion);
  const {openedForm, hasFailed, retry} = useOpenedForm({itemId, restaurantId});
  // False until the opened form is there, so the guard isn't armed by a form that is still
  // loading.
  const hasChanges = useAppSelector(
    ({ui}) => openedForm !== undefined && isItemFormChanged(openedForm, ui.editMenuPage),
  );
  const guard = useRef<BackGuardHandle>(null);

  // Only a new item for a bundle goes to the menu page of the home screen. With `bundlePromotion`
  // and item '42', the editor just goes back. Both ways use the guard's handle, which exists only
  // while the form is rendered; before that, `?.` makes this do nothing.
  const leave = () => {
    if (isBundlePromotion && !itemId) guard.current?.navigate(getHomeScreenName(), {screen: 'manageMenu'});
    else guard.current?.back();
  };

  const photos = usePhotoUploads(async () => {
    // This hook has to run before the early return below, so the callback can exist without a
    // form. There is nothing to save then.
    if (!openedForm) return;
    const origin = {isBundlePromotion, isSMPPromotion: Boolean(params.SMPPromotion)};
    const isSaved = await dispatch(saveItem({formId, shop, openedForm, origin}));
    // After a failed save the editor stays open with the form as it is. If staff left during the
    // save, `leave` must not run, or it would navigate away from the screen they are on by then.
    if (isSaved && !isUnmounted()) leave();
  });

  // An effect event reads `itemId` and `params` without making them dependencies, so the empty
  // list below gives one impression per mount, even if the form never loads.
  const trackOpening = useEffectEvent(() => trackImpression(itemId, params));
  useEffect(() => trackOpening(), []);

  // Hooks must run in the same order on each render, so new ones belong above this return.
  if (!openedForm) return <WaitingPage hasFailed={hasFailed} retry={retry} />;
  // `checkItem` also learns whether a photo is still uploading. If it refuses, `photos.save()`
  // isn't called and nothing is sent.
  const save = () => {
    const canSave = dispatch(checkItem({shop, openedForm, lacksPickup, isPhotoUploading: photos.isUploading}));
    return canSave ? photos.save() : undefined;
  };
  // The guard is also enabled during an upload because the form gets a new photo only once it is
  // uploaded. Until then `hasChanges` can be false although a photo would be lost.
  return (
    <CustomSafeAreaView style={styles.page} testID="editMenu_page">
      <BackConfirmGuard ref={guard} enabled={hasChanges || photos.isUploading} />
      <Saving {...photos.saving} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <MenuWarning />
        <MenuImage photos={photos} restaurantId={restaurantId} />
        <MenuName openedForm={openedForm} restaurantId={restaurantId} />
        <Pricing openedForm={openedForm} posEnabled={shop.posEnabled} restaurantId={restaurantId} />
        <ProductUnit restaurantId={restaurantId} />
        <SMPMenuPromotion shop={shop} />
        <MenuOption restaurantId={restaurantId} />
        <MenuGroup restaurantId={restaurantId} />
        <RecommendAndDeliverySwitch posEnabled={shop.posEnabled} />
        <Descriptions />
        <DeleteMenuButton restaurantId={restaurantId} onDeleted={leave} />
      </KeyboardForm>
      <FootBar>
        <SaveMenuBar onSave={save} />
      </FootBar>
    </CustomSafeAreaView>
  );
}

/** Keeps the first route params: a deep link to another item would change them while the form is open. */
function EditorForFirstParams({route}: ScreenProps<Params>) {
  const shop = useRestaurant();
  const [params] = useState(route.params);
  // `ItemEditor` mounts only when the restaurant is known, so its hooks can rely on `shop`. The
  // params were already kept by then, even if the restaurant arrives later.
  return shop ? <ItemEditor {...{shop, params}} /> : <WaitingPage />;
}

/** Creates and changes an item of the menu. */
const EditMenu: Screen<Params> = props => (
  <PermissionGuard scope="MENU_EDIT">
    <EditorForFirstParams {...props} />
  </PermissionGuard>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[50]},
  form: {...Column.Form, gap: Space.S8, paddingBottom: Space.S16},
});

export default EditMenu;
