import { Image, type ImageProps, StyleSheet, View } from 'react-native'
import { resizeMethodFor } from '../../../device/media/resizeMethod'
import { colors } from '../../core/colors'
import { Zoom } from '../files/Zoom'
import { BasePage } from '../page/BasePage'
import { PageHeader } from '../page/PageHeader'

/** Shows one image on black, to be enlarged. */
export default class ImageShow extends BasePage<'ImageShow', Pick<ImageProps, 'resizeMethod'>> {
  /** The image shows as soon as the method is known. */
  override state: Pick<ImageProps, 'resizeMethod'> = {}
  private image = this.params.images?.[0]

  // For a cached image iOS calls `onLoadEnd` before `onLoadStart`, so the overlay shows from the mount on.
  override componentDidMount() {
    super.componentDidMount()
    if (!this.image?.url) return
    this.showLoading()
    resizeMethodFor(this.image.url).then(resizeMethod => this.isAlive && this.setState({ resizeMethod }))
  }

  // A browser loads the image again whenever one of these callbacks changes.
  private ended = () => this.hideLoading()
  private failed = () => {
    // On Android `onLoadEnd` doesn't follow.
    this.hideLoading()
    this.showToast('图片加载失败')
  }

  override renderHeader() {
    return <PageHeader title="预览" viewStyle={styles.black} onBack={() => this.leave()} />
  }

  override renderContent() {
    return (
      <View style={[styles.body, styles.black]}>
        {!!this.image?.url && this.state.resizeMethod && (
          <Zoom>
            <Image
              source={{ uri: this.image.url }}
              style={styles.body}
              resizeMode="contain"
              resizeMethod={this.state.resizeMethod}
              aria-label="图片"
              onLoadEnd={this.ended}
              onError={this.failed}
            />
          </Zoom>
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({ body: { flex: 1 }, black: { backgroundColor: colors.black } })
