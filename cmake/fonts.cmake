# Copies the fonts that every client needs to the program's folder. They are part of Debian packages.
foreach(font
    fonts/truetype/liberation/LiberationSans-Regular.ttf fonts/truetype/liberation/LiberationSans-Bold.ttf
    fonts/truetype/liberation/LiberationSans-Italic.ttf fonts/truetype/liberation/LiberationSans-BoldItalic.ttf
    fonts/truetype/wqy/wqy-microhei.ttc
    fonts/truetype/tlwg/Loma.ttf fonts/truetype/tlwg/Loma-Bold.ttf
    fonts/truetype/tlwg/Loma-Oblique.ttf fonts/truetype/tlwg/Loma-BoldOblique.ttf)
  file(COPY /usr/share/${font} DESTINATION ${CMAKE_BINARY_DIR}/fonts)
endforeach()
foreach(package fonts-liberation fonts-wqy-microhei fonts-tlwg-loma-ttf)  # their licences ask to go along
  configure_file(/usr/share/doc/${package}/copyright ${CMAKE_BINARY_DIR}/fonts/${package}.txt COPYONLY)
endforeach()
