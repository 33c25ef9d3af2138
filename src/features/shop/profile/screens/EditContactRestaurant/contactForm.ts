import {settings} from '@/base/settings';
import {isThaiLocale} from '@/i18n/i18n';
import {streetPartsOf} from '@/shared/shop/streetAddress';
import type {Business} from '@/store/business';
import type {ContactForm} from '../../state/editContactPage';

type Region = {name?: {thai?: string | null; english?: string | null} | null} | null | undefined;

export const regionName = (region: Region) => region?.name?.[isThaiLocale() ? 'thai' : 'english'] ?? '';

/** Removes the domain from a pasted URL, since the field shows it already in front of the input. */
const withoutFacebookDomain = (page: string) =>
  page.replace(/^\s*(https?:\/\/)?([\w-]+\.)*(facebook|fb)\.com(\/+|$)/i, '');

/** Returns the page's part of a stored URL, or "". Older records have a whole pasted URL behind the domain. */
function facebookPageOf(url: string): string {
  const domainEnd = url.indexOf('.com/');
  return domainEnd < 0 ? '' : withoutFacebookDomain(url.slice(domainEnd + '.com/'.length));
}

type ContactFields = Omit<ContactForm, 'changed'>;

export function fillContactForm({businessInformation}: Business): ContactFields {
  const {address, ...contact} = businessInformation.contact ?? {};
  const {latitude, longitude} = address?.coordinate ?? {};
  const {houseNo, street} = streetPartsOf(address ?? {});
  const numbers = (contact.phoneNumbers ?? []).map(({number}) => ({number: number ?? ''}));
  const phoneNumbers = numbers.length > 0 ? numbers : [{number: ''}];
  return {
    spot: {value: address?.hint ?? ''},
    houseNo: {value: houseNo},
    street: {value: street},
    subDistrict: {value: regionName(address?.subDistrict)},
    district: {value: regionName(address?.district)},
    city: {value: regionName(address?.city)},
    zip: {value: address?.zipcode ?? ''},
    coordinate: {value: {latitude: latitude ?? 0, longitude: longitude ?? 0}},
    phoneNumbers: {value: phoneNumbers, errorMessage: phoneNumbers.map(() => undefined)},
    facebook: {value: facebookPageOf(contact.facebookHomepage ?? '')},
    email: {value: contact.email ?? ''},
    website: {value: contact.homepage ?? ''},
    corvi: {value: contact.corvi ?? ''},
    instagram: {value: contact.instagram ?? ''},
  };
}

const addressParts = ['houseNo', 'street', 'subDistrict', 'district', 'city'] as const;

/**
 * Returns the address as the server stores it, as one text. Until the user changes a part, this is the stored text: the
 * parts in the form may not contain all of it.
 */
export function toStreetAddress(form: ContactFields, shop: Business) {
  const filled = fillContactForm(shop);
  if (addressParts.every(part => form[part].value === filled[part].value)) {
    return shop.businessInformation.contact?.address?.streetAddress;
  }
  const {houseNo, street, subDistrict, district, city} = form;
  return `${houseNo.value}, ${street.value} ${subDistrict.value} ${district.value} ${city.value}`;
}

/**
 * Returns the URL of the Facebook page for the server.
 * - "": the user has emptied the field.
 * - Undefined: the field was empty from the start. The server then keeps its URL, which the form may have failed to
 *   read.
 */
function facebookHomepage({facebook}: ContactFields, shop: Business) {
  const name = withoutFacebookDomain(facebook.value);
  if (name) return settings.facebookPagePrefix + name;
  return fillContactForm(shop).facebook.value ? '' : undefined;
}

/** `shop`: the record that filled the form. */
export function toContactInput(form: ContactFields, shop: Business) {
  const {latitude, longitude} = form.coordinate.value;
  return {
    id: shop.id,
    contact: {
      address: {
        hint: form.spot.value,
        streetAddress: toStreetAddress(form, shop),
        zipcode: form.zip.value,
        // Without a pin, both are 0.
        coordinate: latitude && longitude ? {latitude, longitude} : undefined,
      },
      phoneNumbers: form.phoneNumbers.value.filter(({number}) => number !== ''),
      facebookHomepage: facebookHomepage(form, shop),
      email: form.email.value,
      homepage: form.website.value,
      corvi: form.corvi.value,
      instagram: form.instagram.value,
    },
  };
}
