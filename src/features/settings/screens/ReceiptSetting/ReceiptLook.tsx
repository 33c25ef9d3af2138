/*
 * Lets staff choose the logo and the footer text of receipts. Switches are saved at once, while
 * the typed text is first held in local state and saved on blur, when the preview opens or on
 * unmount. The logo isn't part of the settings hook: `useLogo` loads it from its own storage and
 * reloads it after a new one is chosen. Opening the preview joins both paths, since the text
 * travels through the saved settings and the logo through the route's params.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {opacity} from '@/base/constants/styles';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {LogoPicture} from '@/shared/printing/components/LogoPicture';
import {loadLogo, saveLogo} from '@/shared/printing/logo';
import {useReceiptSettings} from '@/shared/printing/receiptSettings';
import {AppButton} from '@/ui/AppButton';
import {animateNextLayout} from '@/ui/animation';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {imageCropPicker} from '@/ui/photos/pickPhoto';
import {SwitchRow} from '@/ui/SwitchRow';
import {ToolTip} from '@/ui/ToolTip';
import {FontSize, Gray} from '@/ui/tokens';

/**
 * Turns the stored base64 text into a URI that an image can show. Without a logo, the empty result
 * is passed on as it is, so that `!image` holds and the tooltip appears.
 */
async function loadLogoUrl() {
  const logo = await loadLogo();
  return logo && `data:image/jpeg;base64,${logo}`;
}

/** Returns the logo for receipts, and `choose`, which lets staff replace it. */
function useLogo() {
  // Undefined until the first load ends, so the tooltip may show briefly even if there is a logo.
  const [image, setImage] = useState<string>();
  useEffect(() => {
    void loadLogoUrl().then(setImage);
  }, []);

  const choose = async () => {
    const picture = await imageCropPicker(PHOTO_UPLOAD_TYPE.LOGO);
    // If the new logo can't be saved, the old one stays.
    await execPromise(saveLogo(picture));
    // Reads the logo back rather than showing `picture`, so the screen shows what is really
    // stored, even after a failed save.
    setImage(await loadLogoUrl());
  };
  return {image, choose};
}

/** Settings for the logo at the top of the customer's receipt, and for the text at its end. */
export function ReceiptLook() {
  const {printerLogo: isLogoPrinted, printerFooterEnable, printerFooterText, save} = useReceiptSettings();
  const {image, choose} = useLogo();
  // The stored text is only the starting value. Later changes of the setting don't replace what is
  // being typed.
  const [footerText, setFooterText] = useState(printerFooterText);

  // The animation is requested before the save, since it applies to the layout change that the
  // save causes: the logo or the text field appears or disappears.
  const change = (key: 'printerLogo' | 'printerFooterEnable', isOn: boolean) => {
    animateNextLayout();
    save(key, isOn);
  };

  // Also called when the preview opens and when the screen unmounts, since the field doesn't blur then.
  const saveText = () => {
    // Keeps the several callers from writing twice: once the settings hold the text, a further
    // call does nothing.
    if (footerText !== printerFooterText) save('printerFooterText', footerText);
  };
  // The cleanup is created once, on mount, but has to see the latest text. A plain closure would
  // keep the values of the first render: with "Hi" stored and "See you" typed, it would compare
  // "Hi" with "Hi" and save nothing.
  const onUnmount = useEffectEvent(saveText);
  useEffect(() => () => onUnmount(), []);
  // The text is saved before navigating because the preview reads it from the settings.
  const openPreview = () => {
    saveText();
    navigate('receiptPreview', {image});
  };

  return (
    <>
      <SwitchRow
        title={t('receipt.receipt.logo')}
        description={t('receipt.receipt.logoDescription')}
        value={isLogoPrinted}
        onValueChange={isOn => change('printerLogo', isOn)}
        testID="receiptSetting_logo"
      />
      {isLogoPrinted && (
        <View style={styles.logo}>
          <View>
            <LogoPicture image={image} />
            <AppButton
              size="small"
              startIcon={<Icon name="Camera" width={16} height={16} color={Gray.white} />}
              text={t('my_restaurant.edit')}
              onPress={() => void choose()}
              style={styles.edit}
              textStyle={FontSize.S14}
              testID="receiptSetting_editLogo"
            />
          </View>
          <ToolTip
            visible={!image}
            triangle="left"
            description={t('menu.photo_tooltip')}
            containerStyles={styles.tip}
          />
        </View>
      )}
      <SwitchRow
        title={t('receipt.receipt.footer')}
        value={printerFooterEnable}
        onValueChange={isOn => change('printerFooterEnable', isOn)}
        testID="receiptSetting_footer"
      />
      {printerFooterEnable && (
        <View onBlur={saveText}>
          <FormTextField
            $label={t('receipt.receipt.footer')}
            $hideLabel
            $inputStyle={styles.text}
            multiline
            onChangeText={setFooterText}
            value={footerText}
            testID="receiptSetting_footerText"
          />
        </View>
      )}
      <AppButton
        mode="secondary"
        text={t('receipt.receipt.example')}
        onPress={openPreview}
        testID="receiptSetting_preview"
      />
    </>
  );
}

const styles = StyleSheet.create({
  logo: {flexDirection: 'row', alignItems: 'center'},
  edit: {position: 'absolute', bottom: 0, left: 0, right: 0, borderRadius: 0, backgroundColor: opacity(Gray[700], 0.7)},
  tip: {position: 'relative', flex: 1, alignSelf: 'center'},
  text: {height: 150, textAlignVertical: 'top'},
});
