import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {FootBar} from '@/ui/ButtonBar';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Orange} from '@/ui/tokens';

type Props = {onUseThisPhoto: () => void; openModal: () => void};

export const FooterButton = ({onUseThisPhoto, openModal}: Props) => (
  <FootBar>
    {/* The app only suggests photos to staff with this permission, but a link opens the page for everybody. */}
    <PermissionWrapper scope="EMPLOYEE_EMPLOYEE">
      <AppButton
        text={t('restaurantPhotoSuggestion.chooseThisPhoto')}
        onPress={onUseThisPhoto}
        testID="photoSuggestion_use"
      />
    </PermissionWrapper>
    <AppButton
      mode="text"
      text={t('restaurantPhotoSuggestion.ignore')}
      onPress={openModal}
      textStyle={{color: Orange[600]}}
      testID="photoSuggestion_ignore"
    />
  </FootBar>
);
