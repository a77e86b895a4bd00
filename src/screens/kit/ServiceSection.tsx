import { ServiceSelection } from '@/components'
import { Section } from './Section'

const options = {
  separatorIcon: 'ic_transfer',
  from: { title: 'From', label: 'Wallet', icon: 'ic_cashout_ca', screenname: 'KitScreen', pageid: 'X1' },
  to: { title: 'To', label: 'Bank account', icon: 'ic_frombank_ca' },
}

/** The first card opens a page, the second one has none. */
export const ServiceSection = () => (
  <Section title="From and to">
    <ServiceSelection options={options} />
  </Section>
)
