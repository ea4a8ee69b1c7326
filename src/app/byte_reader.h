#pragma once

#include <cstdint>
#include <cstring>
#include <span>
#include <string_view>

#include "engine/core/error.h"

namespace app {

// Bytes from front to back; reading beyond the end raises.
class ByteReader
{
public:
    explicit ByteReader(std::span<const uint8_t> data, size_t at = 0) : m_data(data), m_at(at) {}

    size_t Position() const { return m_at; }
    bool IsAtEnd() const { return m_at == m_data.size(); }
    std::span<const uint8_t> Take(size_t count)
    {
        if (count > m_data.size() - m_at) throw engine::Error("the data ends too early");
        auto taken = m_data.subspan(m_at, count);
        m_at += count;
        return taken;
    }
    template<class T> T Fixed()
    {
        T value;
        std::memcpy(&value, Take(sizeof value).data(), sizeof value);
        return value;
    }
    // Seven bits a byte, the lowest first; 0x80 says that another byte follows.
    int32_t Whole()
    {
        uint32_t value = 0;
        for (int shift = 0; shift < 35; shift += 7) {
            uint8_t byte = Fixed<uint8_t>();
            value |= static_cast<uint32_t>(byte & 0x7f) << shift;
            if (!(byte & 0x80)) return static_cast<int32_t>(value);
        }
        throw engine::Error("7 bit encoded int is invalid.");
    }
    std::string_view Text() // its length comes first
    {
        auto bytes = Take(static_cast<uint32_t>(Whole()));
        return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
    }

private:
    std::span<const uint8_t> m_data;
    size_t m_at;
};

} // namespace app
