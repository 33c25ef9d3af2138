import type {OrderDetail} from '@/shared/orders/orderRecord';

type Options = OrderDetail['structuredOrderItems'][number]['options'];
const none: Options = [];

/** Those of a set have one name, and no other for staff. */
const withDisplayNames = (options: OrderDetail['promotionItems'][number]['options']): Options =>
  options.map(({name, values}) => ({
    name,
    displayName: name,
    values: values.map(value => ({name: value.name, displayName: value.name})),
  }));

/** All dishes of a cloud kitchen's order, in the order of its check list. */
export const getKitchenItems = ({promotionItems, structuredOrderItems, items}: OrderDetail) => [
  ...promotionItems.map(item => ({item, options: withDisplayNames(item.options)})),
  ...structuredOrderItems.map(item => ({item, options: item.options})),
  ...items.map(item => ({item, options: none})),
];

type KitchenItem = ReturnType<typeof getKitchenItems>[number];
/** What one restaurant of the kitchen has to cook. */
export type Section = {title: string; data: KitchenItem[]};

export function getSections(order: OrderDetail): Section[] {
  const sections = new Map<string, KitchenItem[]>();
  for (const entry of getKitchenItems(order)) {
    const title = entry.item.groupName ?? '';
    sections.set(title, [...(sections.get(title) ?? []), entry]);
  }
  return [...sections].map(([title, data]) => ({title, data}));
}

type Tick = {title: string; index: number};

const isTick = (title: string, index: number) => (tick: Tick) => tick.title === title && tick.index === index;

export const isTicked = (ticks: Tick[], title: string, index: number) => ticks.some(isTick(title, index));

export const toggleItem = (ticks: Tick[], title: string, index: number): Tick[] =>
  isTicked(ticks, title, index) ? ticks.filter(tick => !isTick(title, index)(tick)) : [...ticks, {title, index}];

/** A section with any tick is cleared, one without is ticked whole. */
export function toggleSection(ticks: Tick[], {title, data}: Section): Tick[] {
  const others = ticks.filter(tick => tick.title !== title);
  return others.length < ticks.length ? others : [...ticks, ...data.map((_, index) => ({title, index}))];
}
