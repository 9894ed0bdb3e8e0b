/*
 * Collects the details of a new company and sends them in one request. FormPage gets the rows and
 * buttons from here, and the values live in `v`: the size and the two pictures reach it through
 * `put`, and the submit reads everything back from it. A picture is uploaded as soon as it is
 * picked, so the final request carries only its stored path. A response with data opens the
 * success page with the new tenant's id.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { OrganizationSizePicker } from '../components/choiceSheets'
import { FieldRow } from '../components/FieldRow'
import { type Button, FormPage } from '../components/FormPage'
import type { Row } from '../components/FormRows'
import { Tap } from '../components/Tap'
import { withErrorBoundary } from '../components/withErrorBoundary'
import { colors } from '../core/colors'
import { pickMedia, storedPicture, type UploadedFile, upload } from '../core/files'
import { organizationalScale } from '../core/formats'
import { images } from '../core/images'
import { push } from '../core/navigation'
import { save } from '../core/save'
import { screenMetrics } from '../core/screenMetrics'
import { passBy } from './SuccessView'

const { getW, getF } = screenMetrics

/**
 * Both pictures are absent until their upload has been stored. `region` holds province, city and
 * district in this order, which the submit relies on when it takes the list apart.
 */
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

const text = (at: keyof Company, label: string, star = true): Row<Company> => ({
  at,
  label,
  star,
  as: 'text',
  lines: true,
})

/** Creates a company, which the user then works in. */
class EnterpriseAccountPage extends FormPage<Company, 'EnterpriseAccountPage'> {
  override white = true
  /**
   * The region starts as a complete triple, so the submit finds three names even if the user never
   * opens that row. Size 0 is the first entry of the list.
   */
  override v: Company = {
    userName: '',
    companyName: '',
    region: ['广东省', '广州市', '天河区'],
    address: '',
    size: 0,
    mainBusiness: '',
  }

  override title() {
    return '开通企业账号'
  }

  override rows(): Row<Company>[][] {
    return [
      [
        text('userName', '联系人'),
        text('companyName', '企业名称'),
        { at: 'region', label: '所在区域', star: true, as: 'region' },
        text('address', '具体地址'),
      ],
      [
        this.picture('logo', '企业 logo', '请上传等比例的图片'),
        this.picture('businessLicense', '营业执照', '仅支持JPG、JPEG及PNG，大小不超过1M', true),
      ],
      [
        {
          at: 'size',
          label: '组织规模',
          as: 'own',
          render: () => (
            <FieldRow label="组织规模" value={organizationalScale(this.v.size)} onPress={this.chooseSize} />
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

  /**
   * An arrow field, because FieldRow gets it as a bare callback and `this` must still be the page.
   * The sheet closes before the new size is put into the form.
   */
  private chooseSize = () =>
    this.open(shut => (
      <OrganizationSizePicker
        selectIndex={this.v.size}
        close={shut}
        callback={size => {
          shut()
          this.put({ size })
        }}
      />
    ))

  /**
   * Builds the row for one picture, where `at` names both the value that is read and the one that
   * the upload fills. The list is cut to one file because the picker can hand over more than
   * `max`, and each further file would be uploaded for nothing.
   */
  private picture(at: 'logo' | 'businessLicense', label: string, hint: string, star?: boolean): Row<Company> {
    const stored = this.v[at]
    const choose = () =>
      pickMedia(this, { max: 1, always: true }, files =>
        upload(this, files.slice(0, 1), {
          onBusy: isBusy => this.showAndHideLoading(isBusy),
          onStored: ([file]) => this.put({ [at]: file }),
        }),
      )
    // The row carries no `star` of its own, since `render` draws the star beside the label.
    return {
      at,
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
            />
          </Tap>
        </View>
      ),
    }
  }

  /**
   * The rest pattern leaves the four plain texts, which go out exactly as typed, so a trailing
   * blank in a name is kept. The checks stand apart from the stars in the rows: a field that
   * becomes required needs both.
   */
  private PersonalCreateEnterpriseTenant = () => {
    const { region, logo, businessLicense, size, ...texts } = this.v
    const [province, city, area] = region
    save(this, {
      url: 'PersonalCreateEnterpriseTenant',
      check: [...this.blank('userName', 'companyName', 'address'), [!businessLicense, '请上传营业执照']],
      // Each region name is sent twice, as the name and as its code. The size changes from a
      // position to a number that starts at 1: the third entry has position 2 and is sent as 3.
      // Without a logo its path is undefined.
      body: () => ({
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
          // Without data there is no tenant to lead on to, so the form stays open.
          if (!created) return
          push('EnterPriseSuccessPage', { tenantId: created.tenantId, fromLogin })
          passBy(this)
        },
      ],
    })
  }
}

export default withErrorBoundary(EnterpriseAccountPage)

/**
 * Shared by the frame and the stored picture, so that the picture fills its tile exactly.
 */
const tile = getW(60)
const styles = StyleSheet.create({
  picture: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: getW(12),
    backgroundColor: '#fff',
    borderBottomWidth: 1,
    borderBottomColor: '#f2f2f2',
  },
  words: { flex: 1, marginRight: getW(12) },
  label: { fontSize: getF(13), color: colors.text },
  star: { color: '#F3231E' },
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
