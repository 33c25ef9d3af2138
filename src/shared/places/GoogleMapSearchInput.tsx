import {useRef, useState} from 'react';
import {ScrollView, StyleSheet, TextInput, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {failIfStale} from '@/base/failIfStale';
import {useDebouncedCall} from '@/base/useDebouncedCall';
import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';
import {findPlaces, getPlace, type PlaceDetails, type PlaceSuggestion} from '@/services/places/placeSearch';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {focusFieldOnPress, preventFocusOnPress} from '@/ui/press';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, FontSize, FontWeight, Frame, Gray, Space} from '@/ui/tokens';

import {useGoogleAPIConfig} from './internalConfig';

type Props = {
  onSelectPlace: (details: PlaceDetails) => void;
};

/** Searches places in Thailand. Lies over a map, which the caller moves to the selected place. */
export function GoogleMapSearchInput({onSelectPlace}: Props) {
  const {text, suggestions, explanation, changeText, selectPlace} = usePlaceSearch(onSelectPlace);
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={styles.place}>
      <View style={styles.box}>
        <View ref={focusFieldOnPress} style={styles.field}>
          <Icon name="Search" width={20} height={20} color={Gray[500]} />
          <TextInput
            accessibilityLabel={t('onboarding.location.placeholder')}
            onBlur={() => setIsFocused(false)}
            onChangeText={changeText}
            onFocus={() => setIsFocused(true)}
            placeholder={t('onboarding.location.placeholder')}
            placeholderTextColor={Gray[300]}
            style={styles.input}
            testID="placeSearch"
            underlineColorAndroid="transparent"
            value={text}
          />
          {facts.os === 'android' && isFocused && (
            <TouchableOpacity
              ref={preventFocusOnPress}
              accessibilityLabel={t('common.delete')}
              hitSlop={12}
              onPress={() => changeText('')}
              testID="placeSearch_clear"
            >
              <Icon name="CloseCircle" width={20} height={20} color={Gray[500]} />
            </TouchableOpacity>
          )}
        </View>
        {explanation !== '' && (
          <AppText color={Gray[550]} style={styles.explanation}>
            {explanation}
          </AppText>
        )}
        {suggestions.length > 0 && (
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.list}>
            {suggestions.map(place => (
              <TouchableOpacity key={place.place_id} onPress={() => selectPlace(place)} style={styles.row}>
                <AppText>{place.description}</AppText>
              </TouchableOpacity>
            ))}
          </ScrollView>
        )}
      </View>
    </View>
  );
}

function usePlaceSearch(onSelectPlace: Props['onSelectPlace']) {
  const config = useGoogleAPIConfig();
  // The service counts all requests with the same token as one search.
  const [sessionToken, setSessionToken] = useState(() => crypto.randomUUID());
  const [text, setText] = useState('');
  const [suggestions, setSuggestions] = useState<PlaceSuggestion[]>([]);
  /** Why there are no suggestions. */
  const [explanation, setExplanation] = useState('');
  /** The newest text, or the id of the selected place. Responses for anything else are stale. */
  const newestRequest = useRef('');
  const credentials = {...config, sessionToken};

  const [searchAfterTyping, cancelSearch] = useDebouncedCall(async typed => {
    const [found = [], failure] = await execPromise(findPlaces(typed, credentials));
    if (newestRequest.current !== typed) return;
    setSuggestions(found);
    if (found.length === 0) setExplanation(t(failure ? 'common.errorPopup.title' : 'onboarding.location.notFound'));
  }, 500);

  const changeText = (typed: string) => {
    setText(typed);
    setExplanation('');
    newestRequest.current = typed;
    if (typed.length >= 2) {
      searchAfterTyping(typed);
    } else {
      cancelSearch();
      setSuggestions([]);
    }
  };

  const selectPlace = async ({place_id: id, description}: PlaceSuggestion) => {
    // Empty the field until the position is loaded: the map still shows another place.
    changeText('');
    newestRequest.current = id;
    setSessionToken(crypto.randomUUID());
    const isNewest = () => newestRequest.current === id;
    const details = await failIfStale(isNewest, 'Another place is wanted by now', () => getPlace(id, credentials));
    setText(description);
    onSelectPlace(details);
  };

  return {text, suggestions, explanation, changeText, selectPlace};
}

const styles = StyleSheet.create({
  place: {...Column.Form, zIndex: 1, paddingTop: Space.S16, paddingHorizontal: Space.S24},
  box: {...Frame, backgroundColor: Gray.white},
  field: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, paddingHorizontal: Space.S12},
  input: {
    ...FontWeight.Regular,
    ...FontSize.S16,
    flex: 1,
    minWidth: 0,
    height: 40,
    padding: 0,
    color: Gray[850],
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  explanation: {paddingHorizontal: Space.S12, paddingBottom: Space.S8},
  list: {maxHeight: 220, borderTopWidth: 1, borderColor: Gray[100]},
  row: {justifyContent: 'center', minHeight: 44, paddingHorizontal: Space.S12, paddingVertical: Space.S8},
});
