/*
 * Turns the stored menu objects into the shape that the app's queries expect. Each record copies
 * the stored object and then adds or replaces fields, such as translations, formatted prices and
 * sold-out flags. Records of items, options and channels lead to one another through functions
 * that look up the related objects in the same `menu` when they're called.
 */
import {groupIdsOf} from '../../world/menuChanges';
import {discountsOf} from '../../world/menuDiscounts';
import {
  type Choice,
  type Menu,
  type MenuGroup,
  type MenuItem,
  type Option,
  type SalesChannel,
  translate,
  units,
} from '../../world/menus';
import {itemDiscountRecord} from '../promotions/record';

/**
 * Null stays null, for items without such a price. 45 becomes `{exact: 45, text: '฿45'}`.
 */
const price = (exact: number | null) => exact && {exact, text: `฿${exact}`};

const autoTranslate = ({primary}: {primary: string}) => ({english: translate(primary)});

/**
 * Every status other than AVAILABLE counts as out of stock, so a new status would too.
 */
export const choiceRecord = (choice: Choice) => ({
  ...choice,
  nameAutoTranslate: autoTranslate(choice.name),
  outOfStock: choice.status !== 'AVAILABLE',
});

// Options contain their items, and items their options. So these fields are functions, which GraphQL only calls if the
// app asks for the field.

export const optionRecord = (menu: Menu, option: Option) => ({
  ...option,
  nameAutoTranslate: autoTranslate(option.name),
  forbidOmxChange: false,
  initialMenuPropertyId: null,
  values: option.values.map(choiceRecord),
  menuItems: () =>
    menu.items.filter(({optionIds}) => optionIds.includes(option.id)).map(item => itemRecord(menu, item)),
});

/** True if too few choices are available. */
const isSoldOut = (option: Option) =>
  option.values.filter(({status}) => status === 'AVAILABLE').length < Math.max(option.min, 0);

/**
 * `...item` has to come first: `price`, `unit` and others replace stored fields of the same name,
 * and would be overwritten if it came last.
 */
export function itemRecord(menu: Menu, item: MenuItem) {
  // Keeps the order of the item's `optionIds` and skips ids without an option. `isOptionSoldOut`
  // needs the list at once: an option with `min` 2 and one available choice makes it true, one
  // with `min` 0 never does.
  const options = item.optionIds.flatMap(id => menu.options.filter(option => option.id === id));
  const unit = units.find(({unitId}) => unitId === item.unit?.unitId);
  const {applied, incoming} = discountsOf(menu, item);
  return {
    ...item,
    nameAutoTranslate: autoTranslate(item.name),
    descriptionAutoTranslate: autoTranslate(item.description),
    price: price(item.price),
    selfPickupPrice: price(item.selfPickupPrice),
    offlinePrice: price(item.offlinePrice),
    deliveryAllow: true,
    properties: () => options.map(option => optionRecord(menu, option)),
    photoId: item.image?.id ?? null,
    // `menuItemCreate` calls this itself, so it has to stay a function.
    menuGroupIds: () => groupIdsOf(menu, item.id),
    outOfStock: item.menuStatus !== 'AVAILABLE',
    isOptionSoldOut: options.some(isSoldOut),
    forbidOmxChange: item.isLocked,
    partnerMenuItemId: item.partnerItemId,
    refKey: item.id,
    appliedSelfMenuPromotion: itemDiscountRecord(menu, applied),
    incomingSelfMenuPromotion: itemDiscountRecord(menu, incoming),
    unit: unit ? {...unit, ...item.unit} : null,
    // One entry per channel that has a price for the item; other channels are left out.
    multiChannels: () =>
      menu.channels.flatMap(({id, type, name, prices}) =>
        prices
          .filter(({itemId}) => itemId === item.id)
          .map(({price: channelPrice, active}) => ({id, type, name, channelPrice, active})),
      ),
    maxPerOrder: null,
    color: null,
  };
}

export const groupRecord = (group: MenuGroup) => ({
  ...group,
  nameAutoTranslate: autoTranslate(group.name),
  forbidOmxAddItem: group.isLocked,
  numberOfItems: group.itemIds.length,
});

export const channelRecord = (menu: Menu, channel: SalesChannel) => ({
  ...channel,
  delivery: true,
  takeAway: true,
  numberOfItems: channel.prices.length,
  // Looks up the item of each price, and skips prices whose item isn't in the menu.
  menus: () =>
    channel.prices.flatMap(({itemId, price: channelPrice, active}) =>
      menu.items
        .filter(({id}) => id === itemId)
        .map(item => ({channel: {menuId: itemId, channelPrice, active}, menu: itemRecord(menu, item)})),
    ),
});
