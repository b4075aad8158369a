# The fonts that every client brings along, beside the program. Debian's packages hold the files.
foreach(font
    fonts/truetype/liberation/LiberationSans-Regular.ttf fonts/truetype/liberation/LiberationSans-Bold.ttf
    fonts/truetype/liberation/LiberationSans-Italic.ttf fonts/truetype/liberation/LiberationSans-BoldItalic.ttf
    fonts/truetype/wqy/wqy-microhei.ttc
    fonts/truetype/tlwg/Loma.ttf fonts/truetype/tlwg/Loma-Bold.ttf
    fonts/truetype/tlwg/Loma-Oblique.ttf fonts/truetype/tlwg/Loma-BoldOblique.ttf)
  file(COPY /usr/share/${font} DESTINATION ${CMAKE_BINARY_DIR}/fonts)
endforeach()
