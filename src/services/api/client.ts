import {getStore} from '@/store/current';

import {type Id, path} from './path';
import type {OnProgress} from './rest';
import type {Session} from './state/apiToken';
import {UnusedPaths} from './unusedPaths';

/**
 * The REST interface of the gateway, one method for each path. The responses are `unknown`: check the fields that you
 * need. With a `false` at the end of `this.api(…)`, no error popup appears, and the caller shows a failure.
 * `UnusedPaths` has the paths that the app doesn't use.
 */
export class API extends UnusedPaths {
  // Session

  login(email: string, password: string, recaptchaToken: string) {
    return this.api('POST', 'auth/login', {email, password, recaptchaToken}, false);
  }

  /** The server sends a one-time code to the phone. */
  loginWithPhone(phoneNumber: string) {
    return this.api('POST', 'auth/request-login-otp', {phoneNumber}, false);
  }

  loginWithOTP(phoneNumber: string, otp: string) {
    return this.api('POST', 'auth/login-by-phone', {phoneNumber, otp}, false);
  }

  refreshToken(body: {refreshToken: string}) {
    return this.api('POST', 'auth/refresh-token', body, false);
  }

  /**
   * Ends a session on the server, by default the present one. Uses `sendAs`, since `api` fails if the user is signed
   * out before the response comes.
   */
  logout(
    body: {refreshToken?: string; firebaseToken: string | null},
    session: Session = getStore().getState().apiToken,
  ) {
    return this.sendAs(session, 'POST', 'auth/logout', body, false);
  }

  /** The server sends a mail for a new password. Returns `success` and, if it is false, the reason in `message`. */
  resetPassword(email: string) {
    return this.api('POST', 'user/reset-password', {email, appType: 'DPQ'}, false);
  }

  // Configuration, notifications

  config(showError = false) {
    return this.api('GET', 'omx/config', undefined, showError);
  }

  acknowledgeNotification(body: {data: {key: string; value: unknown}[]}) {
    return this.api('POST', 'acknowledge-notification', body, false);
  }

  // Photos

  /** Returns the record of the new photo, with its `id`. */
  uploadImage(form: FormData, onProgress?: OnProgress) {
    return this.fetchImage(form, onProgress, 'photos');
  }

  bindStorePhotoRoamly(form: FormData) {
    return this.api('POST', 'dpq/businesses/square-photo/bind-relation', form);
  }

  // Orders

  /** Returns `editable`. `test`: whether the account is in test mode. */
  getOrderEditable(orderId: Id, test: boolean) {
    return this.api('GET', path`orders/${orderId}/editable`, {test}, false);
  }

  /** Returns the updated order. */
  updateOrderStatus(orderId: Id, body: {status: string; [detail: string]: unknown}) {
    return this.api('POST', path`bff-proxy/orders/${orderId}/status`, body);
  }

  /** Like `updateOrderStatus`, for an order of a cloud kitchen. */
  updateOrderCKStatus(orderId: Id, body: {status: string; [detail: string]: unknown}) {
    return this.api('POST', path`bff-proxy/cloud-kitchen/orders/${orderId}/status`, body);
  }

  // Promotions

  getPromotion(restaurantId: Id, active: boolean) {
    return this.api('GET', path`restaurants/${restaurantId}/promotions`, {active}, false);
  }

  createOfflinePromotion(restaurantId: Id, body: object) {
    return this.api('POST', path`restaurants/${restaurantId}/offline-promotions`, body);
  }

  updateOfflinePromotion(restaurantId: Id, promotionId: Id, body: {active: boolean}) {
    return this.api('PATCH', path`restaurants/${restaurantId}/offline-promotions/${promotionId}`, body);
  }

  deleteOfflinePromotion(restaurantId: Id, promotionId: Id) {
    return this.api('DELETE', path`restaurants/${restaurantId}/offline-promotions/${promotionId}`, undefined, false);
  }

  createCRMPromotion(restaurantId: Id, body: object) {
    return this.api('POST', path`restaurants/${restaurantId}/crm/redeemable-items`, body);
  }

  updateCRMPromotion(restaurantId: Id, itemId: Id, body: {active: boolean}) {
    return this.api('PATCH', path`restaurants/${restaurantId}/crm/redeemable-items/${itemId}`, body);
  }

  deleteCRMPromotion(restaurantId: Id, itemId: Id) {
    return this.api('DELETE', path`restaurants/${restaurantId}/crm/redeemable-items/${itemId}`, undefined, false);
  }

  getSMPPromotion(restaurantId: Id, status: string | undefined, subtype: 'ITEM_DISCOUNT' | 'MENU_BUNDLE') {
    return this.api('GET', path`restaurants/${restaurantId}/self-menu-promotions`, {status, subtype}, false);
  }

  createSMPPromotion(restaurantId: Id, body: object) {
    return this.api('POST', path`restaurants/${restaurantId}/self-menu-promotions`, body, false);
  }

  updateSMPPromotion(restaurantId: Id, promotionId: Id, body: object) {
    return this.api('PATCH', path`restaurants/${restaurantId}/self-menu-promotions/${promotionId}`, body, false);
  }

  deleteSMPPromotion(restaurantId: Id, promotionId: Id) {
    return this.api('DELETE', path`restaurants/${restaurantId}/self-menu-promotions/${promotionId}`, undefined, false);
  }
}

/** Operations also get this instance, as third argument: `async (dispatch, getState, {api}) => …`. */
export const api = new API();
