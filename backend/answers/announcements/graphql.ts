/*
 * Serves a shop's inbox, popups and banners. Except for the banners, which are the same for each
 * shop, a request first passes the shop's id through `businessFor`, which throws a 403 before
 * anything is read or marked if the signed-in person doesn't work there.
 */
import {type Announcement, inboxOf, popupsOf, readAnnouncement} from '../../world/announcements';
import {picture} from '../../world/picture';
import {businessFor} from '../access';
import type {Context, GraphqlAnswers} from '../types';

interface Shop {
  id: number;
}

/** Arguments for a page of the inbox. */
interface InboxQuery {
  category?: string | null;
  page?: {token?: string | null} | null;
}

const PAGE = 10;

/**
 * The inbox overview lists these categories in this order, also those without messages.
 */
const categories = ['CAMPAIGN_PROMOTION', 'SELLER', 'UNSPECIFIED', 'EDUCATIONAL'];

const inbox = ({id}: Shop, context: Context) => inboxOf(context.world, businessFor(context, id).id);

/** Analytics events that the app sends for a banner. */
const tracking = (name: string) => ({
  impression: {ec: name, ea: 'impress', el: null},
  onClick: {ec: name, ea: 'click', el: null},
  onDone: {ec: name, ea: 'success', el: null},
});

const banners = (pageUrl: Context['pageUrl']) => [
  {
    id: '1',
    link: 'dpq://orderHistory?from=banner',
    image: picture('🎉'),
    contract: false,
    external: false,
    tracking: tracking('bannerHistory'),
  },
  {
    id: '2',
    link: pageUrl('offers?page=1'),
    image: picture('🍛', '#ffe9d6'),
    contract: false,
    external: false,
    tracking: tracking('bannerOffers'),
  },
  {
    id: '3',
    link: pageUrl('contract?plan=1'),
    image: picture('🛵', '#dff5e3'),
    contract: true,
    external: false,
    tracking: tracking('bannerContract'),
  },
];

const answers: GraphqlAnswers = {
  Business: {
    getInboxMessage: (shop: Shop, {category, page}: InboxQuery, context: Context) => {
      // Filtering comes before the cut, so a token counts messages of this category only and the
      // app must send the same category for the next page.
      const messages = inbox(shop, context).filter(message => !category || message.category === category);
      // The token is the position of the page's first message, as text. With 25 messages, the
      // pages start at 0, 10 and 20, with "10", "20" and null as `next`. With exactly 20, the
      // second page already has null, so no empty page follows.
      const start = Number(page?.token ?? 0);
      const end = start + PAGE;
      return {data: messages.slice(start, end), next: end < messages.length ? String(end) : null};
    },
    getInboxCategory: (shop: Shop, _: unknown, context: Context) => {
      const messages = inbox(shop, context);
      const of = (name: string) => messages.filter(({category}) => category === name);
      const isUnread = ({read}: Announcement) => !read;
      // The count holds unread messages only, but the latest message may be a read one: it is the
      // first of its category in the order of `inboxOf`. Without messages, the count is 0 and
      // there is no latest message.
      return {
        data: categories.map(category => ({
          category,
          count: of(category).filter(isUnread).length,
          latestInboxMessage: of(category)[0],
        })),
      };
    },
    // Counts all categories, also any that `categories` doesn't list.
    getInboxCount: (shop: Shop, _: unknown, context: Context) => ({
      count: inbox(shop, context).filter(({read}) => !read).length,
    }),
    getPopup: ({id}: Shop, _: unknown, context: Context) => ({
      data: popupsOf(context.world, businessFor(context, id).id),
      next: null,
    }),
    banners: (_: Shop, _args: unknown, {pageUrl}: Context) => banners(pageUrl),
  },

  Mutation: {
    inboxMessageMarkAsRead: (
      _: unknown,
      {in: {inboxMessageId, restaurantId}}: {in: {inboxMessageId: string; restaurantId: number}},
      context: Context,
    ) => {
      readAnnouncement(context.world, businessFor(context, restaurantId).id, inboxMessageId);
      return {success: true};
    },
  },
};

export default answers;
