namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>Finds among the rarities of one design of equipment.</summary>
internal static class ReceiptVariants
{
    public static IReceipt? InRarity(this IReceipt receipt, RarityEnum rarity) =>
        receipt.LinkedReceipts.Prepend(receipt).FirstOrDefault(variant => (variant.Product as IEquipmentProduct)?.Rarity == rarity);
}
