// The least that a sign-in page needs: no app can start faster than this.
import { useState } from 'react'
import { Image, Pressable, ScrollView, Text, TextInput } from 'react-native'
import { registerYardstick } from './yardstick'

function SignInPage() {
  const [phone, setPhone] = useState('')
  const [password, setPassword] = useState('')
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <Image source={require('../../app/lq_oa/assets/images/loginbgtp.png')} />
      <Text>欢迎登录岚雀OA</Text>
      <TextInput placeholder="请输入手机号" value={phone} onChangeText={setPhone} />
      <TextInput placeholder="请输入密码" secureTextEntry value={password} onChangeText={setPassword} />
      <Pressable role="button">
        <Text>登录</Text>
      </Pressable>
    </ScrollView>
  )
}

registerYardstick(SignInPage)
