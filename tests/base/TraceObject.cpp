#include "base/TraceObject.h"

#include <gtest/gtest.h>

TEST(TraceObject, DumpsAnyValueToADepth)
{
    using TraceObject::easyToRead;
    const Value value = Value::Map{{"a", 1}, {"b", Value::List{1, "x", nullptr, true, 0.5}}, {"c", Value::Map{}}};
    EXPECT_EQ(easyToRead(value), "Object {\n\ta : 1,\n\tb : Array "
                                 "[\n\t\t1,\n\t\t\"x\",\n\t\tnull,\n\t\ttrue,\n\t\t0.5\n\t],\n\tc : Object {}\n}");
    EXPECT_EQ(easyToRead(value, 1, 0, "UserCard"), "UserCard {\n\ta : ...,\n\tb : ...,\n\tc : ...\n}");
    EXPECT_EQ(easyToRead("text", 0), "...");
    EXPECT_EQ(easyToRead(Value::List{}), "Array []");
}
