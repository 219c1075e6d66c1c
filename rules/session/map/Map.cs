namespace Brassfold.Cinderlot.Lib.Model;

public delegate void OnOnMapChangedDelegate(bool onMap);

public delegate void OnMapInfoChangedDelegate(MapInfo? mapInfo);

/// <summary>Where the player's one expedition stands. Every assignment is announced, also one that changes nothing.</summary>
public sealed class Map
{
    public event OnOnMapChangedDelegate? OnOnMapChanged;

    public event OnMapInfoChangedDelegate? OnMapInfoChanged;

    public bool OnMap
    {
        get;
        set
        {
            field = value;
            OnOnMapChanged?.Invoke(value);
        }
    }

    /// <summary>The present map or, after leaving, the last one.</summary>
    public MapInfo? MapInfo
    {
        get;
        set
        {
            field = value;
            OnMapInfoChanged?.Invoke(value);
        }
    }

    /// <summary>The map that a car is on right now; null in town.</summary>
    public MapInfo? Current => OnMap ? MapInfo : null;

    public MapInfo GetCurrent() => Current ?? throw new InvalidOperationException("The player is not on the map");

    /// <summary>The map of the present expedition or, in town, of the last one.</summary>
    public MapInfo GetLast() => MapInfo ?? throw new InvalidOperationException("The player has no map");
}
