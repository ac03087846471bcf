# Writes text files into one C++ source, each as a text named after its file.
set(source "#include \"model/Tables.h\"\n\nnamespace tables {\n")
foreach(file ${FILES})
    cmake_path(GET file STEM name)
    file(READ ${file} text)
    string(APPEND source "const std::string_view ${name} = R\"table(${text})table\";\n")
endforeach()
file(WRITE ${OUTPUT} "${source}}\n")
