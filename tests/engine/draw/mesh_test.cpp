/*
 * Builds one solid of each kind, plus a mirrored and turned cylinder, and checks that the prepared
 * mesh has no open edge and that each triangle winds the way its normal points.
 */
#include "engine/draw/prepared_mesh.h"

#include <gtest/gtest.h>

TEST(Meshes, SolidsAreClosedAndFaceOutwards) {
    const std::pair<const char*, Mesh> solids[] = {
        {"box", meshes::box({1, 2, 3})},
        {"rounded box", meshes::roundedBox({1, 2, 3}, 0.2f)},
        {"cylinder", meshes::cylinder(1, 2)},
        {"sphere", meshes::sphere(1)},
        {"ring", meshes::ring(1, 2, 1)},
        {"mirrored", meshes::cylinder(1, 2).scaled({-1, 2, 1}).turned({30, 0, 10})},
    };
    for (const auto& [name, mesh] : solids) {
        const SharedMesh prepared = mesh.share();
        for (const PreparedMesh::Edge& edge : prepared->edges) ASSERT_FALSE(edge.open) << name;
        float volume = 0;
        for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
            const auto corner = [&, &mesh = mesh](int n) { return mesh.vertices[mesh.indices[i + n]]; };
            const Vec3 front =
                glm::cross(corner(1).position - corner(0).position, corner(2).position - corner(0).position);
            ASSERT_GT(glm::dot(front, corner(0).normal), 0) << name;
            // The sum is six times the enclosed volume. It turns negative for a solid that is
            // inside out, which the normals alone would not show if they were flipped too.
            volume += glm::dot(front, corner(0).position);
        }
        EXPECT_GT(volume, 0) << name;
    }
}
