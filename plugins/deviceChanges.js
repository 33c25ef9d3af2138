const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

// Android restarts the app's screens after each of these changes, unless the manifest lists it, and typed text is lost.
// "navigation" changes whenever a Bluetooth scanner or remote control wakes up or goes to sleep. Don't list "density":
// React Native updates the size of texts by itself, but not the padding of text fields.
const changes = ['navigation', 'fontScale', 'fontWeightAdjustment', 'locale', 'layoutDirection'];

module.exports = config =>
  withAndroidManifest(config, file => {
    const {$: activity} = AndroidConfig.Manifest.getMainActivityOrThrow(file.modResults);
    const named = activity['android:configChanges']?.split('|') ?? [];
    activity['android:configChanges'] = [...new Set([...named, ...changes])].join('|');
    return file;
  });
