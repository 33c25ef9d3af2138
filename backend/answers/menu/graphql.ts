/*
 * Answers the queries that read a shop's menu, and adds the mutations from `changes`. The `menu`
 * fields only pass on the shop's id as the parent object; the fields below them load the menu
 * through `readableMenu`, which checks access each time. Lists are filtered first, then cut by
 * `pageOf`, and then turned into records, so a page is filled with matching entries and only its
 * entries are converted. The name of the list in a response differs between fields, `data` in some
 * and `items` in others.
 */
import {findGroup, findItem, groupIdsOf, menuFor} from '../../world/menuChanges';
import {type Menu, type MenuItem, translate, units} from '../../world/menus';
import {partnersOf} from '../../world/partners';
import {productPhotos} from '../../world/productPhotos';
import {businessFor} from '../access';
import {type PageInput, pageOf} from '../page';
import type {Context, GraphqlAnswers} from '../types';
import {changes} from './changes';
import {channelRecord, groupRecord, itemRecord, optionRecord} from './record';

// The queries of menus. In the gateway's schema, an option is a "property", and a sales channel is a "multi-channel".

interface In<T> {
  in: T;
}
/** The parent object of a menu's fields. */
interface Parent {
  businessId: number;
}
/**
 * Without `page`, it's up to `pageOf` which part of the list is returned.
 */
interface Paged {
  page?: PageInput;
}

/** Returns the shop's menu. Throws a 403 if the signed-in person doesn't work there. */
const readableMenu = (context: Context, businessId: number) =>
  menuFor(context.world, businessFor(context, businessId).id);

/**
 * Converts the entries after paging, so no records are made for items outside the page.
 */
function itemsPage(menu: Menu, page: PageInput | undefined, items: MenuItem[]) {
  const {data, nextPage} = pageOf(items, page);
  return {data: data.map(item => itemRecord(menu, item)), nextPage};
}

/** False for terminated items if the app excludes them. */
const isWanted = (item: MenuItem, excludeTerminated?: boolean | null) =>
  !excludeTerminated || item.menuStatus !== 'TERMINATED';

/**
 * Items that no group contains. Terminated items are included unless the caller excludes them.
 */
const withoutGroup = (menu: Menu, excludeTerminated = false) =>
  menu.items.filter(item => isWanted(item, excludeTerminated) && groupIdsOf(menu, item.id).length === 0);

const answers: GraphqlAnswers = {
  My: {
    // Does no check and loads nothing. A new field below it that reads shop data has to call
    // `readableMenu` or `businessFor` itself.
    menu: (_: unknown, {businessId}: Parent) => ({businessId}),
    // Terminated items count too. A menu with exactly `size` items doesn't exceed it.
    IsMenuItemCountExceeding: (_: unknown, {businessId, size}: Parent & {size: number}, context: Context) =>
      readableMenu(context, businessId).items.length > size,
    lookUpDict: (_: unknown, {word}: {word: string}) => ({english: translate(word)}),
    photo: (_: unknown, {in: {q, page}}: In<{q?: string | null; page?: PageInput}>) => {
      // The search words are in lower case but `product` is compared as it is, so a product name
      // with capital letters wouldn't be found.
      const words = q?.trim().toLowerCase() ?? '';
      // Without words the result is empty. The check is needed because every string includes the
      // empty string, so all photos would match.
      return pageOf(words ? productPhotos.filter(({product}) => product.includes(words)) : [], page);
    },
  },

  Business: {
    menu: ({id}: {id: number}) => ({businessId: id}),
    multiChannels: ({id}: {id: number}, {page}: Paged, context: Context) => {
      const menu = readableMenu(context, id);
      const {data, nextPage} = pageOf(menu.channels, page);
      return {items: data.map(channel => channelRecord(menu, channel)), nextPage};
    },
    multiChannel: ({id: businessId}: {id: number}, {id}: {id: string}, context: Context) => {
      const menu = readableMenu(context, businessId);
      // An unknown id gives null here, while the mutations use `find` and throw. The same holds
      // for the single item and the single option below.
      const channel = menu.channels.find(candidate => candidate.id === id);
      return channel ? channelRecord(menu, channel) : null;
    },
  },
  BusinessMenu: {
    groups: ({businessId}: Parent, {page}: Paged, context: Context) => {
      const {data, nextPage} = pageOf(readableMenu(context, businessId).groups, page);
      return {data: data.map(groupRecord), nextPage};
    },
    item: ({businessId}: Parent, {id}: {id: string}, context: Context) => {
      const menu = readableMenu(context, businessId);
      const item = menu.items.find(candidate => candidate.id === id);
      return item ? itemRecord(menu, item) : null;
    },
    properties: ({businessId}: Parent, {page}: Paged, context: Context) => {
      const menu = readableMenu(context, businessId);
      const {data, nextPage} = pageOf(menu.options, page);
      return {data: data.map(option => optionRecord(menu, option)), nextPage};
    },
    property: ({businessId}: Parent, {id}: {id: string}, context: Context) => {
      const menu = readableMenu(context, businessId);
      const option = menu.options.find(candidate => candidate.id === id);
      return option ? optionRecord(menu, option) : null;
    },
  },

  MyMenu: {
    itemsPageByGroup: ({businessId}: Parent, {id, page}: Paged & {id: string}, context: Context) => {
      const menu = readableMenu(context, businessId);
      // Follows the order of the group's `itemIds`, which may differ from the order of the menu,
      // so this must not be replaced by filtering `menu.items`.
      const items = findGroup(menu, id).itemIds.map(itemId => findItem(menu, itemId));
      const {data, nextPage} = itemsPage(menu, page, items);
      return {items: data, nextPage};
    },
    itemsUncategory: (
      {businessId}: Parent,
      {page, excludeTerminated}: Paged & {excludeTerminated?: boolean},
      context: Context,
    ) => {
      const menu = readableMenu(context, businessId);
      return itemsPage(menu, page, withoutGroup(menu, excludeTerminated));
    },
    items: (
      {businessId}: Parent,
      {page, uncategorize, excludeTerminated}: Paged & {uncategorize?: boolean; excludeTerminated?: boolean},
      context: Context,
    ) => {
      const menu = readableMenu(context, businessId);
      // Both branches respect `excludeTerminated`; `uncategorize` only narrows the list to items
      // without a group.
      const items = uncategorize
        ? withoutGroup(menu, excludeTerminated)
        : menu.items.filter(item => isWanted(item, excludeTerminated));
      return itemsPage(menu, page, items);
    },
    itemsSearch: (
      {businessId}: Parent,
      {page, menuItemsQuery}: Paged & {menuItemsQuery?: {q?: string; excludeTerminated?: boolean}},
      context: Context,
    ) => {
      // Unlike in the photo search, an empty query matches all items, so the app gets the whole
      // menu before it types anything. Spaces around the words aren't removed.
      const words = menuItemsQuery?.q?.toLowerCase() ?? '';
      const menu = readableMenu(context, businessId);
      // Primary and English name are joined, so one query finds an item in either language,
      // whatever the case of its letters.
      const items = menu.items.filter(
        item =>
          isWanted(item, menuItemsQuery?.excludeTerminated) &&
          `${item.name.primary} ${item.name.english}`.toLowerCase().includes(words),
      );
      return itemsPage(menu, page, items);
    },
    // Takes the first `size` items in the order of the menu and numbers them from 1.
    popularItems: ({businessId}: Parent, {in: {size}}: In<{size: number}>, context: Context) => ({
      data: readableMenu(context, businessId)
        .items.slice(0, size)
        .map(({id, image, name}, index) => ({seq: index + 1, item: {id, image, name, photoId: image?.id ?? null}})),
    }),
    availableUnits: () => units,
    statistics: ({businessId}: Parent, _: unknown, context: Context) => {
      const menu = readableMenu(context, businessId);
      const {groups, items} = menu;
      // Terminated items are included both in the total and in the number without a group, so the
      // two can be compared.
      return {
        numberOfMenuGroups: groups.length,
        numberOfMenuGroupsWithoutItem: groups.filter(({itemIds}) => itemIds.length === 0).length,
        numberOfMenuItems: items.length,
        numberOfMenuItemsWithNoGroup: withoutGroup(menu).length,
      };
    },
    availablePartners: ({businessId}: Parent, _: unknown, context: Context) =>
      partnersOf(businessFor(context, businessId)),
    // Presets are items that a partner brand offers.
    itemsByPartner: ({businessId}: Parent, {id}: {id: string}, context: Context) => {
      const {items} = readableMenu(context, businessId);
      const partner = partnersOf(businessFor(context, businessId)).find(candidate => candidate.id === id);
      // An unknown partner gives undefined, which GraphQL sends as null. For a known one, all
      // presets are listed, and `menuItem` tells whether the shop already has the preset: it's
      // null if no item refers to it.
      return partner?.items.map(preset => {
        const item = items.find(({partnerItemId}) => partnerItemId === preset.id);
        return {...preset, menuKeyword: preset.keyword, menuItem: item ? {id: item.id} : null};
      });
    },
    comboItemsWithGroups: ({businessId}: Parent, {partnerId}: {partnerId: string}, context: Context) => {
      const menu = readableMenu(context, businessId);
      const partner = partnersOf(businessFor(context, businessId)).find(({id}) => id === partnerId);
      // An unknown partner has no presets, so no item matches and the final filter leaves an empty
      // list.
      const presets = partner?.items.map(({id}) => id) ?? [];
      // The first condition drops items that don't come from a partner; it also lets TypeScript
      // accept the id in `includes`.
      const items = menu.items.filter(({partnerItemId}) => partnerItemId && presets.includes(partnerItemId));
      // `seq` is assigned before empty groups are dropped, so it stays the group's position in the
      // menu. If only the third of three groups has matching items, the result is one entry with
      // `seq` 3. An item in two groups appears in both.
      return menu.groups
        .map((group, index) => ({
          groupId: group.id,
          groupName: group.name,
          recommended: group.recommended,
          seq: index + 1,
          menuItem: items.filter(({id}) => group.itemIds.includes(id)).map(item => itemRecord(menu, item)),
        }))
        .filter(({menuItem}) => menuItem.length > 0);
    },
  },

  Mutation: changes,
};

export default answers;
