/*
 * Tells a picture's format by its first bytes and decodes it into a texture of four bytes a pixel.
 * PNG goes straight to `Texture::FromPng`; JPEG and WebP fill a `WebPixels`, whose buffer then
 * moves into the texture. Both ask `MakeRoom` after the header and before decoding, so the size is
 * checked before memory is taken.
 */
#include "engine/render/web_picture.h"

#include <csetjmp>
#include <cstddef>
#include <cstdint>
#include <cstdio>
#include <vector>

#include <jpeglib.h>
#include <webp/decode.h>

namespace engine {

namespace {

struct WebPixels
{
    int width = 0, height = 0;
    std::vector<uint8_t> rgba;

    bool MakeRoom(int newWidth, int newHeight)
    {
        constexpr int greatestSide = 8192;
        if (newWidth < 1 || newHeight < 1 || newWidth > greatestSide || newHeight > greatestSide) return false;
        width = newWidth;
        height = newHeight;
        rgba.resize(size_t(4) * width * height);
        return true;
    }
};

// The library reports an error by a call that must not return: it jumps back into `Read`.
class JpegReader
{
public:
    JpegReader()
    {
        m_file.err = jpeg_std_error(&m_errors);
        m_file.client_data = this;
        // The library's own handler would end the whole program.
        m_errors.error_exit = [](j_common_ptr file) {
            std::longjmp(static_cast<JpegReader*>(file->client_data)->m_failed, 1);
        };
        m_errors.output_message = [](j_common_ptr) {};
    }
    JpegReader(const JpegReader&) = delete;
    ~JpegReader() { jpeg_destroy_decompress(&m_file); }

    bool Read(std::string_view bytes, WebPixels& pixels)
    {
        // Returns 0 at first, and 1 when an error has jumped back here. The jump runs no
        // destructors, so nothing that needs one may be created below; the pixels belong to the
        // caller.
        if (setjmp(m_failed)) return false;
        jpeg_create_decompress(&m_file);
        jpeg_mem_src(&m_file, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
        jpeg_read_header(&m_file, TRUE);
        // Must stand between the header, which sets a default, and the start of decoding.
        m_file.out_color_space = JCS_EXT_RGBA;
        if (!pixels.MakeRoom(static_cast<int>(m_file.image_width), static_cast<int>(m_file.image_height))) return false;
        jpeg_start_decompress(&m_file);
        while (m_file.output_scanline < m_file.output_height) {
            // The library decodes straight into the picture and moves `output_scanline` on by
            // itself.
            JSAMPROW row = &pixels.rgba[size_t(4) * pixels.width * m_file.output_scanline];
            jpeg_read_scanlines(&m_file, &row, 1);
        }
        return true;
    }

private:
    jpeg_decompress_struct m_file{};
    jpeg_error_mgr m_errors{};
    std::jmp_buf m_failed;
};

bool ReadWebP(std::string_view bytes, WebPixels& pixels)
{
    auto* data = reinterpret_cast<const uint8_t*>(bytes.data());
    int width = 0, height = 0;
    // Each step needs the one before: the header gives the size, the size the room, and the room
    // takes the pixels.
    return WebPGetInfo(data, bytes.size(), &width, &height) && pixels.MakeRoom(width, height) &&
           WebPDecodeRGBAInto(data, bytes.size(), pixels.rgba.data(), pixels.rgba.size(), 4 * width);
}

} // namespace

std::shared_ptr<Texture> ReadWebPicture(std::string_view bytes)
{
    if (bytes.starts_with("\x89PNG")) return Texture::FromPng({bytes.begin(), bytes.end()});
    WebPixels pixels;
    // What isn't JPEG is tried as WebP, whose header check turns down anything else.
    bool isRead = bytes.starts_with("\xFF\xD8") ? JpegReader().Read(bytes, pixels) : ReadWebP(bytes, pixels);
    if (!isRead) return nullptr;
    return std::make_shared<Texture>(pixels.width, pixels.height, std::move(pixels.rgba), Texture::Options());
}

} // namespace engine
