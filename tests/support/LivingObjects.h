#pragma once

#include <QMutex>
#include <QObject>
#include <QSet>
#include <QThread>

#include <map>
#include <string>

extern Q_DECL_IMPORT quintptr qtHookData[]; // through which Qt tells debuggers of objects

/// Counts the objects that are made and not deleted while it lives.
class LivingObjects
{
public:
    LivingObjects()
    {
        qtHookData[made] = quintptr(+[](QObject* object) {
            const QMutexLocker lock(&mutex);
            living.insert(object);
        });
        qtHookData[gone] = quintptr(+[](QObject* object) {
            const QMutexLocker lock(&mutex);
            living.remove(object);
        });
    }
    ~LivingObjects()
    {
        qtHookData[made] = qtHookData[gone] = 0;
        const QMutexLocker lock(&mutex);
        living.clear();
    }
    LivingObjects(const LivingObjects&) = delete;
    LivingObjects& operator=(const LivingObjects&) = delete;

    /// Those of this thread, by class. Threads that wait for work don't count.
    std::map<std::string, int> count() const
    {
        const QMutexLocker lock(&mutex);
        std::map<std::string, int> classes;
        for (const QObject* object : std::as_const(living))
            if (object->thread() == QThread::currentThread() && !qobject_cast<const QThread*>(object))
                ++classes[object->metaObject()->className()];
        return classes;
    }

private:
    static constexpr int made = 3, gone = 4; // places in qtHookData

    inline static QMutex mutex;
    inline static QSet<QObject*> living;
};
