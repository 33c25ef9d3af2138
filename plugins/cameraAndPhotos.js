const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

const PHOTOS = 'android.permission.READ_MEDIA_IMAGES';

// A package limits the permission for photos to Android 13, and the merged manifest would keep this limit. So remove
// the limit. Also say that the app works without a camera: otherwise the store doesn't offer it for terminals.
module.exports = config =>
  withAndroidManifest(config, file => {
    const {manifest} = AndroidConfig.Manifest.ensureToolsAvailable(file.modResults);
    const others = (manifest['uses-permission'] ?? []).filter(({$}) => $['android:name'] !== PHOTOS);
    manifest['uses-permission'] = [...others, {$: {'android:name': PHOTOS, 'tools:remove': 'android:maxSdkVersion'}}];
    manifest['uses-feature'] = [{$: {'android:name': 'android.hardware.camera', 'android:required': 'false'}}];
    return file;
  });
