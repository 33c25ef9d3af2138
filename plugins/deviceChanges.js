const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

// Android ends the app's screens for each change that isn't named, with all that was typed, and begins anew. Bluetooth
// scanners and remotes change "navigation" whenever they wake up or fall asleep. React Native lays texts out anew by itself
// when their size changes. Not so the paddings of fields when "density" does: that one stays Android's.
const changes = ['navigation', 'fontScale', 'fontWeightAdjustment', 'locale', 'layoutDirection'];

module.exports = config =>
  withAndroidManifest(config, file => {
    const {$: activity} = AndroidConfig.Manifest.getMainActivityOrThrow(file.modResults);
    const named = activity['android:configChanges']?.split('|') ?? [];
    activity['android:configChanges'] = [...new Set([...named, ...changes])].join('|');
    return file;
  });
