export default { name: 'Empty page', slug: 'empty-page', platforms: ['web'] }
