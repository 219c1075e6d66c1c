namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The type that <see cref="QuestsReceiver"/> needs for its rows. The quest container has none.</summary>
public sealed class QuestObject : BaseItem;
