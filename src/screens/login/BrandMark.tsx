import { Svg } from '@/platform/views/svg'

/** The brand's mark, in any size and colour. */
export const BrandMark = ({ side, colour }: { side: number; colour: string }) => (
  <Svg
    text={`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path fill="${colour}" d="M11.2 1.8v17a8.5 8.5 0 0 1 0-17zM12.8 5.2v17a8.5 8.5 0 0 0 0-17z"/></svg>`}
    width={side}
    height={side}
  />
)
