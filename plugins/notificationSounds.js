const fs = require('node:fs');
const path = require('node:path');
const {IOSConfig, withDangerousMod, withXcodeProject} = require('expo/config-plugins');

// Notification channels and push messages refer to these sounds by name, so the system has to find the files.
const sharedFolder = 'assets/sounds';
// Apple's list of formats for notification sounds doesn't contain MP3. iOS gets the MP3 files as well, since servers
// may name them.
const iosFolders = [sharedFolder, 'assets/sounds-ios'];

const withAndroidSounds = config =>
  withDangerousMod(config, [
    'android',
    file => {
      const {projectRoot, platformProjectRoot} = file.modRequest;
      const raw = path.join(platformProjectRoot, 'app/src/main/res/raw');
      fs.cpSync(path.join(projectRoot, sharedFolder), raw, {recursive: true});
      return file;
    },
  ]);

const withIosSounds = config =>
  withXcodeProject(config, file => {
    const {projectRoot, platformProjectRoot, projectName} = file.modRequest;
    const sounds = iosFolders.flatMap(folder =>
      fs.readdirSync(path.join(projectRoot, folder)).map(name => [folder, name]),
    );
    for (const [folder, name] of sounds) {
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
