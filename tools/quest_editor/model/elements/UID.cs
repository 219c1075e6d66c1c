namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>
/// Hands out the local ids of one scope. It never takes one back, so that no saved reference comes to mean something new.
/// </summary>
public interface IUID
{
    ushort Get();

    /// <summary>A local id that can be told from the id of an older project, as far as it is still free.</summary>
    ushort Get(int old);

    /// <summary>Keeps an id that a file uses from being handed out.</summary>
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
