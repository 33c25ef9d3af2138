const {withAndroidManifest, withInfoPlist} = require('expo/config-plugins');

// Both systems report that no app can open a link, unless the manifest lists the link's scheme.
module.exports = (config, schemes) => {
  const apple = withInfoPlist(config, file => {
    const named = file.modResults.LSApplicationQueriesSchemes ?? [];
    file.modResults.LSApplicationQueriesSchemes = [...new Set([...named, ...schemes])];
    return file;
  });
  return withAndroidManifest(apple, file => {
    const {manifest} = file.modResults;
    const intent = schemes.map(scheme => ({
      action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
      data: [{$: {'android:scheme': scheme}}],
    }));
    const [first = {}, ...others] = manifest.queries ?? [];
    manifest.queries = [{...first, intent: [...(first.intent ?? []), ...intent]}, ...others];
    return file;
  });
};
