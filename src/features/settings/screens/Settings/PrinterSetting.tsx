/*
 * Draws the printer section, whose single row opens the receipt settings. The section and the row
 * have separate conditions: a connected printer brings both, while POS bills bring the section
 * alone.
 */
import {t} from '@/i18n/i18n';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {usePermissions} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';

import {SettingList} from './SettingList';
import {useSetting} from './useSetting';

export function PrinterSetting() {
  const {navigateSetting} = useSetting();
  const isPrinterConnected = useAppSelector(hasPrinter);
  const isPosEnabled = useRestaurant()?.posEnabled;
  const {currentData: permissions} = usePermissions();
  // The permission counts only together with `posEnabled`; without a loaded shop this is falsy,
  // and the printer alone decides.
  const hasPosBills = isPosEnabled && permissions.includes('SETTING_BILL');
  // Without a printer, shops with POS bills only see the title of this section.
  if (!isPrinterConnected && !hasPosBills) return null;

  return (
    <SettingList
      title={t('settings.setting.printerTitle')}
      settings={[
        {
          name: 'receipt',
          icon: 'Receipt',
          text: t('receipt.title'),
          onPress: navigateSetting.receipt,
          hidden: !isPrinterConnected,
        },
      ]}
    />
  );
}
