import { Image, StyleSheet, Text, View } from 'react-native'
import { FieldRow } from '../../components/form/FieldRow'
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Row } from '../../components/form/FormRows'
import { OrganizationSizePicker } from '../../components/pickers/choiceSheets'
import { Tap } from '../../components/Tap'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { pickMedia, storedPicture, type UploadedFile, upload } from '../../core/host/files'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { organizationalScale } from '../../core/text/formats'
import { passBy } from '../blocks/SuccessView'

const { getW, getF } = screenMetrics

interface Company {
  userName: string
  companyName: string
  region: string[]
  address: string
  logo?: UploadedFile
  businessLicense?: UploadedFile
  /** The position in the list of sizes. */
  size: number
  mainBusiness: string
}

interface EnterpriseTenantRequest extends Pick<Company, 'userName' | 'companyName' | 'address' | 'mainBusiness'> {
  province: string
  city: string
  area: string
  /** The three codes repeat the names: the page knows no region codes. */
  provinceCode: string
  cityCode: string
  areaCode: string
  /** The paths of the uploaded images. */
  logo?: string
  businessLicense?: string
  /** The position in the list of sizes, counted from 1. */
  organizationSize: number
}

const text = (field: keyof Company, label: string, star = true): Row<Company> => ({
  field,
  label,
  star,
  as: 'text',
  lines: true,
})

/** The form that creates a company. */
export default class EnterpriseAccountPage extends FormPage<'EnterpriseAccountPage', Company> {
  override white = true
  override initialValues(): Company {
    return {
      userName: '',
      companyName: '',
      region: ['广东省', '广州市', '天河区'],
      address: '',
      size: 0,
      mainBusiness: '',
    }
  }

  override title() {
    return '开通企业账号'
  }

  override rows(): Row<Company>[][] {
    return [
      [
        text('userName', '联系人'),
        text('companyName', '企业名称'),
        { field: 'region', label: '所在区域', star: true, as: 'region' },
        text('address', '具体地址'),
      ],
      [
        this.picture('logo', '企业 logo', '请上传等比例的图片'),
        this.picture('businessLicense', '营业执照', '仅支持JPG、JPEG及PNG，大小不超过1M', true),
      ],
      [
        {
          field: 'size',
          label: '组织规模',
          as: 'own',
          render: () => (
            <FieldRow label="组织规模" value={organizationalScale(this.values.size)} onPress={this.chooseSize} />
          ),
        },
        text('mainBusiness', '主营业务', false),
      ],
    ]
  }

  override buttons(): Button[] {
    return [
      ['取消', () => this.leave(), 'grey'],
      ['提交', this.PersonalCreateEnterpriseTenant],
    ]
  }

  private chooseSize = () =>
    this.open(close => (
      <OrganizationSizePicker
        selectIndex={this.values.size}
        close={close}
        callback={size => {
          close()
          this.put({ size })
        }}
      />
    ))

  private picture(field: 'logo' | 'businessLicense', label: string, hint: string, star?: boolean): Row<Company> {
    const stored = this.values[field]
    const choose = () =>
      pickMedia(this, { max: 1, always: true }, files =>
        upload(this, files.slice(0, 1), {
          onBusy: isBusy => this.showAndHideLoading(isBusy),
          onStored: ([file]) => this.put({ [field]: file }),
        }),
      )
    return {
      field,
      label,
      as: 'own',
      render: () => (
        <View style={styles.picture}>
          <View style={styles.words}>
            <Text style={styles.label}>
              {star && <Text style={styles.star}>*</Text>}
              {label}
            </Text>
            <Text style={styles.hint}>{hint}</Text>
          </View>
          <Tap label={`上传${label}`} style={[styles.tile, !stored && styles.empty]} onPress={choose}>
            <Image
              source={stored ? storedPicture(stored.path, true) : images.wzsbsctp()}
              style={stored ? styles.stored : styles.add}
              resizeMethod="resize"
            />
          </Tap>
        </View>
      ),
    }
  }

  private PersonalCreateEnterpriseTenant = () => {
    const { region, logo, businessLicense, size, ...texts } = this.values
    const [province, city, area] = region
    save(this, {
      url: 'PersonalCreateEnterpriseTenant',
      check: [...this.blank('userName', 'companyName', 'address'), [!businessLicense, '请上传营业执照']],
      body: (): EnterpriseTenantRequest => ({
        ...texts,
        province,
        provinceCode: province,
        city,
        cityCode: city,
        area,
        areaCode: area,
        logo: logo?.path,
        businessLicense: businessLicense?.path,
        organizationSize: size + 1,
      }),
      after: (created?: { tenantId: string }) => [
        () => {
          const { fromLogin } = this.params
          if (!created) return
          push('EnterPriseSuccessPage', { tenantId: created.tenantId, fromLogin })
          passBy(this)
        },
      ],
    })
  }
}

const tile = getW(60)
const styles = StyleSheet.create({
  picture: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: getW(12),
    backgroundColor: colors.white,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  words: { flex: 1, marginRight: getW(12) },
  label: { fontSize: getF(13), color: colors.text },
  star: { color: colors.red },
  hint: { marginTop: getW(6), fontSize: getF(12), color: colors.faint },
  tile: {
    width: tile,
    height: tile,
    borderRadius: getW(4),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  empty: { borderWidth: 1, borderStyle: 'dotted', borderColor: '#bbb' },
  add: { width: getW(24), height: getW(24) },
  stored: { width: tile, height: tile, resizeMode: 'cover' },
})
