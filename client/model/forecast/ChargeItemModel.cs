namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

public interface IChargeItemModel
{
    string Key { get; }
    RarityEnum Rarity { get; }
    string GraphicsKey { get; }

    /// <summary>How many minutes this item adds to the charge of the battle analyzer.</summary>
    int BonusTime { get; }

    /// <summary>The price of this item, in gems.</summary>
    int BuyoutCost { get; }
}

/// <summary>An item that charges the battery of the battle analyzer.</summary>
public sealed record ChargeItemModel(string Key, RarityEnum Rarity, string GraphicsKey, int BonusTime, int BuyoutCost) : IChargeItemModel;
