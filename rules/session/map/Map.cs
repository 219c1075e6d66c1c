namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(places)
public sealed class Map
{
    public event Action<bool>? OnOnMapChanged;

    public bool OnMap
    {
        get;
        set
        {
            field = value;
            OnOnMapChanged?.Invoke(value);
        }
    }
}
