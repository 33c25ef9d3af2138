/*
 * Shows one consent with two radio buttons, and keeps no answer of its own: a press goes to
 * `onActive`, and the new choice comes back through `answer`. Only the expansion of a long text is
 * local state, and it goes one way, since nothing sets it back to false.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {type ConsentAgreement, dataSharingKey} from '@/store/state/pdpa';
import {AppText} from '@/ui/AppText';
import {Radio} from '@/ui/Radio';
import {Frame, Gray, Orange, Red, Space} from '@/ui/tokens';
import type {Answer} from './answers';

type Props = {
  item: ConsentAgreement;
  /**
   * Without an answer, or with `accepted` undefined, neither radio button is active and no refusal
   * text shows. Hence the strict comparisons with true and false below.
   */
  answer?: Answer;
  /** Called with the user's choice. */
  onActive: (id: number, accepted: boolean) => void;
};

/** In the texts of the data sharing consent, the server writes line breaks as the two characters "\n". */
const replaceLineBreaks = (key: string, text: string, lineBreak: string) =>
  key === dataSharingKey ? text.replaceAll('\\n', lineBreak) : text;

/**
 * The number of characters after which the preview may end, not its exact length.
 */
const PREVIEW_LENGTH = 100;

/** One consent, to accept or refuse. After a refusal, explains what that means. */
export function AgreementCard({item, answer, onActive}: Props) {
  const {id, key, title} = item;
  const [isExpanded, setIsExpanded] = useState(false);
  // Replace the line breaks before the cut, so that the preview is measured on the text that the
  // user sees.
  const detail = replaceLineBreaks(key, item.detail ?? '', '\n\n');
  // The preview ends with a whole word.
  const previewEnd = detail.indexOf(' ', PREVIEW_LENGTH);
  // With the first space from position 100 on at 104, the preview is the first 104 characters. A
  // text of 80 characters, or one without a space after position 100, gives -1 and shows in full.
  const isCut = previewEnd > 0 && !isExpanded;

  return (
    <View style={styles.card}>
      <View style={styles.text}>
        <AppText fontSize="S16" fontWeight="Bold">
          {title}
        </AppText>
        <AppText color={Gray[700]}>
          {isCut ? detail.slice(0, previewEnd) : detail}
          {isCut && (
            <AppText color={Orange[700]} fontWeight="Bold" onPress={() => setIsExpanded(true)} role="button">
              {` ${t('pdpa.read_more')}`}
            </AppText>
          )}
        </AppText>
      </View>
      <View aria-label={title ?? undefined} role="radiogroup" style={styles.choices}>
        <Radio
          active={answer?.accepted === true}
          onActive={() => onActive(id, true)}
          style={styles.choice}
          text={t('pdpa.agree')}
        />
        <View style={styles.rule} />
        <Radio
          active={answer?.accepted === false}
          onActive={() => onActive(id, false)}
          style={styles.choice}
          text={t('pdpa.disagree')}
        />
      </View>
      {answer?.accepted === false && (
        <View style={styles.reject}>
          <AppText aria-live="polite" color={Red[700]}>
            {replaceLineBreaks(key, item.rejectText ?? '', '\n')}
          </AppText>
        </View>
      )}
    </View>
  );
}

const line = {borderColor: Gray[100], borderTopWidth: 1};

const styles = StyleSheet.create({
  card: {...Frame, marginBottom: Space.S16},
  text: {gap: Space.S4, padding: Space.S16},
  choices: {...line, flexDirection: 'row'},
  choice: {flex: 1, justifyContent: 'center', padding: Space.S12},
  rule: {width: 1, backgroundColor: Gray[100]},
  reject: {...line, padding: Space.S16},
});
