const {withAppDelegate, withMainActivity} = require('expo/config-plugins');

// The generated projects start the component "main"; this app registers "dpq".
function replaceOnce(file, from, to) {
  if (!file.modResults.contents.includes(from))
    throw new Error(`${from} isn't where the app's component is named any more`);
  file.modResults.contents = file.modResults.contents.replace(from, to);
  return file;
}

module.exports = config => {
  const android = withMainActivity(config, file =>
    replaceOnce(file, 'getMainComponentName(): String = "main"', 'getMainComponentName(): String = "dpq"'),
  );
  return withAppDelegate(android, file => replaceOnce(file, 'withModuleName: "main"', 'withModuleName: "dpq"'));
};
