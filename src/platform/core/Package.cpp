#include "platform/core/Package.h"

#include <dlfcn.h>
#include <fcntl.h>
#include <link.h>
#include <sys/mman.h>

#include <QDebug>
#include <QFile>
#include <cstring>

#include "platform/core/Signature.h"

// A package file is the signature of all that follows it: lines with the name of the format, of the package,
// its version and its build, then the library.
namespace {

constexpr char kFormat[] = "village package 1";
constexpr int kLines = 4;
constexpr int kLongestHeader = 1024;
constexpr char kBuildOwner[] = "GNU";

struct Header {
  QList<QByteArray> lines;
  qsizetype size = 0;
};

std::optional<Header> readHeader(const QByteArray& payload) {
  Header header;
  while (header.lines.size() < kLines) {
    const qsizetype end = payload.indexOf('\n', header.size);
    if (end < 0) return {};
    header.lines += payload.mid(header.size, end - header.size);
    header.size = end + 1;
  }
  if (header.lines[0] != kFormat) return {};
  return header;
}

// The linker's build id among the notes of a loaded library.
QByteArray buildId(const dl_phdr_info& library) {
  for (int i = 0; i < library.dlpi_phnum; ++i) {
    const ElfW(Phdr)& part = library.dlpi_phdr[i];
    if (part.p_type != PT_NOTE) continue;
    const auto align = [](size_t size) { return (size + 3) & ~size_t(3); };
    const char* note = reinterpret_cast<const char*>(library.dlpi_addr + part.p_vaddr);
    const char* end = note + part.p_memsz;
    while (note + sizeof(ElfW(Nhdr)) <= end) {
      ElfW(Nhdr) head;
      std::memcpy(&head, note, sizeof(head));
      const char* owner = note + sizeof(head);
      const char* content = owner + align(head.n_namesz);
      if (head.n_type == NT_GNU_BUILD_ID && head.n_namesz == sizeof(kBuildOwner) &&
          std::memcmp(owner, kBuildOwner, sizeof(kBuildOwner)) == 0)
        return QByteArray(content, head.n_descsz).toHex();
      note = content + align(head.n_descsz);
    }
  }
  return {};
}

}  // namespace

std::optional<Package> Package::read(const QByteArray& file) {
  const QByteArray payload = file.mid(Signature::kSize);
  if (!Signature::isGenuine(payload, file.left(Signature::kSize))) return {};
  const std::optional<Header> header = readHeader(payload);
  if (!header) return {};
  return Package{header->lines[1], header->lines[2], header->lines[3], payload.mid(header->size)};
}

QString Package::claimedBuild(const QString& path) {
  QFile file(path);
  if (!file.open(QIODevice::ReadOnly)) return {};
  const std::optional<Header> header = readHeader(file.read(kLongestHeader).mid(Signature::kSize));
  return header ? header->lines[3] : QString();
}

QString Package::thisBuild() {
  static const QString build = [] {
    std::pair<const void*, QByteArray> self;
    Dl_info owner;
    if (dladdr(kFormat, &owner)) self.first = owner.dli_fbase;
    dl_iterate_phdr(
        [](dl_phdr_info* library, size_t, void* data) {
          auto& self = *static_cast<std::pair<const void*, QByteArray>*>(data);
          if (reinterpret_cast<const void*>(library->dlpi_addr) != self.first) return 0;
          self.second = buildId(*library);
          return 1;
        },
        &self);
    return QString(self.second);
  }();
  return build;
}

bool Package::load() const {
  if (!isOfThisBuild()) return false;
  // A file without a name, closed to changes: nobody can swap what was verified. It stays open, because the
  // system tells libraries apart by this path.
  const int id = memfd_create(name.toUtf8().constData(), MFD_CLOEXEC | MFD_ALLOW_SEALING);
  QFile file;
  if (id < 0 || !file.open(id, QIODevice::WriteOnly) || file.write(library) != library.size() ||
      !file.flush() ||
      fcntl(id, F_ADD_SEALS, F_SEAL_WRITE | F_SEAL_GROW | F_SEAL_SHRINK | F_SEAL_SEAL) != 0) {
    qWarning() << "No memory for package" << name;
    return false;
  }
  const QByteArray path = "/proc/self/fd/" + QByteArray::number(id);
  if (!dlopen(path.constData(), RTLD_NOW | RTLD_LOCAL)) {
    qWarning() << "Package" << name << "does not load:" << dlerror();
    return false;
  }
  return true;
}

QByteArray Package::signedFile(const QString& secretKeyFile) const {
  const QByteArray payload = QStringList{kFormat, name, version, build, ""}.join('\n').toUtf8() + library;
  const QByteArray signature = Signature::sign(payload, secretKeyFile);
  return signature.isEmpty() ? signature : signature + payload;
}
