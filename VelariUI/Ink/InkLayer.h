#pragma once

#include "VelariUI/Ink/InkScene.h"

#include <QSGNode>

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
        for (auto& [key, content] : contents) {
            Piece& piece = m_pieces[key];
            if (piece.ink && piece.content == content)
                continue;
            auto ink = std::make_unique<InkMesh>(draw(content));
            if (piece.ink)
                m_scene->replace(*piece.ink, *ink);
            else
                m_scene->add(*ink);
            piece = {std::move(content), std::move(ink)};
        }
        m_scene->show(view);
    }

private:
    struct Piece {
        Content content;
        std::unique_ptr<InkMesh> ink;
    };

    std::map<Key, Piece> m_pieces;
    std::unique_ptr<InkScene> m_scene;
};
