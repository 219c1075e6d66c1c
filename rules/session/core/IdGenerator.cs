namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Hands out the ids of one player's objects. The counters are saved, so no id is ever given twice.</summary>
public sealed class IdGenerator(
    ulong lastHeroId, ulong lastMonsterId, ulong lastEquipId, ulong lastItemId, ulong lastPriceItemId, ulong lastOfferId,
    ulong lastAvailableMissionId, ulong lastRecruitId)
{
    public IdGenerator() : this(0, 0, 0, 0, 0, 0, 0, 0)
    {
    }

    public ulong LastHeroId { get; set; } = lastHeroId;

    public ulong LastMonsterId { get; set; } = lastMonsterId;

    public ulong LastEquipId { get; set; } = lastEquipId;

    public ulong LastItemId { get; set; } = lastItemId;

    public ulong LastPriceItemId { get; set; } = lastPriceItemId;

    public ulong LastOfferId { get; set; } = lastOfferId;

    public ulong LastAvailableMissionId { get; set; } = lastAvailableMissionId;

    public ulong LastRecruitId { get; set; } = lastRecruitId;

    public ulong GenerateHeroId() => ++LastHeroId;

    public ulong GenerateMonsterId() => ++LastMonsterId;

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public ulong GenerateEquipId() => ++LastEquipId;

    /// <summary>The id of any item, equipment and talismans included.</summary>
    public ulong GenerateItemId() => ++LastItemId;

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public ulong GeneratePriceItemId() => ++LastPriceItemId;

    public ulong GenerateOfferId() => ++LastOfferId;

    public ulong GenerateAvailableMissionId() => ++LastAvailableMissionId;

    public ulong GenerateRecruitId() => ++LastRecruitId;
}
