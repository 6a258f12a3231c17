/*
 * Fills the pool once and lends copies by a scan from the front, with no record of loans besides
 * each copy's own active state.
 */
#include "core/object_pooler.h"

void ObjectPooler::onStart() {
    for (int i = 0; i < amount; ++i) {
        Object& copy = instantiate(prefab, &object());
        copy.setPosition(Vec3(0)).setRotation(noTurn).setScale(1).setActive(false);
        prefabPool.emplace_back(copy);
    }
}

Object* ObjectPooler::GetObject(bool returnActive) {
    if (prefabPool.empty()) return nullptr;
    for (const Ref<Object>& copy : prefabPool) {
        if (!copy || copy->isActiveInTree()) continue;
        // With false the copy stays free, so the next call can return it again.
        copy->setActive(returnActive);
        return copy.get();
    }
    logWarning("Not enough objects in pool");
    return nullptr;
}
