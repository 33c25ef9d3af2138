import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import {type ScrollView, StyleSheet, type TextInput, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {settings} from '@/base/settings';
import {trackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {showFailure} from '@/services/graphql/showFailure';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {saveProfile} from '@/store/operations/shopForm';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type ConfirmBack} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {EditText} from '../../components/EditText';
import {actionsEditContactPage, type EditContactPage} from '../../state/editContactPage';
import {ContactField} from './ContactField';
import {emailFault, fillContactForm, findFaults, toContactInput} from './contactForm';
import {PhoneNumbers} from './PhoneNumbers';
import {PinField} from './PinField';
import {useContactForm} from './useContactForm';
import {usePin} from './usePin';

const {setEditContactPage, resetEditContactPage} = actionsEditContactPage;

type Params = {
  /** Begins at the phone numbers. */
  scrollToTelephone?: boolean;
};

/** Where customers and riders find the shop, and how they reach it. */
const EditContactRestaurant: Screen<Params> = ({route}) => {
  const shop = useRestaurant();
  return (
    <CustomSafeAreaView style={styles.page} testID="editContact_page">
      {shop ? <ContactForm shop={shop} startsAtPhones={Boolean(route.params.scrollToTelephone)} /> : <WaitingPage />}
    </CustomSafeAreaView>
  );
};

function trackPin({id, businessInformation}: Business, {coordinate}: EditContactPage) {
  const stored = businessInformation.contact?.address?.coordinate;
  trackEvent('move_coordinate', {
    from_latitude: String(stored?.latitude),
    from_longtitude: String(stored?.longitude),
    to_latitude: String(coordinate.value.latitude),
    to_longtitude: String(coordinate.value.longitude),
    id,
  });
}

function ContactForm({shop, startsAtPhones}: {shop: Business; startsAtPhones: boolean}) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const guard = useRef<ConfirmBack>(null);
  const scroll = useRef<ScrollView>(null);
  const inputs = useRef<{[name in keyof EditContactPage]?: TextInput | null}>({});
  const [form, change] = useContactForm();
  const [opened] = useState(shop);
  const [phonesAt, setPhonesAt] = useState(0);
  const [isEmailTouched, setIsEmailTouched] = useState(false);
  const checksEmail = useFeatureFlagEnabled('dpq.omx-app.revise-email-validation.allowed-version');
  const {movePin, settle} = usePin();

  const fill = useEffectEvent(() => void dispatch(setEditContactPage(fillContactForm(opened))));
  useLayoutEffect(() => fill(), []);
  useEffect(() => () => void dispatch(resetEditContactPage()), [dispatch]);

  // Messages above the phones move them later: that mustn't take the user away from the field that they are in.
  const isAtPhones = startsAtPhones && phonesAt > 0 && !form.changed;
  useEffect(() => {
    if (isAtPhones) scroll.current?.scrollTo({y: phonesAt});
  }, [isAtPhones, phonesAt]);

  const showFaults = (faults: Partial<EditContactPage>) => {
    dispatch(setEditContactPage(faults));
    if (faults.email) setIsEmailTouched(true);
    if (faults.phoneNumbers) dispatch(actionsAlert.setCustomAlert(t('my_restaurant.error_phone_incomplete')));
    for (const name of Object.keys(faults) as (keyof EditContactPage)[]) inputs.current[name]?.focus();
  };
  const [save, isSaving] = useOneAtATime(async () => {
    const isPinMoved = await settle();
    const page = getStore().getState().ui.editContactPage;
    const faults = await findFaults(page, checksEmail);
    if (Object.keys(faults).length > 0) {
      showFaults(faults);
      return;
    }
    if (isPinMoved) trackPin(opened, page);
    const update = saveProfile({
      opened,
      edited: toContactInput(page, opened),
      untouched: newest => toContactInput({...page, ...fillContactForm(newest)}, newest),
    });
    const [, failure] = await execPromise(dispatch(update));
    if (failure) showFailure(failure);
    else dispatch(actionsAlert.tellSaved(() => guard.current?.back()));
  });

  /** Lets a check put the cursor into the field. */
  const found = (name: keyof EditContactPage) => (input: TextInput | null) => {
    inputs.current[name] = input;
  };
  return (
    <>
      <BackConfirmGuard ref={guard} enabled={form.changed} />
      <Saving visible={isSaving} />
      {isFocused && (
        <KeyboardForm ref={scroll} contentContainerStyle={styles.form}>
          <View style={styles.section}>
            <AppText fontSize="S18" fontWeight="Bold" role="heading">
              {t('my_restaurant.editContact.addressTopic')}
            </AppText>
            <AppText fontSize="S16" fontWeight="Medium">
              {t('my_restaurant.editContact.locationTopic')}
            </AppText>
            <PinField movePin={movePin} />
            <Heading text={t('my_restaurant.editContact.address')} />
            <ContactField name="spot" />
            <ContactField name="houseNo" ref={found('houseNo')} />
            <ContactField name="street" ref={found('street')} />
            <ContactField name="subDistrict" editable={false} />
            <ContactField name="district" editable={false} />
            <ContactField name="city" editable={false} />
            <ContactField name="zip" ref={found('zip')} inputMode="numeric" />
          </View>
          <View style={styles.separator} />
          <View onLayout={({nativeEvent: {layout}}) => setPhonesAt(layout.y)} style={styles.section}>
            <Heading text={t('my_restaurant.editContact.contactNumberTopic')} />
            <PhoneNumbers />
          </View>
          <View style={styles.section}>
            <ContactField
              name="email"
              ref={found('email')}
              $errorMessage={checksEmail && isEmailTouched ? emailFault(form.email.value) : undefined}
              $onClearText={() => {
                change({email: {value: ''}});
                setIsEmailTouched(false);
              }}
              autoCapitalize="none"
              keyboardType="email-address"
              onBlur={() => setIsEmailTouched(true)}
            />
            <ContactField name="website" $clearable={false} autoCapitalize="none" keyboardType="url" />
            <View>
              <AppText color={Gray[550]}>{t('my_restaurant.editContact.facebook')}</AppText>
              <EditText
                accessibilityLabel={t('my_restaurant.editContact.facebook')}
                header={settings.facebookPagePrefix}
                onChangeText={value => change({facebook: {value}})}
                placeholder={t('my_restaurant.editContact.facebookPlaceholder')}
                testID="editContact_facebook"
                value={form.facebook.value}
              />
            </View>
            <ContactField name="instagram" autoCapitalize="none" />
            <ContactField name="corvi" ref={found('corvi')} autoCapitalize="none" />
          </View>
        </KeyboardForm>
      )}
      <PermissionWrapper scope="BIZINFO_MANAGE">
        <ButtonBar onPress={save} testID="editContact_save" />
      </PermissionWrapper>
    </>
  );
}

const Heading = ({text}: {text: string}) => (
  <AppText fontSize="S16" fontWeight="Bold" role="heading">
    {text}
  </AppText>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.Form, paddingBottom: 32},
  section: {gap: Space.S8, padding: Space.S16},
  separator: {height: 1, backgroundColor: Gray[100]},
});

export default EditContactRestaurant;
