using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The resources that a player can have. The server's stores and the client's are made from these lists.</summary>
public static class OwnedResources
{
    /// <summary>Those that the manor's buildings make.</summary>
    public static ImmutableArray<ResourceEnum> Made { get; } = [.. Enum.GetValues<ResourceEnum>().Where(IsMade)];

    public static ImmutableArray<ResourceEnum> All { get; } = [.. Made, ResourceEnum.ArenaInterst];

    private static bool IsMade(ResourceEnum resource) => resource switch
    {
        ResourceEnum.Fuel or ResourceEnum.Scrap or ResourceEnum.Parts or ResourceEnum.ElectronicParts or ResourceEnum.RareOre => true,
        ResourceEnum.ArenaInterst => false,

        // Nobody has any of these.
        ResourceEnum.None or ResourceEnum.Pickaxe or ResourceEnum.Binoculars or ResourceEnum.Tent or ResourceEnum.Teleport => false,
    };
}
