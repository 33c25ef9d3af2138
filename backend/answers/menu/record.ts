import type {Choice, Menu, MenuGroup, MenuItem, Option} from '../../world/menus';
import {units} from '../../world/menus';

const price = (exact: number | null) => exact && {exact, text: `฿${exact}`};

export const choiceRecord = (choice: Choice) => ({
  ...choice,
  nameAutoTranslate: {english: choice.name.english},
  outOfStock: choice.status !== 'AVAILABLE',
});

export const optionRecord = (menu: Menu, option: Option) => ({
  ...option,
  nameAutoTranslate: {english: option.name.english},
  forbidOmxChange: false,
  initialMenuPropertyId: null,
  values: option.values.map(choiceRecord),
  menuItems: () =>
    menu.items.filter(({optionIds}) => optionIds.includes(option.id)).map(item => itemRecord(menu, item)),
});

const isSoldOut = (option: Option) =>
  option.values.filter(({status}) => status === 'AVAILABLE').length < Math.max(option.min, 0);

export function itemRecord(menu: Menu, item: MenuItem) {
  const options = menu.options.filter(({id}) => item.optionIds.includes(id));
  const unit = units.find(({unitId}) => unitId === item.unit?.unitId);
  return {
    id: item.id,
    restaurantId: item.restaurantId,
    name: item.name,
    nameAutoTranslate: {english: item.name.english},
    description: item.description,
    descriptionAutoTranslate: {english: item.description.english},
    price: price(item.price),
    selfPickupPrice: price(item.selfPickupPrice),
    offlinePrice: price(item.offlinePrice),
    deliveryAvailable: true,
    selfPickupAvailable: true,
    offlineAvailable: true,
    recommended: item.recommended,
    deliveryAllow: true,
    properties: () => options.map(option => optionRecord(menu, option)),
    image: item.image,
    photoId: item.image?.id ?? null,
    menuGroupIds: item.menuGroupIds,
    menuStatus: item.menuStatus,
    outOfStock: item.menuStatus !== 'AVAILABLE',
    isOptionSoldOut: options.some(isSoldOut),
    forbidOmxChange: false,
    hideFromKelvra: false,
    nonVat: false,
    partnerMenuItemId: null,
    refKey: item.id,
    appliedSelfMenuPromotion: null,
    incomingSelfMenuPromotion: null,
    unit: unit && {...unit, ...item.unit},
    multiChannels: [],
    maxPerOrder: null,
    color: null,
  };
}

export const groupRecord = (menu: Menu, group: MenuGroup) => ({
  ...group,
  nameAutoTranslate: {english: group.name.english},
  forbidOmxAddItem: false,
  numberOfItems: menu.items.filter(({menuGroupIds}) => menuGroupIds.includes(group.id)).length,
});
