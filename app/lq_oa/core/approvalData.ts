const empty = () => ({
  mutileInput: {},
  dateTime: {},
  dateTimeList: {},
  /** How to remind: `checkYJ` by mail, `checkWC` by WeChat. */
  remindWay: { checkYJ: 0, checkWC: 0 },
  handlePeople: [] as unknown[],
  reimbursementList: [{ reason: '', money: '' }],
})

/** The inputs of an application for approval. Kept for callers outside this repository: the form here holds its own. */
export const approvalData = { ...empty(), singleSelect: {}, mutilSelect: {} }

/** Clears the inputs for the next application, except `singleSelect` and `mutilSelect`. */
export const approvalDataReset = () => void Object.assign(approvalData, empty())
