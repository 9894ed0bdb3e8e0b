import { Linking } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'

const staff = 'v1/AddressBook/GetUsersAddressBooks'
const contacts = 'v1/AddressBook/GetAddressBookList'

test('a search in one list of the address book leaves the other alone', async () => {
  const app = await openScreen('AddressBookPage')
  await app.sees('陈思远')
  await app.search('林&a=1')
  await app.sees('当前数据为空哦')
  await app.press('企业通讯录')
  await app.press('周志强详情')
  await app.sees('采购经理')
  await app.press('返回')
  await app.press('员工通讯录')
  await app.sees('陈思远')
  const all = { pageIndex: '0', pageSize: '1000', sortField: '', sortOrder: '1' }
  expect(app.sent(staff)).toEqual([all, { ...all, keyWord: '林&a=1' }, all])
  expect(app.sent(contacts)).toEqual([{ sortField: '', sortOrder: 1, pageIndex: 0, pageSize: 10 }])
})

test('a contact is dialled by the phone, or the app says why not', async () => {
  const unknown = { realName: null, mobile: null }
  const list = [{ realName: '林晓岚', mobile: '13800000001' }, { realName: '张𠮷' }, ...Array(8).fill(unknown)]
  const answers = { [staff]: () => ({ status: 1, message: '', data: { list } }) }
  const app = await openScreen('AddressBookPage', {}, { answers })
  const canOpen = vi.spyOn(Linking, 'canOpenURL').mockResolvedValue(true)
  const open = vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
  await app.press('拨打林晓岚')
  // A rare character has two UTF-16 units.
  expect(app.texts()).toContain('𠮷')
  // Only short lists say that they end.
  expect(app.shows('已加载全部数据')).toBe(false)
  await app.until(() => open.mock.calls.length > 0, 'the call')
  expect(open).toHaveBeenCalledWith('tel:13800000001')
  canOpen.mockResolvedValue(false)
  await app.press('拨打林晓岚')
  await app.sees('不支持拨打号码：tel:13800000001')
  canOpen.mockRejectedValue(new Error('no dialler'))
  await app.press('拨打林晓岚')
  await app.sees('拨打电话异常')
  expect(open).toHaveBeenCalledOnce()
})
