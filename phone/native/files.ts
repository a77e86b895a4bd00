import { readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { A4 } from '../../src/core/files/writtenPages.ts'
import { SharedObject } from './expo.ts'
import { allow } from './row.ts'
import type { Device, Rows } from './row.ts'

/** The photo that the camera takes. Screenshots show it, too. */
const picture = readFileSync('sandbox/data/images/AYE_CHAN.jpg')

/** Files, and how they leave the app. */
export const files = ({ system, files: kept, assets, globals, views, noted }: Device): Rows => {
  /** Saves the photo in a new file, in the folder of the package that was called. */
  const photographInto = (folder: string) => async () => {
    const uri = `file:///cache/${folder}/${kept.size}.jpg`
    kept.set(uri, picture)
    return { uri }
  }
  class FileSystemFile extends SharedObject {
    readonly uri: string
    constructor(uri: string) {
      super()
      this.uri = uri
    }
    validatePath() {}
    get exists() {
      return kept.has(this.uri)
    }
    get size() {
      return kept.get(this.uri)?.length ?? 0
    }
    write(content: string | Uint8Array) {
      kept.set(this.uri, content)
    }
    async base64() {
      const content = kept.get(this.uri) ?? readFileSync(join(assets, basename(this.uri)))
      return Buffer.from(content).toString('base64')
    }
    // The script accepts only bytes of its own engine.
    bytes = async () => globals.Uint8Array.from(Buffer.from(kept.get(this.uri) ?? ''))
    delete() {
      kept.delete(this.uri)
    }
    preview = () => noted('view')(this.uri)
  }
  class FileSystemDirectory extends SharedObject {
    readonly uri: string
    constructor(uri: string) {
      super()
      this.uri = uri
    }
    validatePath() {}
    create() {}
    files = () => [...kept.keys()].filter((uri) => uri.startsWith(`${this.uri.replace(/\/?$/, '/')}`))
    get exists() {
      return this.files().length > 0
    }
    delete() {
      this.files().forEach((uri) => kept.delete(uri))
    }
    createFile(name: string) {
      const file = new FileSystemFile(this.uri.replace(/\/?$/, `/${name}`))
      file.write('')
      return file
    }
  }
  return {
    native: {
      RNViewShot: {
        async captureRef(tag: number) {
          await noted('capture')(...views.textsIn(tag))
          return `data:image/jpeg;base64,${picture.toString('base64')}`
        },
      },
    },
    expo: {
      ExpoAsset: { downloadAsync: async (_url: string, hash: string) => `file:///asset/${hash}` },
      ExpoCamera: {
        ...allow('getCameraPermissionsAsync', 'requestCameraPermissionsAsync'),
        validAttributes: { facing: true, barcodeScannerEnabled: true },
        directEventTypes: {
          topCameraReady: { registrationName: 'onCameraReady' },
          topBarcodeScanned: { registrationName: 'onBarcodeScanned' },
        },
        scanFromURLAsync: async () => [],
        ViewPrototypes: { ExpoCamera: { takePicture: photographInto('Camera') } },
      },
      ExpoClipboard: { setStringAsync: noted('copy') },
      ExpoPrint: {
        print: noted('print'),
        Orientation: {},
        /** The default is US Letter. A page is drawn as wide as the sheet, and its end may need a second one. */
        async printToFileAsync({ html, width = 612, height = 792 }: { html: string; width?: number; height?: number }) {
          const uri = 'file:///cache/Print/page.pdf'
          const sheets = Math.ceil(A4.height / A4.width / (height / width))
          kept.set(uri, 'sheet '.repeat(sheets * (html.split('class="page"').length - 1)))
          return { uri }
        },
      },
      ExpoImageManipulator: {
        Context: class {},
        Image: class {},
        manipulate: () => ({
          renderAsync: async () => ({ saveAsync: photographInto('ImageManipulator'), release: () => {} }),
          release: () => {},
        }),
      },
      ExponentImagePicker: {
        launchImageLibraryAsync: async () => ({ canceled: false, assets: [await photographInto('ImagePicker')()] }),
      },
      ...(system === 'android' && {
        Downloads: {
          async add(address: string, name: string) {
            const uri = `content://downloads/${name}`
            kept.set(uri, kept.get(address)!)
            return uri
          },
        },
      }),
      ExpoSharing: {
        /** An iPhone copies the file if its name hasn't the usual ending of the given type. */
        async shareAsync(uri: string, { mimeType }: { mimeType?: string }) {
          const isCopied = system === 'ios' && mimeType === 'image/jpeg' && uri.endsWith('.jpg')
          const shared = isCopied ? `file:///cache/expo-sharing-tmp/${basename(uri)}.jpeg` : uri
          kept.set(shared, kept.get(uri)!)
          await noted('share')(shared)
        },
      },
      FileSystem: {
        FileSystemFile,
        FileSystemDirectory,
        FileSystemUploadTask: class {},
        FileSystemDownloadTask: class {},
        FileSystemWatcher: class {},
        cacheDirectory: 'file:///cache/',
        documentDirectory: 'file:///documents/',
        pickDirectoryAsync: async () => new FileSystemDirectory('content://chosen/'),
        async downloadFileAsync(_url: string, { uri }: FileSystemFile) {
          kept.set(uri, picture)
          return uri
        },
      },
    },
  }
}
