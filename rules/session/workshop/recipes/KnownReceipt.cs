namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>A recipe in the workshop. Its class shows how the player has learnt it.</summary>
public abstract class KnownReceipt(Receipt receipt) : IReceipt
{
    public string Key => receipt.Key;

    public Product Product => receipt.Product;

    public Price.Price Price => receipt.Price;

    public int ModsAmount => receipt.ModsAmount;

    public bool Unlocked
    {
        get => receipt.Unlocked;
        set => receipt.Unlocked = value;
    }

    public IReadOnlyCollection<IReceipt> LinkedReceipts => receipt.LinkedReceipts;
}

/// <summary>A recipe that was unlocked by a workshop level, the shop or a chest.</summary>
public sealed class Drawing(Receipt receipt, RarityEnum rarity = RarityEnum.None) : KnownReceipt(receipt), IDrawing
{
    public RarityEnum Rarity => rarity;
}

/// <summary>A recipe that was unlocked by a blueprint.</summary>
public sealed class Blueprint(Receipt receipt) : KnownReceipt(receipt), IBlueprint;
