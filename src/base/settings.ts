import {developmentBackend} from '@/device/developmentBackend';

const flagProxy = process.env.EXPO_PUBLIC_FLAG_PROXY_PROD || `${developmentBackend}proxy`;

/**
 * What a deployment sets when it builds the app. Everything works with the defaults against the backend of
 * `npm start`; keys are empty until a deployment brings its own. Expo replaces each `process.env.EXPO_PUBLIC_…`
 * by its value at build time, so each must stand here in full. Those that a production build can't do without are also
 * in `app.config.ts`.
 *
 * Three more stand in `src/device`, which can't read this file: `EXPO_PUBLIC_BACKEND` is the address of `npm start`'s
 * backend, `EXPO_PUBLIC_REMOTE_CONFIG` and `EXPO_PUBLIC_PUSH` are where browsers get remote values and push messages.
 */
export const settings = {
  /** Base addresses of the gateway, each ending in "/". */
  gateway: {
    beta: process.env.EXPO_PUBLIC_GATEWAY_BETA || developmentBackend,
    dev: process.env.EXPO_PUBLIC_GATEWAY_DEV || developmentBackend,
    prod: process.env.EXPO_PUBLIC_GATEWAY_PROD || developmentBackend,
  },
  /**
   * The platform's domains, by which a gateway's address tells its environment: "platform.example" for
   * "https://api.platform.example/".
   */
  domain: {
    production: process.env.EXPO_PUBLIC_DOMAIN_PRODUCTION || '',
    development: process.env.EXPO_PUBLIC_DOMAIN_DEVELOPMENT || '',
  },
  /** The web sites around the gateway: JSON of addresses without a closing "/", by the names in `config/sites.ts`. */
  sites: process.env.EXPO_PUBLIC_SITES || '',
  /** The order broker of each build kind, for when the gateway names none. A production build never falls back to beta. */
  broker: {
    beta: {
      server: process.env.EXPO_PUBLIC_BROKER_BETA || '',
      baseTopic: process.env.EXPO_PUBLIC_BROKER_TOPIC_BETA || '',
    },
    dev: {
      server: process.env.EXPO_PUBLIC_BROKER_DEV || '',
      baseTopic: process.env.EXPO_PUBLIC_BROKER_TOPIC_DEV || '',
    },
    prod: {
      server: process.env.EXPO_PUBLIC_BROKER_PROD || '',
      baseTopic: process.env.EXPO_PUBLIC_BROKER_TOPIC_PROD || '',
    },
  },
  /** The attribution service: what sandbox builds use, and others when the gateway names no key. */
  attribution: {
    key: process.env.EXPO_PUBLIC_ATTRIBUTION_KEY || '',
    iosAppId: process.env.EXPO_PUBLIC_IOS_APP_ID || '',
  },
  /** The captcha of the login. */
  captchaSiteKey: process.env.EXPO_PUBLIC_CAPTCHA_SITE_KEY || '',
  /** The feature-flag proxies and their front-end keys. */
  flags: {
    proxy: {
      beta: process.env.EXPO_PUBLIC_FLAG_PROXY_BETA || flagProxy,
      dev: process.env.EXPO_PUBLIC_FLAG_PROXY_DEV || flagProxy,
      prod: flagProxy,
    },
    clientKey: {
      beta: process.env.EXPO_PUBLIC_FLAG_KEY_BETA || '',
      dev: process.env.EXPO_PUBLIC_FLAG_KEY_DEV || '',
      prod: process.env.EXPO_PUBLIC_FLAG_KEY_PROD || '',
    },
  },
  /** Project of the error-reporting service that takes the app's own errors. */
  errorReportingDsn: process.env.EXPO_PUBLIC_ERROR_REPORTING_DSN || '',
  /** Project of the error-reporting service that takes users' error reports when the gateway doesn't. */
  errorLogDsn: process.env.EXPO_PUBLIC_ERROR_LOG_DSN || '',
  /** Where the platform's own analytics are posted to. */
  analyticsCollector: {
    dev: process.env.EXPO_PUBLIC_ANALYTICS_DEV || `${developmentBackend}scribe`,
    prod: process.env.EXPO_PUBLIC_ANALYTICS_PROD || `${developmentBackend}scribe`,
  },
  /** Pages in the app stores: of this app on iOS (Android's follows from its id), and of the platform's other apps. */
  storePages: {
    ios: process.env.EXPO_PUBLIC_STORE_PAGE_IOS || '',
    /** The app market of terminals with a built-in printer: "market://…", without the path of an app. */
    terminal: process.env.EXPO_PUBLIC_STORE_PAGE_TERMINAL || '',
    deliveryAppAndroid: process.env.EXPO_PUBLIC_STORE_PAGE_DELIVERY_ANDROID || '',
    deliveryAppIos: process.env.EXPO_PUBLIC_STORE_PAGE_DELIVERY_IOS || '',
    managerAppAndroid: process.env.EXPO_PUBLIC_STORE_PAGE_MANAGER_ANDROID || '',
    managerAppIos: process.env.EXPO_PUBLIC_STORE_PAGE_MANAGER_IOS || '',
  },
  /** App identifiers, separated by commas, whose builds take the colours of the platform's other two brands. */
  themes: {
    guide: process.env.EXPO_PUBLIC_THEME_GUIDE_APPS || '',
    pointOfSale: process.env.EXPO_PUBLIC_THEME_POS_APPS || '',
  },
  /** The support chat and phone, used while the server's configuration names none. */
  support: {
    preChatUrl: process.env.EXPO_PUBLIC_SUPPORT_PRE_CHAT || '',
    postChatUrl: process.env.EXPO_PUBLIC_SUPPORT_POST_CHAT || '',
    orgId: process.env.EXPO_PUBLIC_SUPPORT_ORG_ID || '',
    buttonId: process.env.EXPO_PUBLIC_SUPPORT_BUTTON_ID || '',
    deploymentId: process.env.EXPO_PUBLIC_SUPPORT_DEPLOYMENT_ID || '',
    liveAgentPod: process.env.EXPO_PUBLIC_SUPPORT_AGENT_HOST || '',
    phoneNumber: process.env.EXPO_PUBLIC_SUPPORT_PHONE || '',
    email: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || '',
  },
  /** The maps' web services, under which the place search lies. */
  mapsService: process.env.EXPO_PUBLIC_MAPS_SERVICE || `${developmentBackend}maps/`,
  /** What a shop's page on the social network begins with, up to its name. */
  facebookPagePrefix: process.env.EXPO_PUBLIC_FACEBOOK_PAGE_PREFIX || 'https://www.facebook.com/',
  /** SHA-1 of the debug build's signing certificate, by which the place search knows the app. */
  mapDebugCertificate: process.env.EXPO_PUBLIC_MAP_DEBUG_CERTIFICATE || '',
  /** "true" marks a build for end-to-end tests. */
  testing: process.env.EXPO_PUBLIC_TESTING || '',
};
