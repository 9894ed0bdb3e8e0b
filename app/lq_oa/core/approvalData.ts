const empty = () => ({
  mutileInput: {},
  dateTime: {},
  dateTimeList: {},
  /** How to remind: `checkYJ` by mail, `checkWC` by WeChat. */
  remindWay: { checkYJ: 0, checkWC: 0 },
  handlePeople: [] as unknown[],
  reimbursementList: [{ reason: '', money: '' }],
})

/** The inputs of an application for approval while it is being filled in. */
export const approvalData = { ...empty(), singleSelect: {}, mutilSelect: {} }

/** Leaves nothing of one application for the next; the two choices stay. */
export const approvalDataReset = () => void Object.assign(approvalData, empty())
