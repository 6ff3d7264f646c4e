/*
 * Holds the table of expressions and answers questions about it. Both lookups walk the one shared
 * list, so rows put in through the reference that EXPRESSION_CONST_ARY() returns show up in the
 * next lookup.
 */
#include "rules/util/KillExpressionConstant.h"

QList<ExpressionInfo>& KillExpressionConstant::EXPRESSION_CONST_ARY() {
  static QList<ExpressionInfo> expressions = {
      // id, name, type, suit, price type, price
      {1, "happy", 0, 0, 1, 0},           {2, "confused", 0, 0, 1, 0}, {3, "angry", 0, 0, 1, 0},
      {4, "astonished", 0, 0, 1, 0},      {5, "nope", 0, 0, 1, 0},     {6, "cry", 0, 0, 1, 0},
      {7, "I love werewolf", 0, 0, 1, 0}, {8, "clap", 0, 0, 1, 0},     {9, "come on!", 0, 0, 1, 0},
      {10, "idea", 1, 0, 1, 0},           {11, "NO!", 1, 0, 1, 0},     {12, "faint", 1, 0, 1, 0},
      {13, "rage", 1, 0, 1, 0},           {14, "creepy", 1, 0, 1, 0},  {15, "oh...", 1, 0, 1, 0},
      {16, "Zzz...", 1, 0, 1, 0},         {17, "Hi!", 1, 0, 1, 0},     {18, "lol!", 1, 0, 1, 0},
      {19, "Bye Bye", 1, 0, 1, 0},        {20, "guitar", 1, 0, 1, 0},  {21, "drunk", 1, 0, 1, 0},
      {23, "Good!", 1, 0, 1, 0},          {24, "...", 1, 0, 1, 0},
  };
  return expressions;
}

ExpressionInfo ExpressionInfo::of(const QVariantMap& row) {
  return {.id = numberOf(row, "id"),
          .name = row["name"].toString(),
          .type = numberOf(row, "type"),
          .suitid = numberOf(row, "suitid"),
          .pricetype = numberOf(row, "pricetype"),
          .price = int(decimalOf(row, "price").value_or(0))};  // without its fraction
}

// Copies the matches in table order. With the built-in rows, type 2 gives an empty list.
QList<ExpressionInfo> KillExpressionConstant::getExpressionInfoListByType(int listType) {
  QList<ExpressionInfo> expressions;
  for (const ExpressionInfo& expression : std::as_const(EXPRESSION_CONST_ARY())) {
    if (expression.type == listType) expressions += expression;
  }
  return expressions;
}

// The first row with the id decides. The built-in rows all have suit 0, so a suit is found only
// after other rows have come in.
int KillExpressionConstant::getSuitIdByExpressionId(int expressionId) {
  if (expressionId <= 0) return 0;
  for (const ExpressionInfo& expression : std::as_const(EXPRESSION_CONST_ARY())) {
    if (expression.id == expressionId) return expression.suitid.value_or(0);
  }
  return 0;
}
