namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The row type for the quest container, which has no rows.</summary>
public sealed class QuestObject : BaseItem;
