// Feeds the reader of records with whatever libFuzzer invents:
//   cmake -G Ninja -B build-asan -DGLIMORA_SANITIZE=ON && ninja -C build-asan fuzz_records
//   build-asan/tests/fuzz_records -max_total_time=600 NEW_FOLDER tests/fuzz/corpus
#include "tests/fuzz/TryRecord.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    TryInput({data, size});
    return 0;
}
