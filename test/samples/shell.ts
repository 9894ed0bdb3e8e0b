import type { Samples } from './sample.ts'

const firstPage = { pageIndex: 0, pageSize: 10 }

export const shellSamples: Samples = {
  TabBar: {},
  TabBarPersonal: { as: 'personal' },
  WorkItemList: {},
  MessageCenter: {},
  MessageDetail: { params: { messageId: 'm1' } },
  NoticeDetail: { params: { id: 'n1' } },
  NoticePage: {},
  AddressBookPage: {},
  AddressBookDetailPage: {
    params: request => ({ itemDic: request('v1/AddressBook/GetUsersAddressBooks', firstPage).list[0] }),
  },
  AddressBookEnpterDetailPage: {
    params: request => ({ itemDic: request('v1/AddressBook/GetAddressBookList', firstPage).list[0] }),
  },
  workReportList: {},
  WorkbenchSettingsPage: {},
  OpenPlatformPage: {},
  OAWebPage: {},
  WebViewPage_downLoad: { params: { uri: '/h5/download', title: '下载' } },
}
