/*
 * Converts bundle contents to zip bytes and back, entirely in memory through libzip. Packing
 * writes a manifest and the files into a memory source, closes the archive to produce the bytes,
 * and then computes their CRC and hash. Unpacking checks the CRC, reads the entries within a size
 * limit and takes the manifest out again to recover the name and the provided assets. Failed
 * checks are thrown as BundleError, and the unique pointers release the libzip objects on the way
 * out.
 */
#include "platform/assets/BundleArchive.h"

#include "platform/assets/AssetCatalog.h"
#include "platform/base/Format.h"
#include "platform/base/Strings.h"
#include "platform/os/Paths.h"

#include <memory>
#include <openssl/sha.h>
#include <zip.h>
#include <zlib.h>

namespace tramvik {
namespace {

/// The bundle's name, then the name of each asset that it provides, a line each.
constexpr const char* ManifestEntry = "bundle.manifest";
/// Keeps a small hostile archive from filling the memory.
constexpr zip_uint64_t MaxUnpackedBytes = zip_uint64_t{512} << 20;
// Two digits to a byte give 32 digits, half of a full SHA-256 digest.
constexpr size_t BundleHashBytes = 16;

using ZipArchive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using ZipSource = std::unique_ptr<zip_source_t, decltype(&zip_source_free)>;

void RequireOfBundle(bool condition, std::string_view complaint) {
    if (!condition) {
        throw BundleError(std::string(complaint));
    }
}

ZipSource MemorySource(std::string_view bytes) {
    // The 0 tells libzip not to free the buffer. It is not copied either, so the bytes must
    // outlive the archive that uses them.
    return {zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr), &zip_source_free};
}

ZipArchive OpenArchive(const ZipSource& source, int flags) {
    ZipArchive archive(zip_open_from_source(source.get(), flags, nullptr), &zip_discard);
    RequireOfBundle(archive != nullptr, "The bundle is not a complete archive");
    // The archive has taken over one reference.
    zip_source_keep(source.get());
    return archive;
}

std::uint32_t CrcOfBundle(std::string_view bytes) {
    return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

std::string HashOfBundle(std::string_view bytes) {
    unsigned char digest[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), digest);
    std::string hash;
    for (size_t index = 0; index < BundleHashBytes; ++index) {
        hash += ToString(static_cast<int>(digest[index]), "x2");
    }
    return hash;
}

void AddEntry(zip_t* archive, const std::string& name, std::string_view bytes) {
    RequireOfBundle(Paths::StaysInside(name), "A bundle cannot hold a file named " + name);
    ZipSource source = MemorySource(bytes);
    // Without the overwrite flag a name that is already there is refused, so a file cannot replace
    // the manifest, which is added first.
    const zip_int64_t index = zip_file_add(archive, name.c_str(), source.get(), ZIP_FL_ENC_UTF_8);
    RequireOfBundle(index >= 0, "Cannot add " + name + " to a bundle");
    // The archive now owns one reference and `source` drops another at the end of this function,
    // so there must be two.
    zip_source_keep(source.get());
    // A fixed date, 1 January 1980, so that the bytes depend on neither the clock nor the time zone.
    constexpr zip_uint16_t FirstZipDate = 1 << 5 | 1;
    zip_file_set_dostime(archive, static_cast<zip_uint64_t>(index), 0, FirstZipDate, 0);
}

std::string ReadSource(zip_source_t* source) {
    zip_stat_t stat;
    RequireOfBundle(zip_source_stat(source, &stat) == 0 && zip_source_open(source) == 0, "Cannot pack a bundle");
    std::string bytes(stat.size, '\0');
    const zip_int64_t count = zip_source_read(source, bytes.data(), bytes.size());
    zip_source_close(source);
    RequireOfBundle(count == std::ssize(bytes), "Cannot pack a bundle");
    return bytes;
}

std::string ReadEntry(zip_t* archive, const zip_stat_t& entry) {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive, entry.index, 0),
                                                                  &zip_fclose);
    std::string bytes(entry.size, '\0');
    // The entry's own checksum is compared only by the read that finds its end.
    char beyond = 0;
    RequireOfBundle(file && zip_fread(file.get(), bytes.data(), bytes.size()) == std::ssize(bytes) &&
                        zip_fread(file.get(), &beyond, 1) == 0,
                    "A file of the bundle is damaged");
    return bytes;
}

} // namespace

BundleContents BundleContents::FromCatalog(std::string name) {
    const std::vector<std::string> names = AssetCatalog::Current().NamesIn(name);
    return {std::move(name), {names.begin(), names.end()}};
}

PackedBundle PackBundle(const BundleContents& contents) {
    // Must stay alive until zip_close, which is when the added buffers are read.
    const std::string manifest = contents.name + '\n' + Join("\n", contents.provided);
    const ZipSource memory = MemorySource({});
    ZipArchive archive = OpenArchive(memory, ZIP_TRUNCATE);
    AddEntry(archive.get(), ManifestEntry, manifest);
    for (const auto& [name, bytes] : contents.files) {
        AddEntry(archive.get(), name, bytes);
    }
    // This writes the archive into `memory`. If it fails, the archive still exists and its deleter
    // discards it.
    RequireOfBundle(zip_close(archive.get()) == 0, "Cannot pack the bundle " + contents.name);
    // Closing has freed it.
    std::ignore = archive.release();

    PackedBundle packed{ReadSource(memory.get())};
    packed.crc = CrcOfBundle(packed.bytes);
    packed.hash = HashOfBundle(packed.bytes);
    return packed;
}

BundleContents UnpackBundle(std::string_view bytes, std::uint32_t crc) {
    RequireOfBundle(crc == 0 || CrcOfBundle(bytes) == crc, "CRC mismatch");
    const ZipSource memory = MemorySource(bytes);
    const ZipArchive archive = OpenArchive(memory, ZIP_RDONLY);

    BundleContents contents;
    // One allowance for all the files together: 512 MiB at first, and 12 MiB after a file of 500.
    // Each listed size is checked against it before ReadEntry allocates that much.
    zip_uint64_t room = MaxUnpackedBytes;
    for (zip_int64_t index = 0; index < zip_get_num_entries(archive.get(), 0); ++index) {
        zip_stat_t entry;
        RequireOfBundle(zip_stat_index(archive.get(), static_cast<zip_uint64_t>(index), 0, &entry) == 0,
                        "The bundle's list of files is damaged");
        RequireOfBundle(Paths::StaysInside(entry.name), "The name of a file leads out of its bundle");
        RequireOfBundle(entry.size <= room, "The bundle is too large");
        room -= entry.size;
        // If two entries share a name, the first one stays.
        contents.files.emplace(entry.name, ReadEntry(archive.get(), entry));
    }

    // Taken out of `files`, so that the manifest cannot be loaded as a file of the bundle.
    const auto manifest = contents.files.extract(ManifestEntry);
    RequireOfBundle(!manifest.empty(), "The bundle has no manifest");
    const std::vector<std::string> lines = Split(manifest.mapped(), '\n');
    contents.name = lines.front();
    contents.provided.insert(lines.begin() + 1, lines.end());
    // A bundle that provides nothing has a manifest of just its name and a line break, which can
    // leave an empty last line.
    contents.provided.erase("");
    return contents;
}

} // namespace tramvik
