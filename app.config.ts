import {loadProjectEnv} from '@expo/env';
import type {ExpoConfig} from 'expo/config';

import font from './assets/font.json';

// `expo export` evaluates this file before it loads `.env.local`, so load the settings here.
loadProjectEnv(__dirname, {mode: process.env.NODE_ENV || 'production', silent: true});

type Kind = 'production' | 'beta' | 'sandbox';

// "beta" or "sandbox" in the id makes the running app switch on its developer tools.
const kinds: Record<Kind, {name: string; id: string}> = {
  production: {name: 'OMX', id: 'app.dpq.merchant'},
  beta: {name: 'OMX Beta', id: 'app.dpq.merchant.beta'},
  sandbox: {name: 'OMX Sandbox', id: 'app.dpq.merchant.sandbox'},
};

const kind = process.env.APP_KIND || 'sandbox';
if (!(kind in kinds)) throw new Error(`APP_KIND must be one of ${Object.keys(kinds).join(', ')}, not "${kind}"`);
const {name, id} = kinds[kind as Kind];

// The settings of a production build. Without a gateway, for example, the app would send its requests to the user's own
// device. This file can't know for which platform it is evaluated, so each build needs all settings.
const platformsBySetting = {
  APP_BUILD: 'Android and iOS',
  GOOGLE_SERVICES_ANDROID: 'Android',
  GOOGLE_SERVICES_IOS: 'iOS',
  EXPO_PUBLIC_STORE_PAGE_IOS: 'iOS',
  EXPO_PUBLIC_REMOTE_CONFIG: 'browser',
  EXPO_PUBLIC_PUSH: 'browser',
  EXPO_PUBLIC_GATEWAY_PROD: 'everywhere',
  EXPO_PUBLIC_DOMAIN_PRODUCTION: 'everywhere',
  EXPO_PUBLIC_FLAG_PROXY_PROD: 'everywhere',
  EXPO_PUBLIC_ANALYTICS_PROD: 'everywhere',
  EXPO_PUBLIC_MAPS_SERVICE: 'everywhere',
};

function checkProductionSettings() {
  const missing = Object.entries(platformsBySetting).flatMap(([name, platforms]) =>
    process.env[name] ? [] : `${name} (${platforms})`,
  );
  if (missing.length) {
    throw new Error(`A production build also needs ${missing.join(', ')}: see docs/releases.md`);
  }
  // The app recognises the production gateway by this domain and "/". Otherwise it would use the feature flags of
  // development.
  const {EXPO_PUBLIC_GATEWAY_PROD: gateway, EXPO_PUBLIC_DOMAIN_PRODUCTION: domain} = process.env;
  if (!gateway?.includes(`${domain}/`)) {
    throw new Error(
      `EXPO_PUBLIC_GATEWAY_PROD (${gateway}) must hold EXPO_PUBLIC_DOMAIN_PRODUCTION and "/": "${domain}/"`,
    );
  }
}

if (kind === 'production') checkProductionSettings();

const fontFile = (face: keyof typeof font.faces) => `./node_modules/${font.faces[face]}`;
const faces = Object.keys(font.faces) as (keyof typeof font.faces)[];

const notificationIcon = './assets/images/notification.png';

// Web addresses on these domains open the app, such as "https://go.example/?page=order".
const linkDomains = String(process.env.APP_LINK_DOMAINS ?? '')
  .split(',')
  .map(domain => domain.trim())
  .filter(Boolean);

const mapKey = process.env.GOOGLE_MAPS_KEY_ANDROID;

const config: ExpoConfig = {
  name,
  slug: 'dpq',
  version: '11.20261222.1',
  scheme: 'dpq',
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './assets/images/icon.png',
  platforms: ['android', 'ios', 'web'],
  android: {
    package: id,
    versionCode: Number(process.env.APP_BUILD || 1),
    adaptiveIcon: {foregroundImage: './assets/images/icon-foreground.png', backgroundColor: '#F45E28'},
    googleServicesFile: process.env.GOOGLE_SERVICES_ANDROID || './plugins/placeholders/google-services.json',
    config: {googleMaps: {apiKey: mapKey}},
    permissions: [
      'ACCESS_FINE_LOCATION',
      'ACCESS_NETWORK_STATE',
      'CAMERA',
      'FOREGROUND_SERVICE',
      'FOREGROUND_SERVICE_SPECIAL_USE',
      'INTERNET',
      'POST_NOTIFICATIONS',
      'READ_MEDIA_IMAGES',
      'REQUEST_IGNORE_BATTERY_OPTIMIZATIONS',
      'VIBRATE',
      'WAKE_LOCK',
      'WRITE_EXTERNAL_STORAGE',
    ].map(permission => `android.permission.${permission}`),
    intentFilters: linkDomains.map(host => ({
      action: 'VIEW',
      autoVerify: true,
      data: {scheme: 'https', host},
      category: ['BROWSABLE', 'DEFAULT'],
    })),
    // A backup would bring the session, and the notes about printed tickets, to another device.
    allowBackup: false,
    // Some packages ask for these permissions, but the app doesn't need them.
    blockedPermissions: [
      'ACCESS_NOTIFICATION_POLICY',
      'RECORD_AUDIO',
      'SCHEDULE_EXACT_ALARM',
      'SYSTEM_ALERT_WINDOW',
    ].map(permission => `android.permission.${permission}`),
  },
  ios: {
    bundleIdentifier: id,
    buildNumber: process.env.APP_BUILD || '1',
    supportsTablet: true,
    googleServicesFile: process.env.GOOGLE_SERVICES_IOS || './plugins/placeholders/GoogleService-Info.plist',
    ...(linkDomains.length > 0 && {associatedDomains: linkDomains.map(domain => `applinks:${domain}`)}),
    // Required for push messages. Xcode replaces it by "production" when it exports a build for the store.
    entitlements: {'aps-environment': 'development'},
    infoPlist: {
      // With "audio", orders keep ringing while another app is open.
      UIBackgroundModes: ['remote-notification', 'fetch', 'audio'],
      NSCameraUsageDescription: 'Take photos of your menu and your shop, and scan codes.',
      NSPhotoLibraryUsageDescription: 'Choose photos of your menu and your shop.',
      NSPhotoLibraryAddUsageDescription: 'Save the pictures that you share.',
      NSLocationWhenInUseUsageDescription: 'Find your shop on the map.',
      NSUserTrackingUsageDescription: 'Learn through which advertisement shops come to us.',
    },
  },
  // The running app can't read the settings above, so `src/device` reads these values instead. `router` only keeps Expo
  // from logging that it takes `src/app` for the folder of Expo Router, which the app doesn't use.
  extra: {router: {root: 'src/app'}, appId: id, hasMap: Boolean(mapKey)},
  web: {bundler: 'metro', output: 'single', name, lang: 'th', favicon: './assets/images/icon.png'},
  plugins: [
    ['expo-splash-screen', {image: './assets/images/splash.png', imageWidth: 160, backgroundColor: '#FFFFFF'}],
    [
      'expo-font',
      {
        // Android names each face "<family>-<face>"; iOS reads the family from the files.
        android: {
          fonts: faces.map(face => ({
            fontFamily: `${font.family}-${face}`,
            fontDefinitions: [{path: fontFile(face), weight: 400}],
          })),
        },
        ios: {fonts: faces.map(fontFile)},
      },
    ],
    ['expo-media-library', {granularPermissions: ['photo']}],
    ['expo-camera', {microphonePermission: false, recordAudioAndroid: false}],
    [
      'expo-location',
      {locationAlwaysAndWhenInUsePermission: false, locationAlwaysPermission: false, motionUsagePermission: false},
    ],
    [
      'expo-build-properties',
      {
        ios: {
          // iOS 27 ends apps that don't support scenes.
          enableSceneSupport: true,
          // Required by the Firebase packages.
          useFrameworks: 'dynamic',
          // Neither can be dynamic: the headers of the first include React's, and the second contains a static library.
          forceStaticLinking: ['react-native-appsflyer', 'RNGoogleMobileAds'],
        },
        android: {usesCleartextTraffic: kind === 'sandbox'},
      },
    ],
    '@react-native-firebase/app',
    '@react-native-firebase/crashlytics',
    ['@react-native-firebase/messaging', {android: {notificationIcon}}],
    [
      'react-native-notify-kit',
      {
        android: {
          // The first is for the app's own notifications, the second for push messages.
          icons: ['ic_stat_notification', 'notification_icon'].map(icon => ({
            name: icon,
            path: notificationIcon,
            type: 'small',
          })),
          foregroundService: {
            types: ['specialUse'],
            specialUseSubtype: 'Keeps the connection on which a shop receives its delivery orders',
          },
        },
      },
    ],
    'react-native-appsflyer',
    [
      'react-native-google-mobile-ads',
      {
        // Without an id, the ads service ends the app. These are its public test ids.
        androidAppId: process.env.ADS_APP_ID_ANDROID || 'ca-app-pub-3940256099942544~3347511713',
        iosAppId: process.env.ADS_APP_ID_IOS || 'ca-app-pub-3940256099942544~1458002511',
      },
    ],
    ['react-native-permissions', {iosPermissions: ['Camera', 'LocationWhenInUse', 'Notifications', 'PhotoLibrary']}],
    './plugins/cameraAndPhotos.js',
    './plugins/deviceChanges.js',
    './plugins/notificationSounds.js',
    ['./plugins/otherApps.js', ['dpq', 'tungngern', 'fb', 'instagram', 'twitter', 'tel', 'mailto']],
    // Uploads source maps, which make the error reports readable. Without an account of the service, the build would
    // fail.
    ...(process.env.EXPO_PUBLIC_ERROR_REPORTING_DSN ? ['@sentry/react-native'] : []),
  ],
};

export default config;
