import {defineConfig, type Plugin} from 'vite'
import appConfig from '../../vite.config.ts'

const galleryEntry: Plugin = {
  name: 'gallery-entry',
  transformIndexHtml: {
    order: 'pre',
    // The browser would fetch the icon again at every change of screen.
    handler: html =>
      html
        .replace('/src/app/main.web.tsx', '/src/gallery/main.web.ts')
        .replace(/<link rel="icon"[^>]*>/, '<link rel="icon" href="data:,">'),
  },
}

export default defineConfig(env => {
  const app = appConfig(env)
  return {
    ...app,
    // Rows name texts of every feature from the start.
    plugins: [...app.plugins!.filter(plugin => (plugin as Plugin).name !== 'split-texts'), galleryEntry],
    build: {
      ...app.build,
      outDir: '.cache/gallery-app',
      copyPublicDir: false,
      minify: false,
      reportCompressedSize: false,
    },
  }
})
