import {developmentBackend} from '@/device/developmentBackend';

const flagProxy = process.env.EXPO_PUBLIC_FLAG_PROXY_PROD || `${developmentBackend}proxy`;

/**
 * Addresses and keys from environment variables, set when the app is built. The defaults work with the backend of `npm
 * start`. `app.config.ts` lists the variables that a production build needs. Write each `process.env.EXPO_PUBLIC_…` in
 * full, since Expo replaces this text by the value.
 *
 * `src/device` can't import this file, and reads `EXPO_PUBLIC_BACKEND` (the backend of `npm start`),
 * `EXPO_PUBLIC_REMOTE_CONFIG` and `EXPO_PUBLIC_PUSH` (services for browsers) by itself.
 */
export const settings = {
  /** Base addresses of the gateway, each ending in "/". */
  gateway: {
    beta: process.env.EXPO_PUBLIC_GATEWAY_BETA || developmentBackend,
    dev: process.env.EXPO_PUBLIC_GATEWAY_DEV || developmentBackend,
    prod: process.env.EXPO_PUBLIC_GATEWAY_PROD || developmentBackend,
  },
  /** Domains such as "platform.example". They tell whether a gateway is for production or development. */
  domain: {
    production: process.env.EXPO_PUBLIC_DOMAIN_PRODUCTION || '',
    development: process.env.EXPO_PUBLIC_DOMAIN_DEVELOPMENT || '',
  },
  /** The platform's web sites as JSON: {"help": "https://help.example"}. `config/sites.ts` has the names. */
  sites: process.env.EXPO_PUBLIC_SITES || '',
  /** The MQTT broker for orders. Used if the gateway's configuration is missing. */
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
  /** Account of the attribution service, for sandbox builds and if the gateway's configuration has no key. */
  attribution: {
    key: process.env.EXPO_PUBLIC_ATTRIBUTION_KEY || '',
    iosAppId: process.env.EXPO_PUBLIC_IOS_APP_ID || '',
  },
  captchaSiteKey: process.env.EXPO_PUBLIC_CAPTCHA_SITE_KEY || '',
  /** The feature-flag server. */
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
  /** For errors that the app reports itself. */
  errorReportingDsn: process.env.EXPO_PUBLIC_ERROR_REPORTING_DSN || '',
  /** For reports by users, if the gateway doesn't accept them. */
  errorLogDsn: process.env.EXPO_PUBLIC_ERROR_LOG_DSN || '',
  /** The platform's own analytics service. */
  analyticsCollector: {
    dev: process.env.EXPO_PUBLIC_ANALYTICS_DEV || `${developmentBackend}scribe`,
    prod: process.env.EXPO_PUBLIC_ANALYTICS_PROD || `${developmentBackend}scribe`,
  },
  /** Pages in the app stores. `ios`: of this app. */
  storePages: {
    ios: process.env.EXPO_PUBLIC_STORE_PAGE_IOS || '',
    /** The app store on terminals: "market://…", without the path of an app. */
    terminal: process.env.EXPO_PUBLIC_STORE_PAGE_TERMINAL || '',
    deliveryAppAndroid: process.env.EXPO_PUBLIC_STORE_PAGE_DELIVERY_ANDROID || '',
    deliveryAppIos: process.env.EXPO_PUBLIC_STORE_PAGE_DELIVERY_IOS || '',
    managerAppAndroid: process.env.EXPO_PUBLIC_STORE_PAGE_MANAGER_ANDROID || '',
    managerAppIos: process.env.EXPO_PUBLIC_STORE_PAGE_MANAGER_IOS || '',
  },
  /** App identifiers, separated by commas, of builds with the colours of the platform's other brands. */
  themes: {
    guide: process.env.EXPO_PUBLIC_THEME_GUIDE_APPS || '',
    pointOfSale: process.env.EXPO_PUBLIC_THEME_POS_APPS || '',
  },
  /** Used if the gateway's configuration is missing. */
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
  /** For the search for places. */
  mapsService: process.env.EXPO_PUBLIC_MAPS_SERVICE || `${developmentBackend}maps/`,
  /** Address of a shop's page on the social network, without the shop's name. */
  facebookPagePrefix: process.env.EXPO_PUBLIC_FACEBOOK_PAGE_PREFIX || 'https://www.facebook.com/',
  /** SHA-1 of the certificate that signs debug builds, for requests to the map service. */
  mapDebugCertificate: process.env.EXPO_PUBLIC_MAP_DEBUG_CERTIFICATE || '',
  /** "true" in builds for end-to-end tests. */
  testing: process.env.EXPO_PUBLIC_TESTING || '',
};
