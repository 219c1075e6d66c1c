namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The buildings that a quest unlocks.</summary>
public sealed class BuildingInfo(IEnumerable<BuildingType> buildings)
{
    private readonly List<BuildingType> buildings = [.. buildings];

    /// <summary>Describes a quest step that unlocks all buildings.</summary>
    public BuildingInfo() : this([]) => All = true;

    public BuildingInfo(BuildingType building) : this([building])
    {
    }

    public IReadOnlyList<BuildingType> Buildings => buildings;

    public bool All { get; set; }

    public static BuildingInfo? Fill(BuildingInfo? target, BuildingInfo? other)
    {
        if (target is null || other is null) return target ?? other;

        return target.All || other.All ? new BuildingInfo() : new BuildingInfo([.. target.buildings, .. other.buildings]);
    }
}
