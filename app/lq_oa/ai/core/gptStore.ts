import { action, observable } from 'mobx'

const quotaText = '套餐余额不足，请充值...'

/** What the AI pages and the package screens share for the length of a run. */
export const gptStore = observable(
  {
    userPackageId: '',
    /** What the quota dialogs say: the service's last words about a package that is used up. */
    chatPackageMsg: quotaText,
    drawPackageMsg: quotaText,

    setUserPackageId(id: string) {
      this.userPackageId = id
    },
    setChatPackageMsg(text: string) {
      this.chatPackageMsg = text
    },
    setDrawPackageMsg(text: string) {
      this.drawPackageMsg = text
    },
  },
  { setUserPackageId: action, setChatPackageMsg: action, setDrawPackageMsg: action },
)
