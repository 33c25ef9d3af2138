/*
 * Lists links to two further pages about personal data, below the consent cards. Both the order on
 * screen and the press handling come from the `links` table, so another link only needs another
 * entry there.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

/**
 * `as const` keeps the page names and text keys as literal types instead of plain strings.
 */
const links = [
  {page: 'personalData', text: 'pdpa.personalData', event: 'personalDataMoreInfo'},
  {page: 'trustedPartner', text: 'pdpa.trustedPartner', event: 'trustedPartnerMoreInfo'},
] as const;

export const LinkMoreDetail = () => (
  <View style={styles.links}>
    <AppText role="heading" fontSize="S16" fontWeight="Bold">
      {t('pdpa.additionalData')}
    </AppText>
    {links.map(({page, text, event}) => (
      <TouchableOpacity
        key={page}
        accessibilityRole="link"
        onPress={() => {
          // The click is tracked under the event name of its link, before the other page opens.
          customTrackEvent({ec: event, ea: EVENT_ACTION.click});
          navigate(page);
        }}
        style={styles.link}
      >
        <AppText color={Orange[700]} fontWeight="Medium">
          {t(text)}
        </AppText>
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({links: {marginBottom: Space.S24}, link: {paddingVertical: Space.S8}});
