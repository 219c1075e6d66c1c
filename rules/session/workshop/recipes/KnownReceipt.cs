namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>The base class of the two kinds of recipes: designs and blueprints.</summary>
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

/// <summary>A design. It is locked until the player gets it, for example from a workshop level, a quest or a shop.</summary>
public sealed class Drawing(Receipt receipt, RarityEnum rarity = RarityEnum.None) : KnownReceipt(receipt), IDrawing
{
    public RarityEnum Rarity => rarity;
}

/// <summary>The recipe of a blueprint. It is locked until the player gets the first blueprint.</summary>
public sealed class Blueprint(Receipt receipt) : KnownReceipt(receipt), IBlueprint;
