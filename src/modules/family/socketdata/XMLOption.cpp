/*
 * Tells the player why the web server has refused a wish.
 */
#include "family/socketdata/XMLOption.h"

namespace family {

bool tellRefusal(const XmlNode& answer) {
  // Anything but exactly "1" counts as refused, an empty flag included.
  const bool isRefused = answer.text("resFlag") != "1";
  if (isRefused) WebActions::showRefusal(answer.text("message"));
  return isRefused;
}

}  // namespace family
