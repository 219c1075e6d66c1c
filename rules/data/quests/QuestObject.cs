namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The row type of QuestContainer.json. The file has no rows, but the class that reads it requires a type.</summary>
public sealed class QuestObject : BaseItem;
