using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>Where a quest moves the car.</summary>
public sealed class GotoLocationInfo(string key, IPosition? position)
{
    public string Key => key;

    public IPosition? Position => position;

    /// <summary>The move led to another map.</summary>
    public bool Changed { get; set; }
}
