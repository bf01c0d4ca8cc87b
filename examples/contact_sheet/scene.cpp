/// The picture that is worked on when none is given: three balls on a tiled floor under the evening sky. It has smooth
/// areas, strong edges, fine detail and dark corners, so that every function finds something to do.
#include "sheet.hpp"

#include <algorithm>
#include <cmath>

namespace {

// Renders the scene by tracing rays. scene sends nine of them through each pixel to light, which
// takes the nearest ball from firstBall, or else the sky or the floor at y = 0, shades what it
// found and calls itself for the reflection. Colours are vectors too, with red, green and blue in
// x, y and z, and are limited to 1 only when they are written as bytes. firstBall and light rely
// on directions of length 1.
struct Vector {
    double x, y, z;
};
Vector operator+(Vector a, Vector b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
Vector operator-(Vector a, Vector b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
Vector operator*(Vector a, double f) { return {a.x * f, a.y * f, a.z * f}; }
double dot(Vector a, Vector b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
Vector unit(Vector a) { return a * (1 / std::sqrt(dot(a, a))); }

struct Ball {
    Vector centre;
    double radius;
    Vector colour;
    double mirror;
};
const Ball balls[] = {
    {{-1.25, 0.9, 4.6}, 0.9, {0.85, 0.20, 0.12}, 0.15},
    {{0.55, 0.65, 3.6}, 0.65, {0.95, 0.75, 0.20}, 0.25},
    {{1.75, 1.1, 5.6}, 1.1, {0.20, 0.45, 0.75}, 0.45},
};
const Vector sun = unit({-0.55, 0.75, -0.45});

/// Where a ray first meets a ball, and which; or null.
const Ball* firstBall(Vector from, Vector along, double& distance)
{
    const Ball* first = nullptr;
    for (const Ball& ball : balls) {
        const Vector toBall = from - ball.centre;
        // With along of length 1, the ray meets the ball at -b ± sqrt(root), and misses it if root
        // is negative. From 5 in front of a ball of radius 1, b is -5, root is 25 - 25 + 1 = 1,
        // and the nearer meeting is at 4.
        const double b = dot(toBall, along), root = b * b - dot(toBall, toBall) + ball.radius * ball.radius;
        if (root < 0) continue;
        const double d = -b - std::sqrt(root);
        // The small lower bound keeps a ray that starts on a ball from meeting it again at once
        // through rounding. distance is both the limit to beat and the result.
        if (d > 1e-4 && d < distance) distance = d, first = &ball;
    }
    return first;
}

Vector light(Vector from, Vector along, int bounces = 2)
{
    double distance = 1e9;
    const Ball* ball = firstBall(from, along, distance);
    // Level and rising rays can't reach the floor. The bound also keeps the division by along.y
    // below away from zero.
    if (!ball && along.y >= -1e-3) {
        const double height = std::sqrt(std::max(0.0, along.y));
        return Vector{0.98, 0.72, 0.48} * (1 - height) + Vector{0.18, 0.30, 0.58} * height;
    }
    Vector colour, normal;
    double mirror;
    if (ball) {
        normal = unit(from + along * distance - ball->centre);
        colour = ball->colour, mirror = ball->mirror;
    } else {
        distance = -from.y / along.y;
        const Vector at = from + along * distance;
        // A cast alone would round towards zero and make the tiles beside the axes twice as wide,
        // hence floor. A tile's side is 1 / 1.5, or two thirds.
        const bool light = (static_cast<int>(std::floor(at.x * 1.5)) + static_cast<int>(std::floor(at.z * 1.5))) & 1;
        normal = {0, 1, 0};
        colour = light ? Vector{0.80, 0.78, 0.72} : Vector{0.25, 0.23, 0.26};
        mirror = 0.12;
    }
    const Vector at = from + along * distance;
    double shade = 1e9;
    // shade is only a limit here: a ball at any distance towards the sun puts the point in shadow.
    const double direct = firstBall(at, sun, shade) ? 0 : std::max(0.0, dot(normal, sun));
    Vector result = colour * (0.22 + 0.85 * direct);
    // Mirroring keeps the direction's length of 1. Each call passes on one bounce fewer, so the
    // recursion ends after two reflections.
    if (bounces) result = result * (1 - mirror) + light(at, along - normal * (2 * dot(along, normal)), bounces - 1) * mirror;
    // The floor fades into the colour that the sky has at the horizon, completely from a distance
    // of 40, which hides the edge between them.
    const double haze = ball ? 0 : std::min(1.0, distance / 40);
    return result * (1 - haze) + Vector{0.98, 0.72, 0.48} * haze;
}

}  // namespace

Picture scene()
{
    constexpr int rays = 3;  // across and down a pixel, for smooth edges
    Picture picture;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            Vector colour{0, 0, 0};
            for (int ray = 0; ray < rays * rays; ++ray) {
                const double right = x + (ray % rays + 0.5) / rays, down = y + (ray / rays + 0.5) / rays;
                // Rows count downwards but y points up, hence the swapped difference. The horizon
                // lies at 0.42 * 288, near row 121.
                const Vector along{(right - width / 2.0) / 260, (height * 0.42 - down) / 260, 1};
                colour = colour + light({0, 1.25, -0.6}, unit(along)) * (1.0 / (rays * rays));
            }
            uint8_t* pixel = picture.at(x, y);
            // Full sun gives up to 0.22 + 0.85 = 1.07 times a colour, and converting a double
            // beyond the range of uint8_t is undefined.
            pixel[0] = uint8_t(255 * std::min(1.0, colour.x));
            pixel[1] = uint8_t(255 * std::min(1.0, colour.y));
            pixel[2] = uint8_t(255 * std::min(1.0, colour.z));
        }
    return picture;
}
