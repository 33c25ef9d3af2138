import type {OrderDetail} from '@/shared/orders/orderRecord';

type Options = OrderDetail['structuredOrderItems'][number]['options'];
const noOptions: Options = [];

/** Adds display names to the options of a promotion's item, which only have one name. */
const withDisplayNames = (options: OrderDetail['promotionItems'][number]['options']): Options =>
  options.map(({name, values}) => ({
    name,
    displayName: name,
    values: values.map(value => ({name: value.name, displayName: value.name})),
  }));

/** Returns all dishes of a cloud kitchen's order. */
export const getKitchenItems = ({promotionItems, structuredOrderItems, items}: OrderDetail) => [
  ...promotionItems.map(item => ({item, options: withDisplayNames(item.options)})),
  ...structuredOrderItems.map(item => ({item, options: item.options})),
  ...items.map(item => ({item, options: noOptions})),
];

type KitchenItem = ReturnType<typeof getKitchenItems>[number];
/** The dishes that one restaurant of the kitchen cooks. */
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

export const isTicked = (ticks: Tick[], title: string, index: number) =>
  ticks.some(tick => tick.title === title && tick.index === index);

export const toggleItem = (ticks: Tick[], title: string, index: number): Tick[] =>
  isTicked(ticks, title, index)
    ? ticks.filter(tick => tick.title !== title || tick.index !== index)
    : [...ticks, {title, index}];

/** Removes the ticks of a section or, if it has none, ticks all its dishes. */
export function toggleSection(ticks: Tick[], {title, data}: Section): Tick[] {
  const otherTicks = ticks.filter(tick => tick.title !== title);
  const hasTick = otherTicks.length < ticks.length;
  return hasTick ? otherTicks : [...ticks, ...data.map((_, index) => ({title, index}))];
}
