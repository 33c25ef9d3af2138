import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';

/**
 * Shows the system's own alerts, one at a time: while one is open, further ones are dropped. Only the gallery of
 * widgets uses it. For other alerts, see `actionsAlert`.
 */
export const AlertAPI = {
  /** True while an alert is open. */
  alert: false,

  showAlert(title: string, message: string) {
    if (AlertAPI.alert) return;
    AlertAPI.alert = true;
    const allowNext = () => {
      AlertAPI.alert = false;
    };
    showSystemAlert(title, message, [{text: t('common.ok'), onPress: allowNext}], allowNext);
  },
};
