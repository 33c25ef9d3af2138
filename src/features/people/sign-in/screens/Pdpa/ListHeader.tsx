/*
 * Introduces the consents above the cards: a numbered list of titles, then what a later refusal
 * means, with a link to the privacy notice. It only reads the address of the notice from the
 * store, and changes nothing.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {currentLocale, t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import type {ConsentAgreement} from '@/store/state/pdpa';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Space} from '@/ui/tokens';

const Title = ({children}: {children: string}) => (
  <AppText role="heading" fontSize="S16" fontWeight="Bold">
    {children}
  </AppText>
);

/**
 * `agreements` is the same filtered list that `Pdpa` turns into cards, so the numbers follow the
 * order of the cards. The entry at index 0 gets the number 1.
 */
export function ListHeader({agreements}: {agreements: ConsentAgreement[]}) {
  const noticeUrl = useAppSelector(state => state.config.value?.omxConfig.pdpaUrl);
  // Until the configuration has an address, a press does nothing. The locale is appended with "?",
  // so the address itself must come without a query.
  const openNotice = () => {
    if (noticeUrl) navigate('webview', {url: `${noticeUrl}?locale=${currentLocale()}`});
  };
  return (
    <View style={styles.texts}>
      <AppText role="heading" fontSize="S18" fontWeight="Bold">
        {t('pdpa.subtitle')}
      </AppText>
      <AppText color={Gray[700]}>{t('pdpa.description')}</AppText>
      <View>
        {agreements.map(({id, title}, index) => (
          <AppText key={id} fontWeight="Medium">{`${index + 1}. ${title}`}</AppText>
        ))}
      </View>
      <View>
        <Title>{t('pdpa.rejectLater.title')}</Title>
        <AppText color={Gray[700]}>
          {`${t('pdpa.rejectLater.description')} `}
          <AppText color={Orange[700]} fontWeight="Medium" onPress={openNotice} role="link">
            {t('pdpa.rejectLater.seeMore')}
          </AppText>
        </AppText>
      </View>
      <View>
        <Title>{t('pdpa.additional.title')}</Title>
        <AppText color={Gray[700]}>{t('pdpa.additional.description')}</AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({texts: {gap: Space.S16, marginBottom: Space.S24}});
