namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>
/// Assigns the local ids within one scope. The ids of deleted elements are not reused until the project is loaded again.
/// </summary>
public interface IUID
{
    ushort Get();

    /// <summary>
    /// Returns a local id for an element of an old project: the lower 16 bits of its old ID if they are at least 4096 or still free,
    /// otherwise a free id.
    /// </summary>
    ushort Get(int old);

    /// <summary>Reserves an id that an element of the file already has.</summary>
    void Load(ushort value);
}

public sealed class UID(bool useRandom) : IUID
{
    private const int Range = 4096;

    private static readonly ushort[] All = [.. Enumerable.Range(1, Range - 1).Select(id => (ushort)id)];

    private readonly List<ushort> pool = [.. All];

    public ushort Get()
    {
        int index = useRandom ? System.Random.Shared.Next(pool.Count) : 0;
        ushort id = pool[index];
        pool.RemoveAt(index);
        return id;
    }

    public ushort Get(int old)
    {
        ushort id = (ushort)old;
        return id >= Range || pool.Remove(id) ? id : Get();
    }

    public void Load(ushort value) => pool.Remove(value);
}
