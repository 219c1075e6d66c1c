namespace Brassfold.Cinderlot.Lib.Model;

public delegate void OnOnMapChangedDelegate(bool onMap);

public delegate void OnMapInfoChangedDelegate(MapInfo? mapInfo);

/// <summary>
/// The state of the player's expedition. Each assignment to a property raises the property's event, even if the value stays the same.
/// </summary>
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

    /// <summary>The current map or, in town, the map of the last expedition. The latter is not saved, so it can be null.</summary>
    public MapInfo? MapInfo
    {
        get;
        set
        {
            field = value;
            OnMapInfoChanged?.Invoke(value);
        }
    }

    /// <summary>The map of the current expedition, or null in town.</summary>
    public MapInfo? Current => OnMap ? MapInfo : null;

    public MapInfo GetCurrent() => Current ?? throw new InvalidOperationException("The player is not on the map");

    /// <summary>The map of the current expedition or, in town, of the last one.</summary>
    public MapInfo GetLast() => MapInfo ?? throw new InvalidOperationException("The player has no map");
}
