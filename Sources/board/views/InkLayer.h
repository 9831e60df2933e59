#pragma once

#include "board/views/InkMaterial.h"
#include "board/views/InkMesh.h"

#include <QSGGeometryNode>

#include <map>

/// Ink on the board in pieces, each of which is drawn anew only when what it shows has changed.
template <class Key, class Content>
class InkLayer : public QSGNode
{
public:
    using Draw = std::function<InkMesh(const Content&)>;

    /// Shows these pieces and no others.
    void show(const InkView& view, std::map<Key, Content> contents, const Draw& draw)
    {
        m_view = view;
        std::erase_if(m_pieces, [&contents](const auto& piece) { return !contents.contains(piece.first); });
        for (auto& [key, content] : contents) {
            Piece& piece = m_pieces[key];
            if (piece.node && piece.content == content) {
                piece.node->markDirty(DirtyMaterial); // the board may lie elsewhere in the view now
                continue;
            }
            piece.node = nodeOf(draw(content));
            piece.content = std::move(content);
            appendChildNode(piece.node.get());
        }
    }

private:
    struct Piece {
        Content content;
        std::unique_ptr<QSGGeometryNode> node; ///< takes itself out of the layer when it goes
    };

    std::unique_ptr<QSGGeometryNode> nodeOf(const InkMesh& mesh) const
    {
        auto node = std::make_unique<QSGGeometryNode>();
        node->setGeometry(mesh.geometry().release());
        node->setMaterial(new InkMaterial(mesh.origin(), m_view));
        node->setFlags(OwnsGeometry | OwnsMaterial);
        node->setFlag(OwnedByParent, false);
        return node;
    }

    InkView m_view;
    std::map<Key, Piece> m_pieces;
};
