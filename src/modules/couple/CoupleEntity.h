/*
 * Turns a record of the web server into a plain value, which the cells and the event for giving
 * flowers copy and hand on.
 */
#pragma once
#include "platform/core/TypedEvent.h"
#include "platform/core/Xml.h"
#include "rules/util/CommonMethod.h"

namespace couple {

// One couple of the hall, as the web server tells of it.
struct CoupleEntity {
  struct Partner {
    int uid = 0;
    QString name, figure;
  };
  static CoupleEntity of(const XmlNode& record) {
    // The fields of both partners differ only in their prefix: "first" reads firstuid,
    // firstnickname and firstfigure.
    const auto partner = [&record](const QString& which) {
      return Partner{CommonMethod::wholeNumber(record.text(which + "uid")), record.text(which + "nickname"),
                     record.text(which + "figure")};
    };
    // The names must keep the order of the declarations below. createNum is not read from the
    // record and stays 1 until somebody sets it.
    return {.cid = record.text("recordid"),
            .partners = {partner("first"), partner("second")},
            .benisonCount = CommonMethod::wholeNumber(record.text("known")),
            .createDate = record.text("starttime"),
            .affectiveStates = record.text("lovevalue")};
  }

  QString cid;
  std::array<Partner, 2> partners;
  int benisonCount = 0;  // all flowers
  QString createDate;
  int createNum = 1;        // days together
  QString affectiveStates;  // the love value
};

struct BenisonFields {
  // A copy, so the event stays valid when the cell shows another couple.
  CoupleEntity couple;
};
using BenisonEvent = TypedEvent<"BenisonEvent", BenisonFields>;

}  // namespace couple
