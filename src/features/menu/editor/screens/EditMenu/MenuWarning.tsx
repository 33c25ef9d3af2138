/*
 * Shows one of two warning boxes, chosen by whether the shop is a mart pharmacy. The pharmacy box
 * is never folded and ends with a link to a form. The other box starts folded, and a press on its
 * heading row shows the forbidden goods with a link to the terms. Both links come from the config
 * in the store, which may not be loaded yet; until it is, the texts still show, but a press on a
 * link does nothing.
 */
import {useState} from 'react';
import {PixelRatio, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, i18n, t} from '@/i18n/i18n';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import {useAppSelector} from '@/store/hooks';
import {getPrefillUrl} from '@/store/prefillUrl';
import {AppText} from '@/ui/AppText';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {FontSize, Gray, Orange, Radius, Space, Yellow} from '@/ui/tokens';

/** Returns the language for texts that also exist in Chinese. */
export const supportChineseCurrentLocale = () => (i18n.locale === 'zh' ? 'zh' : currentLocale());

/** Tells staff which goods are forbidden. Pharmacies read that their items are checked first. */
export const MenuWarning = () => (useIsMartPharmacy() ? <PharmacyWarning /> : <AlcoholWarning />);

function PharmacyWarning() {
  const formUrl = useAppSelector(({config}) => config.value?.omxConfig.martPharmacyMenuForm);
  // The prefilled address is built at the press, not while rendering. A missing or empty formUrl
  // ends the expression before getPrefillUrl is called.
  const openForm = () => formUrl && openOutside(getPrefillUrl(formUrl));
  return (
    <View style={[styles.box, styles.grey]}>
      <View style={styles.row}>
        <Icon name="InfoCircle" width={20} height={20} color={Gray[700]} />
        <AppText fontWeight="Bold" style={styles.text}>
          {t('martMenu.martPharmacyBanner.title')}
        </AppText>
      </View>
      <AppText color={Gray[550]} fontSize="S12">
        {t('martMenu.martPharmacyBanner.description')}
      </AppText>
      <AppText fontSize="S12">
        {`${t('martMenu.martPharmacyBanner.sendForm')} `}
        <AppText color={Orange[600]} fontSize="S12" onPress={openForm} role="link" testID="editMenu_pharmacyForm">
          {t('martMenu.martPharmacyBanner.form')}
        </AppText>
      </AppText>
    </View>
  );
}

/** Lists all forbidden goods, not only alcohol. */
function AlcoholWarning() {
  // Kept in the component, so the box is folded again whenever it is mounted anew.
  const [isOpen, setIsOpen] = useState(false);
  // The config value holds one text for each language key. It needs a text for the key used here,
  // because trimEnd is called on it as soon as the box is open.
  const forbiddenGoods = useRemoteConfigValue('wordingIllegalItem')[supportChineseCurrentLocale()];
  const termsUrl = useAppSelector(({config}) => config.value?.omxConfig.qxDeliveryTermsConditionsUrl);
  // The icons are as high as a line of the text between them.
  const size = 1.5 * FontSize.S12.fontSize * PixelRatio.getFontScale();
  // The icons grow with the system font scale: a font size of 12 and a scale of 2 give 1.5 * 12 *
  // 2 = 36. Trimming the end of the goods text leaves exactly one space before the link, even if
  // the configured text ends with a line break.
  return (
    <View style={[styles.box, styles.yellow]}>
      <TouchableOpacity
        aria-expanded={isOpen}
        delay={0}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.row}
        testID="editMenu_warning"
      >
        <Icon name="WarningCircleFilled" width={size} height={size} color={Yellow[600]} />
        <AppText fontSize="S12" fontWeight="Bold" style={styles.text}>
          {t('menu.menuWarning')}
        </AppText>
        <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={size} height={size} color={Gray[700]} />
      </TouchableOpacity>
      {isOpen && (
        <AppText fontSize="S12">
          {`${forbiddenGoods.trimEnd()} `}
          <AppText
            color={Orange[600]}
            fontSize="S12"
            onPress={() => termsUrl && navigate('webview', {url: termsUrl})}
            role="link"
          >
            {t('menu.readMore')}
          </AppText>
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {gap: Space.S8, margin: Space.S16, marginBottom: Space.S8, padding: Space.S12, borderRadius: Radius.R8},
  grey: {backgroundColor: Gray[100]},
  yellow: {backgroundColor: Yellow[10]},
  row: {flexDirection: 'row', gap: Space.S8},
  text: {flex: 1},
});
