/*
 * Draws batches with OpenGL ES and looks after what lives on the graphics card: textures, programs
 * and one pair of buffers. `Draw` fills the buffers with all vertices and indices at once, then
 * sets program, values, textures, blending, mask and clip for one batch after the other. Textures
 * go up when they are first bound, and later only the rows marked as stale are sent. Much of the
 * state is OpenGL's own, such as the bound frame, so a target must be set before it is cleared,
 * drawn into or read.
 */
#include "engine/render/card.h"

#include <algorithm>
#include <cmath>
#include <cstddef>

#include <GLES3/gl3.h>
#include <glm/ext/matrix_transform.hpp>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/render/screen.h"
#include "engine/render/shaders.h"

namespace engine {

namespace {

Card* current = nullptr;
// Each texture on the card remembers this number. The ids of an earlier context mean nothing in a
// later one, or name something else there, so they must be neither used nor deleted.
int contexts = 0; // so far

struct CardFormat
{
    int inside;
    uint32_t outside, type;
};
// Indexed by the value of `Texture::Format`, so the rows must stay in the order of that enum.
constexpr CardFormat formats[] = {{GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE},
                                  {GL_RGBA4, GL_RGBA, GL_UNSIGNED_SHORT_4_4_4_4},
                                  {GL_R8, GL_RED, GL_UNSIGNED_BYTE},
                                  {GL_R8, GL_RED, GL_UNSIGNED_BYTE}};

uint32_t Compile(uint32_t kind, std::initializer_list<std::string_view> parts, std::string_view name)
{
    // OpenGL gets no lengths below and so needs a text that ends with a zero, which a
    // `string_view` doesn't promise. The joined string has one.
    std::string source;
    for (std::string_view part : parts) source += part;
    uint32_t shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        char log[1024] = {};
        glGetShaderInfoLog(shader, sizeof log - 1, nullptr, log);
        throw Error(Format("The shader \"{0}\" doesn't compile: {1}", name, log));
    }
    return shader;
}

void Attribute(int place, int count, uint32_t type, size_t offset)
{
    glEnableVertexAttribArray(place);
    // Bytes are scaled so that 255 arrives as 1; floats arrive as they are. The call also notes
    // which vertex buffer is bound, so that must be bound before.
    glVertexAttribPointer(place, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
}

// Textures are blended and filtered with premultiplied colours.
void Premultiply(std::vector<uint8_t>& pixels, Texture::Format format)
{
    if (format == Texture::Format::Rgba32) {
        for (size_t i = 0; i < pixels.size(); i += 4) {
            int alpha = pixels[i + 3];
            if (alpha == 255) continue;
            // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
            for (size_t c = i; c < i + 3; ++c) pixels[c] = static_cast<uint8_t>((pixels[c] * alpha + 127) / 255);
        }
    } else if (format == Texture::Format::Rgba16) {
        for (size_t i = 0; i < pixels.size(); i += 2) {
            // Each pixel is a 16-bit number with its low byte first: blue and alpha, then red and
            // green, four bits each. All four are taken out before either byte is overwritten. Red
            // 15 at alpha 8 becomes 127 / 15 = 8.
            int r = pixels[i + 1] >> 4, g = pixels[i + 1] & 15, b = pixels[i] >> 4, a = pixels[i] & 15;
            pixels[i + 1] = static_cast<uint8_t>((r * a + 7) / 15 << 4 | (g * a + 7) / 15);
            pixels[i] = static_cast<uint8_t>((b * a + 7) / 15 << 4 | a);
        }
    }
}

bool IsSolid(std::span<const uint8_t> pixels)
{
    // Looks at every fourth byte, the alpha, so it suits only pixels of four bytes. No pixels at
    // all count as solid.
    for (size_t i = 3; i < pixels.size(); i += 4) {
        if (pixels[i] < 255) return false;
    }
    return true;
}

} // namespace

Texture::OnCard::~OnCard()
{
    if (!current || context != contexts) return; // it went with its context
    if (texture) glDeleteTextures(1, &texture);
    if (frame) glDeleteFramebuffers(1, &frame);
    if (stencil) glDeleteRenderbuffers(1, &stencil);
}

Card* Card::Get()
{
    return current;
}

Card::Card(bool hasDisplay) : m_hasDisplay(hasDisplay)
{
    current = this;
    ++contexts;
    glGenVertexArrays(1, &m_array);
    // The array keeps the attributes and the index buffer. It and both buffers stay bound from
    // here on, which is why `Draw` only has to fill them.
    glBindVertexArray(m_array);
    glGenBuffers(1, &m_vertexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    glGenBuffers(1, &m_indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer);
    Attribute(0, 3, GL_FLOAT, offsetof(Vertex, position));
    Attribute(1, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
    Attribute(2, 2, GL_FLOAT, offsetof(Vertex, uv));
    Attribute(3, 2, GL_FLOAT, offsetof(Vertex, uv1));
    // Rows are packed without gaps. By default OpenGL expects each to start at a multiple of 4
    // bytes, which would shear a picture of one-byte pixels that is 5 wide.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    m_white = std::make_unique<Texture>(1, 1);
}

Card::~Card()
{
    // This must go while `current` is still set, or the destructor of its `OnCard` would leave its
    // texture undeleted.
    m_white.reset();
    for (auto& program : m_programs) glDeleteProgram(program->id);
    glDeleteBuffers(1, &m_vertexBuffer);
    glDeleteBuffers(1, &m_indexBuffer);
    glDeleteVertexArrays(1, &m_array);
    current = nullptr;
}

// Targets

Vec2 Card::TargetSize() const
{
    return m_target ? m_target->Size() : Screen::Size();
}

void Card::SetTarget(Texture* target)
{
    // A software driver that draws into two targets at once keeps their pictures until it does so again.
    if (target != m_target) BeginFrame();
    m_target = target;
    if (!target) {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    } else {
        // Binding also puts the texture on the card if it isn't there, so `m_onCard` exists
        // afterwards. The frame is kept in it and made once for each context.
        Bind(0, target);
        Texture::OnCard& card = *target->m_onCard;
        if (card.frame) {
            glBindFramebuffer(GL_FRAMEBUFFER, card.frame);
        } else {
            glGenFramebuffers(1, &card.frame);
            glBindFramebuffer(GL_FRAMEBUFFER, card.frame);
            glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, card.texture, 0);
            if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) {
                throw Error("Nothing can be drawn into the texture \"" + target->name + "\".");
            }
        }
    }
    // The viewport doesn't belong to the frame, so it has to follow each change of target.
    Vec2 size = TargetSize();
    glViewport(0, 0, static_cast<int>(size.x), static_cast<int>(size.y));
}

// Gives the target a stencil when it first needs one. Only masks do, and it takes as much memory as the picture.
void Card::AddStencil()
{
    uint32_t& stencil = m_target->m_onCard->stencil;
    glGenRenderbuffers(1, &stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, m_target->Width(), m_target->Height());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil);
    // A new stencil holds undefined values. Without a colour, this leaves alone what has been
    // drawn so far.
    Clear(nullptr);
}

void Card::Clear(const Color* color)
{
    // Clearing obeys the clip and the masks for colour and stencil, and the last batch may have
    // left any of them restricted.
    glDisable(GL_SCISSOR_TEST);
    glColorMask(true, true, true, true);
    glStencilMask(0xff);
    glClearStencil(0);
    // The target holds premultiplied colours too: red 1 at alpha 0.5 is cleared to 0.5.
    if (color) glClearColor(color->r * color->a, color->g * color->a, color->b * color->a, color->a);
    glClear(GL_STENCIL_BUFFER_BIT | (color ? GL_COLOR_BUFFER_BIT : 0));
}

std::vector<uint8_t> Card::Read()
{
    auto width = static_cast<int>(TargetSize().x), height = static_cast<int>(TargetSize().y);
    size_t row = size_t(4) * width;
    std::vector<uint8_t> pixels(row * height);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    if (!m_target) { // the screen's rows run from the bottom, a texture's from the top
        // Swaps rows from both ends towards the middle. Of 5 rows, 0 and 4 change places, then 1
        // and 3, and row 2 stays.
        for (int y = 0; y < height / 2; ++y) {
            std::swap_ranges(&pixels[row * y], &pixels[row * (y + 1)], &pixels[row * (height - 1 - y)]);
        }
    }
    return pixels;
}

// Without a display nothing holds the game back: undrawn frames would pile up. Only the last one is on its way while
// the game prepares the next.
void Card::BeginFrame()
{
    if (!m_hasDisplay) glFinish();
}

void Card::EndFrame()
{
    if (!m_hasDisplay) glFlush();
}

void Card::CopyScreenTo(Texture& target)
{
    Vec2 size = Screen::Size();
    SetTarget(&target);
    // `SetTarget` has bound the texture's frame for reading and drawing. Only the reading half
    // goes back to the screen here; the second call below joins both halves again.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    // The target's top and bottom are given in reverse, which turns the picture over, as a
    // texture's rows run from the top. If the sizes differ, it is scaled.
    glBlitFramebuffer(0, 0, static_cast<int>(size.x), static_cast<int>(size.y), 0, target.Height(), target.Width(), 0,
                      GL_COLOR_BUFFER_BIT, GL_LINEAR);
    SetTarget(&target);
}

// Textures

void Card::Bind(int unit, const Texture* texture)
{
    Texture& bound = const_cast<Texture&>(texture ? *texture : *m_white); // uploading changes nothing anyone sees
    glActiveTexture(GL_TEXTURE0 + unit);
    // Uploads go to whatever is bound to the active unit, so the unit and the texture come first.
    // A texture that is new on the card is marked as stale from top to bottom here and goes up in
    // the next line.
    BindOrPut(bound);
    if (bound.m_staleFrom < bound.m_staleTo) Upload(bound);
    bound.m_drawnIn = Clock::Frame();
}

size_t Card::PutAhead(Texture& texture, size_t most)
{
    if (texture.m_pixels.empty() || IsWhole(texture)) return 0;
    glActiveTexture(GL_TEXTURE0);
    BindOrPut(texture);
    size_t row = texture.PixelSize() * texture.m_width;
    // The extra row guarantees progress even if one row is larger than `most`, so the limit can be
    // passed by up to a row. With rows of 4096 bytes and a limit of 100000, 25 rows or 102400
    // bytes go up.
    int rows = std::min(static_cast<int>(most / row) + 1, texture.m_staleTo - texture.m_staleFrom);
    Upload(texture, rows);
    return row * rows;
}

bool Card::IsWhole(const Texture& texture) const
{
    return IsOnCard(texture) && texture.m_staleFrom == texture.m_staleTo;
}

bool Card::IsOnCard(const Texture& texture) const
{
    return texture.m_onCard && texture.m_onCard->context == contexts;
}

bool Card::IsOpaque(const Texture& texture) const
{
    // This is only found out where smaller copies are handed over, so false can also mean that
    // nobody has looked.
    return IsOnCard(texture) && texture.m_onCard->isOpaque;
}

void Card::Keep(const Texture& texture)
{
    const_cast<Texture&>(texture).m_drawnIn = Clock::Frame();
}

void Card::Expect(Texture& texture)
{
    texture.m_drawnIn = 0;
    texture.m_cameAt = Clock::RealNow();
}

void Card::BindOrPut(Texture& texture)
{
    if (IsOnCard(texture))
        glBindTexture(GL_TEXTURE_2D, texture.m_onCard->texture);
    else
        PutOnCard(texture);
}

void Card::PutOnCard(Texture& texture)
{
    const Texture::Options& options = texture.m_options;
    // What was here, if anything, belongs to an earlier context, so its destructor deletes
    // nothing.
    texture.m_onCard = std::make_unique<Texture::OnCard>();
    texture.m_onCard->context = contexts;
    glGenTextures(1, &texture.m_onCard->texture);
    glBindTexture(GL_TEXTURE_2D, texture.m_onCard->texture);
    int wrap = options.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE, filter = options.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, options.shrinks ? GL_LINEAR_MIPMAP_NEAREST : filter);
    // A texture that uses smaller copies can't be sampled properly until all its levels exist. The
    // limit of 2 says that the picture and two copies are all there will be.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, options.shrinks ? 2 : 0);
    if (texture.PixelSize() == 1) {
        for (uint32_t channel :
             {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) {
            // The single byte is read as red, green, blue and alpha alike, so it works as a
            // premultiplied white.
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
        }
    }
    // The pixels may have been dropped after an earlier upload; the source makes them again. If
    // there are still none, as for a texture that is only drawn into, the card just reserves room.
    if (texture.m_pixels.empty() && texture.source) texture.SetPixels(texture.source());
    if (texture.m_pixels.empty()) {
        PutPicture(texture, 0, nullptr);
        texture.m_onCard->hasRoom = true;
    }
    // Nothing of the picture is on the card yet, so all rows are stale, whatever was marked
    // before.
    texture.m_staleFrom = 0;
    texture.m_staleTo = texture.m_height;
}

// Level 0 is the picture itself, each further one half as large.
void Card::PutPicture(const Texture& texture, int level, const uint8_t* pixels)
{
    const CardFormat& format = formats[static_cast<int>(texture.m_options.format)];
    glTexImage2D(GL_TEXTURE_2D, level, format.inside, texture.m_width >> level, texture.m_height >> level, 0,
                 format.outside, format.type, pixels);
}

void Card::Upload(Texture& texture, int greatestRows)
{
    const Texture::Options& options = texture.m_options;
    const CardFormat& format = formats[static_cast<int>(options.format)];
    // Takes rows from `from` up to but not including `to`. With 1000 stale rows and at most 300 at
    // a time, the first call sends 0 to 299 and leaves 300 to 1000 marked; the fourth sends the
    // last 100 and resets both marks to 0, which `IsWhole` takes as done.
    int from = texture.m_staleFrom, to = std::min(texture.m_staleTo, from + greatestRows);
    bool isLast = to == texture.m_staleTo;
    texture.m_staleFrom = isLast ? 0 : to;
    if (isLast) texture.m_staleTo = 0;
    if (texture.m_pixels.empty()) return;

    size_t row = texture.PixelSize() * texture.m_width;
    const uint8_t* pixels = &texture.m_pixels[row * from];
    std::vector<uint8_t> multiplied;
    if (!options.premultiplied && texture.PixelSize() > 1) {
        // Works on a copy, as `m_pixels` must keep its own colours: multiplying them again at the
        // next upload would darken them.
        multiplied.assign(pixels, pixels + row * (to - from));
        Premultiply(multiplied, options.format);
        pixels = multiplied.data();
    }
    bool isWhole = from == 0 && to == texture.m_height;
    // Part of a picture can only be written into room that exists. So the first part reserves the
    // whole size without pixels, while a complete picture reserves and fills it in one call.
    if (isWhole || !texture.m_onCard->hasRoom) PutPicture(texture, 0, isWhole ? pixels : nullptr);
    if (!isWhole)
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, from, texture.m_width, to - from, format.outside, format.type, pixels);
    texture.m_onCard->hasRoom = true;
    // The smaller copies need every row, and the pixels can't be dropped while some are still to
    // be sent.
    if (!isLast) return;
    if (texture.HasSmallerCopies()) {
        PutSmallerCopies(texture, texture.m_pixels);
    } else if (options.shrinks) {
        std::vector<uint8_t> copies = texture.m_pixels;
        // This comes before shrinking, so that the colours of transparent pixels don't bleed into
        // the averages.
        if (!options.premultiplied) Premultiply(copies, options.format);
        AppendSmallerCopies(copies, texture.m_width, texture.m_height);
        PutSmallerCopies(texture, copies);
    }
    if (!options.keepsPixels) texture.DropPixels();
}

// The smaller copies follow the picture in `pixels`, unless it is tiny.
void Card::PutSmallerCopies(const Texture& texture, const std::vector<uint8_t>& pixels)
{
    size_t whole = size_t(4) * texture.m_width * texture.m_height;
    // Nothing follows the picture, so the card makes the copies itself. `isOpaque` isn't set then.
    if (pixels.size() == whole) return glGenerateMipmap(GL_TEXTURE_2D);
    // For 100 x 50 pixels the picture takes 20000 bytes and the half-size copy 5000, so the
    // smallest begins at 25000.
    size_t smallest = whole + size_t(4) * (texture.m_width / 2) * (texture.m_height / 2);
    PutPicture(texture, 1, &pixels[whole]);
    PutPicture(texture, 2, &pixels[smallest]);
    // The smallest copy tells this as well as the picture.
    texture.m_onCard->isOpaque = IsSolid(std::span(pixels).subspan(smallest));
}

// Programs

std::unique_ptr<Card::Program> Card::Link(const Variant& variant)
{
    const Shader& shader = *variant.shader;
    auto program = std::make_unique<Program>();
    program->variant = variant;
    program->id = glCreateProgram();
    uint32_t vertex = Compile(GL_VERTEX_SHADER, {vertexSource}, shader.name);
    uint32_t fragment =
        Compile(GL_FRAGMENT_SHADER, {fragmentHead, variant.pictureSource, shader.body, variant.foot}, shader.name);
    glAttachShader(program->id, vertex);
    glAttachShader(program->id, fragment);
    glLinkProgram(program->id);
    for (uint32_t compiled : {vertex, fragment}) {
        glDetachShader(program->id, compiled); // or it would stay in memory as long as the program
        glDeleteShader(compiled);
    }

    // The place is -1 for a name that the program doesn't use, and OpenGL ignores values set
    // there.
    auto place = [&](const char* name) { return glGetUniformLocation(program->id, name); };
    program->viewProjection = place("viewProjection");
    program->offset = place("offset");
    program->pass = place("pass");
    program->softMask = place("softMask");
    program->softMaskArea = place("softMaskArea");
    program->softMaskUv = place("softMaskUv");
    int count = 0;
    glGetProgramiv(program->id, GL_ACTIVE_UNIFORMS, &count);
    for (int i = 0; i < count; ++i) {
        char name[64] = {};
        int size = 0;
        uint32_t type = 0;
        glGetActiveUniform(program->id, i, sizeof name - 1, nullptr, &size, &type, name);
        // A leading underscore marks the values that come from a material. The others are set by
        // name above.
        if (name[0] == '_') program->values.push_back({name, place(name), type});
    }
    return program;
}

// Makes the programs for lists and masks first. Otherwise the compiler would be needed again while a screen opens.
void Card::ReleaseCompiler()
{
    const Shader& plain = FindShader("plain");
    for (auto& [picture, foot] :
         {std::pair(colorsSource, softMaskFoot), {lettersSource, softMaskFoot}, {colorsSource, maskFoot}})
        Use({.shader = &plain, .pictureSource = picture.data(), .foot = foot.data()});
    // The programs made above stay in `m_programs`. A later `Link` still works, but the driver may
    // have to load its compiler again.
    glReleaseShaderCompiler();
}

Card::Program& Card::Use(const Variant& variant)
{
    auto fits = [&](auto& program) { return program->variant == variant; };
    // Batches in a row often share a program, which then needs neither a search nor a switch. This
    // relies on `m_program` being the one that OpenGL uses, so nothing else may call
    // `glUseProgram`.
    if (m_program && fits(m_program)) return *m_program;
    auto found = std::ranges::find_if(m_programs, fits);
    if (found == m_programs.end()) found = m_programs.insert(found, Link(variant));
    // The list holds pointers, so a `Program` stays where it is when the list grows.
    m_program = found->get();
    glUseProgram(m_program->id); // the sampler "picture" reads unit 0, as every sampler does at first
    return *m_program;
}

void Card::SetValues(Program& program, const Material* material)
{
    // A program keeps its values between draws. Once it has the initial ones, they stand until a
    // material replaces them.
    if (!material && program.isInitial) return;
    program.isInitial = !material;
    int unit = 2; // 0 has the picture, 1 the soft mask
    for (const Uniform& uniform : program.values) {
        if (uniform.type == GL_SAMPLER_2D) {
            Bind(unit, material ? material->GetTexture(uniform.name).get() : nullptr);
            // Each sampler gets the next unit: the first of a material reads unit 2, the second
            // unit 3.
            glUniform1i(uniform.place, unit++);
            continue;
        }
        const ShaderValue* known = program.variant.shader->Find(uniform.name);
        // Without a material the shader's own initial value counts, or 0 if it declares none.
        Vec4 value = material ? material->GetVector(uniform.name) : known ? known->initial : Vec4(0);
        if (uniform.type == GL_FLOAT)
            glUniform1f(uniform.place, value.x);
        else
            glUniform4f(uniform.place, value.x, value.y, value.z, value.w);
    }
    Vec2 offset = material ? material->GetTextureOffset("_MainTexture") : Vec2(0);
    glUniform2f(program.offset, offset.x, offset.y);
    if (program.pass >= 0) glUniform1i(program.pass, m_pass);
}

// Drawing

namespace {

void SetBlend(BlendMode blend)
{
    if (blend == BlendMode::Opaque) {
        glDisable(GL_BLEND);
        return;
    }
    glEnable(GL_BLEND);
    switch (blend) {
    // Colours are premultiplied, so they are added as they are. Additive and Multiply keep the
    // target's alpha. Multiply turns 0.8 under an opaque 0.5 into 0.4, and a fully transparent
    // source changes nothing.
    case BlendMode::Additive: glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE); break;
    case BlendMode::Multiply: glBlendFuncSeparate(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE); break;
    default: glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); break;
    }
}

// The highest bit of the stencil marks sprite masks. The bits below it count the other masks.
void SetMask(const Batch& batch)
{
    constexpr int spriteBit = 0x80;
    bool shows = batch.maskStep == 0 && !batch.isSpriteMask;
    glColorMask(shows, shows, shows, shows);
    if (shows && !batch.isMasked && batch.spriteMask == MaskMode::None) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    if (batch.isSpriteMask) {
        // The test always passes, and only the highest bit is written, so the count of the other
        // masks below it survives.
        glStencilFunc(GL_ALWAYS, spriteBit, 0xff);
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
        glStencilMask(spriteBit);
        return;
    }
    int wanted = batch.mask | (batch.spriteMask == MaskMode::Inside ? spriteBit : 0);
    // With a count of 2 and inside a sprite mask, the stencil must be 0x82. In any other sprite
    // mode the highest bit must be clear, and without one only the low seven bits are compared.
    glStencilFunc(GL_EQUAL, wanted, batch.spriteMask == MaskMode::None ? spriteBit - 1 : 0xff);
    // A mask counts up only where its parent's count is found, so a nested one never reaches
    // outside its parent. The same shape with a negative step takes that back. Only the sign of
    // `maskStep` matters.
    glStencilOp(GL_KEEP, GL_KEEP, shows ? GL_KEEP : batch.maskStep > 0 ? GL_INCR : GL_DECR);
    glStencilMask(spriteBit - 1);
}

void SetClip(const Batch& batch, const Mat4& viewProjection, float depth, Vec2 target)
{
    if (!batch.hasClip) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    auto toPixels = [&](float x, float y) {
        Vec4 at = viewProjection * Vec4(x, y, depth, 1);
        return (Vec2(at) / at.w * 0.5f + 0.5f) * target;
    };
    // Drawing into a texture turns the picture over, so the box's bottom may come out above its
    // top. The smaller value is therefore looked for below.
    Vec2 a = toPixels(batch.clip.Left(), batch.clip.Bottom()), b = toPixels(batch.clip.Right(), batch.clip.Top());
    auto left = std::lround(std::min(a.x, b.x)), bottom = std::lround(std::min(a.y, b.y));
    auto right = std::lround(std::max(a.x, b.x)), top = std::lround(std::max(a.y, b.y));
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<int>(left), static_cast<int>(bottom), static_cast<int>(right - left),
              static_cast<int>(top - bottom));
}

} // namespace

void Card::Draw(std::span<const Batch> batches, std::span<const Vertex> vertices, const Mat4& viewProjection)
{
    if (batches.empty()) return;
    m_indices.clear();
    for (const Batch& batch : batches) {
        m_indices.insert(m_indices.end(), batch.indices.begin(), batch.indices.end());
    }
    bool hasMasks = std::ranges::any_of(batches, [](const Batch& batch) {
        return batch.isMasked || batch.isSpriteMask || batch.spriteMask != MaskMode::None;
    });
    // Must happen before the first batch is drawn, as a mask writes nothing without a stencil.
    if (hasMasks && m_target && !m_target->m_onCard->stencil) AddStencil();
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, m_indices.size() * sizeof(uint32_t), m_indices.data(), GL_STREAM_DRAW);

    // A texture's rows run from the top, the screen's from the bottom.
    Mat4 shown = m_target ? glm::scale(Mat4(1), Vec3(1, -1, 1)) * viewProjection : viewProjection;
    // Tells each program that its matrix is out of date. `DrawBatch` then sets it once for each
    // program and call, however many batches share it.
    ++m_drawing;
    size_t first = 0;
    for (const Batch& batch : batches) {
        if (batch.indices.empty()) continue; // a mask without a shape, such as a bar at 0
        // The clip is a flat box without a depth, so the world z of the batch's first vertex
        // stands for all of it.
        DrawBatch(batch, first, shown, vertices[batch.indices[0]].position.z);
        // Counts on even if the batch was left out, as its indices are in the buffer all the same.
        first += batch.indices.size();
    }
}

bool Card::MustLeaveOut(const Batch& batch)
{
    constexpr int mostTexels = 500'000; // a frame; they take some 3 ms, less than a frame that isn't shown
    if (!mayLeaveOut) return false;
    bool isMissing = false;
    for (const Texture* texture : {batch.texture, batch.hasSoftMask ? batch.softMask.texture : nullptr}) {
        if (!texture || !texture->ask || texture->IsReady()) continue;
        int texels = texture->m_width * texture->m_height;
        // Pictures that fit into the frame's allowance are waited for. One of 512 x 512 takes
        // 262144 texels; a second would make 524288, so it is asked for and its batch left out,
        // while a later one of 256 x 256 still fits.
        if (texelsWaitedFor + texels <= mostTexels) {
            texelsWaitedFor += texels;
        } else {
            texture->Ask();
            // No return here: the soft mask's texture should be asked for in the same go.
            isMissing = leftOut = true;
        }
    }
    return isMissing;
}

void Card::DrawBatch(const Batch& batch, size_t firstIndex, const Mat4& viewProjection, float depth)
{
    if (MustLeaveOut(batch)) return;
    static const Shader& plain = FindShader("plain");
    bool isMask = batch.maskStep || batch.isSpriteMask;
    // Only the shape of a mask counts, so it needs no material and uses the plain shader.
    const Material* material = isMask ? nullptr : batch.material;
    bool hasLetters = batch.texture && batch.texture->m_options.format == Texture::Format::Letters8;
    Program& program = Use({.shader = material ? &material->Shader() : &plain,
                            .pictureSource = hasLetters ? lettersSource.data() : colorsSource.data(),
                            .foot = (isMask              ? maskFoot
                                     : batch.hasSoftMask ? softMaskFoot
                                                         : fragmentFoot)
                                        .data()});
    if (program.drawing != m_drawing) {
        program.drawing = m_drawing;
        glUniformMatrix4fv(program.viewProjection, 1, false, &viewProjection[0][0]);
    }
    SetValues(program, material);
    if (batch.hasSoftMask) {
        const SoftMask& mask = batch.softMask;
        Bind(1, mask.texture);
        glUniform1i(program.softMask, 1);
        glUniform4f(program.softMaskArea, mask.area.x, mask.area.y, mask.area.width, mask.area.height);
        glUniform4f(program.softMaskUv, mask.uv.x, mask.uv.y, mask.uv.width, mask.uv.height);
    }
    Bind(0, batch.texture);
    SetBlend(batch.blend);
    SetMask(batch);
    SetClip(batch, viewProjection, depth, TargetSize());

    glDrawElements(GL_TRIANGLES, static_cast<int>(batch.indices.size()), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(firstIndex * sizeof(uint32_t)));
    ++drawCalls;
    triangles += static_cast<int>(batch.indices.size() / 3);
}

void Card::Copy(const Texture& from, const Material* material, int pass, Box uv)
{
    Mesh mesh;
    // With the identity as its matrix, a square from -1 to 1 covers the whole target.
    mesh.AddQuad({-1, -1, 2, 2}, uv, {});
    Batch batch{};
    batch.texture = &from;
    batch.material = material;
    batch.blend = BlendMode::Opaque;
    batch.indices = {0, 1, 2, 2, 3, 0};
    // `SetValues` reads this while drawing. It goes back to 0 afterwards, so that ordinary batches
    // run as pass 0.
    m_pass = pass;
    Draw({&batch, 1}, mesh.vertices, Mat4(1));
    m_pass = 0;
}

} // namespace engine
