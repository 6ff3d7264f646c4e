#pragma once
// The web server's answers. Each feature has a file of its own that ends in a table from path to answer:
//
//   const WebAnswers kAnswers{{"/web/GetNews.do", news}, ...};
//
// The table enters itself; nothing else needs to know of the file.
#include <initializer_list>
#include <utility>

#include "server/WebServer.h"
#include "server/World.h"

class WebAnswers {
 public:
  using Answer = WebAnswer (*)(World& world, const WebRequest& request);

  WebAnswers(std::initializer_list<std::pair<const char*, Answer>> answers);
  static WebAnswer find(World& world, const WebRequest& request);
};
