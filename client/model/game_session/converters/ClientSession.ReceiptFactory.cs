/*
 * Builds recipes that know their variants, and wraps them as drawings and blueprints.
 * ReceiptFactory creates the recipes first and links them afterwards, since a link needs the
 * finished objects on both sides.
 */
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>
    /// Converts messages about recipes to the client's recipes. Each recipe is linked to those for the same item in other rarities.
    /// </summary>
    public static class ReceiptFactory
    {
        public static Receipt Create(Msg.Receipt receipt)
        {
            Receipt main = CreateUnlinked(receipt);
            // The array fixes the objects. A lazy sequence would create new recipes on each pass,
            // and the links would point to copies.
            Receipt[] group = [.. receipt.LinkedReceipts.Select(CreateUnlinked), main];
            // Each member gets all others but not itself: with linked recipes A and B and the main
            // recipe M, A gets B and M, and M gets A and B.
            foreach (Receipt member in group) member.SetLinkedReceipts(group.Where(other => other != member));
            return main;
        }

        /// <summary>
        /// Ignores the LinkedReceipts of its argument, so linked recipes are not followed further.
        /// </summary>
        private static Receipt CreateUnlinked(Msg.Receipt receipt) =>
            new(
                receipt.Key, ProductFactory.Create(receipt.Product), PriceFactory.GetPrice(receipt.Price),
                receipt.ModsAmount, receipt.Unlocked);
    }

    public static class DrawingFactory
    {
        public static Drawing Create(Msg.Drawing drawing) => new(ReceiptFactory.Create(drawing.Receipt), (RarityEnum)drawing.Rarity);
    }

    public static class BlueprintFactory
    {
        public static Blueprint Create(Msg.Blueprint blueprint) => new(ReceiptFactory.Create(blueprint.Receipt));
    }
}
