#pragma once

#include "engine/object.h"
#include "engine/template.h"
#include "platform/log.h"

#include <vector>

/// A fixed number of copies of one template, made in the pooler's first step. A copy is free while it is inactive, so
/// its user gives it back by deactivating it.
class ObjectPooler : public Component {
public:
    Template prefab;
    int amount = 0;

    /// The first free copy, or null.
    Object* GetObject(bool returnActive);

    template <class T>
    T* GetObject(bool returnActive) {
        Object* copy = GetObject(returnActive);
        if (!copy) return nullptr;
        T* component = copy->find<T>();
        if (!component) logError("This pooler does not contain objects of type asked for: {}", prefab.name);
        return component;
    }

private:
    void onStart() override;

    std::vector<Ref<Object>> prefabPool;
};
