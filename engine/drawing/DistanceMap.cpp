#include "engine/drawing/DistanceMap.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Far = 1e9f;

/// Calculates squared distances to the nearest pixel along one line, each pixel adding a distance of its own: the lower
/// envelope of the parabolas that stand on the pixels.
class Line {
public:
    explicit Line(int most) : values(most), places(most), begins(most + 1) {}

    void Spread(float* first, int count, std::ptrdiff_t step) {
        for (int i = 0; i < count; ++i) values[i] = first[i * step];
        int last = 0;
        places[0] = 0;
        begins[0] = -Far;
        begins[1] = Far;
        for (int i = 1; i < count; ++i) {
            float begin = Meeting(places[last], i);
            while (begin <= begins[last] && last > 0) begin = Meeting(places[--last], i);
            places[++last] = i;
            begins[last] = begin;
            begins[last + 1] = Far;
        }
        for (int i = 0, part = 0; i < count; ++i) {
            while (begins[part + 1] < static_cast<float>(i)) ++part;
            const auto away = static_cast<float>(i - places[part]);
            first[i * step] = values[places[part]] + away * away;
        }
    }

private:
    /// Returns where the parabola on pixel `b` becomes lower than the one on `a`.
    float Meeting(int a, int b) const {
        const auto x = static_cast<float>(a), y = static_cast<float>(b);
        return (values[b] - values[a] + y * y - x * x) / (2 * (y - x));
    }

    std::vector<float> values;
    std::vector<int> places;
    std::vector<float> begins;
};

void SpreadDistances(std::vector<float>& squares, glm::ivec2 size) {
    Line line(std::max(size.x, size.y));
    for (int x = 0; x < size.x; ++x) line.Spread(squares.data() + x, size.y, size.x);
    for (int y = 0; y < size.y; ++y) {
        line.Spread(squares.data() + static_cast<std::ptrdiff_t>(y) * size.x, size.x, 1);
    }
}

}  // namespace

std::vector<float> DistancesToEdge(const Coverage& shape, int block) {
    // The coverage of a partly covered pixel tells how far the edge is from its middle.
    std::vector<float> toShape, toGround;
    for (const float covered : shape.dots) {
        const float outside = std::max(0.5f - covered, 0.0f), inside = std::max(covered - 0.5f, 0.0f);
        toShape.push_back(covered <= 0 ? Far : outside * outside);
        toGround.push_back(covered >= 1 ? Far : inside * inside);
    }
    SpreadDistances(toShape, shape.size);
    SpreadDistances(toGround, shape.size);

    const auto distance = [&](int x, int y) {
        const auto i = static_cast<std::size_t>(y) * shape.size.x + x;
        return std::sqrt(toGround[i]) - std::sqrt(toShape[i]);
    };
    std::vector<float> blocks;
    const int middle = block / 2;  // between this pixel and the one before it
    for (int y = middle; y < shape.size.y; y += block) {
        for (int x = middle; x < shape.size.x; x += block) {
            const float sum = distance(x - 1, y - 1) + distance(x, y - 1) + distance(x - 1, y) + distance(x, y);
            blocks.push_back(sum / static_cast<float>(4 * block));
        }
    }
    return blocks;
}

}  // namespace Engine
