using System.Collections;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Quests"/>
public interface IQuests : IEnumerable<IQuest>;

/// <summary>The graph of the quests. It contains no data of players, so all sessions share it.</summary>
public sealed class Quests(IEnumerable<IQuest> quests) : IQuests
{
    private readonly List<IQuest> quests = [.. quests];

    public IEnumerator<IQuest> GetEnumerator() => quests.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
