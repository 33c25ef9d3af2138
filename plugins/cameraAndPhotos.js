const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

const PHOTOS = 'android.permission.READ_MEDIA_IMAGES';

// One of the packages wants photos on Android 13 alone: merged as they are, no later system would let the app ask for
// them. And who may use a camera is taken to need one: stores would keep the app from terminals without.
module.exports = config =>
  withAndroidManifest(config, file => {
    const {manifest} = AndroidConfig.Manifest.ensureToolsAvailable(file.modResults);
    const others = (manifest['uses-permission'] ?? []).filter(({$}) => $['android:name'] !== PHOTOS);
    manifest['uses-permission'] = [...others, {$: {'android:name': PHOTOS, 'tools:remove': 'android:maxSdkVersion'}}];
    manifest['uses-feature'] = [{$: {'android:name': 'android.hardware.camera', 'android:required': 'false'}}];
    return file;
  });
