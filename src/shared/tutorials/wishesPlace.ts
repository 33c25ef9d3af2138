import type {RootState} from '@/store/types';

type State = Pick<RootState, 'tutorial'>;

const noArea = {x: 0, y: 0, width: 0, height: 0};

/**
 * Returns where on the screen the open order shows the customer's wishes, such as cutlery. Wide screens center the
 * order.
 */
export function selectWishesArea({tutorial}: State) {
  const {width, height, y} = tutorial.condimentPosition ?? noArea;
  const view = tutorial.orderDetailPosition ?? {...noArea, width};
  const scrolled = tutorial.orderDetailScrollOffset?.y ?? 0;
  return {
    x: view.x + (view.width - width) / 2,
    y: view.y + (tutorial.orderListPosition?.y ?? 0) + y - scrolled,
    width,
    height,
  };
}

/** Returns the scroll offset that centers the customer's wishes, with room for a tooltip above. */
export function selectWishesOffset({tutorial}: State): number | undefined {
  const {orderDetailPosition: view, orderListPosition: list, condimentPosition: row} = tutorial;
  if (!row) return undefined;
  return Math.max(0, (list?.y ?? 0) + row.y - ((view ?? row).height - row.height) / 2);
}
