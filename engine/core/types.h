/*
 * Short aliases for standard integer, text and container types; a ByteView does not own its bytes
 * and must not outlive them.
 */
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {

using i8 = std::int8_t;
using i16 = std::int16_t;
using i32 = std::int32_t;
using i64 = std::int64_t;
using u8 = std::uint8_t;
using u16 = std::uint16_t;
using u32 = std::uint32_t;
using u64 = std::uint64_t;

// Always UTF-8.
using Text = std::string;
template <class T>
using List = std::vector<T>;
using Bytes = std::vector<u8>;
using ByteView = std::span<const u8>;

}  // namespace engine
