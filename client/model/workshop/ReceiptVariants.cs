namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>Finds the recipe that crafts the same equipment in a given rarity.</summary>
internal static class ReceiptVariants
{
    public static IReceipt? InRarity(this IReceipt receipt, RarityEnum rarity) =>
        receipt.LinkedReceipts.Prepend(receipt).FirstOrDefault(variant => (variant.Product as IEquipmentProduct)?.Rarity == rarity);
}
