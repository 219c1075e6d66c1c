using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The destination to which a quest moves the car.</summary>
public sealed class GotoLocationInfo(string key, IPosition? position)
{
    public string Key => key;

    public IPosition? Position => position;

    /// <summary>Whether the car had to change to another map to reach the destination.</summary>
    public bool Changed { get; set; }
}
