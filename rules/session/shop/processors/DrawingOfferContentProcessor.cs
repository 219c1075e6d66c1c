/*
 * Teaches the workshop each purchased design and returns what it learnt. RequireRoom runs before
 * the payment, so a content that fails RequireDesign stops the purchase while the workshop is
 * still unchanged.
 */
namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Adds purchased designs to the workshop.</summary>
public sealed class DrawingOfferContentProcessor : OfferContentProcessor<DrawingOfferContent, DrawingOfferContentProcessResult>
{
    protected override void RequireRoom(Player player, IReadOnlyList<DrawingOfferContent> contents)
    {
        foreach (DrawingOfferContent content in contents)
            content.RequireDesign();
    }

    protected override DrawingOfferContentProcessResult Grant(Player player, IReadOnlyList<DrawingOfferContent> contents) =>
        new([.. contents.Select(content => (IDrawing)player.Workshop.Learn(content.Drawing))]);
}
