/*
 * Shows the map, address and contact details as one large button that leads to the contact editor.
 * The data comes from the store, and each detail goes through `Line`, which drops out when its
 * text is empty. Users who may not edit see the same details, but the press is disabled and the
 * edit label is hidden.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {EmailIcon} from '@/ui/EmailIcon';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';
import {CorviIcon, FacebookIcon, InstagramIcon, LocationIcon} from './contactIcons';
import {LocationMap} from './LocationMap';
import {trackEditAddress} from './overviewTracker';
import {useMayEditShopProfile} from './useMayEditShopProfile';

/** The shop's address and contact details. */
export function Location() {
  const contact = useRestaurant()?.businessInformation.contact;
  const mayEditShopProfile = useMayEditShopProfile();
  // The hint is only appended to a street address, so a hint without a street shows no line.
  const {streetAddress, hint} = contact?.address ?? {};
  const facebook = contact?.facebookHomepage;

  // The whole block is the button, so this needs no permission check of its own: `disabled` keeps
  // it from running for users who may not edit.
  const edit = () => {
    trackEditAddress();
    navigate('editContactRestaurant');
  };
  return (
    <TouchableOpacity disabled={!mayEditShopProfile} onPress={edit} testID="myRestaurant_contact">
      <View style={styles.head}>
        <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.text}>
          {t('my_restaurant.home.contact_detail.contact_title')}
        </AppText>
        {mayEditShopProfile && (
          <AppText color={Orange[600]} fontWeight="Medium">
            {t('my_restaurant.edit')}
          </AppText>
        )}
      </View>
      <LocationMap />
      <Line icon={<LocationIcon />} text={streetAddress && `${streetAddress} ${hint ?? ''}`} />
      <Line
        icon={<Icon name="Call" width={20} height={20} color={Gray[300]} />}
        text={contact?.phoneNumbers?.map(({number}) => number).join(', ')}
      />
      <Line icon={<EmailIcon color={Gray[300]} />} text={contact?.email} />
      <Line icon={<Icon name="Language" width={16} height={16} color={Gray[300]} />} text={contact?.homepage} />
      <Line icon={<FacebookIcon />} text={facebook?.split('www.')[1] ?? facebook} />
      <Line icon={<InstagramIcon />} text={contact?.instagram} />
      <Line icon={<CorviIcon />} text={contact?.corvi} />
    </TouchableOpacity>
  );
}

/**
 * Returns null for null, undefined and empty text, which lets `Location` pass optional fields
 * unchecked. An empty list of phone numbers joins to an empty string and so vanishes too.
 */
const Line = ({icon, text}: {icon: ReactNode; text?: string | null}) =>
  text ? (
    <View style={styles.line}>
      <View style={styles.icon}>{icon}</View>
      <AppText color={Gray[700]} numberOfLines={1} style={styles.text}>
        {text}
      </AppText>
    </View>
  ) : null;

/**
 * The fixed icon width of 20 keeps the texts aligned although the language icon is only 16 wide.
 */
const styles = StyleSheet.create({
  head: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flex: 1},
  line: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, paddingTop: Space.S4},
  icon: {alignItems: 'center', width: 20},
});
