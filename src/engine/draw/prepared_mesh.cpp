/*
 * Takes a copy of a mesh and works out once what depends on its whole shape: bounds, picture scale
 * and the edges worth keeping. `measure` must run before `findEdges`, which needs the centre and
 * radius to tell places apart. An empty mesh skips both.
 */
#include "engine/draw/prepared_mesh.h"

#include <algorithm>
#include <array>
#include <map>

namespace {

// For unit normals, 0.95 allows about 18 degrees between them.
bool looksAlike(const Mesh::Vertex& a, const Mesh::Vertex& b) {
    return a.color == b.color && glm::dot(a.normal, b.normal) > 0.95f;
}

} // namespace

SharedMesh Mesh::share() const {
    return std::make_shared<const PreparedMesh>(*this);
}

PreparedMesh::PreparedMesh(const Mesh& mesh) : Mesh(mesh) {
    if (vertices.empty()) return;
    measure();
    findEdges();
}

void PreparedMesh::measure() {
    low = high = vertices[0].position;
    uvRange = {vertices[0].uv, vertices[0].uv};
    for (const Vertex& vertex : vertices) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
        uvRange = {glm::min(uvRange.min, vertex.uv), glm::max(uvRange.max, vertex.uv)};
    }
    center = (low + high) * 0.5f;
    for (const Vertex& vertex : vertices) radius = std::max(radius, glm::distance(center, vertex.position));

    // The mean over the picture's area of how far one unit of u, and of v, reaches.
    Vec2 reach{0, 0};
    float uvArea = 0;
    // Each triangle counts by its uv area; the doubled area cancels in the division. A square of
    // side 2 showing the whole picture gives (2, 2).
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        const Vertex &a = vertices[indices[i]], &b = vertices[indices[i + 1]], &c = vertices[indices[i + 2]];
        const Vec3 ab = b.position - a.position, ac = c.position - a.position;
        const Vec2 uvAb = b.uv - a.uv, uvAc = c.uv - a.uv;
        const float area = std::abs(uvAb.x * uvAc.y - uvAb.y * uvAc.x);
        // Triangles without uv area say nothing about scale; if all are like that, the radius
        // stands in.
        if (area < 1e-9f) continue;
        reach += Vec2(glm::length(ab * uvAc.y - ac * uvAb.y), glm::length(ac * uvAb.x - ab * uvAc.x));
        uvArea += area;
    }
    pictureExtent = uvArea > 0 ? reach / uvArea : Vec2(radius);
}

void PreparedMesh::findEdges() {
    // Faces have their own copies of the corners they share, so corners are told apart by place.
    const float grain = std::max(radius, 1e-6f) * 1e-4f;
    std::map<std::array<int, 3>, std::uint32_t> places;
    std::vector<std::uint32_t> placeOf;
    for (const Vertex& vertex : vertices) {
        // Measured from the centre, cells stay within about 10000 either way, whatever the mesh's
        // size or position.
        const glm::ivec3 cell = glm::round((vertex.position - center) / grain);
        placeOf.push_back(places.try_emplace({cell.x, cell.y, cell.z}, places.size()).first->second);
    }

    const auto faceNormal = [this](std::uint32_t triangle) {
        const auto corner = [&](int i) { return vertices[indices[triangle * 3 + i]].position; };
        return glm::normalize(glm::cross(corner(1) - corner(0), corner(2) - corner(0)));
    };
    std::map<std::pair<std::uint32_t, std::uint32_t>, std::size_t> unmatched;
    for (std::uint32_t i = 0; i < indices.size() / 3 * 3; ++i) {
        const Side side{i / 3, indices[i], indices[i / 3 * 3 + (i + 1) % 3]};
        // Neighbours wound alike run along their shared side in opposite directions, hence the
        // swapped key. A matched pair is removed, so a third face there starts a new edge.
        const auto twin = unmatched.find({placeOf[side.to], placeOf[side.from]});
        if (twin == unmatched.end()) {
            unmatched[{placeOf[side.from], placeOf[side.to]}] = edges.size();
            edges.push_back({side, side});
            continue;
        }
        Edge& edge = edges[twin->second];
        edge.second = side;
        edge.open = false;
        // The twin runs backwards, so one side's start is compared with the other's end.
        edge.crease = !looksAlike(vertices[edge.first.from], vertices[side.to]) ||
                      !looksAlike(vertices[edge.first.to], vertices[side.from]);
        unmatched.erase(twin);
    }
    // Drops seams within flat, evenly shaded surfaces, such as a quad's diagonal. This waits until
    // the end because `unmatched` holds positions in `edges`.
    std::erase_if(edges, [&](const Edge& edge) {
        return !edge.open && !edge.crease &&
               glm::dot(faceNormal(edge.first.triangle), faceNormal(edge.second.triangle)) > 0.99999f;
    });
}
