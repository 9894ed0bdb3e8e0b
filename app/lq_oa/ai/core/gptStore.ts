import { action, observable } from 'mobx'

const quotaText = '套餐余额不足，请充值...'

/** State that the AI pages share with the package screens. */
export const gptStore = observable(
  {
    userPackageId: '',
    /** The texts of the quota dialogs: the service's last message about a used-up package. */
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
