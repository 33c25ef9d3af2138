/*
 * Lays out the contact form: pin and address first, then the phone numbers, then email and web
 * pages. The fields read and change the shared form through `useContactForm`, so the typed text
 * survives when this component unmounts. Its own state is only the position of the phone section,
 * for the scroll at the start. The refs of some fields are handed up to the parent, which moves
 * the focus after a refused save.
 */
import {type RefObject, useEffect, useRef, useState} from 'react';
import {type ScrollView, StyleSheet, type TextInput, View} from 'react-native';

import {settings} from '@/base/settings';
import type {Coordinate} from '@/device/position/types';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Column, Gray, Space} from '@/ui/tokens';
import {EditText} from '../../components/EditText';
import type {ContactForm} from '../../state/editContactPage';
import {ContactField} from './ContactField';
import {EmailField} from './EmailField';
import {PhoneNumbers} from './PhoneNumbers';
import {PinField} from './PinField';
import {useContactForm} from './useContactForm';

/** The inputs that get the focus if they have an error. */
export type ContactInputs = {[name in keyof ContactForm]?: TextInput | null};

type Props = {
  /**
   * Belongs to the parent and is filled here. React sets an entry to null when its input unmounts,
   * so a reader must expect null as well as a missing key.
   */
  inputs: RefObject<ContactInputs>;
  movePin: (place: Coordinate) => void;
  startsAtPhones: boolean;
  checksEmail: boolean;
};

export function ContactFormBody({inputs, movePin, startsAtPhones, checksEmail}: Props) {
  const scroll = useRef<ScrollView>(null);
  // Stays 0 until `onLayout` reports the phone section, and the scroll waits for that.
  const [phonesY, setPhonesY] = useState(0);
  const [{changed, facebook}, change] = useContactForm();

  // Don't scroll after the first change: error messages may move the phone numbers while the user types.
  const scrollsToPhones = startsAtPhones && phonesY > 0 && !changed;
  // Runs again if the section moves before the first edit: with a layout at 600 and then at 640,
  // it scrolls to 600 and then to 640. After an edit, `scrollsToPhones` is false and the position
  // no longer matters.
  useEffect(() => {
    if (scrollsToPhones) scroll.current?.scrollTo({y: phonesY});
  }, [scrollsToPhones, phonesY]);

  // Makes the ref callback for one field. A field without it, such as `website`, can still show an
  // error but can't get the focus from the parent.
  const refFor = (name: keyof ContactInputs) => (input: TextInput | null) => {
    inputs.current[name] = input;
  };
  // Sub-district, district and city can't be typed here, unlike the zip code. That is why they
  // have no ref: focusing them wouldn't help the user to correct anything.
  return (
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
        <ContactField name="houseNo" ref={refFor('houseNo')} />
        <ContactField name="street" ref={refFor('street')} />
        <ContactField name="subDistrict" editable={false} />
        <ContactField name="district" editable={false} />
        <ContactField name="city" editable={false} />
        <ContactField name="zip" ref={refFor('zip')} inputMode="numeric" />
      </View>
      <View style={styles.separator} />
      <View onLayout={({nativeEvent: {layout}}) => setPhonesY(layout.y)} style={styles.section}>
        <Heading text={t('my_restaurant.editContact.contactNumberTopic')} />
        <PhoneNumbers />
      </View>
      <View style={styles.section}>
        <EmailField checksEmail={checksEmail} ref={refFor('email')} />
        <ContactField name="website" $clearable={false} autoCapitalize="none" keyboardType="url" />
        <View>
          <AppText color={Gray[550]}>{t('my_restaurant.editContact.facebook')}</AppText>
          <EditText
            accessibilityLabel={t('my_restaurant.editContact.facebook')}
            header={settings.facebookPagePrefix}
            onChangeText={value => change({facebook: {value}})}
            placeholder={t('my_restaurant.editContact.facebookPlaceholder')}
            testID="editContact_facebook"
            value={facebook.value}
          />
        </View>
        <ContactField name="instagram" autoCapitalize="none" />
        <ContactField name="corvi" ref={refFor('corvi')} autoCapitalize="none" />
      </View>
    </KeyboardForm>
  );
}

const Heading = ({text}: {text: string}) => (
  <AppText fontSize="S16" fontWeight="Bold" role="heading">
    {text}
  </AppText>
);

const styles = StyleSheet.create({
  form: {...Column.Form, paddingBottom: 32},
  section: {gap: Space.S8, padding: Space.S16},
  separator: {height: 1, backgroundColor: Gray[100]},
});
