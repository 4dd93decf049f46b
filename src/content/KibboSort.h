#pragma once

// How lists of creatures can be ordered.
struct KibboSort {
    enum class SortType { Level, Name };
};
