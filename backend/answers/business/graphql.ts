/*
 * Answers the app's questions about shops and applies the changes that staff make to them.
 * Resolvers look up the stored `Business` with `businessFor`, and mutations then write to that
 * object in place, directly or through `changeBusiness` and `changeInformation`. Queries for whole
 * shops pass the stored object through `businessRecord`, which works out the present delivery
 * status at that moment. So a change shows up in the next query without a separate saving step.
 */
import {type Business, categories} from '../../world/businesses';
import {framePicture, picture, pictureOf} from '../../world/picture';
import {businessesOf, businessFor} from '../access';
import {type PageInput, pageOf} from '../page';
import type {Context, GraphqlAnswers} from '../types';
import {type BusinessUpdate, categoryRecord, changeBusiness, changeInformation, given, unforced} from './changes';
import {businessRecord} from './record';

/**
 * Mutations here get their arguments under one `in` field, so their resolvers unwrap it while
 * destructuring.
 */
interface In<T> {
  in: T;
}

/** Why the platform hides a shop from customers. */
const suspension = ({locale, pageUrl}: Context) => ({
  reasonType: 'DELIVERY_DISALLOW',
  reasonDetail: 'DOCUMENT_EXPIRED',
  detail: locale === 'th' ? 'ร้านของคุณถูกระงับการให้บริการเดลิเวอรี' : 'Your shop is suspended from delivery',
  action:
    locale === 'th'
      ? 'ใบอนุญาตจำหน่ายอาหารหมดอายุ กรุณาส่งเอกสารใหม่เพื่อเปิดร้านอีกครั้ง'
      : 'Its food licence has expired. Please send a new one to open the shop again.',
  linkRef: pageUrl('suspended-shops'),
  actionRef: pageUrl('reopen-shop'),
  isShowContactCenterButton: true,
});

const answers: GraphqlAnswers = {
  My: {
    // The `some` check comes first, so an id that no shop has gives null without reaching
    // `businessFor`.
    business: (_: unknown, {id}: {id: number}, context: Context) =>
      context.world.businesses.some(business => business.id === id)
        ? businessRecord(context.world, businessFor(context, id))
        : null,
    businesses: (_: unknown, {page}: {page?: PageInput}, context: Context) => {
      const {data, nextPage} = pageOf(businessesOf(context), page, 300);
      // Records are built after paging, so only the shops on the requested page are converted.
      return {data: data.map(business => businessRecord(context.world, business)), nextPage};
    },
    // Domain 1 is restaurants, and 5 is marts.
    businessCategories: (_: unknown, {domainIds}: {domainIds: number[]}) =>
      [...(domainIds.includes(1) ? categories.food : []), ...(domainIds.includes(5) ? categories.mart : [])].map(
        categoryRecord,
      ),
    // `deliveryDisallowed` also makes `statusNow` report the shop as closed, so a hidden shop
    // can't take orders either. A visible shop gets an empty list of reasons, not null.
    checkRestaurantVisible: (_: unknown, {businessId}: {businessId: number}, context: Context) => {
      const {deliveryDisallowed} = businessFor(context, businessId).businessInformation;
      return {restaurantVisible: !deliveryDisallowed, reasons: deliveryDisallowed ? [suspension(context)] : []};
    },
    // The key of a photo joins the shop's id and the index, so shop 7 gets "7-0", "7-1" and "7-2",
    // while `seq` counts from 1. `height` must follow the spread, or the picture's own height
    // could replace it.
    businessPreviewPhoto: (_: unknown, {businessId}: {businessId: number}, context: Context) => ({
      entities: ['🍛', '🍜', '🥗'].map((sign, index) => ({
        seq: index + 1,
        seqGroup: 1,
        photo: {
          ...pictureOf(`${businessFor(context, businessId).id}-${index}`, picture(sign, '#dceccb')),
          // The last photo isn't square, so the user has to crop it.
          height: index === 2 ? 180 : 240,
        },
      })),
    }),
    promote: (_: unknown, {restaurantId}: {restaurantId: number}, context: Context) => {
      const {name, publicId} = businessFor(context, restaurantId).businessInformation;
      return {
        message: `สั่ง ${name.primary} ได้แล้ววันนี้`,
        url: `https://example.com/shop/${publicId}`,
        corviOAUrl: null,
        richMenuUrl: null,
        imageBackgroundUrl: picture('🎉'),
      };
    },
    // The list is the same for all shops. Only the frame that isn't allowed has a description, a
    // button and a link, which tell the user how to get it.
    frames: () => [
      {name: 'plain', image: framePicture('plain'), allowed: true, description: null, buttonText: null, link: null},
      {
        name: 'festival',
        image: framePicture('festival'),
        allowed: true,
        description: null,
        buttonText: null,
        link: null,
      },
      {
        name: 'freeDelivery',
        image: framePicture('free-delivery'),
        allowed: false,
        description: {th: 'สมัครเป็นร้าน "ค่าส่ง 0 บาท" เพื่อใช้รูปนี้', en: 'Join "0 baht delivery" to use this frame'},
        buttonText: {th: 'สมัครเลย', en: 'Join now'},
        link: 'dpq://gpSelfSignUp',
      },
    ],
  },

  Mutation: {
    // Null fields stay as they are, because `changeBusiness` filters them with `given`. So null
    // can't end a holiday, but a start date of 0 can, since `isOnHoliday` only accepts positive
    // ones. A `duration` of 3,600,000 forces the status for an hour from now, while null or 0
    // forces it until the next opening hours.
    businessUpdate: (_: unknown, {in: sent}: In<BusinessUpdate>, context: Context) => {
      const business = businessFor(context, sent.id);
      // These are the stored flags, not the result of `statusNow`. They stay set after
      // `forceStatusEndAt` has passed, because `statusNow` doesn't write back.
      const {forceClose, forceOpen} = business.deliveryStatus;
      // With `holdsClosings`, a shop that was opened or closed by hand ignores further openings and closings until
      // `removeDeliveryStatus`.
      const isHeld = context.world.holdsClosings && (forceClose || forceOpen);
      // A null `deliveryStatus` skips only the forced status. Hours and holidays in the same
      // request are still applied.
      changeBusiness(business, isHeld ? {...sent, deliveryStatus: null} : sent, context.world.now());
      return {...business.businessInformation, deliveryStatus: business.deliveryStatus};
    },
    removeDeliveryStatus: (_: unknown, {in: {id}}: In<{id: number}>, context: Context) => {
      const business = businessFor(context, id);
      // `unforced` is a single shared object, so each shop gets a copy. Otherwise a later write to
      // one shop's status would change the others too. From here on, `statusNow` decides by
      // holidays and opening hours.
      business.deliveryStatus = {...unforced};
      // With this request, staff also answer the question whether the shop opens today. So the app must stop asking.
      business.businessSetting.showPopupManualOpen = false;
      return {restaurantId: business.id, ...business.deliveryStatus};
    },
    // `id` is taken out so that it isn't written into the settings. `given` drops null but keeps
    // false: `{autoOpenCloseDelivery: false, condiment: null}` switches off the first and leaves
    // the second alone. The answer is the whole updated settings object, not just the changes.
    businessSettingUpdate: (
      _: unknown,
      {in: {id, ...changes}}: In<{id: number} & Partial<Business['businessSetting']>>,
      context: Context,
    ) => Object.assign(businessFor(context, id).businessSetting, given(changes)),
    restaurantSettingUpdate: (
      _: unknown,
      {in: {restaurantId, ...changes}}: In<{restaurantId: number} & Partial<Business['posSetting']>>,
      context: Context,
    ) => {
      // Null fields are dropped here too, so a partial request leaves the other settings alone.
      Object.assign(businessFor(context, restaurantId).posSetting, given(changes));
      return {setting: {restaurantId}};
    },
    restaurantInformationUpdate: (
      _: unknown,
      {in: {restaurantInformation}}: In<{restaurantInformation: {id?: number}}>,
      context: Context,
    ) => {
      // A missing record or id becomes NaN, which equals no shop's id. The record can be passed on
      // whole, because `changeInformation` removes the id before merging.
      const business = businessFor(context, Number(restaurantInformation?.id));
      changeInformation(business, restaurantInformation);
      return {id: business.id};
    },
    restaurantFeatureSettingsUpdate: (
      _: unknown,
      {in: sent}: In<{restaurantId: number; pickupEnable?: boolean | null; dineInEnable?: boolean | null}>,
      context: Context,
    ) => {
      const business = businessFor(context, sent.restaurantId);
      // `??` keeps the present value for null or a missing field, while false still switches the
      // service off. With `||`, a service could never be switched off.
      business.pickupAvailable = sent.pickupEnable ?? business.pickupAvailable;
      business.dineInAvailable = sent.dineInEnable ?? business.dineInAvailable;
      // Both values are returned, even if the request changed only one.
      return {pickupAvailable: business.pickupAvailable, dineInAvailable: business.dineInAvailable};
    },
    voiceNotificationUpdate: (
      _: unknown,
      {in: sent}: In<{restaurantId: number; continuousVoiceNotificationEnabled: boolean}>,
      context: Context,
    ) => {
      // The app reads this back in the `notificationSettings` of `dpqInformation`.
      businessFor(context, sent.restaurantId).continuousVoiceNotification = sent.continuousVoiceNotificationEnabled;
      return sent;
    },
    restaurantOnboardingUpdate: (
      _: unknown,
      {in: {businessId, onboardingSuccess}}: In<{businessId: number; onboardingSuccess: boolean}>,
      context: Context,
    ) => {
      businessFor(context, businessId).onboardingSuccess = onboardingSuccess;
      return {success: true};
    },
  },
};

export default answers;
