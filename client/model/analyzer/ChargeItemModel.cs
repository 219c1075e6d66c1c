namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

public interface IChargeItemModel
{
    string Key { get; }
    RarityEnum Rarity { get; }
    string GraphicsKey { get; }

    /// <summary>In minutes.</summary>
    int BonusTime { get; }

    /// <summary>In hard currency.</summary>
    int BuyoutCost { get; }
}

/// <summary>A chip that charges the battery of the battle analyzer.</summary>
public sealed record ChargeItemModel(string Key, RarityEnum Rarity, string GraphicsKey, int BonusTime, int BuyoutCost) : IChargeItemModel;
