/*
 * Runs the registered benchmarks under Qt; the platform must be set before the application object,
 * which reads it.
 */
#include <benchmark/benchmark.h>

#include <QGuiApplication>

#include "platform/core/Device.h"

int main(int count, char** words) {
  Device::returnFreedMemory();
  if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
  QGuiApplication application(count, words);
  benchmark::Initialize(&count, words);
  benchmark::RunSpecifiedBenchmarks();
}
