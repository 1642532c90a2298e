import {TextInput, type ScrollView, type View} from 'react-native'

/** React Native's types leave these out. */
interface Page extends ScrollView, Pick<View, 'measureInWindow'> {
  getInnerViewRef(): View | null
}
const MARGIN = 12

/** iPhones leave the focused field where it was when the keyboard makes its page shorter. Android and browsers scroll to it. */
export function scrollToFocusedField(scrollView: ScrollView | null) {
  const page = scrollView as Page | null
  const content = page?.getInnerViewRef()
  const field = TextInput.State.currentlyFocusedInput()
  if (!page || !content || !field) return
  page.measureInWindow((_pageX, pageTop, _pageWidth, pageHeight) =>
    field.measureInWindow((_x, top, _width, height) => {
      if (top + height + MARGIN <= pageTop + pageHeight) return
      // Fails for a field of another page.
      field.measureLayout(
        content,
        (_left, y) => page.scrollTo({y: y + height + MARGIN - pageHeight}),
        () => {},
      )
    }),
  )
}
