/*
 * Carries out the changes that the app makes to a shop's menu: items, groups, options, choices and
 * sales channels. A resolver typically finds the shop, checks the person's right through
 * `editableMenu` or `businessFor`, calls a function of `menuChanges` or `menuDiscounts`, and turns
 * the result into a record for the response. Where a request has no shop id, the shop is found by
 * searching all menus for the changed object, and the right is checked after that. The menus live
 * in `context.world`, so a change is visible to later queries.
 */
import {
  atOnce,
  deleteGroup,
  deleteItem,
  deleteOption,
  find,
  findGroup,
  findOption,
  linkItems,
  menuFor,
  pictureWithId,
  type SentGroup,
  type SentItem,
  type SentOption,
  type SentPrice,
  saveGroup,
  saveGroups,
  saveItem,
  saveOption,
  sortItems,
  switchItem,
} from '../../world/menuChanges';
import {addDiscount, keepDiscount, type SentTerms, termsFrom} from '../../world/menuDiscounts';
import type {Availability, MenuItem, SalesChannel} from '../../world/menus';
import {find as findPromotion} from '../../world/promotions';
import {businessFor} from '../access';
import {type Context, type GraphqlAnswers, Refusal} from '../types';
import {channelRecord, choiceRecord, groupRecord, itemRecord, optionRecord} from './record';

// The mutations of menus. In the gateway's schema, an item is a "menu", an option is a "property", its choices are
// "property values", and a sales channel is a "multi-channel". `atOnce` makes all changes or none.

interface In<T> {
  in: T;
}
interface RecordId {
  id: string;
  restaurantId: number;
}
/**
 * `channels` holds the item's prices in the sales channels and goes to `saveItem` unchanged, even
 * if it's null or missing.
 */
interface ItemInput {
  menu: SentItem;
  channels?: SentPrice[] | null;
}
/**
 * The `id` of the promotion decides whether an existing discount is changed or a new one is added.
 */
interface ItemWithDiscount {
  menuInput: ItemInput;
  selfMenuPromotion: SentTerms & {id?: string | null};
}
interface ChannelInput {
  restaurantId: number;
  name: string;
  photoId?: string | null;
}

/** Returns the shop's menu. Throws a 403 if the signed-in person lacks `right` there. */
const editableMenu = (context: Context, businessId: number, right: string) =>
  menuFor(context.world, businessFor(context, businessId, right).id);

/**
 * `editableMenu` comes first, so a person without the right is refused before `saveItem` changes
 * anything. The shop is the one named in the sent item itself.
 */
function save(context: Context, {menu: sent, channels}: ItemInput) {
  const menu = editableMenu(context, sent.restaurantId, 'MENU_EDIT');
  return itemRecord(menu, saveItem(context.world, sent, channels));
}

const saveItemResolver = (_: unknown, {in: input}: In<ItemInput>, context: Context) => ({menu: save(context, input)});

function saveItemWithDiscountResolver(_: unknown, {in: input}: In<ItemWithDiscount>, context: Context) {
  const {menuInput, selfMenuPromotion: sent} = input;
  const menu = editableMenu(context, menuInput.menu.restaurantId, 'MENU_EDIT');
  // The item and its discount belong together: if the discount is refused, the item must not stay
  // saved either.
  return atOnce(menu, () => {
    const item = saveItem(context.world, menuInput.menu, menuInput.channels);
    if (sent.id) {
      // The new terms are spread over the existing discount, so its other fields, such as its id,
      // survive unless `termsFrom` returns them too.
      keepDiscount(context.world, menu, {...findPromotion(menu.discounts, sent.id), ...termsFrom(sent)});
    } else {
      // A new discount needs the id of the saved item, so the item has to be saved first.
      addDiscount(context.world, menu, item.id, termsFrom(sent));
    }
    // Built after the discount is stored, because `itemRecord` looks up the item's discounts at
    // once. Built earlier, the response would lack the new discount.
    return {menuResponse: {menu: itemRecord(menu, item)}};
  });
}

/**
 * Serves both creation and update, so telling them apart is left to `saveGroup`. The menu that
 * `editableMenu` returns isn't needed here; the call is there for its check of the right.
 */
function saveGroupResolver(_: unknown, {in: {menuGroup}}: In<{menuGroup: SentGroup}>, context: Context) {
  editableMenu(context, menuGroup.restaurantId, 'MENU_EDIT_GROUP');
  return {menuGroup: groupRecord(saveGroup(context.world, menuGroup))};
}

function saveOptionResolver(_: unknown, {in: input}: In<SentOption>, context: Context) {
  const menu = editableMenu(context, input.restaurantId, 'MENU_EDIT');
  return {property: optionRecord(menu, saveOption(context.world, input))};
}

/** Searches all menus, since the request only has the id of the choice. */
function changeChoice(context: Context, id: string, status: Availability) {
  // Choices are nested in options, and options in menus. The option is kept as well as the choice,
  // because it knows the shop whose rights count.
  const options = [...context.world.menus.values()].flatMap(menu => menu.options);
  const option = options.find(({values}) => values.some(choice => choice.id === id));
  const choice = option?.values.find(candidate => candidate.id === id);
  if (!option || !choice) {
    throw new Refusal(404, `No choice ${id}`);
  }
  // Has to stand before the assignment below, which changes the stored choice directly and has no
  // check of its own.
  businessFor(context, option.restaurantId, 'MENU_UPDATE_STATUS');
  choice.status = status;
  return choiceRecord(choice);
}

/** Searches all menus, since the request only has the id of the channel. */
function findChannel(context: Context, id: string) {
  const menu = [...context.world.menus.values()].find(({channels}) => channels.some(channel => channel.id === id));
  // If no menu has the channel, the list is empty and `find` reports the missing channel, so
  // callers don't need to handle that case.
  const channel = find(menu?.channels ?? [], id, 'channel');
  return {menu: editableMenu(context, channel.restaurantId, 'MENU_EDIT'), channel};
}

/**
 * The fields of a channel that the app can set. Creation and update share them, so id, type, shop
 * and prices can't be changed this way.
 */
const channelFields = (context: Context, {name, photoId}: ChannelInput) => ({
  name,
  image: pictureWithId(context.world, photoId),
});

/** For more items, the response says that the change isn't done yet, although it is. */
const MOST_LINKED_SYNCHRONOUSLY = 100;

export const changes: GraphqlAnswers[string] = {
  menuItemCreate: (_: unknown, {in: input}: In<ItemInput>, context: Context) => {
    const menu = save(context, input);
    // In the record, `menuGroupIds` is a function. It's called here because this response also has
    // the ids beside the item, not just inside it.
    return {menu, menuGroupIds: menu.menuGroupIds()};
  },
  menuItemUpdate: saveItemResolver,
  menuItemsCreate: (_: unknown, {in: {data}}: In<{data: ItemInput[]}>, context: Context) => {
    const [first] = data;
    // Each item goes through `save`, which checks the right for that item's own shop again.
    const create = () => ({data: data.map(input => ({menu: save(context, input)}))});
    // The first item tells which menu `atOnce` guards. An empty list names no shop, so it's
    // answered with an empty result before any check.
    return first ? atOnce(editableMenu(context, first.menu.restaurantId, 'MENU_EDIT'), create) : {data: []};
  },
  menuItemWithSelfMenuPromotionCreate: saveItemWithDiscountResolver,
  menuItemWithSelfMenuPromotionUpdate: saveItemWithDiscountResolver,
  menuItemUpdateStatus: (
    _: unknown,
    {in: {id, restaurantId, status}}: In<RecordId & {status: MenuItem['menuStatus']}>,
    context: Context,
  ) => {
    // Switching an item on or off needs a different right than editing it, so a person may have
    // one without the other.
    const menu = editableMenu(context, restaurantId, 'MENU_UPDATE_STATUS');
    return {menu: itemRecord(menu, switchItem(menu, id, status))};
  },
  menuItemDelete: (_: unknown, {in: {id, restaurantId}}: In<RecordId>, context: Context) => {
    deleteItem(editableMenu(context, restaurantId, 'MENU_EDIT'), id);
    return {id};
  },
  menuApproveUpdate: (
    _: unknown,
    {in: {businessId, menuApproved}}: In<{businessId: number; menuApproved: boolean}>,
    context: Context,
  ) => {
    // The flag is kept on the business and not on its menu, so this resolver doesn't load the menu
    // at all.
    businessFor(context, businessId).menuApproved = menuApproved;
    return {id: businessId};
  },

  menuGroupCreate: saveGroupResolver,
  menuGroupUpdate: saveGroupResolver,
  menuGroupUpdateAll: (
    _: unknown,
    {in: {restaurantId, menuGroups}}: In<{restaurantId: number; menuGroups: SentGroup[]}>,
    context: Context,
  ) => {
    const menu = editableMenu(context, restaurantId, 'MENU_EDIT_GROUP');
    // The records are made from what `saveGroups` returns, after `atOnce` is done.
    return {menuGroups: atOnce(menu, () => saveGroups(context.world, restaurantId, menuGroups)).map(groupRecord)};
  },
  menuGroupDelete: (_: unknown, {in: {id, restaurantId}}: In<RecordId>, context: Context) => {
    deleteGroup(editableMenu(context, restaurantId, 'MENU_EDIT_GROUP'), id);
    return {id};
  },
  menuItemSeqInMenuGroupUpdate: (
    _: unknown,
    {in: {menuGroupId, items}}: In<{menuGroupId: string; items: {id: string; seq?: number | null}[]}>,
    context: Context,
  ) => {
    // The request only has the id of the group, so its menu is searched for among all shops. The
    // right is checked two lines below, with the shop that the group belongs to, and before the
    // order changes.
    const menu = [...context.world.menus.values()].find(({groups}) => groups.some(({id}) => id === menuGroupId));
    const group = find(menu?.groups ?? [], menuGroupId, 'group');
    sortItems(editableMenu(context, group.restaurantId, 'MENU_EDIT_GROUP'), menuGroupId, items);
    // Lists the items of the `group` found above, read after sorting so that the app gets the new
    // order.
    return {items: group.itemIds.map(id => ({item: {id}}))};
  },

  menuPropertyCreate: saveOptionResolver,
  menuPropertyUpdate: saveOptionResolver,
  menuPropertyDelete: (_: unknown, {in: {id}}: In<{id: string}>, context: Context) => {
    // The shop comes from the option, since the request doesn't name one. The check has to precede
    // `deleteOption`, which isn't given the person.
    businessFor(context, findOption(context.world, id).option.restaurantId, 'MENU_EDIT');
    deleteOption(context.world, id);
    return {id};
  },
  menuItemInPropertyDelete: (
    _: unknown,
    {in: {id, restaurantId, menuItemIds}}: In<RecordId & {menuItemIds: string[]}>,
    context: Context,
  ) => {
    const menu = editableMenu(context, restaurantId, 'MENU_EDIT');
    // `find` throws if the option doesn't exist.
    const linked = menu.items.filter(({optionIds}) => optionIds.includes(find(menu.options, id, 'option').id));
    // Replaces all links of the option, so pass the items that keep it.
    linkItems(
      menu,
      id,
      linked.map(item => item.id).filter(itemId => !menuItemIds.includes(itemId)),
    );
    return {id};
  },
  menuItemInPropertyUpdate: (
    _: unknown,
    {in: {id, restaurantId, menuItemIds}}: In<RecordId & {menuItemIds: string[]}>,
    context: Context,
  ) => {
    const menu = editableMenu(context, restaurantId, 'MENU_EDIT');
    // The sent ids are the complete new list: an item that has the option now but is missing from
    // `menuItemIds` loses it.
    linkItems(menu, find(menu.options, id, 'option').id, menuItemIds);
    return {id};
  },
  updateSelectAllMenuInGroup: (
    _: unknown,
    {
      in: {restaurantId, menuPropertyId, menuGroups, menuItems},
    }: In<{
      restaurantId: number;
      menuPropertyId: string;
      menuGroups?: {menuGroupId: string}[] | null;
      menuItems?: string[] | null;
    }>,
    context: Context,
  ) => {
    const menu = editableMenu(context, restaurantId, 'MENU_EDIT');
    // Groups are resolved to the items they contain now. Items that join a group later don't get
    // the option through this call.
    const ofGroups = (menuGroups ?? []).flatMap(({menuGroupId}) => findGroup(menu, menuGroupId).itemIds);
    // The set removes duplicates, so an item that is in two groups, or in a group and in
    // `menuItems`, is linked and counted once.
    const itemIds = [...new Set([...ofGroups, ...(menuItems ?? [])])];
    linkItems(menu, find(menu.options, menuPropertyId, 'option').id, itemIds);
    // 100 different items still give SUCCESS, 101 give PROCESS_WITH_ASYNC. The links are already
    // made in both cases.
    return {message: itemIds.length > MOST_LINKED_SYNCHRONOUSLY ? 'PROCESS_WITH_ASYNC' : 'SUCCESS'};
  },
  menuPropertyValueSetStatus: (
    _: unknown,
    {in: changed}: In<{id: string; status: Availability}[]>,
    context: Context,
  ) => ({propertyValues: changed.map(({id, status}) => changeChoice(context, id, status))}),
  // A simpler form of `menuPropertyValueSetStatus` with a yes or no per choice: true becomes
  // SOLD_OUT_TODAY, false AVAILABLE. The check of the right happens in `changeChoice`.
  menuPropertyValueSetStockAvailabilities: (
    _: unknown,
    {in: changed}: In<{id: string; outOfStock: boolean}[]>,
    context: Context,
  ) => ({
    propertyValues: changed.map(({id, outOfStock}) =>
      changeChoice(context, id, outOfStock ? 'SOLD_OUT_TODAY' : 'AVAILABLE'),
    ),
  }),

  multiChannelCreate: (_: unknown, {in: {multiChannel: sent}}: In<{multiChannel: ChannelInput}>, context: Context) => {
    const menu = editableMenu(context, sent.restaurantId, 'MENU_EDIT');
    // New channels are always CUSTOM, which is what allows `multiChannelDelete` to remove them
    // later. They start without prices, until `menuOfMultiChannelUpdate` sets some.
    const channel: SalesChannel = {
      ...channelFields(context, sent),
      id: String(context.world.nextId()),
      restaurantId: sent.restaurantId,
      type: 'CUSTOM',
      prices: [],
    };
    menu.channels.push(channel);
    return {multiChannel: channelRecord(menu, channel)};
  },
  multiChannelUpdate: (
    _: unknown,
    {in: {id, multiChannel: sent}}: In<{id: string; multiChannel: ChannelInput}>,
    context: Context,
  ) => {
    const {menu, channel} = findChannel(context, id);
    // Changes the stored channel in place and keeps its id, type and prices. The image is
    // overwritten even if the request has no `photoId`, so the app has to send the id again to
    // keep the picture.
    return {multiChannel: channelRecord(menu, Object.assign(channel, channelFields(context, sent)))};
  },
  multiChannelDelete: (_: unknown, {in: {id}}: In<{id: string}>, context: Context) => {
    const {menu, channel} = findChannel(context, id);
    // Checked after `findChannel`, so an unknown channel or a missing right is reported first.
    if (channel.type === 'ROAMLY') {
      throw new Refusal(403, "The delivery service's own channel stays");
    }
    menu.channels = menu.channels.filter(other => other !== channel);
    return {id};
  },
  menuOfMultiChannelUpdate: (
    _: unknown,
    {in: {channelId, menus}}: In<{channelId: string; menus: SentPrice[]}>,
    context: Context,
  ) => {
    const {menu, channel} = findChannel(context, channelId);
    // Replaces the whole price list, so items left out of `menus` lose their price in this
    // channel. The new list is complete before it's assigned: if `find` throws for an unknown
    // item, the old prices stay. A missing price becomes 0 and a missing `active` false.
    channel.prices = menus.map(({id, price, active}) => ({
      itemId: find(menu.items, id, 'item').id,
      price: price ?? 0,
      active: active ?? false,
    }));
    return {channelId};
  },
};
