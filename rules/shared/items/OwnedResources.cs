using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The resources that players can own. Client and server create their storages from these lists.</summary>
public static class OwnedResources
{
    /// <summary>The resources that the manor's buildings produce and store.</summary>
    public static ImmutableArray<ResourceEnum> Made { get; } = [.. Enum.GetValues<ResourceEnum>().Where(IsMade)];

    public static ImmutableArray<ResourceEnum> All { get; } = [.. Made, ResourceEnum.ArenaInterst];

    private static bool IsMade(ResourceEnum resource) => resource switch
    {
        ResourceEnum.Fuel or ResourceEnum.Scrap or ResourceEnum.Parts or ResourceEnum.ElectronicParts or ResourceEnum.RareOre => true,
        ResourceEnum.ArenaInterst => false,

        // Players cannot own any of these.
        ResourceEnum.None or ResourceEnum.Pickaxe or ResourceEnum.Binoculars or ResourceEnum.Tent or ResourceEnum.Teleport => false,
    };
}
