/*
 * Assembles the shop profile as one scrolling page: a header, then three boxes for basic
 * information, VAT and service charge, and conveniences. The page reads the shop only to decide
 * whether a box is empty, incomplete or read-only, while the components inside the boxes read the
 * store themselves. The route parameters can name a box to scroll to and ask for the phone dialog.
 * Editing happens on other screens, which each box opens after a tracking call.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {WorkingHour} from '@/shared/workingHours/WorkingHour';
import {useRestaurant} from '@/store/useRestaurant';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {VatServiceCharge} from '../../components/VatServiceCharge';
import {BasicInfo} from './BasicInfo';
import {CompletePhoneNumberModal} from './CompletePhoneNumberModal';
import {Convenience} from './Convenience';
import {DetailBox} from './DetailBox';
import {Location} from './Location';
import {LogoAndCover} from './LogoAndCover';
import {OtherSettings} from './OtherSettings';
import {trackAddConvenience, trackEditBasicInfo, trackEditConvenience, trackEditVat} from './overviewTracker';
import {useScrollToBox} from './useScrollToBox';

type Params = {
  /** The box to scroll to: "basicInfo", "vatService" or "convenience". */
  scrollTo?: string;
  /** Opens a dialog that asks for a phone number, if the shop has none. */
  completeModal?: boolean;
};

/** The shop's profile. Each part has a link to its editor. */
const MyRestaurant: Screen<Params> = ({route}) => {
  const {scrollTo, completeModal} = route.params;
  const shop = useRestaurant();
  // The empty fallback lets the page render without a shop. All fields are then undefined and
  // count as missing.
  const {branch, priceRange, categories, wifi, numberOfSeats, parking, contact} = shop?.businessInformation ?? {};
  // A missing contact, a missing list and an empty list all count as no phone number.
  const asksForPhone = Boolean(completeModal) && !contact?.phoneNumbers?.length;
  // `useState` uses the value from the first render only. So the dialog stays closed once
  // dismissed, even though the parameter is still true and the number may still be missing, and a
  // later change of either doesn't open it while the page stays mounted.
  const [isPhoneDialogOpen, setIsPhoneDialogOpen] = useState(asksForPhone);
  // `boxProps` is spread into each `DetailBox` and supplies its test id, such as
  // `myRestaurant_basicInfo`. The names given to it are the ones `scrollTo` accepts, so change
  // them together.
  const [scroll, boxProps] = useScrollToBox(scrollTo);

  // A branch name alone is enough for the edit link, but the hint stays until both a price range
  // and a category are set.
  const hasCategories = Boolean(categories?.all?.length);
  // Null and empty strings don't count. With free Wi-Fi, no seats and no parking the count is 1,
  // which shows the edit link and the hint. At 0 both `suggestion` and `shouldAdd` are true, and
  // `DetailBox` lets the latter win; at 3 neither is.
  const convenienceCount = [wifi, numberOfSeats, parking].filter(Boolean).length;
  return (
    <CustomSafeAreaView hasHeader style={styles.page} testID="myRestaurant_page">
      <CompletePhoneNumberModal open={isPhoneDialogOpen} onClose={() => setIsPhoneDialogOpen(false)} />
      <ScrollView ref={scroll} contentContainerStyle={styles.content}>
        <RestaurantHeader />
        <DetailBox
          {...boxProps('basicInfo')}
          title={t('my_restaurant.home.basic_detail.basic_title')}
          suggestion={!priceRange || !hasCategories}
          shouldAdd={!branch?.primary && !priceRange && !hasCategories}
          addText={t('my_restaurant.home.basic_detail.description')}
          onEdit={() => {
            trackEditBasicInfo();
            navigate('editBasic');
          }}
        >
          <BasicInfo />
        </DetailBox>
        <DetailBox
          {...boxProps('vatService')}
          title={t('my_restaurant.home.service_detail.vat_title')}
          isPOS={Boolean(shop?.mxEnabled)}
          onEdit={() => {
            // Reached only if the shop isn't managed in the point-of-sale service, because `isPOS`
            // hides the link. This box never passes `shouldAdd`, so it has no add button.
            trackEditVat();
            navigate('vatAndServiceCharge');
          }}
        >
          <VatServiceCharge />
        </DetailBox>
        <DetailBox
          {...boxProps('convenience')}
          title={t('restaurant_info.convenience')}
          suggestion={convenienceCount < 3}
          shouldAdd={convenienceCount === 0}
          addText={t('my_restaurant.home.convenience_detail.description')}
          onEdit={() => {
            // `DetailBox` calls the same handler for adding and editing, so the count tells which
            // event to send.
            if (convenienceCount === 0) trackAddConvenience();
            else trackEditConvenience();
            navigate('editconvenience');
          }}
        >
          <Convenience />
        </DetailBox>
      </ScrollView>
    </CustomSafeAreaView>
  );
};

/** The upper half of the page. */
const RestaurantHeader = () => (
  <>
    <LogoAndCover />
    <OtherSettings />
    <Location />
    <View style={styles.divider} />
    <WorkingHour />
    <View style={styles.divider} />
  </>
);

/**
 * The gap also separates the header's parts, because `RestaurantHeader` returns a fragment and its
 * children are direct children of the scroll content.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S16, padding: Space.S16},
  divider: {height: 1, backgroundColor: Gray[100]},
});

export default MyRestaurant;
