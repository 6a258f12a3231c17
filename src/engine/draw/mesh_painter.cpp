/*
 * Projects, culls and shades meshes on the processor and passes the remaining triangles to the
 * batcher. `begin` must come first in a view, as it sets the matrices, pixel scale and light that
 * `draw` reads. `draw` fills scratch arrays for one mesh, and the edge pass reads them straight
 * afterwards to find silhouettes and creases. The strips made there pile up over many meshes until
 * `drawFringes` sends them off and empties the list.
 */
#include "engine/draw/mesh_painter.h"

#include "engine/camera.h"
#include "engine/draw/light.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/slant.h"
#include "engine/object.h"

#include <algorithm>

namespace {

constexpr std::uint32_t noSlot = ~0u;
/// Shade leans towards plum rather than grey, which would muddy the yellows.
constexpr Vec3 shadeHue{1.06f, 0.95f, 1.04f};
/// Lets faces that are only nearly turned to the light show their full colour too.
constexpr float sunReach = 1.25f;
constexpr float fringeLiftPixels = 3;
/// A tile this narrow stands at the outline of its wall.
constexpr float edgeOnShare = 0.25f;
constexpr float nearestW = 1e-3f;
/// An untextured mesh of this many pixels across is worth a draw call of its own, to spare the sampling.
constexpr float largePlainMesh = 300;

Vec3 rgb(Color color) {
    return {color.r, color.g, color.b};
}

/// Negative where the corners run clockwise on the screen. It holds for corners behind the camera as well.
float winding(const Vec4& a, const Vec4& b, const Vec4& c) {
    // This is the determinant of the corners' x, y and w. Dividing by w first would turn the sign
    // over for a corner behind the camera. Clockwise (0, 0), (0, 1), (1, 0), with w at 1, give -1.
    return a.x * (b.y * c.w - c.y * b.w) - b.x * (a.y * c.w - c.y * a.w) + c.x * (a.y * b.w - b.y * a.w);
}

Batcher::Vertex fadedOut(Batcher::Vertex vertex) {
    vertex.color = Batcher::Rgba(0);
    // The effect's alpha stays, so that it is constant across a strip while colour and glow run
    // out.
    vertex.effect = {0, 0, 0, vertex.effect.a};
    return vertex;
}

} // namespace

void MeshPainter::begin(const Camera& camera, const Viewpoint& viewpoint) {
    const Mat4 projection = camera.projection();
    view = viewpoint;
    worldToClip = projection * camera.view();
    // With projection[1][1] at 2 and a height of 600 pixels, this is 600.
    zoom = projection[1][1] * batcher.size().y / 2;
    // This is the depth of a step towards the camera as long as three pixels are wide. In
    // perspective it is taken off before the division by w, so the step grows with distance just
    // as a pixel's size in the world does.
    fringeLift = std::abs(camera.orthographic ? projection[2][2] : projection[3][2]) * fringeLiftPixels / zoom;
    // Needs `view` to be set, because the light used when there is no other stands relative to the
    // camera.
    gatherLights();
}

void MeshPainter::gatherLights() {
    towardsSun = glm::normalize(view.up * 0.35f - view.right * 0.15f - view.forward * 0.9f);
    ambient = shadeHue * Light::usualAmbient;
    for (const Light* light : Light::all()) {
        towardsSun = -light->object().forward();
        ambient = shadeHue * light->ambient;
    }
}

Batcher::Vertex MeshPainter::shade(const Surface& surface, std::uint32_t index) const {
    const Mesh::Vertex& vertex = surface.mesh.vertices[index];
    const Material& material = surface.material;
    Color color = vertex.color * surface.color;
    Vec3 glow = rgb(material.glow) * material.glow.a;
    if (material.lit || material.rim.a > 0) {
        // The matrix also changes the length of normals, so they are made unit length again before
        // any dot product.
        const Vec3 normal = glm::normalize(surface.normalsToWorld * vertex.normal);
        const float towardsEye = -glm::dot(normal, view.forward);
        const float grazing = 1 - std::abs(towardsEye);
        glow += rgb(material.rim) * (material.rim.a * grazing);
        if (material.lit) {
            // Light runs from ambient up to exactly 1. A dot product of 0.8 already reaches full
            // colour; at 0.4, with the usual ambient, red gets about 0.70 + 0.30 * 0.5 = 0.85.
            const Vec3 light = ambient + (1.f - ambient) * clamp01(glm::dot(normal, towardsSun) * sunReach);
            color = color * Color{light.r, light.g, light.b, 1};
        }
    }
    // Glow is scaled by the final alpha, so it fades together with the mesh.
    return {projected[index], surface.region.at(vertex.uv), Batcher::pack(color, material.blend == Blend::Additive),
            Batcher::packEffect(glow * color.a, material.grey)};
}

void MeshPainter::draw(const MeshRenderer& renderer, Walls hidden) {
    const PreparedMesh& mesh = *renderer.mesh;
    const Material& material = renderer.material;
    const Mat4& toWorld = renderer.object().worldMatrix();
    const Mat4 toClip = worldToClip * toWorld;
    const Vec3 x = toWorld[0], y = toWorld[1], z = toWorld[2];
    // A mirroring matrix turns the winding on the screen over; this sign makes up for it in both
    // culling and normals.
    const float handedness = glm::dot(glm::cross(x, y), z) < 0 ? -1 : 1;
    const float scale = std::sqrt(std::max({glm::dot(x, x), glm::dot(y, y), glm::dot(z, z)}));
    // Pictures are made sharp enough for the mesh's near side.
    const float centerW = (toClip * Vec4(mesh.center, 1)).w;
    // How far w can differ from the centre's within the bounding sphere. In an orthographic view w
    // does not vary, so this is 0.
    const float reachW = mesh.radius * scale * glm::length(Vec3(worldToClip[0].w, worldToClip[1].w, worldToClip[2].w));
    // The distance used lies half the reach before the centre: a centre at 10 with a reach of 4
    // counts as 8. The other two bounds keep it positive when the camera is close to the mesh or
    // inside it.
    const float pixelsPerUnit = zoom / std::max({centerW - reachW / 2, reachW / 2, nearestW});

    const float share = renderer.isTile ? slantShare(toClip, mesh.center, batcher.size(), scale * pixelsPerUnit) : 1;

    Region region = 2 * mesh.radius * scale * pixelsPerUnit > largePlainMesh ? Region{} : batcher.atlas.white();
    if (material.picture) {
        const Box2 uv{material.uvOffset + material.uvTiling * mesh.uvRange.min,
                      material.uvOffset + material.uvTiling * mesh.uvRange.max};
        region = material.picture.source()->region(
            batcher.atlas, glm::abs(mesh.pictureExtent / material.uvTiling) * Vec2(share, 1) * scale * pixelsPerUnit,
            PictureSource::Sharpness::Near, leavesPicture(uv));
        // The offset is looked up before the span is scaled, while the region still covers the
        // picture once.
        region.origin = region.at(material.uvOffset);
        region.span *= material.uvTiling;
    } else {
        // Without a span, all uvs land on one spot of the region.
        region.span = Vec2(0);
    }
    const Surface surface{mesh,
                          material,
                          glm::mat3(glm::cross(y, z), glm::cross(z, x), glm::cross(x, y)) * handedness,
                          material.tint * renderer.color,
                          region,
                          pixelsPerUnit};

    projected.resize(mesh.vertices.size());
    for (std::size_t i = 0; i < projected.size(); ++i) projected[i] = toClip * Vec4(mesh.vertices[i].position, 1);
    // Maps mesh vertices to entries in `corners`. Only vertices of drawn triangles are shaded, and
    // once each, however many triangles share them.
    slots.assign(projected.size(), noSlot);
    facing.resize(mesh.indices.size() / 3);
    corners.clear();
    order.clear();
    for (std::size_t triangle = 0; triangle < facing.size(); ++triangle) {
        const std::span index(&mesh.indices[triangle * 3], 3);
        const bool covered = hidden && (hidden & wallFacing(mesh.vertices[index[0]].normal));
        const float turn = covered ? 0 : winding(projected[index[0]], projected[index[1]], projected[index[2]]);
        // The front of a mirrored mesh runs anticlockwise on the screen: a turn of 5 with a
        // handedness of -1 is drawn, and its facing is -1. A turn of 0, from a covered or edge-on
        // triangle, is never drawn.
        const bool drawn = turn * handedness < 0;
        facing[triangle] = !drawn ? 0 : turn < 0 ? 1 : -1;
        if (!drawn) continue;
        for (std::uint32_t each : index) {
            if (slots[each] == noSlot) {
                slots[each] = static_cast<std::uint32_t>(corners.size());
                corners.push_back(shade(surface, each));
            }
            order.push_back(slots[each]);
        }
    }
    batcher.add(region.texture, corners, order);

    const bool smooth = (renderer.smoothEdges || share <= edgeOnShare) && batcher.mode == Batcher::Mode::Solid;
    if (smooth || material.outlineWidth > 0) addEdges(surface, smooth);
}

void MeshPainter::addEdges(const Surface& surface, bool smooth) {
    const bool outlined = surface.material.outlineWidth > 0;
    for (const PreparedMesh::Edge& edge : surface.mesh.edges) {
        // NOLINTNEXTLINE(bugprone-signed-char-misuse): a facing is -1, 0 or 1, not a character.
        const int first = facing[edge.first.triangle], second = edge.open ? 0 : facing[edge.second.triangle];
        // An open edge counts as having an undrawn neighbour, so it is a silhouette whenever its
        // one triangle is drawn.
        const bool silhouette = first != second;
        if (!silhouette && !(first && edge.crease && smooth)) continue;
        // Takes a side that is drawn, since the corners of an undrawn one may have no slot.
        const PreparedMesh::Side& side = first ? edge.first : edge.second;
        const Batcher::Vertex &from = corners[slots[side.from]], &to = corners[slots[side.to]];
        // The division by w below would blow up or change sign for an end at or behind the camera.
        if (from.position.w < nearestW || to.position.w < nearestW) continue;
        // Clip space is two units across, so this is twice the length in pixels, and the test
        // below drops edges shorter than half a pixel.
        const Vec2 along = (Vec2(to.position) / to.position.w - Vec2(from.position) / from.position.w) * batcher.size();
        const float length = glm::length(along);
        if (length < 1) continue;
        // Clockwise round a triangle, its outside is on the left.
        const Vec2 outwards = Vec2(-along.y, along.x) * (facing[side.triangle] / length);
        if (silhouette && outlined)
            addOutline(surface, from.position, to.position, along / length, outwards);
        else
            fringes.push_back({surface.region.texture,
                               {shifted(from, Vec2(0)), fadedOut(shifted(from, outwards)),
                                fadedOut(shifted(to, outwards)), shifted(to, Vec2(0))}});
    }
}

Batcher::Vertex MeshPainter::shifted(Batcher::Vertex vertex, Vec2 pixels) const {
    // Multiplying by w makes the shift come out in pixels after the division: one pixel of 800 at
    // w = 5 is 0.0125, which divides back to 2 / 800.
    vertex.position += Vec4(pixels * 2.f / batcher.size() * vertex.position.w, -fringeLift, 0);
    return vertex;
}

void MeshPainter::addOutline(const Surface& surface, Vec4 from, Vec4 to, Vec2 along, Vec2 outwards) {
    const Region& white = batcher.atlas.white();
    // One scale serves the whole mesh, so its outline is equally wide on the near and the far
    // side.
    const float width = surface.material.outlineWidth * surface.pixelsPerUnit;
    const Batcher::Rgba ink = Batcher::pack(surface.material.outlineColor * Color{1, 1, 1, surface.color.a});
    const auto at = [&](Vec4 end, Vec2 pixels) { return shifted({end, white.origin, ink, Batcher::Rgba(0)}, pixels); };
    // Lays a solid band, then one more pixel that fades out. Both ends may be the same point,
    // which makes a wedge; the factors 0.5 and 0.866 below swing its far side 60 degrees away from
    // `outwards` at unit length.
    const auto addStrip = [&](Vec4 a, Vec2 outA, Vec4 b, Vec2 outB) {
        const Batcher::Vertex rimA = at(a, outA * width), rimB = at(b, outB * width);
        fringes.push_back({white.texture, {at(a, Vec2(0)), rimA, rimB, at(b, Vec2(0))}});
        fringes.push_back(
            {white.texture, {rimA, fadedOut(at(a, outA * (width + 1))), fadedOut(at(b, outB * (width + 1))), rimB}});
    };
    // A wedge at each end closes the gap to the next edge.
    addStrip(from, outwards * 0.5f - along * 0.866f, from, outwards);
    addStrip(from, outwards, to, outwards);
    addStrip(to, outwards, to, outwards * 0.5f + along * 0.866f);
    // The inner side fades over one pixel too, across the mesh's own surface.
    fringes.push_back(
        {white.texture,
         {fadedOut(at(from, -outwards)), at(from, Vec2(0)), at(to, Vec2(0)), fadedOut(at(to, -outwards))}});
}

void MeshPainter::drawFringes() {
    // Meshes came from near to far; a near fringe must end up on top.
    std::ranges::reverse(fringes);
    const auto byTexture = [](const Fringe& a, const Fringe& b) { return a.texture < b.texture; };
    // Grouping by texture spares draw calls. The sort must be stable to keep far before near
    // within a texture.
    if (!std::ranges::is_sorted(fringes, byTexture)) std::ranges::stable_sort(fringes, byTexture);
    for (const Fringe& fringe : fringes) batcher.addFan(fringe.texture, fringe.corners);
    fringes.clear();
}
