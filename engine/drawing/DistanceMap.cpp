#include "engine/drawing/DistanceMap.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Far = 1e9f;

/// Calculates squared distances to the nearest pixel along one line, each pixel adding a distance of its own: the lower
/// envelope of the parabolas that stand on the pixels.
class DistanceTransform {
public:
    explicit DistanceTransform(int maxLength) : values(maxLength), parabolas(maxLength), starts(maxLength + 1) {}

    void Apply(float* first, int count, std::ptrdiff_t step) {
        for (int i = 0; i < count; ++i) values[i] = first[i * step];
        int last = 0;
        parabolas[0] = 0;
        starts[0] = -Far;
        starts[1] = Far;
        for (int i = 1; i < count; ++i) {
            float start = Crossing(parabolas[last], i);
            while (start <= starts[last] && last > 0) start = Crossing(parabolas[--last], i);
            parabolas[++last] = i;
            starts[last] = start;
            starts[last + 1] = Far;
        }
        for (int i = 0, current = 0; i < count; ++i) {
            while (starts[current + 1] < static_cast<float>(i)) ++current;
            const auto offset = static_cast<float>(i - parabolas[current]);
            first[i * step] = values[parabolas[current]] + offset * offset;
        }
    }

private:
    /// Returns where the parabola on pixel `b` becomes lower than the one on `a`.
    float Crossing(int a, int b) const {
        const auto x = static_cast<float>(a), y = static_cast<float>(b);
        return (values[b] - values[a] + y * y - x * x) / (2 * (y - x));
    }

    std::vector<float> values;
    std::vector<int> parabolas;
    std::vector<float> starts;
};

void TransformDistances(std::vector<float>& squares, glm::ivec2 size) {
    DistanceTransform line(std::max(size.x, size.y));
    for (int x = 0; x < size.x; ++x) line.Apply(squares.data() + x, size.y, size.x);
    for (int y = 0; y < size.y; ++y) {
        line.Apply(squares.data() + static_cast<std::ptrdiff_t>(y) * size.x, size.x, 1);
    }
}

}  // namespace

std::vector<float> DistancesToEdge(const Coverage& shape, int block) {
    // The coverage of a partly covered pixel tells how far the edge is from its middle.
    std::vector<float> toShape, toBackground;
    for (const float coverage : shape.pixels) {
        const float outside = std::max(0.5f - coverage, 0.0f), inside = std::max(coverage - 0.5f, 0.0f);
        toShape.push_back(coverage <= 0 ? Far : outside * outside);
        toBackground.push_back(coverage >= 1 ? Far : inside * inside);
    }
    TransformDistances(toShape, shape.size);
    TransformDistances(toBackground, shape.size);

    const auto distance = [&](int x, int y) {
        const auto i = static_cast<std::size_t>(y) * shape.size.x + x;
        return std::sqrt(toBackground[i]) - std::sqrt(toShape[i]);
    };
    std::vector<float> distances;
    const int middle = block / 2;  // between this pixel and the one before it
    for (int y = middle; y < shape.size.y; y += block) {
        for (int x = middle; x < shape.size.x; x += block) {
            const float sum = distance(x - 1, y - 1) + distance(x, y - 1) + distance(x - 1, y) + distance(x, y);
            distances.push_back(sum / static_cast<float>(4 * block));
        }
    }
    return distances;
}

}  // namespace Engine
