/*
 * Enters SampleLogin in the registry under the name of the entry class.
 */
#include "sample/SampleLogin.h"

#include "platform/core/ClassRegistry.h"

const EntryClass<SampleLogin> kEntry("com.vzk.application.mirbkillindex.main.MainCDC");
