namespace Brassfold.Cinderlot.Model.Quests;

// Kinds that have nothing to set.

/// <summary>Where a quest begins.</summary>
public interface IRootNode : INode;

public sealed class RootNode(IdInfo ids) : Node(ids), IRootNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Root;
}

/// <summary>Where a quest ends. No way leads on from here.</summary>
public interface IExitNode : INode;

public sealed class ExitNode(IdInfo ids) : Node(ids), IExitNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Exit;
}

/// <summary>Does nothing itself: ways meet here, or wait.</summary>
public interface IElementaryNode : INode;

public sealed class ElementaryNode(IdInfo ids) : Node(ids), IElementaryNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Elementary;
}

/// <summary>Marks where the outpost's jobs open. The game passes over it.</summary>
public interface IUnlockMissionsNode : INode;

public sealed class UnlockMissionsNode(IdInfo ids) : Node(ids), IUnlockMissionsNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.UnlockMissions;
}

/// <summary>Draws the player's eye to its quest.</summary>
public interface INotificationNode : INode;

public sealed class NotificationNode(IdInfo ids) : Node(ids), INotificationNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Notification;
}
