import {Refusal} from '../answers/types';
import type {Names} from './businesses';
import {
  type Choice,
  type Menu,
  type MenuGroup,
  type MenuItem,
  type Option,
  plainGroup,
  plainItem,
  type SalesChannel,
} from './menus';
import {partnerItems} from './partners';
import {type Picture, sentPicture, setPicture} from './picture';
import {productPhotos} from './productPhotos';
import type {World} from './world';

// Changes of menus, as the platform allows them. The types `Sent…` are inputs of the app, as in the schema. Most absent
// fields get their default, not the value that the item had before.

type SentNames = Partial<Names> | null | undefined;

export interface SentItem extends Partial<Omit<MenuItem, 'name' | 'description' | 'image' | 'partnerItemId'>> {
  restaurantId: number;
  name: SentNames;
  description?: SentNames;
  photoId?: string | null;
  selectedDefaultPhotoId?: string | null;
  menuGroupIds?: string[] | null;
  /** Ids of the item's options. */
  propertyIds?: string[] | null;
  partnerMenuItemId?: string | null;
}

/** Price of an item in a sales channel. `id`: the channel if an item is saved, the item if a channel is saved. */
export interface SentPrice {
  id: string;
  price?: number | null;
  active?: boolean | null;
}

export interface SentGroup extends Partial<Omit<MenuGroup, 'name'>> {
  restaurantId: number;
  name: SentNames;
  deleted?: boolean | null;
  seq?: number | null;
}

export interface SentChoice extends Partial<Omit<Choice, 'name'>> {
  name: SentNames;
  price: number;
}

export interface SentOption extends Pick<Option, 'restaurantId' | 'type' | 'min' | 'max'> {
  id?: string | null;
  name: SentNames;
  propertyValues: SentChoice[];
}

/** Returns the shop's menu. */
export function menuFor(world: World, businessId: number): Menu {
  const menu = world.menus.get(businessId);
  if (!menu) {
    throw new Refusal(404, `No menu of business ${businessId}`);
  }
  return menu;
}

export function find<T extends {id: string}>(list: T[], id: string, what: string): T {
  const found = list.find(candidate => candidate.id === id);
  if (!found) {
    throw new Refusal(404, `No ${what} ${id}`);
  }
  return found;
}

export const findItem = ({items}: Menu, id: string) => find(items, id, 'item');
export const findGroup = ({groups}: Menu, id: string) => find(groups, id, 'group');

/** Runs a change of the menu. If it throws, the menu stays as it was. */
export function atOnce<T>(menu: Menu, change: () => T): T {
  const before = structuredClone(menu);
  try {
    return change();
  } catch (error) {
    Object.assign(menu, before);
    throw error;
  }
}

/** Searches all menus, since some requests only have the id of the option. */
export function findOption(world: World, id: string) {
  const menu = [...world.menus.values()].find(({options}) => options.some(option => option.id === id));
  if (!menu) {
    throw new Refusal(404, `No option ${id}`);
  }
  return {menu, option: find(menu.options, id, 'option')};
}

export const groupIdsOf = ({groups}: Menu, itemId: string) =>
  groups.filter(({itemIds}) => itemIds.includes(itemId)).map(({id}) => id);

/**
 * Returns the name with all its languages. If another record of `list` has the same name, throws an error that begins
 * with `complaint`: the app recognises this text.
 */
function freshName<T extends {id: string; name: Names}>(
  list: T[],
  id: string | null | undefined,
  sent: SentNames,
  complaint: string,
): Names {
  const name = {primary: '', thai: '', english: '', ...sent};
  if (!name.primary.trim()) {
    throw new Refusal(400, 'Nothing can do without a name');
  }
  if (list.some(other => other.id !== id && other.name.primary === name.primary)) {
    throw new Refusal(400, `${complaint}: ${name.primary}`);
  }
  return name;
}

function refuseLocked({isLocked, name}: {isLocked: boolean; name: Names}) {
  if (isLocked) {
    throw new Refusal(403, `"${name.primary}" is locked`);
  }
}

/** Replaces the record with the same id, or appends the record. */
function put<T extends {id: string}>(list: T[], record: T): T {
  const index = list.findIndex(({id}) => id === record.id);
  if (index < 0) {
    list.push(record);
  } else {
    list[index] = record;
  }
  return record;
}

export const without = <T>(list: T[], value: T) => list.filter(entry => entry !== value);

/** Returns the picture with this id: from a menu, a partner or the photo library, or an uploaded picture. */
export function pictureWithId(world: World, id: string | null | undefined): Picture | null {
  if (!id) {
    return null;
  }
  const ofItems = [...world.menus.values()].flatMap(({items}) => items.map(({image}) => image));
  const known = [...ofItems, ...partnerItems.map(({image}) => image), ...productPhotos, setPicture];
  return known.find(image => image?.id === id) ?? sentPicture(id);
}

/** Adds an item, or changes the one with the same id. */
export function saveItem(world: World, sent: SentItem, prices: SentPrice[] | null = []): MenuItem {
  const menu = menuFor(world, sent.restaurantId);
  const before = sent.id ? findItem(menu, sent.id) : undefined;
  if (before) {
    refuseLocked(before);
  }
  const id = before?.id ?? String(world.nextId());
  const groupIds = sent.menuGroupIds ?? [];
  for (const groupId of groupIds) {
    const group = findGroup(menu, groupId);
    if (!group.itemIds.includes(id)) {
      refuseLocked(group);
    }
  }
  // The item's prices by channel. An unknown channel must throw before the first change of the menu.
  const offers = (prices ?? []).map(({id: channelId, price, active}) => ({
    channel: find(menu.channels, channelId, 'channel'),
    entry: {itemId: id, price: price ?? 0, active: active ?? false},
  }));
  const item = put(menu.items, {
    ...plainItem,
    id,
    restaurantId: sent.restaurantId,
    name: freshName(menu.items, id, sent.name, 'The restaurant already has a product name'),
    description: {...plainItem.description, ...sent.description},
    price: sent.price ?? 0,
    selfPickupPrice: sent.selfPickupPrice ?? null,
    offlinePrice: sent.offlinePrice ?? null,
    deliveryAvailable: sent.deliveryAvailable ?? true,
    selfPickupAvailable: sent.selfPickupAvailable ?? false,
    offlineAvailable: sent.offlineAvailable ?? false,
    optionIds: (sent.propertyIds ?? []).map(optionId => find(menu.options, optionId, 'option').id),
    menuStatus: sent.menuStatus ?? before?.menuStatus ?? 'AVAILABLE',
    recommended: sent.recommended ?? false,
    hideFromKelvra: sent.hideFromKelvra ?? false,
    nonVat: sent.nonVat ?? false,
    image: pictureWithId(world, sent.selectedDefaultPhotoId ?? sent.photoId),
    unit: sent.unit ?? null,
    partnerItemId: sent.partnerMenuItemId ?? before?.partnerItemId ?? null,
    hasSetHours: before?.hasSetHours ?? false,
  });
  placeInGroups(menu, id, groupIds);
  for (const {channel, entry} of offers) {
    setChannelPrice(channel, entry);
  }
  return item;
}

/** Adds the item to these groups, and removes it from all others. */
function placeInGroups({groups}: Menu, itemId: string, groupIds: string[]) {
  for (const group of groups) {
    if (!groupIds.includes(group.id)) {
      group.itemIds = without(group.itemIds, itemId);
    } else if (!group.itemIds.includes(itemId)) {
      group.itemIds.push(itemId);
    }
  }
}

/** Replaces the item's price in the channel. An item that isn't there yet is only added if the price is active. */
function setChannelPrice({prices}: SalesChannel, entry: SalesChannel['prices'][number]) {
  const index = prices.findIndex(({itemId}) => itemId === entry.itemId);
  if (index >= 0) {
    prices[index] = entry;
  } else if (entry.active) {
    prices.push(entry);
  }
}

export function switchItem(menu: Menu, id: string, status: MenuItem['menuStatus']): MenuItem {
  const item = findItem(menu, id);
  if (item.hasSetHours) {
    throw new Refusal(400, 'Menu status cannot set during the suspended time');
  }
  item.menuStatus = status;
  return item;
}

export function deleteItem(menu: Menu, id: string) {
  refuseLocked(findItem(menu, id));
  menu.items = menu.items.filter(item => item.id !== id);
  menu.discounts = menu.discounts.filter(({itemId}) => itemId !== id);
  for (const group of menu.groups) {
    group.itemIds = without(group.itemIds, id);
  }
  for (const channel of menu.channels) {
    channel.prices = channel.prices.filter(({itemId}) => itemId !== id);
  }
}

/** Items that the app hasn't loaded, and so doesn't send, come last. */
export function sortItems(menu: Menu, groupId: string, sent: {id: string; seq?: number | null}[]) {
  const group = findGroup(menu, groupId);
  refuseLocked(group);
  const sorted = sent.toSorted((a, b) => (a.seq ?? 0) - (b.seq ?? 0)).map(({id}) => id);
  const unknown = sorted.find(id => !group.itemIds.includes(id));
  if (unknown !== undefined) {
    throw new Refusal(404, `No item ${unknown} in the group`);
  }
  group.itemIds = [...sorted, ...group.itemIds.filter(id => !sorted.includes(id))];
}

export function saveGroup(world: World, sent: SentGroup): MenuGroup {
  const {groups} = menuFor(world, sent.restaurantId);
  const before = sent.id ? find(groups, sent.id, 'group') : undefined;
  const id = before?.id ?? String(world.nextId());
  return put(groups, {
    ...plainGroup,
    id,
    restaurantId: sent.restaurantId,
    name: freshName(groups, id, sent.name, 'The name of this group is already exists'),
    recommended: sent.recommended ?? false,
    useSellingTime: sent.useSellingTime ?? false,
    startSellingTime: sent.startSellingTime ?? 0,
    endSellingTime: sent.endSellingTime ?? 0,
    itemIds: before?.itemIds ?? [],
    isLocked: before?.isLocked ?? false,
  });
}

/** Deletes a group, but not its items. */
export function deleteGroup(menu: Menu, id: string) {
  refuseLocked(findGroup(menu, id));
  menu.groups = menu.groups.filter(group => group.id !== id);
}

/** Deletes, changes, adds and sorts groups. Groups that aren't in `sent` stay, and come last. */
export function saveGroups(world: World, businessId: number, sent: SentGroup[]): MenuGroup[] {
  const menu = menuFor(world, businessId);
  for (const {id} of sent.filter(({deleted}) => deleted)) {
    deleteGroup(menu, id ?? '');
  }
  const kept = sent.filter(({deleted}) => !deleted).toSorted((a, b) => (a.seq ?? 0) - (b.seq ?? 0));
  const saved = kept.map(group => saveGroup(world, {...group, restaurantId: businessId}));
  menu.groups = [...saved, ...menu.groups.filter(group => !saved.includes(group))];
  return menu.groups;
}

export function saveOption(world: World, sent: SentOption): Option {
  const {options} = menuFor(world, sent.restaurantId);
  const before = sent.id ? find(options, sent.id, 'option') : undefined;
  const id = before?.id ?? String(world.nextId());
  const name = freshName(options, id, sent.name, 'The restaurant already has a property');
  return put(options, {
    id,
    restaurantId: sent.restaurantId,
    code: before?.code ?? name.primary,
    name,
    type: sent.type,
    min: sent.min,
    max: sent.max,
    values: sent.propertyValues.map(choice => {
      const choiceName = {primary: '', thai: '', english: '', ...choice.name};
      // A choice keeps its id as long as it keeps its name.
      const same = before?.values.find(value => value.name.primary === choiceName.primary);
      return {
        id: same?.id ?? String(world.nextId()),
        code: same?.code ?? choiceName.primary,
        name: choiceName,
        additionalPrice: choice.price,
        selfPickupPrice: choice.selfPickupPrice ?? null,
        offlinePrice: choice.offlinePrice ?? null,
        status: choice.status ?? 'AVAILABLE',
      };
    }),
  });
}

/** Adds the option to these items, and removes it from all others. */
export function linkItems({items}: Menu, optionId: string, itemIds: string[]) {
  for (const item of items) {
    const has = item.optionIds.includes(optionId);
    // Only change items whose present state is wrong.
    if (itemIds.includes(item.id) !== has) {
      item.optionIds = has ? without(item.optionIds, optionId) : [...item.optionIds, optionId];
    }
  }
}

export function deleteOption(world: World, id: string) {
  const {menu} = findOption(world, id);
  linkItems(menu, id, []);
  menu.options = menu.options.filter(option => option.id !== id);
}
