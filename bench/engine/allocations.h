#pragma once

long allocations();  // of the whole program so far, libraries included
