import type {Query} from '@/base/url';
import {appendFile} from '@/device/formFile';
import type {LocalFile} from '@/device/formFile/types';
import {formatDate} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';

import {path} from './path';
import {type OnProgress, RestClient} from './rest';

type Id = number | string;
type DateRange = {startDate: Date | number | string; endDate: Date | number | string};

type EditedOrder = {
  items: {name: string; quantity: number; memo?: string | null; menuItemGid?: string | null}[];
  structuredOrderItems?: unknown;
  additionalItems: {name: string; price: number}[];
  promotionItems?: unknown;
};

const isoDay = (date: DateRange['startDate']) => formatDate(date, 'YYYY/MM/DD', Locale.EN);
const days = ({startDate, endDate}: DateRange) => [isoDay(startDate), isoDay(endDate)];

/**
 * The gateway's REST interface, one method a path. Each gives the body of the answer as the server sent it: check
 * the fields that you rely on. With a closing `false` the callers show failures themselves, without the error popup.
 */
export class API extends RestClient {
  // Session

  login(email: string, password: string, recaptchaToken: string) {
    return this.api('POST', 'auth/login', {email, password, recaptchaToken}, false);
  }

  /** Has a one-time code sent to the phone. */
  loginWithPhone(phoneNumber: string) {
    return this.api('POST', 'auth/request-login-otp', {phoneNumber}, false);
  }

  loginWithOTP(phoneNumber: string, otp: string) {
    return this.api('POST', 'auth/login-by-phone', {phoneNumber, otp}, false);
  }

  refreshToken(body: {refreshToken: string}) {
    return this.api('POST', 'auth/refresh-token', body, false);
  }

  /** Is answered though nobody is signed in any more by then. */
  logout(body: {refreshToken?: string; firebaseToken: string | null}) {
    return this.send('POST', 'auth/logout', body);
  }

  /** Has a reset mail sent. The answer says `success`, and in `message` why not. */
  resetPassword(email: string) {
    return this.api('POST', 'user/reset-password', {email, appType: 'DPQ'}, false);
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
    return this.api('POST', path`bff-proxy/user-deletion/request-otp?locale=${i18n.locale}`, body);
  }

  qxrLoginAnotherDevice(code: string) {
    return this.api('POST', 'bff-proxy/user-code-verification/verify', {code});
  }

  // Configuration, notifications, consents

  config(showError = true) {
    return this.api('GET', 'omx/config', undefined, showError);
  }

  acknowledgeNotification(body: {data: {key: string; value: unknown}[]}) {
    return this.api('POST', 'acknowledge-notification', body, false);
  }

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

  /** The answer is the new photo's record, with its `id`. */
  uploadImage(form: FormData, onProgress?: OnProgress) {
    return this.fetchImage(form, onProgress, 'photos');
  }

  async imageUpload(
    type: string,
    file: LocalFile,
    businessId: Id,
    onProgress?: OnProgress,
    requestAestheticScore = false,
  ) {
    const form = new FormData();
    form.append('type', type);
    await appendFile(form, 'file', file);
    form.append('requestAestheticScore', String(requestAestheticScore));
    return this.fetchImage(form, onProgress, path`bff-proxy/photo?businessId=${businessId}`);
  }

  bindStorePhotoRoamly(form: FormData) {
    return this.api('POST', 'dpq/businesses/square-photo/bind-relation', form);
  }

  getDefaultPhotoMenuMart(q: string) {
    return this.apiCursor('GET', 'bff-proxy/photos/defaults', {q, size: 20});
  }

  // Orders

  order(orderStatus: string) {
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

  /** `test`: whether the user tries out editing on test orders. The answer says `editable`. */
  getOrderEditable(orderId: Id, test: boolean) {
    return this.api('GET', path`orders/${orderId}/editable`, {test});
  }

  saveOrder(orderId: Id, {items, structuredOrderItems, additionalItems, promotionItems}: EditedOrder) {
    const body = {
      items: items.map(({name, quantity, memo, menuItemGid}) => ({name, quantity, memo, menuItemGid})),
      structuredOrderItems,
      additionalItems: additionalItems.map(({name, price}) => ({name, price})),
      promotionItems,
    };
    return this.api('POST', path`bff-proxy/orders/${orderId}`, body, false);
  }

  /** The answer is the updated order. */
  updateOrderStatus(orderId: Id, body: {status: string; [detail: string]: unknown}) {
    return this.api('POST', path`bff-proxy/orders/${orderId}/status`, body);
  }

  updateOrderCancelledRead(orderId: Id) {
    return this.api('POST', path`bff-proxy/orders/${orderId}/read-cancelled`);
  }

  getOrderCancelDescription(orderId: Id) {
    return this.api('GET', path`bff-proxy/orders/${orderId}/compensation`, undefined, false);
  }

  testOrder() {
    return this.api('POST', 'bff-proxy/orders/test-order', undefined, false);
  }

  testOrderWithId(businessId: Id) {
    return this.api('POST', path`bff-proxy/orders/test-order?businessId=${businessId}`, undefined, false);
  }

  /** `query`: the text of the query, which names `date` twice. */
  orderHistory(query: string) {
    return this.apiCursor('GET', `bff-proxy/orders/history/list?${query}`);
  }

  orderHistoryWithId(query: string) {
    return this.apiCursor('GET', `bff-proxy/orders/history/list?${query}`);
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

  /** The answer is the updated order. */
  updateOrderCKStatus(orderId: Id, body: {status: string; [detail: string]: unknown}) {
    return this.api('POST', path`bff-proxy/cloud-kitchen/orders/${orderId}/status`, body);
  }

  updateOrderCKRead(orderId: Id) {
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

  orderCKHistoryWithId(query: string) {
    return this.apiCursor('GET', `bff-proxy/cloud-kitchen/orders/history/list?${query}`);
  }

  orderCKHistoryStatistic(range: DateRange) {
    return this.apiCursor('GET', 'bff-proxy/cloud-kitchen/orders/history/statistics', {date: days(range)});
  }

  orderCKHistoryStatisticWithId(range: DateRange, businessId: Id) {
    return this.apiCursor('GET', 'bff-proxy/cloud-kitchen/orders/history/statistics', {
      businessId,
      date: days(range),
    });
  }

  // Promotions

  getPromotion(restaurantId: Id, active: boolean) {
    return this.api('GET', path`restaurants/${restaurantId}/promotions`, {active});
  }

  createOfflinePromotion(restaurantId: Id, body: object) {
    return this.api('POST', path`restaurants/${restaurantId}/offline-promotions`, body);
  }

  updateOfflinePromotion(restaurantId: Id, promotionId: Id, body: {active: boolean}) {
    return this.api('PATCH', path`restaurants/${restaurantId}/offline-promotions/${promotionId}`, body);
  }

  deleteOfflinePromotion(restaurantId: Id, promotionId: Id) {
    return this.api('DELETE', path`restaurants/${restaurantId}/offline-promotions/${promotionId}`);
  }

  createCRMPromotion(restaurantId: Id, body: object) {
    return this.api('POST', path`restaurants/${restaurantId}/crm/redeemable-items`, body);
  }

  updateCRMPromotion(restaurantId: Id, itemId: Id, body: {active: boolean}) {
    return this.api('PATCH', path`restaurants/${restaurantId}/crm/redeemable-items/${itemId}`, body);
  }

  deleteCRMPromotion(restaurantId: Id, itemId: Id) {
    return this.api('DELETE', path`restaurants/${restaurantId}/crm/redeemable-items/${itemId}`);
  }

  getSMPPromotion(restaurantId: Id, status: string | undefined, subtype: 'ITEM_DISCOUNT' | 'MENU_BUNDLE') {
    return this.api('GET', path`restaurants/${restaurantId}/self-menu-promotions`, {status, subtype});
  }

  createSMPPromotion(restaurantId: Id, body: object) {
    return this.api('POST', path`restaurants/${restaurantId}/self-menu-promotions`, body);
  }

  updateSMPPromotion(restaurantId: Id, promotionId: Id, body: object) {
    return this.api('PATCH', path`restaurants/${restaurantId}/self-menu-promotions/${promotionId}`, body, false);
  }

  deleteSMPPromotion(restaurantId: Id, promotionId: Id) {
    return this.api('DELETE', path`restaurants/${restaurantId}/self-menu-promotions/${promotionId}`);
  }

  setPromotionOutOfStock(businessId: Id, promotionId: Id, body: object) {
    return this.api('PUT', path`bff-proxy/business/${businessId}/promotion/${promotionId}/status`, body);
  }

  // Businesses

  saveRestaurant(business: {id: Id}) {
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
    return this.api('GET', path`bff-proxy/business/${businessId}/services`);
  }

  setNotificationSound(businessId: Id, body: object) {
    return this.api('PUT', path`bff-proxy/business/${businessId}/services`, body);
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
    return this.api('POST', path`bff-proxy/reviews/${reviewId}?businessId=${businessId}`, {description});
  }

  // Announcements

  getAnnouncements(businessId: Id, params: Query) {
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

/** The one client of the app. Operations get it from the store. */
export const api = new API();
