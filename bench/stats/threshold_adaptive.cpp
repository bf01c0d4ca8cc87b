/*
 * Times adaptive thresholds over masks of several sides, with a box and with Gaussian weights.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> src, dst;
    for (int mask : {3, 21, 101}) {
        int bufferSize;
        // Asked anew for each mask, with the size, type and channels of the call that will use the
        // buffer.
        qraiThresholdAdaptiveBoxGetBufferSize(size, {mask, mask}, DataType8u, 1, &bufferSize);
        Memory buffer(bufferSize);
        run("ThresholdAdaptiveBox_8u_C1R " + std::to_string(mask), 0, src.bytes(), [&] {
            qraiThresholdAdaptiveBox_8u_C1R(src, src.step, dst, dst.step, size, {mask, mask}, 5, 255, 0, BorderKindReplicate, 0, buffer);
        });
    }
    for (int mask : {3, 21}) {
        int contextSize, bufferSize;
        qraiThresholdAdaptiveGaussGetBufferSize(size, {mask, mask}, DataType8u, 1, &contextSize, &bufferSize);
        Memory context(contextSize), buffer(bufferSize);
        // The Gaussian call takes no mask: it is fixed here, in the context, so a context serves
        // only its own turn of the loop. This happens once, ahead of the timing.
        qraiThresholdAdaptiveGaussInit(size, {mask, mask}, DataType8u, 1, 0, context);
        run("ThresholdAdaptiveGauss_8u_C1R " + std::to_string(mask), 0, src.bytes(), [&] {
            qraiThresholdAdaptiveGauss_8u_C1R(src, src.step, dst, dst.step, size, 5, 255, 0, BorderKindReplicate, 0, context, buffer);
        });
    }
});
