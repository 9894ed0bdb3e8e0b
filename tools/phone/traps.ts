// Props that look right and come out wrong. What a native view does with them was read in its sources.
import { brokenText } from '../../test/brokenText.ts'
import type { Platform } from './device.ts'
import type { Props, ViewNode } from './layout.ts'

interface Trap {
  /** Only this system falls for it. */
  on?: Platform
  view?: RegExp
  /** What is wrong, or nothing. */
  find(props: Props, fontScale: number): string | false | undefined
}

/** What Android adds above and below the text of an input that names no padding there. */
const ownPadding = 21

const traps: Trap[] = [
  {
    find: ({ text, title, placeholder, accessibilityLabel }) => {
      const broken = [text, title, placeholder, accessibilityLabel].find(shown => shown && brokenText.test(shown))
      return broken && `"${broken}" is shown`
    },
  },
  {
    // The system enlarges lines like letters, and `getF` takes it back. Only one of the two with it leaves gaps or cuts the text.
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
    // The image view has the headers of a request apart from its sources, where nobody reads them.
    on: 'android',
    find: ({ source, headers }) =>
      Array.isArray(source) &&
      source.some(one => one.headers) &&
      !headers &&
      'An image is requested without its headers: `source` is no list',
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
    // Nobody pulls here.
    on: 'ios',
    view: /^RCTRefreshControl$/,
    find: ({ refreshing }) => !!refreshing && 'A spinner that nobody pulled down leaves a gap above the list',
  },
]

/** What the phone makes of a view's props that the app can't mean. */
export const trapsIn = ({ view, props }: ViewNode, platform: Platform, fontScale: number) =>
  traps.flatMap(trap =>
    (trap.on ?? platform) === platform && (!trap.view || trap.view.test(view)) ? trap.find(props, fontScale) || [] : [],
  )
