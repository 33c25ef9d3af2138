/*
 * Turns method calls into REST requests: a method picks the HTTP method, the path and the query or
 * body, and hands them to a function inherited from `RestClient`. The class keeps no state of its
 * own, and a method returns the promise of that request. Lists that come in pages go through
 * `apiCursor`, which checks the response and adds a function that loads the following page. Dates
 * pass through `days` first, so they reach the gateway in one format whatever type the caller has.
 */
import * as v from '@badrap/valita';

import {read} from '@/base/shape';
import type {Query} from '@/base/url';
import {appendFile} from '@/device/formFile';
import type {LocalFile} from '@/device/formFile/types';
import {formatDate} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';

import {type Id, path} from './path';
import {type Call, type OnProgress, RestClient} from './rest';

/** One page of a list. `next` loads the next page, if there is one. */
export type Page = {next?: () => Promise<Page>; [field: string]: unknown};

/**
 * Checks `next` alone and lets the other fields through as they are, so a page keeps its content.
 * A `next` that is, say, a number makes `read` throw.
 */
const pageSchema = v.object({next: v.string().nullable().optional()}).rest(v.unknown());

type DateRange = {startDate: Date | number | string; endDate: Date | number | string};

/**
 * The types say what `saveOrder` sends. It copies items and additional items field by field, so a
 * field added here must be added there, too.
 */
type EditedOrder = {
  items: {name: string; quantity: number; memo?: string | null; menuItemGid?: string | null}[];
  structuredOrderItems?: unknown;
  additionalItems: {name: string; price: number}[];
  promotionItems?: unknown;
};

/**
 * Gives a day such as 2024/03/05, with slashes. The locale is fixed so that the text doesn't
 * follow the language of the app: in the Thai calendar, the year 2024 is 2567.
 */
const isoDay = (date: DateRange['startDate']) => formatDate(date, 'YYYY/MM/DD', Locale.EN);
/**
 * The first day comes first, and only this order tells the two apart. 1 to 31 March 2024 gives
 * "2024/03/01" and "2024/03/31". Nothing here checks that the start is before the end.
 */
const days = ({startDate, endDate}: DateRange) => [isoDay(startDate), isoDay(endDate)];

/**
 * A list of further paths of the gateway. The app doesn't use them, since it sends most requests by GraphQL. Look here
 * before you add a path to `client.ts`. `…WithId`: for one shop, instead of all shops of the user.
 */
export class UnusedPaths extends RestClient {
  /** Like `api`, for a list that comes in pages. */
  async apiCursor(...call: Call): Promise<Page> {
    // A response that doesn't fit the schema rejects the promise, so callers never get half a
    // page.
    const page = read(pageSchema, await this.api(...call));
    // A missing `next` and a null both mean the last page. Writing undefined over the null keeps
    // to the type `Page`, where `next` is a function or absent.
    if (!page.next) return {...page, next: undefined};
    // The next page repeats the call with the same HTTP method, query and further arguments. Only
    // index 1, the path, is replaced by the text from the server. After `orderRestaurant('NEW',
    // 5)`, the second request is GET with that text and again `{orderStatus: 'NEW', businessId:
    // 5}`.
    const nextCall: Call = [...call];
    nextCall[1] = page.next;
    // Nothing is loaded until somebody calls `next`. The function keeps the call for its own page,
    // so calling it twice loads the same page twice and doesn't skip one.
    return {...page, next: () => this.apiCursor(...nextCall)};
  }

  // Account

  changeEmail(newEmail: string) {
    return this.api('POST', 'bff-proxy/change-email', {newEmail}, false);
  }

  changePassword(oldPassword: string, newPassword: string) {
    return this.api('POST', 'bff-proxy/change-password', {oldPassword, newPassword});
  }

  register(body: object) {
    return this.api('POST', 'bff-proxy/registration', body);
  }

  getUserConnection() {
    return this.api('GET', 'bff-proxy/user-connection/details');
  }

  getUserDeletionPolicy() {
    return this.api('GET', 'bff-proxy/user-deletion/policy');
  }

  deleteUserByPassword(body: object) {
    return this.api('POST', 'bff-proxy/user-deletion/delete-by-password', body, false);
  }

  deleteUserByOTP(body: object) {
    return this.api('POST', 'bff-proxy/user-deletion/delete-by-otp', body, false);
  }

  requestDeletionOTP(body: object) {
    // The third argument is the body here, so the locale has to be part of the path. It is read at
    // the time of the call, and follows a change of language.
    return this.api('POST', path`bff-proxy/user-deletion/request-otp?locale=${i18n.locale}`, body);
  }

  qxrLoginAnotherDevice(code: string) {
    return this.api('POST', 'bff-proxy/user-code-verification/verify', {code});
  }

  // Configuration, notifications, consents

  acknowledgeNotificationBff(body: {data: {key: string; value: unknown}[]}) {
    return this.api('POST', 'bff-proxy/acknowledge-notification', body);
  }

  getPdpaAgreement() {
    return this.api('GET', 'bff-proxy/consent');
  }

  getVersionPdpa() {
    return this.api('GET', 'bff-proxy/consent/ids');
  }

  getPdpaStatus() {
    return this.api('GET', 'bff-proxy/user-consent');
  }

  setPdpaStatus(body: object) {
    return this.api('POST', 'bff-proxy/user-consent', body);
  }

  // Photos

  async imageUpload(
    type: string,
    file: LocalFile,
    businessId: Id,
    onProgress?: OnProgress,
    requestAestheticScore = false,
  ) {
    const form = new FormData();
    form.append('type', type);
    // This must finish before the form is sent, or the form could leave without the file. If it
    // fails, the promise rejects and no request is made.
    await appendFile(form, 'file', file);
    // A form holds texts and files only, so the flag travels as "true" or "false".
    form.append('requestAestheticScore', String(requestAestheticScore));
    return this.fetchImage(form, onProgress, path`bff-proxy/photo?businessId=${businessId}`);
  }

  getDefaultPhotoMenuMart(q: string) {
    // Later pages repeat `q` and the size of 20, since both belong to the repeated call.
    return this.apiCursor('GET', 'bff-proxy/photos/defaults', {q, size: 20});
  }

  // Orders

  order(orderStatus: string) {
    // The status is part of the path, which `apiCursor` replaces for later pages, so they name it
    // only if the server's `next` does. `orderRestaurant` passes it as a query, which is repeated.
    return this.apiCursor('GET', path`bff-proxy/orders?orderStatus=${orderStatus}`);
  }

  orderRestaurant(orderStatus: string, businessId: Id) {
    return this.apiCursor('GET', 'bff-proxy/orders', {orderStatus, businessId});
  }

  orderById(orderId: Id) {
    return this.api('GET', path`bff-proxy/orders/${orderId}`);
  }

  orderCount() {
    return this.api('GET', 'bff-proxy/orders/count');
  }

  orderCountWithId(businessId: Id) {
    return this.api('GET', 'bff-proxy/orders/count', {businessId});
  }

  saveOrder(orderId: Id, {items, structuredOrderItems, additionalItems, promotionItems}: EditedOrder) {
    // Objects may carry more fields at run time than their type says. Copying the named ones keeps
    // the others out of the request.
    const body = {
      items: items.map(({name, quantity, memo, menuItemGid}) => ({name, quantity, memo, menuItemGid})),
      structuredOrderItems,
      additionalItems: additionalItems.map(({name, price}) => ({name, price})),
      promotionItems,
    };
    return this.api('POST', path`bff-proxy/orders/${orderId}`, body, false);
  }

  updateOrderCancelledRead(orderId: Id) {
    return this.api('POST', path`bff-proxy/orders/${orderId}/read-cancelled`);
  }

  getOrderCancelDescription(orderId: Id) {
    return this.api('GET', path`bff-proxy/orders/${orderId}/compensation`, undefined, false);
  }

  testOrder() {
    // The undefined stands for the missing body, so that false lands in the fourth place.
    return this.api('POST', 'bff-proxy/orders/test-order', undefined, false);
  }

  testOrderWithId(businessId: Id) {
    return this.api('POST', path`bff-proxy/orders/test-order?businessId=${businessId}`, undefined, false);
  }

  /** `query`: the text of the query, which names `date` twice. */
  orderHistory(query: string) {
    // A plain template inserts the query unchanged, with its `&` and `=`. The caller must have
    // encoded the values already.
    return this.apiCursor('GET', `bff-proxy/orders/history/list?${query}`);
  }

  /** `query` also names the shop. */
  orderHistoryWithId(query: string) {
    // The request is the same as for all shops. Only the caller's text limits it to one, and
    // nothing here checks that it does.
    return this.orderHistory(query);
  }

  orderHistoryStatistic(range: DateRange) {
    return this.api('GET', 'bff-proxy/orders/history/statistics', {date: days(range)});
  }

  orderHistoryStatisticWithId(range: DateRange, businessId: Id) {
    return this.api('GET', 'bff-proxy/orders/history/statistics', {businessId, date: days(range)});
  }

  // Orders of cloud kitchens

  orderCK(orderStatus: string) {
    return this.apiCursor('GET', 'bff-proxy/cloud-kitchen/orders', {orderStatus});
  }

  orderCKRestaurant(orderStatus: string, businessId: Id) {
    return this.apiCursor('GET', 'bff-proxy/cloud-kitchen/orders', {orderStatus, businessId});
  }

  orderCKById(orderId: Id) {
    return this.api('GET', path`bff-proxy/cloud-kitchen/orders/${orderId}`);
  }

  orderCKCount() {
    return this.api('GET', 'bff-proxy/cloud-kitchen/orders/count');
  }

  orderCKCountWithId(businessId: Id) {
    return this.api('GET', 'bff-proxy/cloud-kitchen/orders/count', {businessId});
  }

  updateOrderCKRead(orderId: Id) {
    // "readed" is part of the address, so changing the spelling would call another path.
    return this.api('POST', path`bff-proxy/cloud-kitchen/orders/${orderId}/readed`);
  }

  updateOrderCKCancelledRead(orderId: Id) {
    return this.api('POST', path`bff-proxy/cloud-kitchen/orders/${orderId}/read-cancelled`);
  }

  forceFinishOrderCK(orderId: Id) {
    return this.api('POST', path`bff-proxy/cloud-kitchen/orders/${orderId}/force-finish`);
  }

  /** `query`: the text of the query, which names `date` twice. */
  orderCKHistory(query: string) {
    return this.apiCursor('GET', `bff-proxy/cloud-kitchen/orders/history/list?${query}`);
  }

  /** `query` also names the shop. */
  orderCKHistoryWithId(query: string) {
    return this.orderCKHistory(query);
  }

  orderCKHistoryStatistic(range: DateRange) {
    // Goes through `apiCursor`, so the result is a `Page` and the response must be an object.
    // `orderHistoryStatistic` returns what `api` gives.
    return this.apiCursor('GET', 'bff-proxy/cloud-kitchen/orders/history/statistics', {date: days(range)});
  }

  orderCKHistoryStatisticWithId(range: DateRange, businessId: Id) {
    return this.apiCursor('GET', 'bff-proxy/cloud-kitchen/orders/history/statistics', {
      businessId,
      date: days(range),
    });
  }

  // Promotions

  setPromotionOutOfStock(businessId: Id, promotionId: Id, body: object) {
    // This path says "business", like that of `getOMXService`, while many others say "businesses".
    // Keep the difference when copying a path.
    return this.api('PUT', path`bff-proxy/business/${businessId}/promotion/${promotionId}/status`, body);
  }

  // Businesses

  saveRestaurant(business: {id: Id}) {
    // The id is used twice: in the path, and in the body, since the whole object is sent with
    // whatever fields it has.
    return this.api('PUT', path`bff-proxy/businesses/${business.id}`, business);
  }

  chainSettings(businessId: Id) {
    return this.api('GET', path`bff-proxy/businesses/${businessId}/settings`);
  }

  setChainSettings(businessId: Id, body: object) {
    return this.api('PUT', path`bff-proxy/businesses/${businessId}/settings`, body);
  }

  removeForceStatus(businessId: Id) {
    return this.api('DELETE', path`bff-proxy/businesses/${businessId}/remove-delivery-status`);
  }

  getBillingInfo(businessId: Id) {
    return this.api('GET', path`bff-proxy/businesses/${businessId}/billing-info`);
  }

  approveMenu(businessId: Id, body: object) {
    return this.api('PUT', path`bff-proxy/businesses/${businessId}/menu-approved`, body);
  }

  updateOnboardingStatus(businessId: Id, body: object) {
    return this.api('PUT', path`bff-proxy/businesses/${businessId}/onboarding-status`, body);
  }

  getOnboardingChecklist(businessId: Id) {
    return this.api('GET', path`businesses/${businessId}/checklist`);
  }

  shareTemplates(businessId: Id) {
    return this.api('GET', path`bff-proxy/businesses/${businessId}/share-templates`);
  }

  share(id: Id) {
    return this.api('GET', path`bff-proxy/promote/${id}`);
  }

  getBanner(businessId: Id) {
    return this.api('GET', path`bff-proxy/businesses/${businessId}/banners`);
  }

  getOMXService(businessId: Id) {
    return this.api('GET', path`bff-proxy/business/${businessId}/services`);
  }

  setOMXService(businessId: Id, body: object) {
    return this.api('PUT', path`bff-proxy/business/${businessId}/services`, body);
  }

  getNotificationSound(businessId: Id) {
    // Returns the whole answer about the services; no field is picked out for the sound.
    return this.getOMXService(businessId);
  }

  setNotificationSound(businessId: Id, body: object) {
    // Writes to the same address as `setOMXService`, so a change to that method changes this one,
    // too.
    return this.setOMXService(businessId, body);
  }

  getPosSubscriptionStatus(businessId: Id) {
    return this.api('GET', 'bff-proxy/pos/subscription/registration-status', {businessId});
  }

  getPosSubscriptionRegistration(businessId: Id) {
    return this.api('GET', 'bff-proxy/pos/subscription/registrations', {businessId}, false);
  }

  getAdsCredit(businessId: Id) {
    return this.api('GET', path`bff-proxy/ad-manager/${businessId}/daily-credit`);
  }

  getAddress(params: Query) {
    return this.api('GET', 'bff-proxy/regions/address', params);
  }

  getInsightAlert(businessId: Id, screenName: string) {
    return this.api('GET', 'bff-proxy/insight-alert/popup', {businessId, screenName});
  }

  commentReviewWithId(reviewId: Id, businessId: Id, description: string) {
    // The body is taken by the text, so the shop goes into the path as a query.
    return this.api('POST', path`bff-proxy/reviews/${reviewId}?businessId=${businessId}`, {description});
  }

  // Announcements

  getAnnouncements(businessId: Id, params: Query) {
    // The caller's parameters are sent again with each later page.
    return this.apiCursor('GET', path`bff-proxy/businesses/${businessId}/inbox`, params);
  }

  getUnreadAnnouncement(businessId: Id) {
    return this.api('GET', path`bff-proxy/businesses/${businessId}/inbox/count`);
  }

  getAnnouncementCategory(businessId: Id) {
    return this.api('GET', path`bff-proxy/businesses/${businessId}/inbox/categories`);
  }

  setAnnouncementMarkAsRead(businessId: Id, announcementId: Id) {
    return this.api('POST', path`bff-proxy/businesses/${businessId}/inbox/${announcementId}/read`);
  }

  getPopupAnnouncement(businessId: Id) {
    return this.api('GET', path`bff-proxy/businesses/${businessId}/popup`);
  }

  // Reports

  getReport(body: object) {
    // A POST, so the parameters travel as a body and not in the address.
    return this.api('POST', 'bff-proxy/report', body);
  }

  getReportWithId(businessId: Id, body: object) {
    return this.api('POST', path`bff-proxy/report/${businessId}`, body);
  }

  sendReport(body: object) {
    return this.api('POST', 'bff-proxy/report/summary/send', body, false);
  }

  getGPSummayReport(id: Id) {
    return this.api('GET', path`bff-proxy/report/gp/summary/${id}`);
  }
}
