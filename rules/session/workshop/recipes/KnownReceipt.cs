namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>A recipe as the workshop keeps it: marked by the way in which the player came to know it.</summary>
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

/// <summary>A recipe that came with a workshop level, from the shop or out of a chest.</summary>
public sealed class Drawing(Receipt receipt, RarityEnum rarity = RarityEnum.None) : KnownReceipt(receipt), IDrawing
{
    public RarityEnum Rarity => rarity;
}

/// <summary>A recipe that came with a blueprint item.</summary>
public sealed class Blueprint(Receipt receipt) : KnownReceipt(receipt), IBlueprint;
