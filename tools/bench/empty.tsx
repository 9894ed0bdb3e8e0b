import { Text } from 'react-native'
import { registerYardstick } from './yardstick'

registerYardstick(() => <Text>空</Text>)
