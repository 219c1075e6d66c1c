namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants for the manor's production.</summary>
public sealed class BaracksStruct
{
    public float BaseTeakTime { get; init; }
    private float BasicProductionOfFuel { get; init; }
    private float BasicProductionOfScrap { get; init; }
    private float BasicProductionOfParts { get; init; }
    private float BasicProductionOfElectronicParts { get; init; }
    private float BasicProductionOfRareOre { get; init; }

    /// <summary>The amount of each resource that one worker produces in one production interval, without any bonuses.</summary>
    public IReadOnlyDictionary<ResourceEnum, float> Production =>
        field ??= OwnedResources.Made.ToDictionary(resource => resource, GetBasicProduction);

    private float GetBasicProduction(ResourceEnum resource) => resource switch
    {
        ResourceEnum.Fuel => BasicProductionOfFuel,
        ResourceEnum.Scrap => BasicProductionOfScrap,
        ResourceEnum.Parts => BasicProductionOfParts,
        ResourceEnum.ElectronicParts => BasicProductionOfElectronicParts,
        ResourceEnum.RareOre => BasicProductionOfRareOre,
        ResourceEnum.None or ResourceEnum.Pickaxe or ResourceEnum.Binoculars or ResourceEnum.Tent or ResourceEnum.Teleport
            or ResourceEnum.ArenaInterst => throw new NotSupportedException($"The manor has no basic production of {resource}"),
    };
}
