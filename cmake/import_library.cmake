# A script that makes the import library of the 32-bit DLL. The linker's own, made under --kill-at, lacks the decorated names
# that callers ask for; its list of EXPORTS has them, in lines such as "qraiFree = qraiFree@4 @123".
file(READ ${EXPORTS} exports)
string(REGEX MATCHALL "qrai[A-Za-z0-9_]+@[0-9]+" names "${exports}")
list(JOIN names "\n" names)
file(WRITE ${EXPORTS} "EXPORTS\n${names}\n")
file(REMOVE ${IMPORT_LIBRARY})
execute_process(COMMAND ${DLLTOOL} --kill-at --input-def ${EXPORTS} --dllname ${DLL} --output-lib ${IMPORT_LIBRARY}
  COMMAND_ERROR_IS_FATAL ANY)
