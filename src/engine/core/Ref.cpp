#include "engine/core/Ref.h"

Object::~Object() { Forget(); }

void Object::Forget() {
    forgotten_ = true;
    if (!life_) return;
    life_->object = nullptr;
    if (life_->references == 0) delete life_;
    life_ = nullptr;
}

RefBase::RefBase(Object* object) {
    if (!object || object->forgotten_) return;
    if (!object->life_) object->life_ = new Object::Life{object, 0};
    life_ = object->life_;
    ++life_->references;
}

RefBase::~RefBase() {
    if (!life_ || --life_->references > 0 || life_->object) return;
    delete life_;
}
