#pragma once

#include "Records/Reader.h"
#include "Records/Writer.h"

#include <atomic>
#include <memory>

/// A value that its copies share until one of them changes it. Copying a large document costs no more than counting
/// its parts, in any thread.
///
///     question->title()
///     question.edit().seconds = 90;
template <class T>
class Shared
{
public:
    Shared() : Shared(T()) {}
    Shared(T value) : m_value(std::make_shared<T>(std::move(value))) {}

    const T& operator*() const { return *m_value; }
    const T* operator->() const { return m_value.get(); }
    operator const T&() const { return *m_value; }

    /// The value, to be changed for this copy alone. It holds until this copy is copied again.
    T& edit()
    {
        if (m_value.use_count() == 1)
            std::atomic_thread_fence(std::memory_order_acquire); // whoever shared it in another thread has read it
        else
            m_value = std::make_shared<T>(*m_value);
        return *m_value;
    }

    void swap(Shared& other) { m_value.swap(other.m_value); }
    /// Whether both are one value, not merely equal ones.
    bool sharesWith(const Shared& other) const { return m_value == other.m_value; }

private:
    std::shared_ptr<T> m_value;
};

template <class T>
struct records::Codec<Shared<T>> {
    static void read(const Value& value, Shared<T>& into, Reader& reader) { reader.read(value, into.edit()); }
    static void write(const Shared<T>& value, Writer& writer) { writer.write(*value); }
    static bool same(const Shared<T>& a, const Shared<T>& b) { return a.sharesWith(b) || Codec<T>::same(*a, *b); }
};
