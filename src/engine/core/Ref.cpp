/*
 * An object and its references share a Life record, made for the first reference and deleted by
 * whichever side lets go last.
 */
#include "engine/core/Ref.h"

Object::~Object() { Forget(); }

void Object::Forget() {
    _forgotten = true;
    if (!_life) return;
    _life->object = nullptr;
    if (_life->references == 0) delete _life;
    _life = nullptr;
}

RefBase::RefBase(Object* object) {
    // A forgotten object gets no new record, so late references to it start as null.
    if (!object || object->_forgotten) return;
    if (!object->_life) object->_life = new Object::Life{object, 0};
    _life = object->_life;
    ++_life->references;
}

RefBase::~RefBase() {
    if (!_life || --_life->references > 0 || _life->object) return;
    delete _life;
}

void ThrowNullReference(const char* use) {
    throw NullReference(std::string("a reference to nothing was used: ") + use);
}
