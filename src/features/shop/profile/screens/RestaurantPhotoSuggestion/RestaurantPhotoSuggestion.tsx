import {type NavigationProp, type ParamListBase, StackActions, useNavigation, useRoute} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {ActivityIndicator, StyleSheet} from 'react-native';
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {PickerClosed} from '@/device/photos/types';
import type {RouteName} from '@/navigation/routeTypes';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurantPhotoSuggestion} from '@/store/operations/restaurantPhotoSuggestion';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';
import {useRestaurant} from '@/store/useRestaurant';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {cropImage} from '@/ui/photos/pickPhoto';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Orange} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

import {FooterButton} from './FooterButton';
import {PhotoList, type PhotoSuggestion} from './PhotoList';
import {PhotoSuggestionSurvey} from './PhotoSuggestionSurvey';
import {trackClickPhotoSuggestion, trackPhotoSuggestionImpression} from './suggestionTracker';
import {takeSuggestion} from './takeSuggestion';

/** Returns a function that replaces this screen with the photo page, even if another screen is in front. */
function useOpenPhotoPage() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key: source} = useRoute();
  return () =>
    navigation.dispatch({
      ...StackActions.replace('restaurantPhoto' satisfies RouteName),
      source,
      target: navigation.getState().key,
    });
}

/**
 * Returns the URL of the picture to upload. Lets the user crop it if it isn't square, and rejects if the user closes
 * the editor.
 */
async function getSquarePicture(photo?: PhotoSuggestion['photo']) {
  if (!photo?.thumbnailUrl || photo.width === photo.height) return photo?.thumbnailUrl;
  return (await cropImage(photo.thumbnailUrl)).path;
}

/** Suggests photos that the platform has chosen for the shop. */
export default function RestaurantPhotoSuggestion() {
  const dispatch = useAppDispatch();
  const openPhotoPage = useOpenPhotoPage();
  const suggestions = useAppSelector(({restaurantPhotoSuggestion}) => restaurantPhotoSuggestion.value);
  const [load, hasFailed, isLoading] = useEnsureLoaded(suggestions !== undefined, ({id}) =>
    actionsRestaurantPhotoSuggestion.getSuggestion(id),
  );
  // A photo that was chosen earlier may still be on its way.
  const isPhotoSaving = useAppSelector(({ui}) => ui.restaurantPhoto.isFetching);
  const businessId = useRestaurant()?.id;
  const [chosen, setChosen] = useState<PhotoSuggestion>();
  if (!chosen && suggestions?.[0]) setChosen(suggestions[0]);
  const [isSurveyOpen, setIsSurveyOpen] = useState(false);

  useEffect(trackPhotoSuggestionImpression, []);

  const markHandled = () => {
    if (businessId) dispatch(actionsRestaurantPhotoSuggestion.changedPhotoSuggestion(businessId));
  };

  const [choose] = useOneAtATime(async () => {
    const [picture, failure] = await execPromise(getSquarePicture(chosen?.photo));
    if (failure) {
      if (!(failure instanceof PickerClosed)) dispatch(actionsAlert.tellUnable());
      return;
    }
    trackClickPhotoSuggestion('chooseThisPhotoButton', picture);
    markHandled();
    openPhotoPage();
    // The upload goes on while the user is on the photo page.
    if (picture && businessId) void dispatch(takeSuggestion(businessId, picture));
  });

  /** Opening the survey counts as a refusal, even if the user closes it without an answer. */
  const refuse = () => {
    setIsSurveyOpen(true);
    trackClickPhotoSuggestion('notInterestButton');
    markHandled();
  };

  if (!suggestions && (isLoading || hasFailed)) return <WaitingPage hasFailed={hasFailed} retry={load} />;
  return (
    <CustomSafeAreaView style={styles.screen}>
      {isPhotoSaving ? (
        <ActivityIndicator size="large" color={Orange[600]} style={styles.content} />
      ) : (
        <>
          <ScrollView style={styles.content}>
            {suggestions && <PhotoList suggestions={suggestions} chosen={chosen} onChangeImage={setChosen} />}
          </ScrollView>
          <FooterButton onUseThisPhoto={choose} openModal={refuse} />
        </>
      )}
      <PhotoSuggestionSurvey isVisible={isSurveyOpen} close={() => setIsSurveyOpen(false)} onSent={openPhotoPage} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({screen: {backgroundColor: Gray.white}, content: {flex: 1}});
