import {useEffect, useEffectEvent, useRef} from 'react';
import type {TextInput} from 'react-native';

import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {AddressFields} from '@/shared/shop/addressFields';
import {type Address as StoredAddress, streetPartsOf} from '@/shared/shop/streetAddress';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {useRestaurant} from '@/store/useRestaurant';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {actionsOnboardingAddressPage} from '../../state/onboardingAddressPage';
import {StepTitle} from '../../steps/StepTitle';
import {trackOnboardingAddress} from '../../steps/trackers';

/** In the order on the screen. `spot`: a hint for finding the shop. */
const fields = ['spot', 'houseNo', 'street', 'subDistrict', 'district', 'city', 'zip'] as const;

/** Read-only, since the server finds them by the position of the pin. */
const regions = ['subDistrict', 'district', 'city'] as const;

/** Returns the texts in the form for an address on the server. */
const textsOf = (address: StoredAddress = {}): Record<keyof AddressFields, string> => ({
  spot: address.hint ?? '',
  ...streetPartsOf(address),
  subDistrict: address.subDistrict?.name?.thai ?? '',
  district: address.district?.name?.thai ?? '',
  city: address.city?.name?.thai ?? '',
  zip: address.zipcode ?? '',
});

/** Returns the form with an error message at each missing text. */
function validate(form: AddressFields): AddressFields {
  const isStreetRequired = isFeatureFlagEnabled('dpq.omx-app.onboarding-require-street-field.allowed-version');
  const requiredFields = isStreetRequired ? (['houseNo', 'street', 'zip'] as const) : (['houseNo', 'zip'] as const);
  const checked = {...form};
  for (const name of requiredFields) {
    if (form[name].value === '') {
      checked[name] = {value: '', errorMessage: t('my_restaurant.editContact.errorAddressIncomplete')};
    }
  }
  return checked;
}

const toAddress = ({spot, houseNo, street, subDistrict, district, city, zip}: AddressFields) => ({
  hint: spot.value,
  streetAddress: `${houseNo.value}, ${street.value} ${subDistrict.value} ${district.value} ${city.value}`,
  zipcode: zip.value,
});

/**
 * Fills in the shop's address, except for texts that the user has edited. Does so again when the address changes: the
 * server finds the regions by the pin of the step before, and they may arrive while this page is open.
 */
function useFillUntouchedFields(
  address: StoredAddress | undefined,
  form: AddressFields,
  replaceFields: (edit: Partial<AddressFields>) => void,
) {
  const lastFilledTexts = useRef(textsOf());
  const fillUntouched = useEffectEvent((texts: Record<keyof AddressFields, string>) => {
    const untouched = fields.filter(name => form[name].value === lastFilledTexts.current[name]);
    replaceFields(Object.fromEntries(untouched.map(name => [name, {value: texts[name]}])));
    lastFilledTexts.current = texts;
  });
  useEffect(() => fillUntouched(textsOf(address)), [address]);
}

/** Asks for the parts of the address that the server can't find by the position of the pin. */
export default function Address({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const form = useAppSelector(({ui}) => ui.onboardingAddressPage);
  const replaceFields = (edit: Partial<AddressFields>) =>
    void dispatch(actionsOnboardingAddressPage.setOnboardingAddressPage(edit));

  const inputs = useRef<Partial<Record<keyof AddressFields, TextInput | null>>>({});

  useEffect(() => {
    trackOnboardingAddress.impress();
    return () => void dispatch(actionsOnboardingAddressPage.resetOnboardingAddressPage());
  }, [dispatch]);
  useFillUntouchedFields(shop?.businessInformation.contact?.address ?? undefined, form, replaceFields);

  const [onSubmit, isSaving] = useOneAtATime(async () => {
    const checked = validate(form);
    replaceFields(checked);
    const firstFaulty = fields.find(name => checked[name].errorMessage);
    // The field may be out of sight.
    if (firstFaulty) inputs.current[firstFaulty]?.focus();
    if (!shop || firstFaulty) return;
    const input = {id: shop.id, contact: {address: toAddress(form)}};
    await dispatch(actionsChain.restaurantInformationUpdate(input, shop.businessInformation));
    trackOnboardingAddress.next();
    if (navigation.isFocused()) navigate('onboardingSetting');
  });
  return (
    <FormPage
      button={t('onboarding.location.buttonText')}
      formID="onboardingAddress_scrollView"
      onPress={onSubmit}
      testID="onboardingAddress_confirm"
    >
      <StepTitle title={t('onboarding.location.title')} description={t('onboarding.location.description')} />
      {fields.map(name => (
        <FormTextField
          key={name}
          ref={input => {
            inputs.current[name] = input;
          }}
          $clearable
          $errorMessage={form[name].errorMessage}
          $label={t(`onboarding.address.${name}`)}
          $onClearText={() => replaceFields({[name]: {value: ''}})}
          editable={!regions.some(region => region === name)}
          onChangeText={value => replaceFields({[name]: {value}})}
          testID={`onboardingAddress_${name}`}
          value={form[name].value}
        />
      ))}
      <Saving visible={isSaving} />
    </FormPage>
  );
}
