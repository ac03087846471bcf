#pragma once

#include "menu/cards/CardFigures.h"
#include "menu/cards/FusionView.h"

/// A card beside the one that it becomes, and the cards that this takes.
class EvolveCardView final : public FusionView {
public:
    EvolveCardView();

    void addSelectCardInfo(const UserCard& card, Ref<Texture> picture, int evolveCost);

    /// A result that can't be had yet is dim.
    void addResultCard(const UserCard& result, Ref<Texture> picture, const UserCard& card, bool isReady);

    /// Shows a material with the number that the player owns, in red when it is one too few.
    Node* addRequestCard(int cardDataID, int owned, int slot, bool isEnough);
    void addEmptySlot(int slot);

    /// Lets the ring of light whirl for the celebration.
    void whirl();

    Ref<Image> baseCardImage, resultCardImage;

private:
    Ref<Image> addPicture(Ref<Texture> picture, double x);
    void addDim(double x, double y, double size);
    Ref<CardFigures> addFigures(const char* name, double x);
};
