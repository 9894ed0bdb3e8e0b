/*
 * Keeps a list of devices with their holders and answers the paths that list, count, locate and
 * hand them over. The paths share the `devices` array: receive, return and changeuser set a
 * device's holder in place, and later requests see it. Reads go through present, which joins
 * device and holder into one row, and lists and counts through matching, which filters those rows.
 */
import type { Company, Person } from './company.ts'
import { kinds, photo, sampleDevices } from './equipment/devices.ts'
import { type Answer, type Call, ok, type Paths, pageOf, refuse } from './protocol.ts'

const isLow = ({ electricity }: { electricity: number }) => electricity < 20
const isOffline = ({ signalStatus }: { signalStatus: number }) => signalStatus === 2
const isAdministrator = (me: Person) => me.positionName.includes('公司管理员')

/** Bounds come as days or as times; one that is missing doesn't restrict. */
const isWithin = (time: string | null, start?: string, end?: string) =>
  !start || !end || (!!time && time >= start && time.slice(0, end.length) <= end)

export function equipmentPaths({ people }: Company): { paths: Paths } {
  // Swaps the holder's name for the person object itself, because the paths below compare holders
  // by identity. A name that matches nobody leaves the device free.
  const devices = sampleDevices().map(({ holderName, ...device }) => ({
    ...device,
    holder: people.find(({ realName }) => realName === holderName),
  }))
  type Device = (typeof devices)[number]

  // A free device keeps the same fields, with null for those of the holder.
  const present = ({ record, holder }: Device, { base = '' }: Call) => ({
    ...record,
    attachFiles: record.hardwareId === 1 ? [{ filePath: `${base}v1/device/photo` }] : [],
    deviceStatus: holder ? 1 : 0,
    userId: holder?.userId ?? null,
    userName: holder?.realName ?? null,
    phone: holder?.mobile ?? null,
    headLoGo: holder?.headLoGo ?? null,
    deptName: holder?.deptName ?? null,
    positionName: holder?.positionName ?? null,
  })

  // A filter that is missing or falsy doesn't restrict, so deviceStatus 0 returns held and free
  // devices alike. Either signalStatus 2 or communicationStatus 0 asks for offline devices. A
  // missing keyword becomes "", which is found in any text that isn't null.
  function matching(call: Call) {
    const { body } = call
    return devices
      .map(device => present(device, call))
      .filter(
        row =>
          (!body.deviceStatus || row.deviceStatus) &&
          (!body.userList?.length || body.userList.includes(row.userId)) &&
          (!body.hardwareId || row.hardwareId === body.hardwareId) &&
          (!body.isLowBattery || isLow(row)) &&
          ((body.signalStatus !== 2 && body.communicationStatus !== 0) || isOffline(row)) &&
          isWithin(row.locationTime, body.locationStartTime, body.locationEndTime) &&
          [row.deviceIMEI, row.deviceNo, row.deviceModel, row.userName, row.phone].some(text =>
            text?.includes(body.keyword ?? ''),
          ),
      )
  }

  /** A path that changes one device; `userId` names who is to hold it. */
  const onDevice =
    (change: (device: Device, me: Person, person?: Person) => Answer): Paths[string] =>
    ({ body }, me) => {
      const device = devices.find(({ record }) => record.id === body.id)
      // May be undefined; each change decides whether it needs a person.
      const person = people.find(({ userId }) => userId === body.userId)
      return device ? change(device, me, person) : refuse('设备不存在')
    }

  return {
    paths: {
      'v1/devices': call => pageOf(matching(call), call.body),
      'v1/device': call => {
        const device = devices.find(({ record }) => record.deviceIMEI === call.body.imei)
        return device ? ok(present(device, call)) : refuse('设备不存在')
      },
      'v1/device/photo': () => ({ type: 'image/svg+xml', raw: photo }),
      'v1/device/statistics': call => {
        // Counts follow the same filters as the list. A kind without matches stays in with 0, and
        // a device can count as both low and disconnected.
        const rows = matching(call)
        return ok({
          cateList: kinds.map(({ hardwareId, hardwareName }) => ({
            hardwareId,
            hardwareName,
            count: rows.filter(row => row.hardwareId === hardwareId).length,
          })),
          status: {
            count: rows.length,
            lowBattery: rows.filter(isLow).length,
            disconnected: rows.filter(isOffline).length,
          },
        })
      },
      'v1/device/receive': onDevice((device, me, person) => {
        // Receiving for oneself needs no administrator, but userId must still be sent, since a
        // missing person is refused first.
        if (!person) return refuse('领用人不存在')
        if (person !== me && !isAdministrator(me)) return refuse('只有管理员可以为他人领用设备')
        if (device.holder) return refuse('设备已被领取')
        device.holder = person
        return ok(null, '领用成功')
      }),
      'v1/device/return': onDevice((device, me) => {
        // Only the holder can return a device, not even an administrator for them. A free device
        // ends here too, as undefined isn't `me`.
        if (device.holder !== me) return refuse('您没有领用该设备')
        device.holder = undefined
        return ok(null, '归还成功')
      }),
      'v1/device/changeuser': onDevice((device, me, person) => {
        if (!isAdministrator(me)) return refuse('只有管理员可以更换领用人')
        if (!person) return refuse('领用人不存在')
        // Changing needs a current holder; a free device has to go through receive.
        if (!device.holder) return refuse('该设备尚未被领用')
        if (device.holder === person) return refuse('该设备已由此人领用')
        device.holder = person
        return ok(null, '更换成功')
      }),
      'v1/track/LocationPage': call => {
        // Only held devices have a position here. They are filtered before paging, so that a page
        // isn't cut short by free ones.
        const positions = matching(call)
          .filter(row => row.deviceStatus)
          .map(({ userName, phone, ...row }) => ({
            ...row,
            realName: userName,
            mobile: phone,
            communicationStatus: isOffline(row) ? 0 : 1,
          }))
        return pageOf(positions, call.body)
      },
      'v1/track/Tracks': ({ body }) => {
        const device = devices.find(({ record }) => record.deviceIMEI === body.deviceIMEI)
        if (!device) return refuse('设备不存在')
        // The device's last location time decides for the whole track, which is sent uncut.
        // isWithin shortens the time to the length of the end bound, so "2024-05-03 18:00:00"
        // still falls within an end of "2024-05-03". A device without a track gets the empty
        // lists.
        const hasMoved = isWithin(device.record.locationTime, body.beginTime, body.endTime)
        return ok((hasMoved && device.track) || { stopPoints: [], tracks: [] })
      },
    },
  }
}
