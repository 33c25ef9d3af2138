import {z} from 'zod';
import {checked} from '../../server/body';
import {menuFor} from '../../world/menuChanges';
import {addDiscount, discountTab, keepDiscount, termsFrom} from '../../world/menuDiscounts';
import {sentPicture} from '../../world/picture';
import {type CounterPromotion, find, keepCounterPromotion, promotionsOf, remove, tabOf} from '../../world/promotions';
import {businessFor} from '../access';
import type {RestAnswers, RestRequest} from '../types';
import {discountRecord} from './record';

const EDIT = 'PROMOTION_EDIT';

const shopOf = (request: RestRequest, right?: string) => businessFor(request, Number(request.params.id), right).id;

const menuOf = (request: RestRequest, right?: string) => menuFor(request.world, shopOf(request, right));

const discount = z.object({
  discountType: z.enum(['AMOUNT', 'PERCENTAGE']),
  discountAmount: z.number().positive(),
  startDate: z.number(),
  endDate: z.number().nullish(),
  noExpired: z.boolean().nullish(),
  quota: z.number().nullish(),
  limitPerOrder: z.number().nullish(),
  limitPerUser: z.number().nullish(),
  enable: z.boolean().nullish(),
});

const counterPromotion = z.object({
  name: z.string().min(1),
  description: z.string().default(''),
  type: z.string().nullable().default(null),
  discountType: z.string().nullable().default(null),
  discountAmount: z.number().nullable().default(null),
  color: z.string(),
  menuItemIds: z.array(z.string()),
  photoId: z.union([z.string(), z.number()]).optional(),
  startDate: z.number().nullable().default(null),
  endDate: z.number().nullable().default(null),
  point: z.number().positive().nullable().default(null),
  quotaLimit: z.number().default(0),
  active: z.boolean().default(true),
});

const counterRecord = ({description, ...promotion}: CounterPromotion) => ({
  ...promotion,
  [promotion.promotionType === 'OFFLINE' ? 'detail' : 'description']: description,
});

const isRunning = (promotion: CounterPromotion, now: number) => tabOf(promotion, promotion.active, now) === 'ACTIVE';

/** Two kinds of promotion live the same life under two paths. */
const counterAnswers = (promotionType: CounterPromotion['promotionType'], path: string): RestAnswers => ({
  [`POST restaurants/:id/${path}`]: request => {
    const {photoId, quotaLimit, ...body} = checked(counterPromotion, request.body);
    const promotion = keepCounterPromotion(request.world, shopOf(request, EDIT), {
      ...body,
      id: request.world.nextId(),
      promotionType,
      image: photoId === undefined ? null : sentPicture(String(photoId)),
      quota: {limit: quotaLimit, used: 0},
    });
    return counterRecord(promotion);
  },
  [`PATCH restaurants/:id/${path}/:promotionId`]: request => {
    const {counter} = promotionsOf(request.world, shopOf(request));
    const promotion = find(counter, request.params.promotionId ?? '');
    promotion.active = checked(z.object({active: z.boolean()}), request.body).active;
    return counterRecord(promotion);
  },
  [`DELETE restaurants/:id/${path}/:promotionId`]: request =>
    remove(promotionsOf(request.world, shopOf(request, EDIT)).counter, request.params.promotionId ?? ''),
});

const answers: RestAnswers = {
  ...counterAnswers('OFFLINE', 'offline-promotions'),
  ...counterAnswers('CRM', 'crm/redeemable-items'),

  'GET restaurants/:id/promotions': request => {
    const {counter} = promotionsOf(request.world, shopOf(request));
    const shown = (kind: CounterPromotion['promotionType']) =>
      counter
        .filter(({promotionType}) => promotionType === kind)
        .filter(promotion => isRunning(promotion, request.world.now()) === (request.query.active === 'true'))
        .map(counterRecord);
    return {offlinePromotions: shown('OFFLINE'), crmPromotions: shown('CRM')};
  },

  'GET restaurants/:id/self-menu-promotions': request => {
    const menu = menuOf(request);
    const {status, subtype} = checked(
      z.object({
        status: z.enum(['ACTIVE', 'COMING_SOON', 'INACTIVE']),
        subtype: z.enum(['ITEM_DISCOUNT', 'MENU_BUNDLE']),
      }),
      request.query,
    );
    const data = menu.discounts
      .filter(({isBundle}) => isBundle === (subtype === 'MENU_BUNDLE'))
      .filter(promotion => discountTab(promotion, request.world.now()) === status);
    return {data: data.map(promotion => discountRecord(menu, promotion))};
  },

  'POST restaurants/:id/self-menu-promotions': request => {
    const menu = menuOf(request, EDIT);
    const {menuItemGid, ...terms} = checked(discount.extend({menuItemGid: z.string()}), request.body);
    return discountRecord(menu, addDiscount(request.world, menu, menuItemGid, termsFrom(terms)));
  },

  'PATCH restaurants/:id/self-menu-promotions/:promotionId': request => {
    const menu = menuOf(request, EDIT);
    const held = find(menu.discounts, request.params.promotionId ?? '');
    const changes = checked(discount.partial(), request.body);
    const terms = termsFrom({...held, noExpired: held.endDate === null, ...changes});
    return discountRecord(menu, keepDiscount(request.world, menu, {...held, ...terms}));
  },

  'DELETE restaurants/:id/self-menu-promotions/:promotionId': request =>
    remove(menuOf(request, EDIT).discounts, request.params.promotionId ?? ''),
};

export default answers;
