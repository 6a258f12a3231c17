/*
 * Keeps each object's pose within its parent and works out the world pose on demand. Setters mark
 * the object and its descendants stale, and `worldMatrix` rebuilds the cached matrix at the next
 * reading, parents first. World positions go through the placer before the matrix is read, since
 * the placer may move origins.
 */
#include "engine/object.h"

// A stale object has only stale descendants, so the walk can stop at the first that it meets.
void Object::poseChanged() {
    if (std::exchange(worldStale, true)) return;
    for (Object* each : kids) each->poseChanged();
}

Vec3 Object::euler() const {
    // Angles are derived only after `setRotation` has made the stored ones invalid.
    if (!std::exchange(eulerKnown, true)) localEuler = toEuler(localRotation);
    return localEuler;
}

Object& Object::setPosition(Vec3 value) {
    if (std::exchange(localPosition, value) != value) poseChanged();
    return *this;
}

Object& Object::setRotation(Quat value) {
    localRotation = glm::normalize(value);
    eulerKnown = false;
    poseChanged();
    return *this;
}

Object& Object::setEuler(Vec3 degrees) {
    // Compares the angles as given, so 370 is kept and differs from 10, though both turn alike.
    if (eulerKnown && degrees == localEuler) return *this;
    localRotation = fromEuler(degrees);
    localEuler = degrees;
    eulerKnown = true;
    poseChanged();
    return *this;
}

Object& Object::setScale(Vec3 value) {
    if (std::exchange(localScale, value) != value) poseChanged();
    return *this;
}

void Object::setOrigin(Vec3 value) {
    if (std::exchange(localOrigin, value) != value) poseChanged();
}

const Mat4& Object::worldMatrix() const {
    if (!worldStale) return world;
    Mat4 local = glm::mat4_cast(localRotation);
    // Scaling the columns applies the scale before the rotation.
    for (int i = 0; i < 3; ++i) local[i] *= localScale[i];
    local[3] = Vec4(localOrigin + localPosition, 1);
    world = up ? up->worldMatrix() * local : local;
    worldStale = false;
    // Grows only on a rebuild, which is why `poseVersion` calls this first.
    ++version;
    return world;
}

Quat Object::worldRotation() const {
    return up ? up->worldRotation() * localRotation : localRotation;
}

Vec3 Object::worldScale() const {
    return up ? up->worldScale() * localScale : localScale;
}

// Only the nearest placer at or above this object is called.
void Object::callPlacer() const {
    for (const Object* each = this; each; each = each->up)
        if (each->placer) return each->placer(*this);
}

Vec3 Object::toWorld(Vec3 localPoint) const {
    callPlacer();
    return Vec3(worldMatrix() * Vec4(localPoint, 1));
}

Vec3 Object::toLocal(Vec3 worldPoint) const {
    callPlacer();
    const Mat4& matrix = worldMatrix();
    glm::mat3 basis(matrix);
    // A flattened axis, as in a window shrunk to nothing, has no inverse: let it count as unscaled.
    for (int i = 0; i < 3; ++i)
        if (glm::dot(basis[i], basis[i]) < 1e-20f) basis[i] = glm::mat3_cast(worldRotation())[i];
    // The basis holds rotation and scale, so the translation is taken off first.
    return glm::inverse(basis) * (worldPoint - Vec3(matrix[3]));
}

Object& Object::setWorldPosition(Vec3 value) {
    callPlacer();
    // `worldMatrix` adds the origin to the position, so it comes off here: 5 in the parent with an
    // origin at 2 gives position 3.
    return setPosition((up ? up->toLocal(value) : value) - localOrigin);
}

Object& Object::setWorldRotation(Quat value) {
    // For a unit quaternion the conjugate is the inverse, which cancels the parent's turn.
    return setRotation(up ? glm::conjugate(up->worldRotation()) * value : value);
}

void Object::lookAt(Vec3 worldPoint, Vec3 upward) {
    // A point at the object's own place gives no direction, so the rotation stays.
    if (worldPoint != worldPosition()) setWorldRotation(lookRotation(worldPoint - worldPosition(), upward));
}
