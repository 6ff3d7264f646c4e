#include "server/Mp3.h"

#include <lame/lame.h>

#include <QtEndian>
#include <algorithm>

namespace {
constexpr int kRatePlace = 24, kHeadSize = 44;  // of a WAV file
constexpr int kKilobits = 128, kFast = 7;
constexpr int kBytesAFrame = 4;
constexpr double kMostGrowth = 1.25;  // the encoder asks for this much room, and a little more
constexpr int kMoreRoom = 7200;
}  // namespace

QByteArray mp3(const QByteArray& wav) {
  if (wav.size() <= kHeadSize) return {};
  const int frames = int(wav.size() - kHeadSize) / kBytesAFrame;
  QByteArray file(qsizetype(frames * kMostGrowth) + 2 * kMoreRoom, Qt::Uninitialized);
  const auto bytes = reinterpret_cast<unsigned char*>(file.data());

  const lame_t encoder = lame_init();
  lame_set_in_samplerate(encoder, qFromLittleEndian<int>(wav.data() + kRatePlace));
  lame_set_brate(encoder, kKilobits);
  lame_set_quality(encoder, kFast);
  lame_init_params(encoder);
  const auto samples = reinterpret_cast<const short*>(wav.data() + kHeadSize);
  int size =
      lame_encode_buffer_interleaved(encoder, const_cast<short*>(samples), frames, bytes, int(file.size()));
  size += lame_encode_flush(encoder, bytes + size, int(file.size()) - size);
  // The first frame tells where the music begins and ends, so that it joins its own beginning.
  lame_get_lametag_frame(encoder, bytes, file.size());
  lame_close(encoder);
  file.truncate(size);
  return file;
}
