#pragma once
// Every clip and picture of the content server, by the numbers in its file name. A number without a recipe
// gives an empty one.
#include "platform/view/ClipFile.h"

ClipNode roleSign(int role);          // in a box of 50 by 50 units; 0 is the civilian
ClipNode gift(int type, int number);  // 50 units wide or high
ClipNode scene(int number, bool isNight, double height = 1020);  // 720 units wide

// Around the figure's box of 50 by 111 units.
ClipNode backdrop(int number);
// A figure at work, wearing "Face_5,Hair_3_ff9900,Role_2": parts by type and number, some in a colour of
// their own, and the costume of a role.
ClipNode dressedFigure(int motion, const QString& wear);
ClipNode portrait(const QString& wear);  // 60 by 60 units; of nobody when that is empty
QString neighbourLook(int number);       // what some people of the village wear
ClipNode figureMotion(int number);
QStringList motionFaults();  // what those drawn so far asked for and nobody knows
ClipNode figurePart(const QString& type, int number, const QString& without = {});  // that clip of it
ClipNode roleItem(int role, const QString& part);  // what a role wears in place of the player's own part
ClipNode magicItem(int magic, const QString& part);
ClipNode chatBubble(int number,
                    bool isLow);  // 144 units wide, its tip at the origin; low for one or two lines
ClipNode magicFigure(int magic);  // 2 donkey, 3 dung: in place of the whole body

ClipNode expression(int id);  // 60 units wide or high

ClipNode activityButton(int number);  // 320 by 170 units
ClipNode activityPoster(int number);  // 658 by 542 units

ClipNode figureEffect(const QString& type, int level);
ClipNode effectIcon(const QString& type, int level);  // 67 by 67 units
ClipNode fireworks(int giftId);                       // over 720 by 1020 units
ClipNode propEffect(const QString& name);             // over the figure's box

ClipNode livelyPet(int figureType, int motion, int id, const ClipNode& prop = {});
ClipNode petBody(int id);
ClipNode petMotion(int figureType, int number);
ClipNode petRocket(int motion);
ClipNode petIcon(int lineage, int id);   // 60 by 60 units; an egg when there is no such pet
ClipNode petProp(int type, int number);  // 50 units wide or high

ClipNode medal(int achievement);             // 96 by 96 units
ClipNode instructions(const QString& page);  // 640 by 200 units; "Season3Introduction", "EnterRoomPic" ...

ClipNode tutorial();  // 720 by 1280 units
