import type {Phone} from '../phone';

/** A sound as on Android: after its end, only its status says "loaded", and `play` does nothing until `seekTo`. */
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

/** Native modules for the alerts of orders: sounds, and Android's foreground service, which runs without a screen. */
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
