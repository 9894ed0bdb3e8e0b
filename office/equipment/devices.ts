/*
 * Builds the sample devices of the office. Each row of samples is joined with its kind, its way is
 * turned into a track by walk, and the result is a record with the holder's name and the track
 * beside it. Nothing is kept between calls: sampleDevices dates the fixes back from the present
 * moment anew each time.
 */
import dayjs from 'dayjs'
import { walk } from './streets.ts'

/**
 * A kind is found by its position, as kinds[hardwareId - 1], so the ids must run from 1 without a
 * gap and in this order.
 */
export const kinds = [
  { hardwareId: 1, hardwareName: '智能工牌', manufacturer: '北辰', deviceModel: 'BC-G20' },
  { hardwareId: 2, hardwareName: '智能安全帽', manufacturer: '安行', deviceModel: 'AX-H5' },
  { hardwareId: 3, hardwareName: '巡检仪', manufacturer: '远望', deviceModel: 'YW-X3' },
]

/**
 * Kind, holder, battery, signal, days since the last fix, that day's way and its end. Nobody is in two places: one of
 * 王雨桐's two devices has never had a fix.
 */
type Sample = [number, string, number, number, number?, string?, string?]

/**
 * The position of a row numbers its device: the second is device2 with deviceNo LQ-1002 and height
 * 9. A row put in between shifts these values for the rows after it.
 */
const samples: Sample[] = [
  [1, '陈思远', 86, 0, 0, '东2北3西1北2西3南2', '环城西路108号'],
  [2, '郑文博', 64, 0, 0, '南4东6南3东2', '凤起路451号'],
  [3, '赵一鸣', 12, 1, 0, '西5北6西3北2', '莫干山路22号'],
  [1, '林晓岚', 93, 0, 0, '北2东7北5', '环城北路305号'],
  [2, '孙可欣', 0, 2, 1, '西3南8西4', '保俶路135号'],
  [1, '王雨桐', 100, 2],
  [3, '吴承宇', 71, 0, 0, '东4南1东6北2', '体育场路487号'],
  [1, '何静怡', 45, 0, 0, '南6东2南6', '武林路163号'],
  [2, '许强', 18, 0, 0, '西9南2', '省府路8号'],
  [3, '沈佳宁', 58, 1, 1, '北9东2北3', '密渡桥路15号'],
  [2, '高雅文', 77, 0, 0, '北4西2北9', '湖墅南路68号'],
  [3, '王雨桐', 39, 2, 2, '南3东9南9', '延安路385号'],
  [1, '', 100, 2],
  [2, '', 52, 2, 3, '东1北1西1南1', '岚雀大厦设备间'],
]

/** The code on a device is its IMEI: 860000000000001, 860000000000002 and so on. The last two are free. */
export const sampleDevices = () =>
  samples.map(([hardwareId, holderName, electricity, signalStatus, daysAgo, way, street], i) => {
    const { hardwareName, manufacturer, deviceModel } = kinds[hardwareId - 1]
    // Without a way there is no track, and the coordinates, height and time of the record are
    // null.
    const track = way ? walk(way) : undefined
    const time = dayjs()
      .subtract(daysAgo ?? 0, 'day')
      .subtract(i * 47, 'second')
    const record = {
      id: `device${i + 1}`,
      deviceIMEI: String(860000000000001 + i),
      deviceNo: `LQ-${1001 + i}`,
      hardwareId,
      manufacturer,
      deviceName: hardwareName,
      deviceModel,
      electricity,
      signalStatus,
      signalStatusJson: { name: ['在线', '信号弱', '掉线'][signalStatus] },
      address: street ? `杭州市${street}` : '',
      longitude: track?.tracks.at(-1)?.longitude ?? null,
      latitude: track?.tracks.at(-1)?.latitude ?? null,
      height: track ? 8 + i : null,
      locationTime: track ? time.format('YYYY-MM-DD HH:mm:ss') : null,
    }
    return { record, holderName, track }
  })

export const photo = `<svg xmlns="http://www.w3.org/2000/svg" width="180" height="158"><rect width="180" height="158" rx="8" fill="#eef4fd"/><rect x="55" y="22" width="70" height="114" rx="10" fill="#37475a"/><rect x="63" y="36" width="54" height="58" rx="4" fill="#cfe3ff"/><path d="M90 82c-9-11-13-16-13-22a13 13 0 0 1 26 0c0 6-4 11-13 22z" fill="#4692f6"/><circle cx="90" cy="60" r="5" fill="#fff"/><circle cx="90" cy="114" r="9" fill="#ea574c"/></svg>`
