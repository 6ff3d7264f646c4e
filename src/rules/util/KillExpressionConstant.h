#pragma once
// The expressions that a player can play on the own figure. A data set of the web server may replace the
// whole table.
#include "rules/util/DataRow.h"

struct ExpressionInfo {
  DataNumber id;  // also names the picture and, after 9000, the motion
  QString name;
  DataNumber type;
  DataNumber suitid;            // the suit that a special expression belongs to
  DataNumber pricetype, price;  // 0: diamonds, 1: gold; 0 is free

  static ExpressionInfo of(const QVariantMap& row);
};

struct KillExpressionConstant {
  // Who may play an expression. The lists of the picker have the same numbers.
  static constexpr int EXPRESSION_TYPE_COMMON = 0;   // everybody
  static constexpr int EXPRESSION_TYPE_VIP = 1;      // with a VIP level above 0
  static constexpr int EXPRESSION_TYPE_SPECIAL = 2;  // who wears the suit

  static QList<ExpressionInfo>& EXPRESSION_CONST_ARY();

  static QList<ExpressionInfo> getExpressionInfoListByType(int listType);
  static int getSuitIdByExpressionId(int expressionId);  // 0: none
};
