import { useEffect, useState } from 'react'
import { StatusBar, View } from 'react-native'
import { introBanner } from '@/assets/images'
import { Button } from '@/components/buttons/Button'
import { SideScroll } from '@/components/layout/SideScroll'
import { useTheme } from '@/components/theme'
import { useInsets } from '@/components/layout/useInsets'
import { useParams } from '@/navigation/params'
import { useText } from '@/localisation/strings'
import { say } from '@/platform/screen/announce'
import { BannerPage } from './BannerPage'
import { finishFirstRun } from './finishFirstRun'

const banners = [introBanner.introBanner1, introBanner.introBanner2, introBanner.introBanner3]

/** The app shows it once to a new user, and then opens the route from its parameters. */
export function IntroBannerScreen() {
  const params = useParams('IntroBannerScreen')
  const { size } = useTheme()
  const { bottom } = useInsets()
  const [slide, setSlide] = useState(0)
  const isLast = slide === banners.length - 1
  const position = useText()('common.slide', { slide: slide + 1, count: banners.length })
  // The pictures have no text that a screen reader could read.
  useEffect(() => void say(position), [position])

  return (
    // The pictures extend under the phone's status and navigation bars.
    <View style={{ flex: 1 }}>
      <StatusBar barStyle="light-content" />
      <SideScroll isPaged current={slide} onSwipe={setSlide} style={{ flex: 1 }}>
        {banners.map((banner) => (
          <BannerPage key={banner} picture={banner} />
        ))}
      </SideScroll>
      <View style={{ position: 'absolute', bottom: bottom + size(20), width: '70%', alignSelf: 'center' }}>
        <Button
          title={isLast ? 'Get Started' : 'Next'}
          isDisableAfterClick={false}
          isMain={false}
          onPress={() => (isLast ? finishFirstRun(params) : setSlide(slide + 1))}
          testLabel="btnPositiveText"
        />
      </View>
    </View>
  )
}
