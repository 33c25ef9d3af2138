/*
 * Lays out an announcement over the app, with a picture and description from the caller and the
 * title and subtitle from the announcement itself. There are two ways out: closing only removes
 * the popup, while agreeing goes through `setAcceptButton`, which first marks the announcement as
 * read on the server.
 */
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {AnnouncementFieldsFragment} from '@/services/graphql/types.generated';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {Message} from '@/ui/Message';
import {PageOverApp} from '@/ui/PageOverApp';
import {Column, Space} from '@/ui/tokens';

import {actionsCoLending} from '../operations/coLending';

/**
 * `announcement` may be missing. The popup then has no title or subtitle, and agreeing sends
 * nothing.
 */
type Props = {announcement?: AnnouncementFieldsFragment | null; picture: ReactNode; description: string};

/** An announcement about the shop's running loan. It shows again until the user has confirmed it. */
export function LoanAnnouncement({announcement, picture, description}: Props) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurant()?.id;
  // Sends no request, so the announcement stays unread.
  const close = () => dispatch(actionsPopup.close());
  const [agree, isAgreeing] = useOneAtATime(async () => {
    // `setAcceptButton` also closes the popup.
    if (businessId && announcement?.id) {
      // Awaited so that the press counts as running until the request has ended; meanwhile
      // `isAgreeing` disables the button.
      await execPromise(dispatch(actionsCoLending.setAcceptButton(businessId, announcement.id)));
    }
  });
  return (
    <PageOverApp onRequestClose={close}>
      <CloseButton onPress={close} size={20} testID="loanAnnouncement_close" />
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        {picture}
        <Message title={announcement?.title} text={announcement?.subtitle} />
        <AppText textAlign="center">{description}</AppText>
        <AppButton
          disabled={isAgreeing}
          onPress={agree}
          style={styles.button}
          testID="loanAnnouncement_agree"
          text={t('coLending.collection.popup.button')}
        />
      </ScrollView>
    </PageOverApp>
  );
}

/**
 * `flexGrow` lets short content fill the screen, so that it can be centred, while longer content
 * still scrolls.
 */
const styles = StyleSheet.create({
  content: {
    ...Column.Form,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S12,
    padding: Space.S16,
  },
  button: {width: '100%', marginTop: Space.S12},
});
