#pragma once
// Finds what a test looks for on a screen.
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// The first part of this class at or below a sprite, or none.
template <class Part>
Part* findPart(Sprite& sprite) {
  if (auto part = dynamic_cast<Part*>(&sprite)) return part;
  for (Sprite* child : sprite.children())
    if (Part* part = findPart<Part>(*child)) return part;
  return nullptr;
}

// The first visible text that contains these words, or none.
inline TextField* findText(Sprite& sprite, const QString& words) {
  const auto field = dynamic_cast<TextField*>(&sprite);
  if (field && field->text().contains(words)) return field;
  for (Sprite* child : sprite.children())
    if (TextField* found = child->isVisible() ? findText(*child, words) : nullptr) return found;
  return nullptr;
}

// The first visible picture of this name, or none.
inline Picture* findPicture(Sprite& sprite, const QString& name) {
  const auto picture = dynamic_cast<Picture*>(&sprite);
  if (picture && picture->name() == name) return picture;
  for (Sprite* child : sprite.children())
    if (Picture* found = child->isVisible() ? findPicture(*child, name) : nullptr) return found;
  return nullptr;
}
