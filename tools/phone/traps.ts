// Props that look right but fail on a phone, as the sources of the native views show.
import { brokenText } from '../../test/brokenText.ts'
import type { Platform } from './device.ts'
import { type Frame, isText, type Props, textOf, type ViewNode } from './layout.ts'

interface Trap {
  /** The only system with this trap. */
  on?: Platform
  view?: RegExp
  /** Returns what is wrong, if anything. */
  find(props: Props, fontScale: number): string | false | undefined
}

/** The default vertical padding of an input on Android. */
const ownPadding = 21

const traps: Trap[] = [
  {
    find: ({ text, title, placeholder, accessibilityLabel }) => {
      const broken = [text, title, placeholder, accessibilityLabel].find(shown => shown && brokenText.test(shown))
      return broken && `"${broken}" is shown`
    },
  },
  {
    // The system's font size scales both, and `getF` undoes that. With `getF` on only one of them, lines overlap or gape.
    view: /^RCT(Selectable)?Text$/,
    find: ({ fontSize, lineHeight }) =>
      !!fontSize &&
      !!lineHeight &&
      (lineHeight > fontSize * 2.3 || lineHeight < fontSize) &&
      `\`getF\` is missing: lines of ${lineHeight}, letters of ${fontSize}`,
  },
  {
    on: 'android',
    view: /TextInput/,
    find: ({ placeholder, textAlign, multiline, secureTextEntry }) =>
      (textAlign === 'right' || textAlign === 'center') &&
      !multiline &&
      !secureTextEntry &&
      `The input "${placeholder}" keeps the page from scrolling: it lacks \`oneLine\``,
  },
  {
    on: 'android',
    view: /TextInput/,
    find: ({ placeholder, height, padding, paddingVertical, paddingTop, fontSize = 14 }, fontScale) => {
      const room = Number(height) - ((padding ?? paddingVertical ?? paddingTop) === undefined ? ownPadding : 0)
      return (
        room < fontSize * fontScale * 1.4 && `The input "${placeholder}" cuts its text: it lacks \`paddingVertical\``
      )
    },
  },
  {
    on: 'android',
    view: /^RNCSlider$/,
    find: ({ step }) => !step && 'A slider without `step` has only 128 places',
  },
  {
    // On Android the image view reads `headers` only beside `source`, not within a list of sources.
    on: 'android',
    find: ({ source, headers }) =>
      Array.isArray(source) &&
      source.some(one => one.headers) &&
      !headers &&
      'An image is requested without its headers: `source` is no list',
  },
  {
    // Android reduces only local images by itself.
    on: 'android',
    find: ({ source, width, resizeMethod }) =>
      Array.isArray(source) &&
      source.some(({ uri = '' }) => /\/files\/\d/.test(uri)) &&
      !!width &&
      resizeMethod !== 'resize' &&
      'A thumbnail decodes the whole photo: it lacks `resizeMethod="resize"`',
  },
  {
    on: 'android',
    view: /^RNS(Modal)?Screen$/,
    find: ({ screenOrientation }) =>
      !!screenOrientation && `The orientation "${screenOrientation}" ends the portrait lock of the host's activity`,
  },
  {
    on: 'android',
    view: /ScrollView$/,
    find: ({ scrollEventThrottle = 0 }) =>
      scrollEventThrottle > 16 && 'With a `scrollEventThrottle` of more than 16 the last scroll event is lost',
  },
  {
    on: 'android',
    view: /ScrollView$/,
    find: ({ snapToInterval }) =>
      !!snapToInterval && '`snapToInterval` is cut to whole pixels, which adds up: use `snapToOffsets`',
  },
  {
    on: 'android',
    view: /WebView$/,
    find: ({ incognito }) => !!incognito && '`incognito` wipes the cookies and web cache of the whole app',
  },
  {
    // In this check nobody pulls a list down.
    on: 'ios',
    view: /^PullToRefreshView$/,
    find: ({ refreshing }) => !!refreshing && 'A spinner that nobody pulled down leaves a gap above the list',
  },
]

/** What is wrong with a view's props on this system. */
export const trapsIn = ({ view, props }: ViewNode, platform: Platform, fontScale: number) =>
  traps.flatMap(trap =>
    (trap.on ?? platform) === platform && (!trap.view || trap.view.test(view)) ? trap.find(props, fontScale) || [] : [],
  )

/** What is wrong with how a visible view is laid out. */
export function layoutFault(view: ViewNode, { width, isTight }: Frame) {
  if (isText(view) && width <= 0 && textOf(view).trim()) return `"${textOf(view)}" gets no width`
  if (isTight) return 'The views of a row fill it to a hair, and on some phones the last one wraps'
}
