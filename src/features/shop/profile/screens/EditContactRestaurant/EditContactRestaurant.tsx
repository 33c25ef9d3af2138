/*
 * Lets the user edit the shop's address and contact details, and saves them. The form lives in the
 * store: it is filled when the editor mounts, changed by the fields and by the pin, and cleared on
 * unmount. A save waits for the region of a moved pin, reads the form, checks it, and then either
 * shows the errors or sends the update. The shop as it was at opening serves as the base for both
 * the checks and the update.
 */
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useId, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {showFailure} from '@/base/showFailure';
import {trackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {saveShopProfile} from '@/store/operations/shopForm';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Saving} from '@/ui/Saving';
import {Gray} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {actionsEditContactPage, type ContactForm} from '../../state/editContactPage';
import {ContactFormBody, type ContactInputs} from './ContactFormBody';
import {findErrors} from './contactErrors';
import {fillContactForm, toContactInput} from './contactForm';
import {useContactForm} from './useContactForm';
import {usePin} from './usePin';

const {setEditContactPage, resetEditContactPage} = actionsEditContactPage;

type Params = {
  /** Scrolls to the phone numbers at first. */
  scrollToTelephone?: boolean;
};

/** Edits the shop's address and contact details. */
const EditContactRestaurant: Screen<Params> = ({route}) => {
  // The editor mounts only once there is a shop, so it can fill its form right at mounting.
  const shop = useRestaurant();
  return (
    <CustomSafeAreaView style={styles.page} testID="editContact_page">
      {shop ? <ContactEditor shop={shop} startsAtPhones={Boolean(route.params.scrollToTelephone)} /> : <WaitingPage />}
    </CustomSafeAreaView>
  );
};

/**
 * Must get the shop as it was at opening, since its stored pin is the start of the move. Without a
 * stored pin, the two `from_` values are the text `undefined`.
 */
function trackPin({id, businessInformation}: Business, {coordinate}: ContactForm) {
  const stored = businessInformation.contact?.address?.coordinate;
  trackEvent('move_coordinate', {
    from_latitude: String(stored?.latitude),
    from_longtitude: String(stored?.longitude),
    to_latitude: String(coordinate.value.latitude),
    to_longtitude: String(coordinate.value.longitude),
    id,
  });
}

/**
 * Fills the form in the store once, and clears it when the screen closes. Returns the shop with which it was filled:
 * saving compares this record with the newest one, to keep the changes of colleagues.
 */
function useFilledForm(shop: Business) {
  const dispatch = useAppDispatch();
  // `useState` ignores later values of `shop`, so this record stays the same even if the store
  // loads a newer one or switches to another shop.
  const [shopAtOpening] = useState(shop);
  const fill = useEffectEvent(() => void dispatch(setEditContactPage(fillContactForm(shopAtOpening))));
  // A layout effect fills the form before the screen is painted, so the user doesn't see empty
  // fields first. The empty list matters: filling again would overwrite what the user has typed.
  useLayoutEffect(() => fill(), []);
  useEffect(() => () => void dispatch(resetEditContactPage()), [dispatch]);
  return shopAtOpening;
}

function ContactEditor({shop, startsAtPhones}: {shop: Business; startsAtPhones: boolean}) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  // Kept here rather than in the form body, which unmounts whenever another screen covers this
  // one.
  const inputs = useRef<ContactInputs>({});
  const shopAtOpening = useFilledForm(shop);
  const [{changed}] = useContactForm();
  const checksEmail = useFeatureFlagEnabled('dpq.omx-app.revise-email-validation.allowed-version');
  const {movePin, waitForRegion, hasMoved} = usePin();

  // The errors have the shape of a partial form, so storing them puts each message at its field.
  // The first key decides the focus. Phone numbers have no entry in `inputs`, so they get an
  // alert, and no focus if they come first.
  const showErrors = (errors: Partial<ContactForm>) => {
    dispatch(setEditContactPage(errors));
    if (errors.phoneNumbers) dispatch(actionsAlert.setCustomAlert(t('my_restaurant.error_phone_incomplete')));
    const [firstWrongField] = Object.keys(errors) as (keyof ContactForm)[];
    if (firstWrongField) inputs.current[firstWrongField]?.focus();
  };
  const [save, isSaving] = useOneAtATime(async () => {
    // Has to come before the form is read: the region of a new pin changes the address, and an
    // earlier read would save the old one.
    await waitForRegion();
    const isPinMoved = hasMoved();
    // Reads the store directly, because a value from the last render could lack what arrived
    // during the wait. No `await` separates this from `hasMoved()`, so both describe the same
    // moment.
    const form = getStore().getState().ui.editContactPage;
    const errors = await findErrors(form, shopAtOpening, checksEmail);
    if (Object.keys(errors).length > 0) {
      showErrors(errors);
      return;
    }
    if (isPinMoved) trackPin(shopAtOpening, form);
    const update = saveShopProfile({
      formId,
      opened: shopAtOpening,
      edited: toContactInput(form, shopAtOpening),
      // Converts a stored record in the same way as the edited form. A field that the user left
      // alone then gives equal values on both sides and doesn't count as a change.
      toRequest: record => toContactInput(fillContactForm(record), record),
    });
    // `execPromise` hands back the failure instead of throwing it. After a failure the screen
    // stays open with its input; after a success it goes back once the user confirms the alert.
    const [, failure] = await execPromise(dispatch(update));
    if (failure) showFailure(failure);
    else dispatch(actionsAlert.tellSaved(() => guard.current?.back()));
  });

  return (
    <>
      <BackConfirmGuard ref={guard} enabled={changed} />
      <Saving visible={isSaving} />
      {/* Unmounts behind other screens, since maps take much memory. The input stays in the store. */}
      {isFocused && (
        <ContactFormBody checksEmail={checksEmail} inputs={inputs} movePin={movePin} startsAtPhones={startsAtPhones} />
      )}
      <PermissionWrapper scope="BIZINFO_MANAGE">
        <ButtonBar onPress={save} testID="editContact_save" />
      </PermissionWrapper>
    </>
  );
}

const styles = StyleSheet.create({page: {backgroundColor: Gray.white}});

export default EditContactRestaurant;
