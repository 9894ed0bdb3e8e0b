import { Image, StyleSheet, View } from 'react-native'
import { colors } from '../../core/colors'
import { Zoom } from '../files/Zoom'
import { BasePage } from '../page/BasePage'
import { PageHeader } from '../page/PageHeader'

/** Shows one image on black, to be enlarged. */
export default class ImageShow extends BasePage<'ImageShow'> {
  private image = this.params.images?.[0]

  // For a cached image iOS calls `onLoadEnd` before `onLoadStart`, so the overlay shows from the mount on.
  override componentDidMount() {
    super.componentDidMount()
    if (this.image?.url) this.showLoading()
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
        {!!this.image?.url && (
          <Zoom>
            <Image
              source={{ uri: this.image.url }}
              style={styles.body}
              resizeMode="contain"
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
