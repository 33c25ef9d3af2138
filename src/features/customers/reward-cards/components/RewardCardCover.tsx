/*
 * Draws the reward card with its cover, the round logo and a button for each picture. The
 * component keeps no state of its own: `photos` opens the picker, runs the upload function that it
 * is given and reports the progress by photo type, and the page handles the finished uploads
 * through its callbacks. While a picture is being uploaded, its progress takes the place of the
 * old one; without a picture, a pattern or an icon is shown.
 */
import {ActivityIndicator, Image, StyleSheet, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {t} from '@/i18n/i18n';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsImage, type SentPhoto, type UploadedPhoto} from '@/store/operations/image';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import type {PhotoUploads} from '@/ui/photos/usePhotoUploads';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

// The picker calls the shop's logo LOGO, the server PROFILE.
const {LOGO, MEMBER_CARD, PROFILE} = PHOTO_UPLOAD_TYPE;

/** Enough icons to fill the widest card. */
const ICON_COUNT = 60;
/**
 * Built once, when the module loads, since the pattern is the same for every card.
 */
const icons = Array.from({length: ICON_COUNT}, (_, index) => index);

/** Shown while the card has no cover photo. */
const CoverPattern = () => (
  <View style={[StyleSheet.absoluteFill, styles.pattern]}>
    {icons.map(index => (
      <Icon key={index} name={index % 2 ? 'Star' : 'Reward'} color={Orange[200]} width={28} height={28} />
    ))}
  </View>
);

/**
 * The order of the checks matters: a running upload hides the old photo, and only then does a
 * missing URL lead to the pattern.
 */
function CoverPhoto({url, progress}: {url?: string | null; progress?: number}) {
  // Compares with undefined because a progress of 0 also means that an upload is running.
  if (progress !== undefined) {
    return (
      <View style={StyleSheet.absoluteFill}>
        <UploadProgress progress={progress} />
      </View>
    );
  }
  if (!url) return <CoverPattern />;
  return <Image source={{uri: url}} style={StyleSheet.absoluteFill} testID="rewardCard_coverPhoto" />;
}

function LogoPhoto({url, isUploading}: {url?: string | null; isUploading: boolean}) {
  // A spinner is enough here, since the upload of the logo reports no percentage.
  if (isUploading) return <ActivityIndicator color={Orange[600]} size="large" />;
  if (!url) return <Icon name="Profile" color={Gray[300]} width={56} height={56} />;
  return <Image source={{uri: url}} style={StyleSheet.absoluteFill} testID="rewardCard_logoPhoto" />;
}

/**
 * Staff without the permission for settings don't see the button at all. `hitSlop` widens the
 * small button's touch area by 10 on each side.
 */
const EditButton = ({onPress, testID}: {onPress: () => void; testID: string}) => (
  <PermissionWrapper scope="CRM_SETTING">
    <TouchableOpacity hitSlop={10} onPress={onPress} style={styles.edit} testID={testID}>
      <Icon name="Camera" color={Gray[700]} width={16} height={16} />
      <AppText allowFontScaling={false} fontSize="S12">
        {t('rewardCard.edit')}
      </AppText>
    </TouchableOpacity>
  </PermissionWrapper>
);

type Props = {
  shop: Business;
  logoUrl?: string | null;
  coverUrl?: string | null;
  photos: PhotoUploads;
  /**
   * The two callbacks differ: for a logo, the page also gets the `uri` of the chosen picture.
   */
  onCoverUploaded: (photo: SentPhoto) => unknown;
  onLogoUploaded: (photo: UploadedPhoto, uri: string) => unknown;
};

/** The reward card as customers see it, with buttons to replace its cover and logo. */
export function RewardCardCover({shop, logoUrl, coverUrl, photos, onCoverUploaded, onLogoUploaded}: Props) {
  const dispatch = useAppDispatch();
  const {choose, progress} = photos;
  const chooseCover = () =>
    choose({
      type: MEMBER_CARD,
      // Passes the card's own `shop`, so the photo belongs to this card even if staff open another
      // shop during the upload.
      upload: (uri, onProgress) => dispatch(actionsCRM.uploadImage(uri, MEMBER_CARD, onProgress, shop)),
      onUploaded: onCoverUploaded,
    });
  const chooseLogo = () =>
    choose({
      type: LOGO,
      // The type changes from `LOGO` to `PROFILE` here, while the progress is still kept under
      // `LOGO`.
      upload: uri => dispatch(actionsImage.uploadImageGql(PROFILE, uri, shop.id)),
      onUploaded: onLogoUploaded,
    });
  return (
    <View style={styles.card}>
      <CoverPhoto progress={progress[MEMBER_CARD]} url={coverUrl} />
      <View style={styles.corner}>
        <EditButton onPress={chooseCover} testID="rewardCard_cover" />
      </View>
      <View style={styles.logo}>
        <LogoPhoto isUploading={progress[LOGO] !== undefined} url={logoUrl} />
      </View>
      <View style={styles.belowLogo}>
        <EditButton onPress={chooseLogo} testID="rewardCard_logo" />
      </View>
    </View>
  );
}

/**
 * Must stand above `styles`, which reads it while the module loads. Half of it is the radius,
 * which makes the logo a circle.
 */
const LOGO_SIZE = 104;

/**
 * The card has a fixed height and hides what overflows, so the surplus icons of the pattern are
 * cut off. The negative margin of `belowLogo` pulls the button up over the lower edge of the logo.
 */
const styles = StyleSheet.create({
  card: {alignItems: 'center', justifyContent: 'center', height: 180, overflow: 'hidden'},
  pattern: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: Space.S24,
    padding: Space.S12,
    backgroundColor: Orange[10],
  },
  corner: {position: 'absolute', top: Space.S8, right: Space.S8},
  logo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: LOGO_SIZE,
    height: LOGO_SIZE,
    overflow: 'hidden',
    borderRadius: LOGO_SIZE / 2,
    backgroundColor: Gray.white,
  },
  belowLogo: {marginTop: -Space.S24},
  edit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    paddingVertical: Space.S4,
    borderRadius: Radius.R8,
    backgroundColor: Gray[100],
  },
});
