import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { configureStore } from '@reduxjs/toolkit'
import { registerRootComponent } from 'expo'
import { Button } from 'react-native'
import { Provider } from 'react-redux'

const { Navigator, Screen } = createStackNavigator()
const store = configureStore({ reducer: () => ({}) })

const First = () => <Button title="Next" />

/** The least that an app of this platform loads. */
registerRootComponent(() => (
  <Provider store={store}>
    <NavigationContainer>
      <Navigator>
        <Screen name="First" component={First} />
      </Navigator>
    </NavigationContainer>
  </Provider>
))
