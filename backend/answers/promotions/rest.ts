/*
 * Answers the REST requests for counter promotions and menu discounts. Each handler finds the shop
 * from the path, with the `EDIT` right where it creates, deletes or changes terms. Bodies pass
 * through `checked` with the shapes below before anything is stored, and the result goes out
 * through `counterRecord` or `discountRecord`. One function makes the routes for both kinds of
 * counter promotions, so a change there affects both.
 */
import * as v from '@badrap/valita';
import {number} from '../../../src/base/shape';
import {checked} from '../../server/body';
import {menuFor} from '../../world/menuChanges';
import {addDiscount, discountTab, keepDiscount, termsFrom} from '../../world/menuDiscounts';
import {sentPicture} from '../../world/picture';
import {type CounterPromotion, find, keepCounterPromotion, promotionsOf, remove, tabOf} from '../../world/promotions';
import {businessFor} from '../access';
import type {RestAnswers, RestRequest} from '../types';
import {discountRecord} from './record';

// Two kinds of promotions have REST requests:
// - Counter promotions apply at the shop's counter: discounts ("OFFLINE"), and rewards for members' points ("CRM").
// - Discounts of menu items ("self-menu promotions") apply to deliveries and pick-ups.

/** Permission to create, change and delete promotions. All staff can switch counter promotions on and off. */
const EDIT = 'PROMOTION_EDIT';

/** Returns the shop's id. */
const shopIdFor = (request: RestRequest, right?: string) => businessFor(request, Number(request.params.id), right).id;

/**
 * Looks up the shop first, so handlers that start with this call have also checked the right they
 * pass.
 */
const menuOfShop = (request: RestRequest, right?: string) => menuFor(request.world, shopIdFor(request, right));

/**
 * Refuses 0 as well as negative amounts.
 */
const positive = number().assert(amount => amount > 0);

/** Body of requests for menu discounts. */
const discount = v.object({
  discountType: v.union(v.literal('AMOUNT'), v.literal('PERCENTAGE')),
  discountAmount: positive,
  startDate: number(),
  endDate: number().nullable().optional(),
  noExpired: v.boolean().nullable().optional(),
  quota: number().nullable().optional(),
  limitPerOrder: number().nullable().optional(),
  limitPerUser: number().nullable().optional(),
  enable: v.boolean().nullable().optional(),
});

/**
 * A missing field and an explicit null both come out as null, so the stored promotion has no
 * undefined values for these fields.
 */
const orNull = <Value>(shape: v.Type<Value>) => shape.nullable().optional(() => null);

/**
 * Only `name`, `color` and `menuItemIds` are required. A promotion is active unless the body says
 * otherwise, and its quota limit defaults to 0.
 */
const counterPromotion = v.object({
  name: v.string().assert(name => name !== ''),
  description: v.string().optional(() => ''),
  type: orNull(v.string()),
  discountType: orNull(v.string()),
  discountAmount: orNull(number()),
  color: v.string(),
  menuItemIds: v.array(v.string()),
  photoId: v.union(v.string(), number()).optional(),
  startDate: orNull(number()),
  endDate: orNull(number()),
  point: orNull(positive),
  quotaLimit: number().optional(() => 0),
  active: v.boolean().optional(() => true),
});

/** The app reads the text of discounts from `detail`, and that of rewards from `description`. */
const counterRecord = ({description, ...promotion}: CounterPromotion) => ({
  ...promotion,
  [promotion.promotionType === 'OFFLINE' ? 'detail' : 'description']: description,
});

/**
 * Uses the switch, the promotion itself and the current time, so `active` alone doesn't decide it.
 */
const isRunning = (promotion: CounterPromotion, now: number) => tabOf(promotion, promotion.active, now) === 'ACTIVE';

/** The requests for one kind of counter promotions. Both kinds work the same, under different paths. */
const counterAnswers = (promotionType: CounterPromotion['promotionType'], path: string): RestAnswers => ({
  [`POST restaurants/:id/${path}`]: request => {
    // The photo and the limit are taken out because they are stored in another form, as `image`
    // and `quota`. The other fields are stored under the names they came with.
    const {photoId, quotaLimit, ...body} = checked(counterPromotion, request.body);
    const promotion = keepCounterPromotion(request.world, shopIdFor(request, EDIT), {
      ...body,
      id: request.world.nextId(),
      promotionType,
      image: photoId === undefined ? null : sentPicture(String(photoId)),
      quota: {limit: quotaLimit, used: 0},
    });
    return counterRecord(promotion);
  },
  [`PATCH restaurants/:id/${path}/:promotionId`]: request => {
    const {counter} = promotionsOf(request.world, shopIdFor(request));
    // The path always has this part. The empty text is there for the type, which allows a missing
    // parameter.
    const promotion = find(counter, request.params.promotionId ?? '');
    // Changes the found object directly, so `find` must return the stored promotion. The value is
    // assigned only after the body has been checked.
    promotion.active = checked(v.object({active: v.boolean()}), request.body).active;
    return counterRecord(promotion);
  },
  [`DELETE restaurants/:id/${path}/:promotionId`]: request =>
    remove(promotionsOf(request.world, shopIdFor(request, EDIT)).counter, request.params.promotionId ?? ''),
});

/**
 * The two calls give six routes, three under each path. Their paths must differ, or the later
 * spread would replace the earlier handlers.
 */
const answers: RestAnswers = {
  ...counterAnswers('OFFLINE', 'offline-promotions'),
  ...counterAnswers('CRM', 'crm/redeemable-items'),

  'GET restaurants/:id/promotions': request => {
    const {counter} = promotionsOf(request.world, shopIdFor(request));
    // Query values are texts, so only "true" asks for running promotions. Any other value, or
    // none, lists those that aren't running.
    const shown = (kind: CounterPromotion['promotionType']) =>
      counter
        .filter(({promotionType}) => promotionType === kind)
        .filter(promotion => isRunning(promotion, request.world.now()) === (request.query.active === 'true'))
        .map(counterRecord);
    return {offlinePromotions: shown('OFFLINE'), crmPromotions: shown('CRM')};
  },

  'GET restaurants/:id/self-menu-promotions': request => {
    const menu = menuOfShop(request);
    // Both values are required and have no default, so a query without a tab or a subtype doesn't
    // pass the check.
    const {status, subtype} = checked(
      v.object({
        status: v.union(v.literal('ACTIVE'), v.literal('COMING_SOON'), v.literal('INACTIVE')),
        subtype: v.union(v.literal('ITEM_DISCOUNT'), v.literal('MENU_BUNDLE')),
      }),
      request.query,
    );
    // `isBundle` is compared with a boolean, so one filter serves both subtypes: MENU_BUNDLE keeps
    // the bundles, and ITEM_DISCOUNT keeps the rest.
    const data = menu.discounts
      .filter(({isBundle}) => isBundle === (subtype === 'MENU_BUNDLE'))
      .filter(promotion => discountTab(promotion, request.world.now()) === status);
    return {data: data.map(promotion => discountRecord(menu, promotion))};
  },

  'POST restaurants/:id/self-menu-promotions': request => {
    const menu = menuOfShop(request, EDIT);
    // The item's id is split off because `termsFrom` takes just the terms, while `addDiscount`
    // needs the id to know which item gets the discount.
    const {menuItemGid, ...terms} = checked(discount.extend({menuItemGid: v.string()}), request.body);
    return discountRecord(menu, addDiscount(request.world, menu, menuItemGid, termsFrom(terms)));
  },

  'PATCH restaurants/:id/self-menu-promotions/:promotionId': request => {
    const menu = menuOfShop(request, EDIT);
    // The discount as it is stored.
    const held = find(menu.discounts, request.params.promotionId ?? '');
    // The app always sends all terms. A missing one gets its default, not its old value.
    const terms = termsFrom(checked(discount.extend({menuItemId: v.string(), enable: v.boolean()}), request.body));
    // The new terms come last and win, while fields that aren't terms, such as the id, stay as
    // stored.
    return discountRecord(menu, keepDiscount(request.world, menu, {...held, ...terms}));
  },

  'DELETE restaurants/:id/self-menu-promotions/:promotionId': request =>
    remove(menuOfShop(request, EDIT).discounts, request.params.promotionId ?? ''),
};

export default answers;
