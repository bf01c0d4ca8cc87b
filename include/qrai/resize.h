/* Resizing: images made larger or smaller. */
#ifndef QRAI_RESIZE_H
#define QRAI_RESIZE_H

#include <qrai/resize/context.h> /* from one size to another, whole or in tiles, with tables that are prepared once */

#endif
