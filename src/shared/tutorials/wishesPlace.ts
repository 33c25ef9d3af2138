import type {RootState} from '@/store/types';

// Screens store these places in `tutorial`, each relative to the next:
// - `condimentPosition`: the customer's wishes, such as cutlery, in the list of items
// - `orderListPosition`: this list, in the content of the page
// - `orderDetailPosition`: the page, on the screen

type State = Pick<RootState, 'tutorial'>;

const noArea = {x: 0, y: 0, width: 0, height: 0};

/** Returns where on the screen the open order shows the customer's wishes. */
export function selectWishesArea({tutorial}: State) {
  const {condimentPosition: wishes = noArea, orderListPosition: list = noArea, orderDetailPosition: page} = tutorial;
  const {width, height} = wishes;
  const scrolled = tutorial.orderDetailScrollOffset?.y ?? 0;
  // On wide screens, the page is wider than the order, and centers it.
  const x = page ? page.x + (page.width - width) / 2 : 0;
  const y = (page?.y ?? 0) + list.y + wishes.y - scrolled;
  return {x, y, width, height};
}

/** Returns the scroll offset that centers the customer's wishes, with room for a tooltip above. */
export function selectWishesOffset({tutorial}: State): number | undefined {
  const {condimentPosition: wishes, orderListPosition: list = noArea, orderDetailPosition: page} = tutorial;
  if (!wishes) return undefined;
  const heightAround = page ? page.height - wishes.height : 0;
  return Math.max(0, list.y + wishes.y - heightAround / 2);
}
