#pragma once

#include <utility>
#include <vector>

namespace records {

/// What reading and writing may need beside the document, such as the folder in which a project's pictures lie.
/// It carries pointers, each found by its type; the objects outlive the reading or writing.
class Context
{
public:
    Context() = default;
    template <class... Objects>
    explicit Context(Objects&... objects)
    {
        (set(objects), ...);
    }

    template <class Object>
    void set(Object& object)
    {
        m_objects.emplace_back(tag<Object>(), &object);
    }

    /// The object of this type, the one set last where there are several, or null.
    template <class Object>
    Object* find() const
    {
        for (auto entry = m_objects.rbegin(); entry != m_objects.rend(); ++entry)
            if (entry->first == tag<Object>())
                return static_cast<Object*>(entry->second);
        return nullptr;
    }

private:
    template <class Object>
    static const void* tag()
    {
        static const char unique = 0;
        return &unique;
    }

    std::vector<std::pair<const void*, void*>> m_objects;
};

} // namespace records
