#pragma once

#include "VelariUI/Ink/InkScene.h"

#include <QSGNode>
#include <QtConcurrentMap>

#include <algorithm>
#include <map>

/// Ink in pieces, each of which is drawn anew only when what it shows has changed. The node of an item:
///
///     QSGNode* Chart::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
///     {
///         using Curves = InkLayer<int, Curve>; // by number; curves can be compared
///         auto* layer = old ? static_cast<Curves*>(old) : new Curves(this);
///         layer->show({.size = size(), .origin = m_origin, .zoom = m_zoom}, m_curves, curveInk);
///         return layer;
///     }
template <class Key, class Content>
class InkLayer : public QSGNode
{
public:
    /// Several threads may call it at once.
    using Draw = std::function<InkMesh(const Content&)>;

    /// Without an item it draws as with a graphics card, into nodes that nobody sees.
    explicit InkLayer(QQuickItem* item = nullptr) : m_scene(InkScene::under(*this, item)) {}

    /// Shows these pieces and no others.
    void show(const InkView& view, std::map<Key, Content> contents, const Draw& draw)
    {
        std::erase_if(m_pieces, [&](const auto& piece) {
            const bool gone = !contents.contains(piece.first);
            if (gone)
                m_scene->remove(*piece.second.ink);
            return gone;
        });
        std::vector<Fresh> fresh;
        for (auto& [key, content] : contents)
            if (Piece& piece = m_pieces[key]; !piece.ink || !(piece.content == content))
                fresh.push_back({&piece, &content, nullptr});
        const auto drawOne = [&draw](Fresh& one) { one.ink = std::make_unique<InkMesh>(draw(*one.content)); };
        if (fresh.size() < 4) // not worth waking others
            std::ranges::for_each(fresh, drawOne);
        else
            QtConcurrent::blockingMap(fresh, drawOne);
        for (Fresh& one : fresh) {
            if (one.piece->ink)
                m_scene->replace(*one.piece->ink, *one.ink);
            else
                m_scene->add(*one.ink);
            *one.piece = {std::move(*one.content), std::move(one.ink)};
        }
        m_scene->show(view);
    }

private:
    struct Piece {
        Content content;
        std::unique_ptr<InkMesh> ink;
    };
    struct Fresh {
        Piece* piece;
        Content* content;
        std::unique_ptr<InkMesh> ink;
    };

    std::map<Key, Piece> m_pieces;
    std::unique_ptr<InkScene> m_scene;
};
