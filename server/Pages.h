#pragma once

#include "server/House.h"

/// Answers a request for a page or a picture.
Response showPage(const Request& request, House& house);
