import {defineConfig, mergeConfig} from 'vite'
import appConfig from '../../vite.config.ts'

export default defineConfig(env =>
  mergeConfig(appConfig(env), {
    plugins: [
      {
        name: 'gallery-entry',
        transformIndexHtml: {
          order: 'pre',
          handler: (html: string) => html.replace('/src/app/main.web.tsx', '/src/gallery/main.web.ts'),
        },
      },
    ],
    build: {outDir: '.cache/gallery-app', copyPublicDir: false, minify: false, reportCompressedSize: false},
  }),
)
