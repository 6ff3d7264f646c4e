#pragma once
// What others wrote, as it may stand on the screen: without the signs that turn the writing around, so that
// no name poses as another, and with "\n" for every kind of line break. Where lines of several people or of
// the program stand together, it stays in its own line, and no row of blanks pushes words into the next one.
// What goes back to a server is not cleaned.
#include <QString>

enum class LineBreaks { Kept, Blanks };

QString shownText(const QString& text, LineBreaks breaks = LineBreaks::Kept);
bool turnsWriting(QChar sign);

// Markup of what a player wrote, for a line that holds other words too: it keeps its own direction in there
// and moves nothing around it.
QString ownWords(const QString& text);
QString ownMarkup(const QString& markup);  // when it is markup already

// A name that somebody chooses, without the signs that nobody sees, with single blanks of one kind, and each
// letter written in one way: otherwise it could be the twin of another. Nor has it signs as wide as a
// sentence.
QString visibleName(const QString& name);
// What it looks like in small Latin letters, whatever its own are: a word may hide in others.
QString latinTwin(const QString& name);
