namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>The node at which a quest starts.</summary>
public sealed class RootNode(ushort id, int stage, IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions);
