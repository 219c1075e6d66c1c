namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Keeps the constructor without <see cref="Finished"/>, because other programs use it.</summary>
public sealed partial class QuestsResponse
{
    public QuestsResponse(
        IEnumerable<Quest>? quests, bool interactive, bool downtown, IEnumerable<KeyValuePair<int, int>>? additionalStageInfo)
        : this(quests, interactive, downtown, additionalStageInfo, finished: null)
    {
    }
}
