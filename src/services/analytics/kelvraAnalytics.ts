import {appEnvironment, isSandbox, userAgent} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {settings} from '@/base/settings';
import type {TrackingEvent} from '@/base/tracking';
import {wait} from '@/base/wait';
import {analytics} from '@/device/analytics';
import {facts} from '@/device/facts';
import {storage} from '@/device/storage';

type Consent = {key: string; accepted: boolean; id: number};
type ConsentValues = {behavior: number; promotional: number; personalization: number};

const trackingIds = {prod: 'dpq', beta: 'dpqbeta', dev: 'dpqdev'};

/** The platform's own analytics of this app. Each event is sent at once, without a retry. */
export class KelvraAnalytics {
  // Three ids, with the names that they have in each event.
  /** The tracker, one for each environment. */
  private readonly tid = trackingIds[appEnvironment];
  /** This run of the app. */
  private readonly sid = crypto.randomUUID();
  /** This installation of the app. */
  private cid?: string;
  private userId?: string;
  private restaurantId: string | number | null = null;
  private consents: Consent[] = [];

  setUserId(userId: string) {
    this.userId = userId;
  }

  /** Sets the id of this installation, which an earlier start of the app has stored. */
  setCliendId(clientId: string) {
    this.cid = clientId;
  }

  setConsents(consents: Consent[]) {
    this.consents = consents;
  }

  setRestaurantId(restaurantId: string | number | null) {
    this.restaurantId = restaurantId;
  }

  // `TrackingEvent` explains the fields of an event. Each new screen sends two events, a page view and a screen view.

  trackPageView(screen: string) {
    this.track({ec: 'pageview', ea: 'pageview', ev: screen});
  }

  trackScreenView(screen: string) {
    this.track({ec: 'action', ea: 'openscreen', cd: screen, ev: screen});
  }

  trackScreenEvent(route: string, event: string) {
    this.track({ec: 'action', ea: 'click', cd: route, ev: event});
  }

  customTrackEvent(event: TrackingEvent) {
    this.track(event);
  }

  /** Reports all consents as given, whatever the user has chosen. */
  trackAppStart() {
    const all = {behavior: 1, promotional: 1, personalization: 1};
    fireAndForget(this.post(this.buildData({ec: 'app', ea: 'start'}), all));
  }

  private track(event: TrackingEvent) {
    const data = this.buildData(event);
    this.post(data, this.consentValues()).catch((error: Error) =>
      analytics.logEvent('kelvraAnalyticsFailed', {...data, error: error.message}),
    );
  }

  /** Returns the id of this installation. Creates and stores the id if there is none yet. */
  private getCliendId() {
    if (!this.cid) {
      this.cid = crypto.randomUUID();
      fireAndForget(storage.setItem('client_id', this.cid));
    }
    return this.cid;
  }

  private consentValues(): ConsentValues {
    const acceptedId = (key: string) => this.consents.find(consent => consent.key === key && consent.accepted)?.id ?? 0;
    return {
      behavior: acceptedId('omx-behavior-consent'),
      promotional: acceptedId('omx-promotional-consent'),
      personalization: acceptedId('omx-personalization-consent'),
    };
  }

  private buildData(event: TrackingEvent) {
    const context = {...event.c, ...(this.restaurantId !== null && {restaurantId: this.restaurantId})};
    return {
      ...event,
      c: Object.keys(context).length ? JSON.stringify(context) : event.c,
      uid: this.userId,
      tid: this.tid,
      cid: this.getCliendId(),
      sid: this.sid,
    };
  }

  private async post(data: object, {behavior, promotional, personalization}: ConsentValues) {
    // In a browser, a new screen would otherwise only appear after this request is sent.
    await wait(0);
    const collector = settings.analyticsCollector[isSandbox ? 'dev' : 'prod'];
    const consents = `c_behavior=${behavior}&c_promo=${promotional}&c_personalize=${personalization}`;
    const response = await fetch(`${collector}?v=1&${consents}`, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/json',
        'User-Agent': `${userAgent.value} DPQApp/${facts.appVersion}`,
        Referer: 'DPQApp',
      },
      body: JSON.stringify(data),
    });
    if (!response.ok) throw new Error(`The collector answered ${response.status}`);
  }
}

export const kelvraAnalytics = new KelvraAnalytics();
