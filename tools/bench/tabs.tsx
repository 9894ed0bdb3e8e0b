// The least that a home needs: as many tabs as the app's own, each with an image and a label, and nothing on them.
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { Image, Text } from 'react-native'
import { registerYardstick } from './yardstick'

const Tab = createBottomTabNavigator()
const Empty = () => <Text>空</Text>

registerYardstick(() => (
  <Tab.Navigator screenOptions={{ headerShown: false }}>
    {['消息', '汇报', '工作台', '更多'].map(name => (
      <Tab.Screen
        key={name}
        name={name}
        component={Empty}
        options={{
          tabBarIcon: () => <Image source={require('../../app/lq_oa/assets/images/notice_blue.png')} />,
          tabBarLabel: () => <Text>{name}</Text>,
        }}
      />
    ))}
  </Tab.Navigator>
))
