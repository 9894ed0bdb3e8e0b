/**
 * What differs between builds of the app. Whoever builds a release fills in the addresses and keys of their company;
 * an empty key switches the feature behind it off.
 */
export const settings = {
  /** Marks the production service: only while `baseUrl` contains it do crash reports leave the phone. */
  productionService: 'oa.lanque.example',
  /** Marks the development service: while `baseUrl` contains it, web pages come from `testWeb`. */
  devBaseUrl: 'dev.lanque.example',
  /** Where the app's web pages lie (agreements, sharing, certificate), and where their test versions do. */
  productionWeb: 'https://www.lanque.example/',
  testWeb: 'https://test.lanque.example/',
  /** The service that shows office documents as web pages. */
  documentPreview: 'https://preview.lanque.example/',
  /** Where the Android installer can be downloaded. */
  androidInstaller: 'https://www.lanque.example/lanque-oa.apk',
  /** Where crash reports go: https://<client key>@<host>/<project>. */
  crashAddress: '',
  /** The app's key at the script-update service. */
  scriptUpdateKey: '',
  /** The public key built into the host, with which it checks the signature of a script package. None: no script updates. */
  scriptSigningKey: '',
  /** The first password of accounts made by SMS sign-in, six digits. None: each account gets a random one of its own. */
  smsAutoRegisterPassword: '',
}
