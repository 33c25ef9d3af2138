/*
 * Shows a legal text from the web as a scrolling page. The address comes from the configuration
 * and depends on the language, and links in the text go to `openTextLink`.
 */
import {StyleSheet} from 'react-native';

import {openTextLink} from '@/base/deepLinks';
import {isThaiLocale} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

/** The legal text about the partners with whom the platform shares data. */
export default function TrustedPartner() {
  const config = useAppSelector(state => state.config.value?.omxConfig);
  // Any locale but Thai gets the English text. The address is computed at each render, so it
  // follows once the configuration arrives in the store.
  const uri = (isThaiLocale() ? config?.trustedPartnerUrlTh : config?.trustedPartnerUrlEn) ?? '';
  return (
    <ScrollView contentContainerStyle={styles.page} style={styles.screen}>
      <HtmlDocument onOpenLink={openTextLink} source={{uri}} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({screen: {backgroundColor: Gray.white}, page: {...Column.Form, padding: Space.S16}});
