/*
 * Turns bytes into hexadecimal digests through OpenSSL, and two random 64-bit numbers into a GUID.
 */
#include "engine/io/digest.h"

#include <openssl/evp.h>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/io/files.h"

namespace engine {

namespace {

std::string Digest(const EVP_MD* method, std::string_view bytes)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest, &size, method, nullptr);
    std::string text;
    // Two digits a byte, with leading zeros: MD5's 16 bytes give 32 digits, SHA-1's 20 give 40.
    for (unsigned int i = 0; i < size; ++i) text += Format("{0:x2}", digest[i]);
    return text;
}

} // namespace

std::string Md5(std::string_view bytes)
{
    return Digest(EVP_md5(), bytes);
}

std::optional<std::string> Md5OfFile(const std::string& path)
{
    auto bytes = Files::Read(path);
    return bytes ? std::optional(Md5(*bytes)) : std::nullopt;
}

std::string Sha1(std::string_view text)
{
    return Digest(EVP_sha1(), text);
}

std::string NewGuid()
{
    uint64_t high = Random::Next();
    uint64_t low = Random::Next();
    // The version becomes the first digit of the third group; the variant's two bits make the
    // fourth begin with 8, 9, a or b.
    high = (high & ~0xF000ull) | 0x4000;      // version 4: random
    low = (low & ~(3ull << 62)) | 2ull << 62; // the usual variant
    return Format("{0:x8}-{1:x4}-{2:x4}-{3:x4}-{4:x12}", high >> 32, high >> 16 & 0xFFFF, high & 0xFFFF, low >> 48,
                  low & 0xFFFFFFFFFFFF);
}

} // namespace engine
