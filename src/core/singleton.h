#pragma once

#include "engine/object.h"
#include "platform/log.h"

/// The base of a component of which a scene has one. The first registers in `instance`, which reads as absent again
/// once its scene has gone; a second one destroys its object.
template <class T>
class Singleton : public Component {
public:
    static inline Ref<T> instance;

private:
    virtual void SingletonAwake() = 0;

    void onCreate() final {
        if (instance) {
            logWarning("Warning: There is already an instance of {} in the scene! \nDestroying the object.",
                       object().name);
            object().destroy();
            return;
        }
        instance = static_cast<T*>(this);
        SingletonAwake();
    }
};
