import type { Samples } from './sample.ts'

const firstPage = { pageIndex: 0, pageSize: 10 }

export const shellSamples: Samples = {
  TabBar: {},
  TabBarPersonal: { requests: 'extra', as: 'personal' },
  WorkItemList: {},
  MessageCenter: {},
  MessageDetail: { params: { messageId: 'm1' } },
  NoticeDetail: { params: { id: 'n1' } },
  NoticePage: {},
  AddressBookPage: {},
  AddressBookDetailPage: {
    requests: 'none',
    params: request => ({ itemDic: request('v1/AddressBook/GetUsersAddressBooks', firstPage).list[0] }),
  },
  AddressBookEnpterDetailPage: {
    requests: 'none',
    params: request => ({ itemDic: request('v1/AddressBook/GetAddressBookList', firstPage).list[0] }),
  },
  workReportList: {},
  WorkbenchSettingsPage: {},
  OpenPlatformPage: { requests: 'none' },
  OAWebPage: { requests: 'none' },
  WebViewPage_downLoad: { requests: 'none', params: { uri: '/h5/download', title: '下载' } },
}
