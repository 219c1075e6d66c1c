namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A mod, described by its affix slots.</summary>
public interface IMod
{
    string Key { get; }

    IEnumerable<IAffixSlot> Slots { get; }
}

/// <summary>A mod with at least one affix slot.</summary>
public sealed class Mod : IMod
{
    public Mod(string key, IEnumerable<IAffixSlot> slots)
    {
        Key = !string.IsNullOrEmpty(key) ? key : throw new ArgumentException(nameof(key));
        Slots = [.. slots ?? throw new ArgumentException(nameof(slots))];
        if (!Slots.Any()) throw new ArgumentException("slots is empty");
    }

    public string Key { get; }

    public IEnumerable<IAffixSlot> Slots { get; }
}
