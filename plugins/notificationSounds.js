const fs = require('node:fs');
const path = require('node:path');
const {IOSConfig, withDangerousMod, withXcodeProject} = require('expo/config-plugins');

// Notification channels and push messages name these sounds, so the system must find them itself.
const folder = 'assets/sounds';

const withAndroidSounds = config =>
  withDangerousMod(config, [
    'android',
    file => {
      const {projectRoot, platformProjectRoot} = file.modRequest;
      const raw = path.join(platformProjectRoot, 'app/src/main/res/raw');
      fs.cpSync(path.join(projectRoot, folder), raw, {recursive: true});
      return file;
    },
  ]);

const withIosSounds = config =>
  withXcodeProject(config, file => {
    const {projectRoot, platformProjectRoot, projectName} = file.modRequest;
    for (const name of fs.readdirSync(path.join(projectRoot, folder))) {
      fs.copyFileSync(path.join(projectRoot, folder, name), path.join(platformProjectRoot, projectName, name));
      IOSConfig.XcodeUtils.addResourceFileToGroup({
        filepath: `${projectName}/${name}`,
        groupName: projectName,
        project: file.modResults,
        isBuildFile: true,
      });
    }
    return file;
  });

module.exports = config => withIosSounds(withAndroidSounds(config));
