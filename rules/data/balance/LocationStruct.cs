namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants for camping and the return from an expedition. The game ignores those for encounters.</summary>
public sealed class LocationStruct
{
    public float EncounterChanceIncrease { get; init; }
    public float EncounterCooldown { get; init; }
    public float EncounterCommonChance { get; init; }
    public float EncounterUncommonChance { get; init; }
    public float EncounterRareChance { get; init; }
    public float EncounterEpicChance { get; init; }
    public float EncounterLegendaryChance { get; init; }
    public decimal CampHeal { get; init; }
    public float MinReturnTime { get; init; }
    public float ReturnTimeCost { get; init; }
}
