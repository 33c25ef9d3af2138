import {ActivityIndicator, Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

import type {useCardPhotoUpload} from './useCardPhotoUpload';

/** Enough icons to fill the widest card. */
const ICON_COUNT = 60;
const icons = Array.from({length: ICON_COUNT}, (_, index) => index);

/** Shown while the card has no cover photo. */
const CoverPattern = () => (
  <View style={[StyleSheet.absoluteFill, styles.pattern]}>
    {icons.map(index => (
      <Icon key={index} name={index % 2 ? 'Star' : 'Reward'} color={Orange[200]} width={28} height={28} />
    ))}
  </View>
);

type CoverPhotoProps = {url?: string | null; isUploading: boolean; uploadPercent: number};

function CoverPhoto({url, isUploading, uploadPercent}: CoverPhotoProps) {
  if (isUploading) {
    return (
      <View style={StyleSheet.absoluteFill}>
        <UploadProgress progress={uploadPercent} />
      </View>
    );
  }
  if (!url) return <CoverPattern />;
  return <Image source={{uri: url}} style={StyleSheet.absoluteFill} testID="rewardCard_coverPhoto" />;
}

function LogoPhoto({url, isUploading}: {url?: string | null; isUploading: boolean}) {
  if (isUploading) return <ActivityIndicator color={Orange[600]} size="large" />;
  if (!url) return <Icon name="Profile" color={Gray[300]} width={56} height={56} />;
  return <Image source={{uri: url}} style={StyleSheet.absoluteFill} testID="rewardCard_logoPhoto" />;
}

type EditProps = {disabled: boolean; onPress: () => void; testID: string};

const EditButton = ({disabled, onPress, testID}: EditProps) => (
  <PermissionWrapper scope="CRM_SETTING">
    <TouchableOpacity disabled={disabled} hitSlop={10} onPress={onPress} style={styles.edit} testID={testID}>
      <Icon name="Camera" color={Gray[700]} width={16} height={16} />
      <AppText allowFontScaling={false} fontSize="S12">
        {t('rewardCard.edit')}
      </AppText>
    </TouchableOpacity>
  </PermissionWrapper>
);

type Props = {logoUrl?: string | null; coverUrl?: string | null; photos: ReturnType<typeof useCardPhotoUpload>};

/** The reward card as customers see it, with buttons to replace its cover and logo. */
export function RewardCardCover({logoUrl, coverUrl, photos}: Props) {
  const {uploadPercent, coverLoading, logoLoading, pickCover, pickLogo} = photos;
  return (
    <View style={styles.card}>
      <CoverPhoto isUploading={coverLoading} uploadPercent={uploadPercent} url={coverUrl} />
      <View style={styles.corner}>
        <EditButton disabled={coverLoading} onPress={pickCover} testID="rewardCard_cover" />
      </View>
      <View style={styles.logo}>
        <LogoPhoto isUploading={logoLoading} url={logoUrl} />
      </View>
      <View style={styles.belowLogo}>
        <EditButton disabled={logoLoading} onPress={pickLogo} testID="rewardCard_logo" />
      </View>
    </View>
  );
}

const LOGO = 104;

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
    width: LOGO,
    height: LOGO,
    overflow: 'hidden',
    borderRadius: LOGO / 2,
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
