/** An app of another product: a mini program, or a web page that gets a sign-in of the user for its `platform`. */
export interface RecommendedApp {
  name: string
  /** The address of its image. */
  icon: string
  miniProgram?: { id: string; path: string; type: number }
  platform?: string
  isSeller?: boolean
}

/**
 * What differs between builds of the app. Whoever builds a release fills in the addresses and keys of their company;
 * an empty key switches the feature behind it off.
 */
export const settings = {
  /** Marks the production service: only while `baseUrl` contains it do crash reports leave the phone. */
  productionService: 'oa.lanque.example',
  /** Marks the development service: while `baseUrl` contains it, web pages come from `testWeb`. */
  devBaseUrl: 'dev.lanque.example',
  /** Hides AI chat, drawing and packages, as a phone maker's store can demand. With false the release offers them. */
  ios_check: true,
  /** Where the app's web pages lie (agreements, sharing, certificate), and where their test versions do. */
  productionWeb: 'https://www.lanque.example/',
  testWeb: 'https://test.lanque.example/',
  /** The service that shows office documents as web pages. */
  documentPreview: 'https://preview.lanque.example/',
  /** The file server that takes and serves recordings, and its test version. */
  recordingServer: { production: 'https://files.lanque.example/', test: 'https://test-files.lanque.example/' },
  /** Further hosts, such as "https://cdn.lanque.example", whose files and images are requested with the login. */
  fileHosts: [] as string[],
  /** The manual behind the workbench's "帮助中心". */
  helpManual: 'https://www.lanque.example/OA系统操作手册.pdf',
  /** The customer service: as people read its number, and the digits that are dialled. */
  hotline: { shown: '400-000-0000', dialled: '4000000000' },
  /** Apps of other products that personal accounts find on their home. */
  recommendedApps: [] as RecommendedApp[],
  /** Where the Android installer can be downloaded. */
  androidInstaller: 'https://www.lanque.example/lanque-oa.apk',
  /**
   * The app's keys at the map and location service; without them, the key built into the host is used. `tiles` is for the
   * browser preview only: an address with {z}, {x} and {y}. Without it the map there is a plain grid.
   */
  map: { androidKey: '', iosKey: '', tiles: '' },
  /** The web payment: the Referer that is registered with the payment service, and where iOS returns to afterwards. */
  payment: { referer: 'https://www.lanque.example/', returnAddress: 'https://www.lanque.example/' },
  /** Where crash reports go: https://<client key>@<host>/<project>. */
  crashAddress: '',
  /** The app's key at the script-update service. */
  scriptUpdateKey: '',
  /** The public key built into the host, with which it checks the signature of a bundle. None: no script updates. */
  scriptSigningKey: '',
  /** The first password of accounts made by SMS sign-in, six digits. None: each account gets a random one of its own. */
  smsAutoRegisterPassword: '',
  /** The last lines of "关于我们": the rights notice, and the registration numbers that the law wants to be shown. */
  legalLines: ['岚雀OA 版权所有'],
}
