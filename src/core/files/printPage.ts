/** An A4 page with a whole picture. `address` is the picture's URL or data URL. */
export const printPage = (address: string) =>
  `<!doctype html><html><head><meta charset="utf-8"><style>
@page { size: A4; margin: 0 }
html, body { height: 100%; margin: 0 }
img { display: block; width: 100%; height: 100%; object-fit: scale-down }
</style></head><body><img src="${address}" alt=""></body></html>`
