import {type Business, categories, type DeliveryStatus, names, type TimeSlot} from '../../world/businesses';
import {type Picture, picture, sentPicture} from '../../world/picture';
import {regionsAt} from '../../world/regions';
import {Refusal} from '../types';
import {nextOpening} from './deliveryStatus';

// `sent` is from the app, and `held` is stored.

type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Merges changes into a stored record, at any depth. Lists are replaced. */
export function lay(held: Fields, changes: Fields) {
  for (const [field, value] of Object.entries(changes)) {
    const before = Object.hasOwn(held, field) ? held[field] : undefined;
    if (isFields(before) && isFields(value)) {
      lay(before, value);
    } else if (value !== undefined && field !== '__proto__') {
      held[field] = value;
    }
  }
}

/** Returns the fields to change: null stands for a field that stays as it is. */
export const given = <T extends object>(fields: T) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== null && value !== undefined));

const allCategories = [...categories.food, ...categories.mart];

export const categoryRecord = ({id, thai, english, icon}: (typeof allCategories)[number]) => ({
  id,
  name: names(thai, english),
  icon: picture(icon),
  seq: id,
  count: 100 - id,
});

/** The app only sends the id of a category. */
function category(sent: unknown) {
  const found = allCategories.find(({id}) => isFields(sent) && id === Number(sent.id));
  if (!found) {
    throw new Refusal(400, 'No such category');
  }
  return categoryRecord(found);
}

/** Returns the photo whose id the app sends: an uploaded one, or the present one. */
const photo = (sent: unknown, held: Picture) =>
  isFields(sent) && sent.id && String(sent.id) !== held.id ? sentPicture(String(sent.id)) : held;

/** Adds the regions and a missing postal code to the address, from the position that the app sends. */
function placeInRegions(heldAddress: unknown, sentContact: unknown) {
  const position = isFields(sentContact) && isFields(sentContact.address) && sentContact.address.coordinate;
  if (!isFields(heldAddress) || !isFields(position)) return;
  const {zipCode, ...regions} = regionsAt({latitude: Number(position.latitude), longitude: Number(position.longitude)});
  Object.assign(heldAddress, regions, {zipcode: heldAddress.zipcode ?? zipCode});
}

function changeCategories({businessInformation}: Business, sent: Fields) {
  // A shop may not have a main category yet.
  const main = isFields(sent.main) ? category(sent.main) : null;
  const others = Array.isArray(sent.all) ? sent.all.map(category) : [];
  businessInformation.categories = {main, all: main ? [main, ...others] : others};
}

function changePhotos({businessInformation: held}: Business, highlightPicture: unknown, gallery: unknown) {
  held.highlightPicture = photo(highlightPicture, held.highlightPicture);
  held.gallery.defaultPhoto = photo(isFields(gallery) && gallery.defaultPhoto, held.gallery.defaultPhoto);
  held.gallery.logo = photo(isFields(gallery) && gallery.logo, held.gallery.logo);
}

/** Merges the changes into the shop's profile. Categories, photos and regions have rules of their own. */
export function changeInformation(business: Business, changes: unknown) {
  if (!isFields(changes)) {
    throw new Refusal(400, 'Nothing to change');
  }
  const {id: _id, condiment, categories: sentCategories, highlightPicture, gallery, ...information} = changes;
  if (typeof condiment === 'boolean') {
    business.businessSetting.condiment = condiment;
  }
  if (isFields(sentCategories)) {
    changeCategories(business, sentCategories);
  }
  lay(business.businessInformation, information);
  placeInRegions(business.businessInformation.contact.address, information.contact);
  changePhotos(business, highlightPicture, gallery);
}

/** `duration`: milliseconds for which the shop is opened or closed by hand. By default until the next opening hours. */
export interface BusinessUpdate {
  id: number;
  workingHours?: TimeSlot[] | null;
  deliveryHours?: TimeSlot[] | null;
  temporaryCloseStartDate?: number | null;
  temporaryCloseEndDate?: number | null;
  deliveryStatus?: {allowedToPlaceOrder: boolean; duration?: number | null} | null;
}

/** Changes the shop's hours and holidays, or opens or closes it by hand. */
export function changeBusiness(
  business: Business,
  {id: _id, deliveryStatus, ...information}: BusinessUpdate,
  now: number,
) {
  Object.assign(business.businessInformation, given(information));
  if (deliveryStatus) {
    const {allowedToPlaceOrder, duration} = deliveryStatus;
    business.deliveryStatus = {
      allowedToPlaceOrder,
      forceOpen: allowedToPlaceOrder,
      forceClose: !allowedToPlaceOrder,
      forceStatusEndAt: duration ? now + duration : nextOpening(business, now),
    };
  }
}

/** The status of a shop that nobody has opened or closed by hand. */
export const unforced: DeliveryStatus = {
  forceClose: false,
  forceOpen: false,
  allowedToPlaceOrder: true,
  forceStatusEndAt: null,
};
