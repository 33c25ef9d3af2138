import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {registerRootComponent} from 'expo';
import {useState} from 'react';
import {Pressable, Text} from 'react-native';

/** A minimal app with the same packages. The start of the real app is measured against this one. */
const Stack = createNativeStackNavigator();

function First() {
  const [isPressed, setIsPressed] = useState(false);
  return (
    <Pressable onPress={() => setIsPressed(true)} testID="first">
      <Text testID={isPressed ? 'pressed' : 'waiting'}>{isPressed ? 'pressed' : 'press'}</Text>
    </Pressable>
  );
}

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="first" component={First} />
    </Stack.Navigator>
  </NavigationContainer>
));
