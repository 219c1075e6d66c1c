namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Generates the IDs of one player's objects. The counters are saved, so no two objects of the same kind get the same ID.
/// </summary>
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

    /// <summary>Generates an ID from a separate counter for equipment. Part of the public API, not used by the game.</summary>
    public ulong GenerateEquipId() => ++LastEquipId;

    /// <summary>Generates the ID of an item of any kind, including equipment and talismans.</summary>
    public ulong GenerateItemId() => ++LastItemId;

    /// <summary>Generates an ID from a separate counter for items in prices. Part of the public API, not used by the game.</summary>
    public ulong GeneratePriceItemId() => ++LastPriceItemId;

    public ulong GenerateOfferId() => ++LastOfferId;

    public ulong GenerateAvailableMissionId() => ++LastAvailableMissionId;

    public ulong GenerateRecruitId() => ++LastRecruitId;
}
