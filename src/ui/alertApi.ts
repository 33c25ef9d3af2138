import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';

/** For failures that may come in large numbers: while one system alert is open, further ones are dropped. */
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
