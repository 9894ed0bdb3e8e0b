import { DeviceEventEmitter } from 'react-native'
import { watchHostEvent } from '../../device/system/host'
import { uncaught } from './errors/uncaught'
import { isIos } from './host/platform'
import type { Id } from './types'

/**
 * The app-wide event bus. Screens tell each other what changed, and the host's events arrive here under their names:
 * `const listening = listen('refresh_tab', () => ...)`, later `listening.remove()`. The compiler finds a misspelt name.
 */

/** An object whose values equal their keys: here it gives the types, callers outside this repository read the values. */
const named = <const K extends string>(...names: K[]) =>
  Object.fromEntries(names.map(name => [name, name])) as { [N in K]: N }

/** "This has changed": the lists and screens concerned load again. Odd spellings are the names in use. */
export const refreshEvents = named(
  'refresh_Update',
  'refresh_tab',
  'loginAcountMsg',
  'refresh_messageCount',
  'refresh_message_list',
  'refresh_upload_progress',
  'online_list_data',
  'refresh_tab_selected',
  'change_company',
  'refresh_approval_list',
  'refresh_recycleList_page',
  'refresh_approval_handlePeople',
  'refresh_weekDay',
  'refresh_location',
  'refresh_workOrder_list',
  'refresh_demandMain_list',
  'refresh_demand_detail',
  'refresh_bugMain_list',
  'refresh_bug_source',
  'refresh_product_list',
  'refresh_version_list',
  'refresh_module_list',
  'refresh_allSelect_document',
  'refresh_unfinshSurvey_list',
  'refresh_finshSurvey_list',
  'refresh_temporarySurvey_list',
  'refresh_training_list',
  'refresh_gradeUn_list',
  'refresh_gradeEnd_list',
  'refresh_robot_msg',
  'refresh_robot_reqStatus',
  'refresh_robot_reqStatus_ai',
  'refresh_conversationId',
  'refresh_conversationId_draw',
  'select_promt',
  'refresh_pay_status',
  'refresh_compoment_status',
  'refresh_woekbenche_theme',
  'refresh_woekbenche_Home',
  'select_tab',
  'refresh_clue_list',
  'refresh_clue_detail',
  'refresh_project_list',
  'refresh_project_detail',
  'refresh_customer_list',
  'refresh_customer_detail',
  'refresh_customer_search',
  'refresh_runStatus_list',
  'refresh_position_map',
  'refresh_devices_total',
  'refresh_approval_dataTime',
  'change_ai_product',
  'permissionDialog',
)

/** Replies of the people picker, events of the host and a few of the app's own. */
export const EventName = named(
  'copy_user_page',
  'handle_man',
  'handle_driver_man',
  'assignMan',
  'approval_handle_people',
  'documentList',
  'documentEdit',
  'documentDownload',
  'chooseUserList',
  'ReassignmentMan',
  'DevelopmentScheduling',
  'workOrderFzr',
  'workOrder_informant',
  'DemandBaseMsgFzr',
  'DemandBaseMsgDevelop',
  'DemandMainList_sourcePerson',
  'DemandMainList_Fzr',
  'pushOperation',
  'pushH5Operation',
  'pushOperationStatus',
  'custerDic',
  'custerData',
  'currentRouteName',
  'approvalSameTime',
  'approvalPostBtnDisble',
  'refreshHistory',
  'userList',
  'refreshUpdateLocation',
  'workOrderManagementInformant',
)

/**
 * What events carry, and the events outside the two tables. Each feature's `routes.ts` adds its own with `declare module`. Of an
 * event that isn't here, or is `unknown`, a listener checks what it reads.
 */
export interface Payloads {
  refreshDoneToday: unknown
  refreshReportData: unknown
  stopIntever: unknown
  loginEnded: unknown
  /** A screen above the punch page has got the permission that was refused there. */
  locationAllowed: unknown
  /** The id of an application that was decided on or filed anew, and whose page may still be open. */
  approvalChanged: Id | undefined
  /** The id of the message that was read, if it is known. */
  refresh_message_list: Id | undefined
  refresh_upload_progress: { showProgress: boolean; progressText: string }
  /** The name of the route on top. */
  currentRouteName: string

  // From the host.
  chooseUserList: string
  /** A JSON text on Android, a record on iOS. */
  pushOperation: string | { messageJson?: string } | undefined
  pushH5Operation: { urlPath?: string } | undefined
  pushOperationStatus: { status?: unknown } | undefined
}

export type AppEvent = keyof typeof refreshEvents | keyof typeof EventName | keyof Payloads

export type PayloadOf<E extends AppEvent> = E extends keyof Payloads ? Payloads[E] : unknown

/** The payload as an argument that may be left out only when it can be missing. */
export type PayloadArgument<E extends AppEvent> = E extends AppEvent
  ? undefined extends PayloadOf<E>
    ? [payload?: PayloadOf<E>]
    : [payload: PayloadOf<E>]
  : never

/** The arguments of `emit` as a list. */
export type Emission = { [E in AppEvent]: [event: E, ...PayloadArgument<E>] }[AppEvent]

/** Events that the host sends. On iOS it must be told when a listener is added or removed. */
export const hostEvents = new Set<string>([
  'copy_user_page',
  'handle_man',
  'handle_driver_man',
  'assignMan',
  'approval_handle_people',
  'documentList',
  'documentEdit',
  'documentDownload',
  'chooseUserList',
  'pushOperation',
  'pushH5Operation',
  'pushOperationStatus',
  'custerDic',
  'custerData',
  'refreshHistory',
])

export interface Subscription {
  remove(): void
}

export const emit = <E extends AppEvent>(name: E, ...[payload]: PayloadArgument<E>) =>
  DeviceEventEmitter.emit(name, payload)

/** Listens to an event in the order of subscription. A listener that fails is reported and doesn't silence the next. */
export function listen<E extends AppEvent>(name: E, run: (payload: PayloadOf<E>) => void): Subscription {
  const subscription = DeviceEventEmitter.addListener(name, payload => {
    try {
      run(payload)
    } catch (error) {
      uncaught(error)
    }
  })
  const unwatch = isIos() && hostEvents.has(name) ? watchHostEvent(name) : undefined
  return {
    remove() {
      subscription.remove()
      unwatch?.()
    },
  }
}
