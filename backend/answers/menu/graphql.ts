import {type Availability, type MenuItem, units} from '../../world/menus';
import {businessFor} from '../access';
import {type PageInput, pageOf} from '../page';
import {type Context, type GraphqlAnswers, Refusal} from '../types';
import {choiceRecord, groupRecord, itemRecord, optionRecord} from './record';

interface In<T> {
  in: T;
}
interface Parent {
  businessId: number;
}
interface Paged {
  page?: PageInput;
}

function menuFor(context: Context, businessId: number) {
  const {id} = businessFor(context, businessId);
  const menu = context.world.menus.get(id);
  if (!menu) {
    throw new Refusal(404, `Business ${id} has no menu`);
  }
  return menu;
}

function itemsPage(
  context: Context,
  {businessId}: Parent,
  page: PageInput | undefined,
  belongs: (item: MenuItem) => boolean,
) {
  const menu = menuFor(context, businessId);
  const {data, nextPage} = pageOf(menu.items.filter(belongs), page);
  return {data: data.map(item => itemRecord(menu, item)), nextPage};
}

/** Requests name a choice by its id alone, without its business. */
function changeChoice(context: Context, id: string, status: Availability) {
  const options = [...context.world.menus.values()].flatMap(menu => menu.options);
  const option = options.find(({values}) => values.some(choice => choice.id === id));
  const choice = option?.values.find(candidate => candidate.id === id);
  if (!option || !choice) {
    throw new Refusal(404, `No choice ${id}`);
  }
  businessFor(context, option.restaurantId);
  choice.status = status;
  return choiceRecord(choice);
}

const isWanted = (item: MenuItem, excludeTerminated?: boolean | null) =>
  !excludeTerminated || item.menuStatus !== 'TERMINATED';

const answers: GraphqlAnswers = {
  My: {
    menu: (_: unknown, {businessId}: Parent) => ({businessId}),
    IsMenuItemCountExceeding: (_: unknown, {businessId, size}: Parent & {size: number}, context: Context) =>
      menuFor(context, businessId).items.length > size,
  },

  Business: {
    menu: ({id}: {id: number}) => ({businessId: id}),
  },
  BusinessMenu: {
    groups: ({businessId}: Parent, {page}: Paged, context: Context) => {
      const menu = menuFor(context, businessId);
      const {data, nextPage} = pageOf(menu.groups, page);
      return {data: data.map(group => groupRecord(menu, group)), nextPage};
    },
    item: ({businessId}: Parent, {id}: {id: string}, context: Context) => {
      const menu = menuFor(context, businessId);
      const item = menu.items.find(candidate => candidate.id === id);
      return item ? itemRecord(menu, item) : null;
    },
    properties: ({businessId}: Parent, {page}: Paged, context: Context) => {
      const menu = menuFor(context, businessId);
      const {data, nextPage} = pageOf(menu.options, page);
      return {data: data.map(option => optionRecord(menu, option)), nextPage};
    },
    property: ({businessId}: Parent, {id}: {id: string}, context: Context) => {
      const menu = menuFor(context, businessId);
      const option = menu.options.find(candidate => candidate.id === id);
      return option ? optionRecord(menu, option) : null;
    },
  },

  MyMenu: {
    itemsPageByGroup: (parent: Parent, {id, page}: Paged & {id: string}, context: Context) => {
      const {data, nextPage} = itemsPage(context, parent, page, ({menuGroupIds}) => menuGroupIds.includes(id));
      return {items: data, nextPage};
    },
    itemsUncategory: (
      parent: Parent,
      {page, excludeTerminated}: Paged & {excludeTerminated?: boolean},
      context: Context,
    ) => itemsPage(context, parent, page, item => item.menuGroupIds.length === 0 && isWanted(item, excludeTerminated)),
    items: (
      parent: Parent,
      {page, uncategorize, excludeTerminated}: Paged & {uncategorize?: boolean; excludeTerminated?: boolean},
      context: Context,
    ) =>
      itemsPage(
        context,
        parent,
        page,
        item => (!uncategorize || item.menuGroupIds.length === 0) && isWanted(item, excludeTerminated),
      ),
    itemsSearch: (
      parent: Parent,
      {page, menuItemsQuery}: Paged & {menuItemsQuery?: {q?: string; excludeTerminated?: boolean}},
      context: Context,
    ) => {
      const words = menuItemsQuery?.q?.toLowerCase() ?? '';
      return itemsPage(
        context,
        parent,
        page,
        item =>
          isWanted(item, menuItemsQuery?.excludeTerminated) &&
          `${item.name.primary} ${item.name.english}`.toLowerCase().includes(words),
      );
    },
    popularItems: ({businessId}: Parent, {in: {size}}: In<{size: number}>, context: Context) => ({
      data: menuFor(context, businessId)
        .items.slice(0, size)
        .map(({id, image, name}, index) => ({seq: index + 1, item: {id, image, name, photoId: image?.id ?? null}})),
    }),
    availableUnits: () => units,
    statistics: ({businessId}: Parent, _: unknown, context: Context) => {
      const {groups, items} = menuFor(context, businessId);
      return {
        numberOfMenuGroups: groups.length,
        numberOfMenuGroupsWithoutItem: groups.filter(({id}) => !items.some(item => item.menuGroupIds.includes(id)))
          .length,
        numberOfMenuItems: items.length,
        numberOfMenuItemsWithNoGroup: items.filter(({menuGroupIds}) => menuGroupIds.length === 0).length,
      };
    },
  },

  Mutation: {
    menuItemUpdateStatus: (
      _: unknown,
      {in: {id, restaurantId, status}}: In<{id: string; restaurantId: number; status: MenuItem['menuStatus']}>,
      context: Context,
    ) => {
      const menu = menuFor(context, restaurantId);
      const item = menu.items.find(candidate => candidate.id === id);
      if (!item) {
        throw new Refusal(404, `No item ${id}`);
      }
      item.menuStatus = status;
      return {menu: itemRecord(menu, item)};
    },
    menuPropertyValueSetStatus: (
      _: unknown,
      {in: changes}: In<{id: string; status: Availability}[]>,
      context: Context,
    ) => ({propertyValues: changes.map(({id, status}) => changeChoice(context, id, status))}),
    menuPropertyValueSetStockAvailabilities: (
      _: unknown,
      {in: changes}: In<{id: string; outOfStock: boolean}[]>,
      context: Context,
    ) => ({
      propertyValues: changes.map(({id, outOfStock}) =>
        changeChoice(context, id, outOfStock ? 'SOLD_OUT_TODAY' : 'AVAILABLE'),
      ),
    }),
    menuApproveUpdate: (
      _: unknown,
      {in: {businessId, menuApproved}}: In<{businessId: number; menuApproved: boolean}>,
      context: Context,
    ) => {
      businessFor(context, businessId).menuApproved = menuApproved;
      return {id: businessId};
    },
  },
};

export default answers;
