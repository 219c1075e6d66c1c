namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Where a quest begins.</summary>
public sealed class RootNode(ushort id, int stage, IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions);
