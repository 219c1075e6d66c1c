namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor without <see cref="Finished"/> for programs that were written before this field existed.</summary>
public sealed partial class QuestsResponse
{
    public QuestsResponse(
        IEnumerable<Quest>? quests, bool interactive, bool downtown, IEnumerable<KeyValuePair<int, int>>? additionalStageInfo)
        : this(quests, interactive, downtown, additionalStageInfo, finished: null)
    {
    }
}
