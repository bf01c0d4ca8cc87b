/* The average of two images: the smallest program that uses the library. It stands in README.md too. */
#include <qrai/qrai.h>
#include <stdio.h>

int main(void)
{
    uint8_t a[2][4] = {{0, 50, 100, 150}, {10, 60, 110, 160}}, b[2][4] = {{200, 200, 200, 200}, {0, 0, 0, 0}}, average[2][4];
    RoiSize size = {4, 2};
    StatusCode status = qraiAdd_8u_C1RSfs(a[0], 4, b[0], 4, average[0], 4, size, 1); /* (a + b) / 2 */
    printf("status %d: %d %d %d %d\n", status, average[0][0], average[0][1], average[0][2], average[0][3]);
    return status;
}
