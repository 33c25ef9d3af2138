const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

// The service that keeps the order channel open in the background. Android wants its kind declared.
const name = 'app.notifee.core.ForegroundService';

module.exports = config =>
  withAndroidManifest(config, file => {
    const {manifest} = AndroidConfig.Manifest.ensureToolsAvailable(file.modResults);
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults);
    manifest.$['xmlns:tools'] = 'http://schemas.android.com/tools';
    application.service = [
      ...(application.service ?? []).filter(service => service.$['android:name'] !== name),
      {
        $: {
          'android:name': name,
          'android:exported': 'false',
          'android:foregroundServiceType': 'specialUse',
          'tools:replace': 'android:foregroundServiceType',
        },
        property: [
          {
            $: {
              'android:name': 'android.app.PROPERTY_SPECIAL_USE_FGS_SUBTYPE',
              'android:value': 'Keeps the connection on which a shop receives its delivery orders',
            },
          },
        ],
      },
    ];
    return file;
  });
