#pragma once
// What the pet modules show of the content server beside the figures. Each raises ResourceUI::kLoaded when
// something new shows; what is shown already is not fetched again. Both take no touches.
#include "widgets/ResourceUI.h"

// A species, or its egg, around the origin. An unknown species shows nothing.
class PetPictureUI : public ResourceUI {
 public:
  explicit PetPictureUI(double size = 93);
  void show(int petId);
};

// A thing that pets are fed, washed or entertained with, from the origin, 50 units wide or high.
// What a pet holds keeps its proportions with the pet.
class PetPropUtil : public ResourceUI {
 public:
  explicit PetPropUtil(bool isHeld = false);
  void showRes(int type, int number);
};
