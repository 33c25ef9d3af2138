import type {Phone} from '../phone';

/** As on Android: at its end a sound isn't loaded any more, whatever its status tells, and stays silent until rewound. */
export class Sound {
  isLoaded = true;
  playing = false;
  currentStatus = {isLoaded: true};

  addListener() {
    return {remove() {}};
  }
  play() {
    this.playing = this.isLoaded;
  }
  pause() {
    this.playing = false;
  }
  async seekTo() {
    this.isLoaded = true;
  }
  end() {
    this.isLoaded = this.playing = false;
  }
}

/** What makes an order heard: sounds, and Android's service that listens without a screen. */
export const alerts = (phone: Phone) => ({
  ExpoAudio: {
    AudioPlayer: class extends Sound {
      constructor() {
        super();
        phone.sounds.push(this);
      }
    },
  },
  NotifeeApiModule: {
    async displayNotification(notification: {android: {asForegroundService?: boolean}}) {
      if (!notification.android.asForegroundService) return;
      phone.setTimeout(() => phone.startTask('app.notifee.foreground-service-headless-task', {notification}));
    },
  },
  RNBackgroundTimer: {
    setTimeout: (id: number, milliseconds: number) =>
      void phone.setTimeout(() => phone.emit('backgroundTimer.timeout', id), milliseconds),
  },
});
